import { Component } from '../component';
import { type NodeTouchEvent, type Touch, type TouchTaker, touchInput, type WheelTurn } from '../input/touch';
import { flexOf } from '../layout/flex';
import { settleAround } from '../layout/layout';
import { type Node, NodeEvent } from '../node';
import type { Part } from '../parts';
import { Mask } from './mask';
import { ScrollAxis } from './scrollAxis';

/** Room beside the content, in design units, for parts that jut out of a row, such as a red dot. */
const maskMargin = 12;

/** Emitted on the scroll view's node, with the scroll view. */
export const ScrollEvent = {
  Begin: 'scroll-begin',
  /** The content has moved. */
  Scrolling: 'scrolling',
  /** The content slides on and will soon rest. */
  Stopping: 'scroll-stopping',
  End: 'scroll-end',
  /** Something else took over the finger. */
  Cancel: 'scroll-cancel',
} as const;

/** How far a finger moves before a press becomes a scroll, in design units. */
const dragThreshold = 8;
const stoppingSpeed = 120;

/**
 * Moves `content` inside its parent, the window, which clips it. Content at y = 0 shows its upper end, at x = 0 its left one. With `upward`
 * it starts at the lower end and grows up.
 */
export class ScrollView extends Component implements TouchTaker {
  content!: Part<Node>;
  horizontal = false;
  vertical = true;
  upward = false;
  inertia = true;
  /** Whether the player can scroll. Code can scroll either way. */
  draggable = true;
  protected readonly axisX = new ScrollAxis();
  protected readonly axisY = new ScrollAxis();
  private touch: Touch | null = null;
  private dragging = false;
  private moving = false;
  private stopping = false;
  private shownX = 0;
  private shownY = 0;
  private startX = 0;
  private startY = 0;

  get window(): Node {
    return this.content.parent!;
  }
  /** How far the content is scrolled from its head. */
  get offsetX(): number {
    return this.axisX.offset;
  }
  get offsetY(): number {
    return this.axisY.offset;
  }
  get maxOffsetY(): number {
    return this.axisY.end;
  }
  /** How far the content is scrolled: 0 at the head, 1 at the end. */
  get fraction(): number {
    const axis = this.vertical ? this.axisY : this.axisX;
    return axis.end > 0 ? axis.offset / axis.end : 0;
  }
  get isScrolling(): boolean {
    return this.moving;
  }
  get bounces(): boolean {
    return this.axisY.bounces;
  }
  set bounces(on: boolean) {
    this.axisX.bounces = this.axisY.bounces = on;
  }

  scrollToOffset(x: number, y: number, seconds = 0): void {
    this.measure();
    this.moveAxis(this.axisX, x, seconds);
    this.moveAxis(this.axisY, y, seconds);
    this.apply();
  }
  /** Scrolls to a share of the way: 0 is the left or upper end (the lower one when it grows upward), 1 the other. */
  scrollToFraction(fraction: number, seconds = 0): void {
    this.measure();
    if (this.vertical) this.moveAxis(this.axisY, fraction * this.axisY.end, seconds);
    if (this.horizontal) this.moveAxis(this.axisX, fraction * this.axisX.end, seconds);
    this.apply();
  }
  scrollToHead(seconds = 0): void {
    this.scrollToFraction(0, seconds);
  }
  scrollToEnd(seconds = 0): void {
    this.scrollToFraction(1, seconds);
  }
  /** Scrolls sideways by the shortest way that shows a child of the content whole, with `margin` on either side. */
  scrollIntoSight(child: Node, margin: number, seconds = 0): void {
    this.measure();
    const left = child.x + child.left;
    const offset = Math.min(left - margin, Math.max(this.offsetX, left + child.width + margin - this.window.width));
    this.scrollToOffset(offset, this.offsetY, seconds);
  }
  stopScrolling(): void {
    this.axisX.jump(this.axisX.offset);
    this.axisY.jump(this.axisY.offset);
    this.apply();
  }

  override onLoad(): void {
    const { window, content } = this;
    this.anchorTop(window);
    this.anchorTop(content);
    const mask = window.getOrAdd(Mask);
    mask.marginX = this.horizontal ? 0 : maskMargin;
    mask.marginY = this.vertical ? 0 : maskMargin;
    mask.onReshape();
    const flex = flexOf(content);
    flex.fixedWidth ||= !this.horizontal;
    flex.fixedHeight ||= !this.vertical;
    this.place();
  }
  private anchorTop(node: Node): void {
    const x = this.horizontal ? 0 : 0.5;
    const y = this.upward ? 0 : 1;
    const left = node.x + node.left;
    const bottom = node.y + node.bottom;
    node.setAnchor(x, y);
    node.setPosition(left - node.left, bottom - node.bottom);
  }

  override onEnable(): void {
    const { node } = this;
    for (const type of touchTypes) node.on(type, this.touched, this, true);
    node.on('wheel', this.wheeled, this);
    this.content.on(NodeEvent.SizeChanged, this.resized, this);
    this.window.on(NodeEvent.SizeChanged, this.resized, this);
    this.resized();
  }
  override onDisable(): void {
    const { node } = this;
    for (const type of touchTypes) node.off(type, this.touched, this, true);
    node.off('wheel', this.wheeled, this);
    this.content.off(NodeEvent.SizeChanged, this.resized, this);
    this.content.parent?.off(NodeEvent.SizeChanged, this.resized, this);
    this.touch = null;
    this.dragging = this.moving = false;
    this.axisX.jump(this.axisX.offset);
    this.axisY.jump(this.axisY.offset);
  }

  /** Computes how far the content can scroll, with all sizes as they will be at the end of the frame. */
  protected measure(): void {
    settleAround(this.window);
    this.fitContent();
    settleAround(this.content);
    this.findEnds();
  }
  /** Makes the content as large as its window in the direction in which it doesn't scroll. */
  private fitContent(): void {
    const { content, window } = this;
    content.setSize(this.horizontal ? content.width : window.width, this.vertical ? content.height : window.height);
  }
  private findEnds(): void {
    const { content, window } = this;
    this.axisX.end = this.horizontal ? Math.max(0, content.width - window.width) : 0;
    this.axisY.end = this.vertical ? Math.max(0, content.height - window.height) : 0;
  }
  protected resized(): void {
    this.fitContent();
    this.findEnds();
    this.apply();
  }
  private moveAxis(axis: ScrollAxis, offset: number, seconds: number): void {
    if (seconds > 0) axis.glide(() => axis.clamp(offset), seconds);
    else axis.jump(offset);
  }

  // --- frame

  override update(dt: number): void {
    const { axisX, axisY } = this;
    if (axisX.state === 'still' && axisY.state === 'still') {
      if (this.moving) this.endScrolling();
      return;
    }
    axisX.step(dt);
    axisY.step(dt);
    this.apply();
    if (!this.stopping && !this.dragging && Math.hypot(axisX.speed, axisY.speed) < stoppingSpeed) {
      this.stopping = true;
      this.emitEvent(ScrollEvent.Stopping);
    }
  }
  /** Moves the content to the current offsets, and emits the events for it. */
  protected apply(): void {
    const { axisX, axisY } = this;
    if (axisX.offset === this.shownX && axisY.offset === this.shownY) return;
    this.place();
    if (!this.moving) {
      this.moving = true;
      this.stopping = false;
      this.emitEvent(ScrollEvent.Begin);
    }
    this.scrolled();
    this.emitEvent(ScrollEvent.Scrolling);
  }
  /** Called when the content has moved. Subclasses may then create the nodes in view. */
  protected scrolled(): void {}
  private place(): void {
    this.shownX = this.axisX.offset;
    this.shownY = this.axisY.offset;
    this.content.setPosition(this.horizontal ? -this.shownX : this.content.x, this.upward ? -this.shownY : this.shownY);
  }
  private endScrolling(): void {
    this.moving = false;
    this.emitEvent(ScrollEvent.End);
  }
  private emitEvent(event: string): void {
    this.node.emit(event, this);
  }

  // --- the player's finger

  wouldTake(touch: Touch): boolean {
    if (!this.isRunning || !this.draggable) return false;
    const dx = Math.abs(touch.x - touch.startX);
    const dy = Math.abs(touch.y - touch.startY);
    if (this.horizontal && this.vertical) return Math.max(dx, dy) > dragThreshold;
    return this.horizontal ? dx > dragThreshold && dx > dy : dy > dragThreshold && dy >= dx;
  }
  private touched(event: NodeTouchEvent): void {
    const { touch } = event;
    const isStart = event.type === NodeEvent.TouchStart;
    if (isStart && !event.simulated) {
      touchInput.watch(touch, this);
      // A finger stops a sliding content, and that press clicks nothing.
      if (this.moving && !this.touch && this.draggable) this.stopSlide(touch, event);
      return;
    }
    // A touch that another scroll view has counts here only when code sends it on.
    const isOwnTouch = event.simulated || touch.takenBy === this.node;
    if (event.type === NodeEvent.TouchMove) {
      if (!isOwnTouch || !this.draggable) return;
      if (this.touch !== touch && (!event.simulated || this.wouldTake(touch))) this.startDrag(touch);
      if (this.touch === touch) this.drag(touch);
    } else if (this.touch === touch && !isStart) this.endDrag(event.type === NodeEvent.TouchCancel && touch.takenBy !== this.node);
  }
  private stopSlide(touch: Touch, event: NodeTouchEvent): void {
    if (this.axisX.state !== 'slides' && this.axisY.state !== 'slides') return;
    event.stop();
    touchInput.take(touch, this.node);
    this.startDrag(touch);
  }
  private startDrag(touch: Touch): void {
    this.touch = touch;
    this.dragging = true;
    this.stopping = false;
    this.startX = touch.previousX;
    this.startY = touch.previousY;
    this.axisX.hold();
    this.axisY.hold();
  }
  private drag(touch: Touch): void {
    const scale = this.node.worldScaleX || 1;
    if (this.horizontal) this.axisX.pull((this.startX - touch.x) / scale);
    if (this.vertical) this.axisY.pull(((touch.y - this.startY) / scale) * (this.upward ? -1 : 1));
    this.apply();
  }
  private endDrag(wasCancelled: boolean): void {
    this.touch = null;
    this.dragging = false;
    this.axisX.release(this.inertia);
    this.axisY.release(this.inertia);
    if (wasCancelled) this.emitEvent(ScrollEvent.Cancel);
  }

  private wheeled(turn: WheelTurn): void {
    if (!this.draggable) return;
    const { axisX, axisY } = this;
    const along = this.vertical ? turn.dy * (this.upward ? -1 : 1) : 0;
    const across = this.horizontal ? turn.dx || (this.vertical || this.isInList() ? 0 : turn.dy) : 0;
    const x = axisX.clamp(axisX.offset + across);
    const y = axisY.clamp(axisY.offset + along);
    if (x === axisX.offset && y === axisY.offset) return;
    turn.taken = true;
    axisX.jump(x);
    axisY.jump(y);
    this.apply();
  }
  /** Whether a list around it goes up and down. The wheel moves that one, which would else stop at each row that goes sideways. */
  private isInList(): boolean {
    for (let n = this.node.parent; n; n = n.parent) {
      const list = n.getComponent(ScrollView);
      if (list?.draggable && list.maxOffsetY) return true;
    }
    return false;
  }
}

const touchTypes = [NodeEvent.TouchStart, NodeEvent.TouchMove, NodeEvent.TouchEnd, NodeEvent.TouchCancel];
