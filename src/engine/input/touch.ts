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
  /** The node that took over the touch from the one where it began. */
  takenBy: Node | null;
}

/** The distance of a touch from where it came down. */
export const strayOf = ({ x, y, startX, startY }: Touch): number => Math.hypot(x - startX, y - startY);
/**
 * The farthest that a tapping thumb strays, in design units. Over something that can be dragged, a finger that strays farther wants to
 * drag.
 */
export const tapStray = 40;

/** May take over a touch that began inside it, as scroll views do when a press moves. The innermost is asked first. */
export interface TouchTaker {
  readonly node: Node;
  wouldTake(touch: Touch): boolean;
}

/** Nodes that lie over something that is dragged, and leave drags to it. */
export const yieldingNodes = new WeakSet<Node>();

/** Goes down to the target, by the listeners for the capture phase, then up again. Code can make one from another's touch and send it. */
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

/** Sends an event from the outermost node down to the target and back up. The way ends before the node `below`. */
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

/** Turns fingers into events on nodes. Emits 'begin' (x, y) before anything is touched. */
class TouchInput extends Emitter {
  private readonly presses = new Map<number, Press>();
  /** Fingers that were put down on nothing. */
  private readonly idle = new Map<number, Touch>();
  /** The nodes that let their finger go. They don't stand in the way of another that takes it over. */
  private readonly letGoBy = new WeakMap<Touch, Node | undefined>();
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
  /** Called by a node that has no use for the finger on it. Another may `inherit` it. */
  letGo(touch: Touch): void {
    this.letGoBy.set(touch, this.presses.get(touch.id)?.target);
    this.cancel(touch.id);
    this.idle.set(touch.id, touch);
  }
  /**
   * Gives the node the fingers that it could touch and that nobody uses: those that were let go, and those that have moved since they were
   * put down on nothing or on something that has gone by now.
   */
  inherit(heir: Node): void {
    for (const touch of this.idle.values()) this.bequeath(touch, heir);
    for (const { touch, target } of this.presses.values()) if (!target.activeInHierarchy) this.bequeath(touch, heir);
  }
  private bequeath(touch: Touch, heir: Node): void {
    const { id, x, y, startX, startY } = touch;
    if (x === startX && y === startY) return;
    const before = this.letGoBy.get(touch);
    const isInTheWay = (node: Node): boolean => node !== before && !yieldingNodes.has(node) && hearsTouches(node);
    // It is enough that the drag began on the heir or is there now: it may lead over a button, or have begun where one was.
    if (this.findTarget(startX, startY, isInTheWay) !== heir && this.findTarget(x, y, isInTheWay) !== heir) return;
    this.idle.delete(id);
    this.press(touch, heir);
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
  /** Gives the touch to another node. The former one hears that it was cancelled. */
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
   * Turns the mouse's wheel, in design units. The top-most node that listens to 'wheel' hears it, then those above it until one takes it.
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
