import { type Tween, tween } from '#engine/animation/tween';
import type { Sprite } from '#engine/widgets/sprite';

/** Milliseconds that a figure stands still at a great blow: some five frames. */
const HOLD_MS = 80;
/** Milliseconds between two of these moments at least. A skill that hits again and again must not make a slide show. */
const HOLD_APART_MS = 900;

/** Multiplier of one channel, from 255 (none) up to 65025. */
const brightening = (channel: number, strength: number): number => 65025 / (255 - channel * strength || 1);
/** As `View.glow` takes it: the flash in multiples of 256, and the multiplier. */
const packed = (base: number, flash: number, t: number): number => 256 * Math.floor(flash * t) + (base + (flash - base) * t) / 255;

/** How a figure's picture tells that something happens to it: it flashes, keeps a colour, or stands still for a moment. */
export class Tint {
  /** The picture that is tinted, if there is one. */
  sprite: Sprite | null = null;
  private _subColor: readonly [number, number, number] = [255, 255, 255];
  private _addColorR = 255;
  private _addColorG = 255;
  private _addColorB = 255;
  private _addColor = 0;
  private heldAt = 0;
  private flash: Tween<Tint> | undefined;

  /** Strength of the flash, from 0 to 1. */
  get addColor(): number {
    return this._addColor;
  }
  set addColor(strength: number) {
    this._addColor = strength;
    const base = this._subColor;
    this.sprite?.node.view.glow(
      packed(base[0], this._addColorR, strength),
      packed(base[1], this._addColorG, strength),
      packed(base[2], this._addColorB, strength),
    );
  }
  /** Sets the colour of the next flash, and ends one that runs. */
  _setAddColor(r: number, g: number, b: number): void {
    this.flash?.stop();
    this._addColorR = r || 1;
    this._addColorG = g;
    this._addColorB = b;
    this.addColor = 0;
  }
  /** Brightens the figure towards a colour; `a` from 0, which takes it off, to 1. */
  setSubColor(r: number, g: number, b: number, a: number): void {
    this._subColor = [brightening(r, a), brightening(g, a), brightening(b, a)];
    this.addColor = this._addColor;
  }
  _playMixColorAnimation(r: number, g: number, b: number, rise: number, fall: number): void {
    if (this.flash?.isRunning) return;
    this._setAddColor(r, g, b);
    this.flash = tween<Tint>(this).to(rise, { addColor: 1 }).to(fall, { addColor: 0 }).start();
  }
  playHurtAnimation(): void {
    this._playMixColorAnimation(255, 0, 0, 0.1, 0.1);
  }
  /** Makes a great blow felt: for a moment the figure stands still, in the picture only. */
  holdPicture(): void {
    const { sprite } = this;
    const now = Date.now();
    if (!sprite || now - this.heldAt < HOLD_APART_MS) return;
    this.heldAt = now;
    sprite.isStill = true;
    setTimeout(() => (sprite.isStill = false), HOLD_MS);
  }
  /** Takes the tints off, since the picture's node will serve another unit. */
  reset(): void {
    this._setAddColor(255, 255, 255);
    this.setSubColor(0, 0, 0, 0);
    this.sprite = null;
  }
}
