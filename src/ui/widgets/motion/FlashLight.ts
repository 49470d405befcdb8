import { Component } from '#engine/component';
import { pin } from '#engine/layout/pin';
import { Node } from '#engine/node';
import type { SpriteFrame } from '#engine/picture';
import { Sprite } from '#engine/widgets/sprite';
import { provide } from '#framework/services';
import type { FlashLightParams } from '#framework/util/looks';
import { lightFrames } from './lightFrames';

/** A band of light that repeatedly crosses the node's picture. Changes take effect with `commitParams`. */
export class FlashLight extends Component {
  /** Width of the band, as a fraction of the picture's width. */
  lightWidth = 0.2;
  /** Duration of a crossing, in seconds. */
  duration = 1;
  /** Pause between two crossings, in seconds. */
  timeInterval = 3;
  lightColor = 0xffffff;
  /** In degrees. */
  lightAngle = 50;
  /** Whether the band fades towards its edges. */
  enableGradient = true;
  /** Whether transparent parts of the picture stay unlit. */
  cropAlpha = true;
  /** Whether a faint glow surrounds the band. */
  enableFog = false;
  private sprite!: Sprite;
  private light: Sprite | null = null;
  private frames: SpriteFrame[] = [];
  private sourceFrame: SpriteFrame | null = null;
  /** Seconds since the current crossing began. */
  private dttime = 0;

  override onLoad(): void {
    this.sprite = this.node.need(Sprite);
    this.light = this.node.add(new Node('light')).addComponent(Sprite);
    pin(this.light.node, { left: 0, right: 0, top: 0, bottom: 0 });
    this.commitParams();
  }
  override onDestroy(): void {
    this.light?.node.destroy();
  }
  override onReshape(): void {
    this.sourceFrame = null;
  }
  override update(dt: number): void {
    this.dttime += dt;
    if (this.dttime > this.duration + this.timeInterval) this.dttime = 0;
    if (this.sprite.frame !== this.sourceFrame) this.makeFrames();
    const index = Math.floor((this.dttime / this.duration) * this.frames.length);
    this.light!.frame = this.frames[index] ?? null;
  }

  setDuration(seconds?: number | null): this {
    return this.change({ duration: seconds || undefined });
  }
  setTimeInterval(seconds?: number | null): this {
    return this.change({ timeInterval: seconds || undefined });
  }
  setLightColor(colour?: number | null): this {
    return this.change({ lightColor: colour || undefined });
  }
  setCropAlpha(on?: boolean | null): this {
    return this.change({ cropAlpha: on ?? undefined });
  }
  setEnableFog(on?: boolean | null): this {
    return this.change({ enableFog: on ?? undefined });
  }
  setEnableGradient(on?: boolean | null): this {
    return this.change({ enableGradient: on ?? undefined });
  }
  setParams(angle?: number | null, width?: number | null): this {
    return this.change({ lightAngle: angle || undefined, lightWidth: width || undefined });
  }
  /** Applies the parameters and restarts the animation. */
  commitParams(): void {
    this.dttime = 0;
    this.sourceFrame = null;
  }

  private change(params: FlashLightParams): this {
    return Object.assign(this, Object.fromEntries(Object.entries(params).filter(([, value]) => value !== undefined)));
  }
  private makeFrames(): void {
    const { width, height } = this.node;
    this.sourceFrame = this.sprite.frame;
    this.frames = [];
    if (!this.sourceFrame || !width || !height) return;
    this.frames = lightFrames(this.sourceFrame, width, height, {
      width: this.lightWidth,
      angle: this.lightAngle,
      colour: this.lightColor,
      gradient: this.enableGradient,
      fog: this.enableFog,
      crop: this.cropAlpha,
    });
  }
}

function toggle(sprite: Sprite, on: boolean, params: FlashLightParams = {}): void {
  if (!on) {
    sprite.node.getComponent(FlashLight)?.destroy();
    return;
  }
  sprite.node
    .getOrAdd(FlashLight)
    .setDuration(params.duration)
    .setTimeInterval(params.timeInterval)
    .setLightColor(params.lightColor)
    .setCropAlpha(params.cropAlpha)
    .setEnableFog(params.enableFog)
    .setEnableGradient(params.enableGradient)
    .setParams(params.lightAngle, params.lightWidth)
    .commitParams();
}
provide('FlashLight', () => ({ toggle }));
