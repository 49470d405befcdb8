import { Component } from '../component';
import { type NodeTouchEvent, strayOf, type Touch, touchInput, yieldingNodes } from '../input/touch';
import { type Node, NodeEvent } from '../node';

/** Makes its node clickable. `node.on(NodeEvent.Click, …)` is called with the button. */
export class Button extends Component {
  /** The time of the last click on any button, or on what works like one, in milliseconds. */
  static clickedAt = Number.NEGATIVE_INFINITY;
  transition: 'none' | 'scale' = 'scale';
  /** The node that shrinks during a press. By default the button's own node. */
  target?: Node;
  zoomScale = 0.9;
  /** The seconds that the change of size takes. */
  duration = 0.06;
  /** False disables clicks. Touches then go on to the parents of the node. */
  interactable = true;
  /** How far a finger may wander and still click, in design units. */
  slack = Infinity;
  /** True for a button over something draggable. A finger that moves farther than `slack` then drags that instead. */
  yieldsDrags = false;
  /** True between press and release. Clear it to cancel the click. */
  pressed = false;
  private touch: Touch | null = null;
  private normalScaleX = 1;
  private normalScaleY = 1;
  private zoom = 1;

  onClick(callback: (button: Button) => void, target?: unknown): void {
    this.node.on(NodeEvent.Click, callback, target);
  }
  /** Clicks from code, as a player's tap does. */
  click(): void {
    if (!this.interactable) return;
    Button.clickedAt = Date.now();
    this.node.emit(NodeEvent.Click, this);
  }

  /** Called when the button is pressed. */
  protected onPress(_event: NodeTouchEvent): void {
    this.pressed = true;
    this.animate();
  }
  /** Called when the button is released. Clicks if it is still `pressed`. */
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
    if (this.yieldsDrags && !this.isTap(event.touch)) touchInput.release(event.touch);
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
    else this.cancelPress();
  }
  private cancelled(event: NodeTouchEvent): void {
    if (event.touch !== this.touch) return;
    this.touch = null;
    event.stop();
    this.cancelPress();
  }
  private cancelPress(): void {
    this.pressed = false;
    this.animate();
  }

  // --- the press shows

  private animate(): void {
    if (this.transition === 'scale' && this.isRunning) this.schedule(this.step);
  }
  private readonly step = (dt: number): void => {
    const targetZoom = this.pressed ? this.zoomScale : 1;
    const maxStep = ((1 - this.zoomScale) * dt) / this.duration;
    const difference = targetZoom - this.zoom;
    this.showZoom(Math.abs(difference) <= maxStep + 1e-9 ? targetZoom : this.zoom + Math.sign(difference) * maxStep);
    if (this.zoom === targetZoom) this.unschedule(this.step);
  };
  private showZoom(zoom: number): void {
    if (zoom === this.zoom) return;
    const node = this.target ?? this.node;
    if (this.zoom === 1) {
      this.normalScaleX = node.scaleX;
      this.normalScaleY = node.scaleY;
    }
    this.zoom = zoom;
    node.setScale(this.normalScaleX * zoom, this.normalScaleY * zoom);
  }
}
