import type { PictureLook } from '../backend';
import { Component } from '../component';
import { NodeEvent } from '../node';
import type { SpriteFrame } from '../picture';

/** Shows a picture in the node's box, sliced when its drawing has borders. Without a frame it shows nothing. */
export class Sprite extends Component {
  /** For whoever loads pictures: the path asked for last, so that a late answer to an earlier one is dropped. */
  targetFramePath = '';
  private _colour = 0xffffff;
  private _alpha = 255;
  private _isStill = false;
  private readonly pictured: PictureLook = {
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
    return this.pictured.frame;
  }
  /** Leaves the node's size as it is. */
  set frame(frame: SpriteFrame | null) {
    this.change('frame', frame);
  }
  /** `whole`, or the part of it that `fillStart` and `fillRange` tell. */
  get fill(): PictureLook['fill'] {
    return this.pictured.fill;
  }
  set fill(fill: PictureLook['fill']) {
    this.change('fill', fill);
  }
  /** 0 to 1; radial in turns, counter-clockwise from the right. */
  get fillStart(): number {
    return this.pictured.fillStart;
  }
  set fillStart(start: number) {
    this.change('fillStart', start);
  }
  /** -1 to 1: negative ones go the other way. */
  get fillRange(): number {
    return this.pictured.fillRange;
  }
  set fillRange(range: number) {
    this.change('fillRange', range);
  }
  get grey(): boolean {
    return this.pictured.grey;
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
  /** 0 to 255, of this picture alone; the node's opacity comes on top. */
  get alpha(): number {
    return this._alpha;
  }
  set alpha(alpha: number) {
    this._alpha = alpha;
    this.node?.view.tint(this._colour, alpha / 255);
  }

  /** What is shown stays until this ends, whatever frame is set meanwhile. */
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
    if (this.pictured[key] === value) return;
    this.pictured[key] = value;
    if (this.node && this.isRunning) this.draw();
  }
  private draw(): void {
    if (this._isStill) return;
    const { node, pictured } = this;
    pictured.left = node.left;
    pictured.bottom = node.bottom;
    pictured.width = node.width;
    pictured.height = node.height;
    node.view.picture(pictured);
  }
  private show(frame: SpriteFrame | null): void {
    this.node.view.picture({ ...this.pictured, frame });
  }
}
