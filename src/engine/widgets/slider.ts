import { Component } from '../component';
import { type NodeTouchEvent, touchInput } from '../input/touch';
import { type Node, NodeEvent } from '../node';
import type { Part } from '../parts';
import type { ProgressBar } from './progressBar';

/** Emitted on the slider's node, with the slider, when the player moves it. */
export const SlideEvent = 'slide';

/** A handle that the player moves along the node's width. */
export class Slider extends Component {
  handle!: Part<Node>;
  bar?: Part<ProgressBar>;
  interactable = true;
  private _progress = 0;

  /** From 0 to 1. Setting it emits nothing. */
  get progress(): number {
    return this._progress;
  }
  set progress(share: number) {
    this._progress = Math.min(1, Math.max(0, share));
    if (this.node) this.show();
  }

  override onAttach(): void {
    this.show();
  }
  override onReshape(): void {
    this.show();
  }
  override onEnable(): void {
    for (const type of touchTypes) this.node.on(type, this.touched, this);
  }
  override onDisable(): void {
    for (const type of touchTypes) this.node.off(type, this.touched, this);
  }
  private touched(event: NodeTouchEvent): void {
    if (!this.interactable) return;
    event.stop();
    // Taken at once, so that a scroll view around it can't take the finger away.
    if (event.type === NodeEvent.TouchStart) touchInput.take(event.touch, this.node);
    const { node } = this;
    const before = this._progress;
    this.progress = (event.pointIn(node).x - node.left) / (node.width || 1);
    if (this._progress !== before) node.emit(SlideEvent, this);
  }
  private show(): void {
    const { node, handle, bar } = this;
    handle.setPosition(node.left + node.width * this._progress, handle.y);
    if (bar) bar.progress = this._progress;
  }
}

const touchTypes = [NodeEvent.TouchStart, NodeEvent.TouchMove];
