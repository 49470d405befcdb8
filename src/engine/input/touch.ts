import { type Camera, Canvas, camerasFromTop } from '../canvas';
import { Emitter } from '../emitter';
import { type Node, NodeEvent, type Point } from '../node';
import { hearsTouches, hitTest } from './hitTest';

export type TouchType = 'touch-start' | 'touch-move' | 'touch-end' | 'touch-cancel';

/** One finger, or the mouse with its button down. Its place is in design units from the lower left, the space of the interface. */
export interface Touch {
  readonly id: number;
  x: number;
  y: number;
  readonly startX: number;
  readonly startY: number;
  previousX: number;
  previousY: number;
  /** The node that took over the touch, or null. */
  takenBy: Node | null;
}

/** The distance of a touch from its starting point. */
export const strayOf = ({ x, y, startX, startY }: Touch): number => Math.hypot(x - startX, y - startY);
/** How far a thumb may stray during a tap, in design units. Over something draggable, a longer move is a drag. */
export const tapStray = 40;

/** A node that may take over a touch that began inside it, as a scroll view does when a press moves. The innermost is asked first. */
export interface TouchTaker {
  readonly node: Node;
  wouldTake(touch: Touch): boolean;
}

/** Nodes that lie over something draggable. They don't keep a drag from reaching it. */
export const yieldingNodes = new WeakSet<Node>();

/**
 * A touch on its way through the tree: down to the target through capture listeners, then up again. Code may create one from another
 * event's touch.
 */
export class NodeTouchEvent {
  target: Node | null = null;
  currentTarget: Node | null = null;
  stopped = false;
  /** True for an event that code made from another. */
  simulated = false;
  readonly type: TouchType;
  readonly touch: Touch;
  readonly touches: readonly Touch[];
  readonly bubbles: boolean;

  constructor(type: TouchType, touch: Touch, touches: readonly Touch[] = [touch], bubbles = true) {
    this.type = type;
    this.touch = touch;
    this.touches = touches;
    this.bubbles = bubbles;
  }
  get x(): number {
    return this.touch.x;
  }
  get y(): number {
    return this.touch.y;
  }
  get deltaX(): number {
    return this.touch.x - this.touch.previousX;
  }
  get deltaY(): number {
    return this.touch.y - this.touch.previousY;
  }
  /** Keeps the event from all further listeners. */
  stop(): void {
    this.stopped = true;
  }
  /** The touch's place in a node's own space. */
  pointIn(node: Node, out: Point = { x: 0, y: 0 }): Point {
    return screenToNode(node, this.touch.x, this.touch.y, out);
  }
}

export function cameraOf(node: Node): Camera | null {
  for (let n: Node | null = node; n; n = n.parent) if (n.ownStage) return n.getComponent(Canvas)?.camera ?? null;
  return null;
}
export function screenToNode(node: Node, x: number, y: number, out: Point = { x: 0, y: 0 }): Point {
  const camera = cameraOf(node);
  if (camera) camera.screenToWorld(x, y, out);
  else {
    out.x = x;
    out.y = y;
  }
  return node.toLocal(out.x, out.y, out);
}
export function nodeToScreen(node: Node, x: number, y: number, out: Point = { x: 0, y: 0 }): Point {
  node.toWorld(x, y, out);
  return cameraOf(node)?.worldToScreen(out.x, out.y, out) ?? out;
}

/** Sends an event from the outermost node down to the target and back up. The event doesn't reach `below`, nor the nodes above it. */
export function dispatchTouch(target: Node, event: NodeTouchEvent, below: Node | null = null): void {
  event.target = target;
  const path: Node[] = [];
  for (let n: Node | null = target; n && n !== below; n = event.bubbles ? n.parent : null) path.push(n);
  for (let i = path.length - 1; i >= 0 && !event.stopped; i--) visit(path[i], event, true);
  for (let i = 0; i < path.length && !event.stopped; i++) visit(path[i], event, false);
}
function visit(node: Node, event: NodeTouchEvent, capture: boolean): void {
  if (!node.activeInHierarchy) return;
  event.currentTarget = node;
  if (capture) node.emitCapture(event.type, event);
  else node.emit(event.type, event);
}

interface Press {
  readonly touch: Touch;
  target: Node;
  readonly takers: TouchTaker[];
}

/** Turns touches into events on nodes. Emits 'begin' (x, y) before the touched node is looked up. */
class TouchInput extends Emitter {
  private readonly presses = new Map<number, Press>();
  /** Touches without a target: they began on nothing, or their node released them. */
  private readonly idle = new Map<number, Touch>();
  /** The node that released each touch. It doesn't keep another node from getting the touch. */
  private readonly releasedBy = new WeakMap<Touch, Node | undefined>();
  /** While it is false, nothing can be touched. */
  enabled = true;

  get touches(): Touch[] {
    return [...this.presses.values()].map(p => p.touch);
  }

  begin(id: number, x: number, y: number): void {
    if (!this.enabled) return;
    this.cancel(id);
    this.emit('begin', x, y);
    const touch: Touch = { id, x, y, startX: x, startY: y, previousX: x, previousY: y, takenBy: null };
    const target = this.findTarget(x, y, hearsTouches);
    if (target) this.press(touch, target);
    else this.idle.set(id, touch);
  }
  private press(touch: Touch, target: Node): void {
    const press: Press = { touch, target, takers: [] };
    this.presses.set(touch.id, press);
    this.send(press, NodeEvent.TouchStart);
  }
  move(id: number, x: number, y: number): void {
    const press = this.presses.get(id);
    const touch = press?.touch ?? this.idle.get(id);
    if (!touch || !this.moveTo(touch, x, y) || !press?.target.activeInHierarchy) return;
    if (!touch.takenBy) this.offer(press);
    this.send(press, NodeEvent.TouchMove);
  }
  /** Called by a node that has no use for the touch on it. `assignUnused` may then give it to another node. */
  release(touch: Touch): void {
    this.releasedBy.set(touch, this.presses.get(touch.id)?.target);
    this.cancel(touch.id);
    this.idle.set(touch.id, touch);
  }
  /**
   * Gives the node every unused touch that has moved and could hit the node. A touch is unused if it began on nothing, was released, or if
   * its node is no longer active.
   */
  assignUnused(receiver: Node): void {
    for (const touch of this.idle.values()) this.tryAssign(touch, receiver);
    for (const { touch, target } of this.presses.values()) if (!target.activeInHierarchy) this.tryAssign(touch, receiver);
  }
  private tryAssign(touch: Touch, receiver: Node): void {
    const { id, x, y, startX, startY } = touch;
    if (x === startX && y === startY) return;
    const before = this.releasedBy.get(touch);
    const isInTheWay = (node: Node): boolean => node !== before && !yieldingNodes.has(node) && hearsTouches(node);
    // One of the two points has to hit the receiver: the drag may cross a button now, or have begun on one that is gone.
    if (this.findTarget(startX, startY, isInTheWay) !== receiver && this.findTarget(x, y, isInTheWay) !== receiver) return;
    this.idle.delete(id);
    this.press(touch, receiver);
    this.send(this.presses.get(id)!, NodeEvent.TouchMove);
  }
  /** Lifts a finger. Off its target this cancels the touch. */
  end(id: number, x: number, y: number): void {
    this.idle.delete(id);
    const press = this.presses.get(id);
    if (!press) return;
    this.moveTo(press.touch, x, y);
    this.presses.delete(id);
    const { target } = press;
    const inside = target.contains(screenToNode(target, x, y));
    this.send(press, inside ? NodeEvent.TouchEnd : NodeEvent.TouchCancel);
  }
  cancel(id: number): void {
    this.idle.delete(id);
    const press = this.presses.get(id);
    if (!press) return;
    this.presses.delete(id);
    this.send(press, NodeEvent.TouchCancel);
  }
  cancelAll(): void {
    for (const id of [...this.presses.keys(), ...this.idle.keys()]) this.cancel(id);
  }

  /** Called while a touch starts: `taker` may take it over once it moves. */
  watch(touch: Touch, taker: TouchTaker): void {
    this.presses.get(touch.id)?.takers.push(taker);
  }
  /** Moves the touch to another node. The former one gets a cancel event. */
  take(touch: Touch, node: Node): void {
    const press = this.presses.get(touch.id);
    if (!press || touch.takenBy === node) return;
    const before = press.target;
    press.target = node;
    touch.takenBy = node;
    if (before !== node) dispatchTouch(before, new NodeTouchEvent(NodeEvent.TouchCancel, touch), node);
  }

  /** The top-most node at a point of the screen that `wants` accepts, in the picture of the top-most camera. */
  findTarget(x: number, y: number, wants: (node: Node) => boolean): Node | null {
    for (const camera of camerasFromTop()) {
      const root = camera.canvas?.isRunning ? camera.canvas.node : null;
      if (!root) continue;
      const world = camera.screenToWorld(x, y);
      const local = root.parent ? root.parent.toLocal(world.x, world.y) : world;
      const hit = hitTest(root, local.x, local.y, wants);
      if (hit) return hit;
    }
    return null;
  }
  /**
   * Turns the mouse's wheel, in design units. The event goes to the top-most node that listens to 'wheel', then up its parents until one
   * handles it.
   */
  wheel(x: number, y: number, dx: number, dy: number): void {
    const event = { x, y, dx, dy, taken: false };
    for (let n = this.findTarget(x, y, node => node.hasListener('wheel')); n && !event.taken; n = n.parent) n.emit('wheel', event);
  }

  private moveTo(touch: Touch, x: number, y: number): boolean {
    if (x === touch.x && y === touch.y) return false;
    touch.previousX = touch.x;
    touch.previousY = touch.y;
    touch.x = x;
    touch.y = y;
    return true;
  }
  private offer({ touch, takers }: Press): void {
    for (let i = takers.length - 1; i >= 0; i--) {
      if (!takers[i].node.activeInHierarchy || !takers[i].wouldTake(touch)) continue;
      this.take(touch, takers[i].node);
      return;
    }
  }
  private send(press: Press, type: TouchType): void {
    if (press.target.isValid) dispatchTouch(press.target, new NodeTouchEvent(type, press.touch, this.touches));
  }
}

export interface WheelTurn {
  readonly x: number;
  readonly y: number;
  readonly dx: number;
  readonly dy: number;
  taken: boolean;
}

export const touchInput = new TouchInput();
