import { type Tween, tween } from '#engine/animation/tween';
import type { Sprite } from '#engine/widgets/sprite';
import { timeSince } from '#framework/clock/timeSince';

/** Milliseconds for which a strong hit freezes the unit's picture. */
const HOLD_MS = 80;
/** Minimum time in milliseconds between two freezes, so that repeated hits don't make the picture stutter. */
const HOLD_APART_MS = 900;

/** Returns the multiplier for a colour channel, from 255 (unchanged) to 65025. */
const brightening = (channel: number, strength: number): number => 65025 / (255 - channel * strength || 1);
/** Packs a channel for `View.glow`: the flash times 256, plus the multiplier. */
const packed = (base: number, flash: number, t: number): number => 256 * Math.floor(flash * t) + (base + (flash - base) * t) / 255;

/** Changes a unit's picture to show hits and states: it flashes, keeps a tint, or freezes for a moment. */
export class Tint {
  /** The tinted sprite, if any. */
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
  /** Sets the colour of the next flash, and stops a running one. */
  _setAddColor(r: number, g: number, b: number): void {
    this.flash?.stop();
    this._addColorR = r || 1;
    this._addColorG = g;
    this._addColorB = b;
    this.addColor = 0;
  }
  /** Brightens the picture towards a colour. `a` is the strength, from 0 (none) to 1. */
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
  /** Freezes the picture for a moment, to emphasise a strong hit. The unit itself keeps moving. */
  holdPicture(): void {
    const { sprite } = this;
    const now = Date.now();
    if (!sprite || timeSince(this.heldAt, now) < HOLD_APART_MS) return;
    this.heldAt = now;
    sprite.isStill = true;
    setTimeout(() => (sprite.isStill = false), HOLD_MS);
  }
  /** Removes all tints, since the picture's node returns to a pool. */
  reset(): void {
    this._setAddColor(255, 255, 255);
    this.setSubColor(0, 0, 0, 0);
    this.sprite = null;
  }
}
