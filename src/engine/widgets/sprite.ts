import type { PictureLook } from '../backend';
import { Component } from '../component';
import { NodeEvent } from '../node';
import type { SpriteFrame } from '../picture';

/** Shows a picture in the node's box, sliced when its drawing has borders. Without a frame it shows nothing. */
export class Sprite extends Component {
  /** The path of the last requested picture. If an earlier request is answered late, its picture is dropped. */
  targetFramePath = '';
  private _colour = 0xffffff;
  private _alpha = 255;
  private _isStill = false;
  private readonly look: PictureLook = {
    frame: null,
    left: 0,
    bottom: 0,
    width: 0,
    height: 0,
    fill: 'whole',
    fillStart: 0,
    fillRange: 1,
    grey: false,
  };

  get frame(): SpriteFrame | null {
    return this.look.frame;
  }
  /** Changes the picture, but not the node's size. */
  set frame(frame: SpriteFrame | null) {
    this.change('frame', frame);
  }
  /** `whole`, or which part of the picture `fillStart` and `fillRange` leave. */
  get fill(): PictureLook['fill'] {
    return this.look.fill;
  }
  set fill(fill: PictureLook['fill']) {
    this.change('fill', fill);
  }
  /** From 0 to 1. Radial fills count turns, counter-clockwise from the right. */
  get fillStart(): number {
    return this.look.fillStart;
  }
  set fillStart(start: number) {
    this.change('fillStart', start);
  }
  /** From -1 to 1. Negative values go the other way. */
  get fillRange(): number {
    return this.look.fillRange;
  }
  set fillRange(range: number) {
    this.change('fillRange', range);
  }
  get grey(): boolean {
    return this.look.grey;
  }
  set grey(grey: boolean) {
    this.change('grey', grey);
  }
  get colour(): number {
    return this._colour;
  }
  set colour(rgb: number) {
    if (rgb === this._colour) return;
    this._colour = rgb;
    if (!this.node) return;
    this.node.view.tint(rgb, this._alpha / 255);
    this.node.emit(NodeEvent.ColorChanged);
  }
  /** The opacity of this picture alone, from 0 to 255. The node's opacity comes on top. */
  get alpha(): number {
    return this._alpha;
  }
  set alpha(alpha: number) {
    this._alpha = alpha;
    this.node?.view.tint(this._colour, alpha / 255);
  }

  /** While it is true, the picture stays as it is, whatever frame is set. */
  set isStill(isStill: boolean) {
    this._isStill = isStill;
    if (!isStill && this.isRunning) this.draw();
  }

  override onAttach(): void {
    if (this._colour !== 0xffffff || this._alpha !== 255) this.node.view.tint(this._colour, this._alpha / 255);
  }
  override onEnable(): void {
    this.draw();
  }
  override onDisable(): void {
    if (this.node.activeInHierarchy) this.show(null);
  }
  override onReshape(): void {
    if (this.isRunning) this.draw();
  }

  private change<K extends keyof PictureLook>(key: K, value: PictureLook[K]): void {
    if (this.look[key] === value) return;
    this.look[key] = value;
    if (this.node && this.isRunning) this.draw();
  }
  private draw(): void {
    if (this._isStill) return;
    const { node, look } = this;
    look.left = node.left;
    look.bottom = node.bottom;
    look.width = node.width;
    look.height = node.height;
    node.view.picture(look);
  }
  private show(frame: SpriteFrame | null): void {
    this.node.view.picture({ ...this.look, frame });
  }
}
