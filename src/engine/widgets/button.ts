import { Component } from '../component';
import { type NodeTouchEvent, strayOf, type Touch, touchInput, yieldingNodes } from '../input/touch';
import { type Node, NodeEvent } from '../node';

/** Makes its node clickable: `node.on(NodeEvent.Click, …)` hears of it, with the button. */
export class Button extends Component {
  /** When any button was last clicked (ms). */
  static clickedAt = Number.NEGATIVE_INFINITY;
  transition: 'none' | 'scale' = 'scale';
  /** What gets smaller while it is pressed; the button's own node when absent. */
  target?: Node;
  zoomScale = 0.9;
  /** Seconds that the change of size takes. */
  duration = 0.06;
  /** Off: no clicks, and touches go on to the nodes above this one in the tree. */
  interactable = true;
  /** How far a finger may wander and still click. */
  slack = Infinity;
  /** One that wanders further is let go: the button lies over something that is dragged. */
  yieldsDrags = false;
  /** Cleared before the release step, the click doesn't come. */
  pressed = false;
  private touch: Touch | null = null;
  private restX = 1;
  private restY = 1;
  private zoom = 1;

  onClick(callback: (button: Button) => void, target?: unknown): void {
    this.node.on(NodeEvent.Click, callback, target);
  }
  /** A click from code, the same as a player's. */
  click(): void {
    if (!this.interactable) return;
    Button.clickedAt = Date.now();
    this.node.emit(NodeEvent.Click, this);
  }

  /** The press step. */
  protected onPress(_event: NodeTouchEvent): void {
    this.pressed = true;
    this.animate();
  }
  /** The release step. */
  protected onRelease(_event: NodeTouchEvent): void {
    const click = this.pressed;
    this.pressed = false;
    this.animate();
    if (click) this.click();
  }

  override onEnable(): void {
    const { node } = this;
    if (this.yieldsDrags) yieldingNodes.add(node);
    node.on(NodeEvent.TouchStart, this.began, this);
    node.on(NodeEvent.TouchMove, this.moved, this);
    node.on(NodeEvent.TouchEnd, this.ended, this);
    node.on(NodeEvent.TouchCancel, this.cancelled, this);
  }
  override onDisable(): void {
    const { node } = this;
    node.off(NodeEvent.TouchStart, this.began, this);
    node.off(NodeEvent.TouchMove, this.moved, this);
    node.off(NodeEvent.TouchEnd, this.ended, this);
    node.off(NodeEvent.TouchCancel, this.cancelled, this);
    this.pressed = false;
    this.touch = null;
    this.unschedule(this.step);
    this.showZoom(1);
  }

  private began(event: NodeTouchEvent): void {
    if (!this.interactable || this.touch) return;
    this.touch = event.touch;
    event.stop();
    this.onPress(event);
  }
  private moved(event: NodeTouchEvent): void {
    if (this.yieldsDrags && !this.isTap(event.touch)) touchInput.letGo(event.touch);
    else if (event.touch === this.touch) event.stop();
  }
  private isTap(touch: Touch): boolean {
    return strayOf(touch) <= this.slack;
  }
  private ended(event: NodeTouchEvent): void {
    if (event.touch !== this.touch) return;
    this.touch = null;
    event.stop();
    if (this.interactable && this.isTap(event.touch)) this.onRelease(event);
    else this.letGo();
  }
  private cancelled(event: NodeTouchEvent): void {
    if (event.touch !== this.touch) return;
    this.touch = null;
    event.stop();
    this.letGo();
  }
  private letGo(): void {
    this.pressed = false;
    this.animate();
  }

  // --- the press shows

  private animate(): void {
    if (this.transition === 'scale' && this.isRunning) this.schedule(this.step);
  }
  private readonly step = (dt: number): void => {
    const goal = this.pressed ? this.zoomScale : 1;
    const most = ((1 - this.zoomScale) * dt) / this.duration;
    const left = goal - this.zoom;
    this.showZoom(Math.abs(left) <= most + 1e-9 ? goal : this.zoom + Math.sign(left) * most);
    if (this.zoom === goal) this.unschedule(this.step);
  };
  private showZoom(zoom: number): void {
    if (zoom === this.zoom) return;
    const node = this.target ?? this.node;
    if (this.zoom === 1) {
      this.restX = node.scaleX;
      this.restY = node.scaleY;
    }
    this.zoom = zoom;
    node.setScale(this.restX * zoom, this.restY * zoom);
  }
}
