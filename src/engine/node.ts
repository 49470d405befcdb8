import type { Component, ComponentType } from './component';
import { Emitter, type Listener } from './emitter';
import { activate, deactivate } from './life';
import type { Props } from './parts';
import { Transform } from './transform';

export { type Point, TransformPart } from './transform';

export const NodeEvent = {
  Click: 'click',
  TouchStart: 'touch-start',
  TouchMove: 'touch-move',
  TouchEnd: 'touch-end',
  TouchCancel: 'touch-cancel',
  /** Emitted with `TransformPart` bits. */
  TransformChanged: 'transform-changed',
  SizeChanged: 'size-changed',
  AnchorChanged: 'anchor-changed',
  ColorChanged: 'color-changed',
} as const;

/** The part of a node that lays out its children. */
export interface ChildLayout {
  invalidate(): void;
}

/** Something that moves with a node. */
export interface Follower {
  follow(): void;
}

let ids = 0;

/** A place in the scene. Coordinates are y up, relative to the parent's anchor; angles are degrees, counter-clockwise. */
export class Node extends Transform {
  readonly uuid = ++ids;
  readonly children: Node[] = [];
  readonly components: Component[] = [];
  name: string;
  override parent: Node | null = null;
  /** The layout component, if there is one. */
  layout: ChildLayout | null = null;
  /** How the parent's layout treats this node. Only that layout reads it. */
  flex: unknown = null;
  /** The tiled layer's record of this node. Called at each move before the listeners, since a call costs far less than an event. */
  follower: Follower | null = null;
  /** True if a camera of its own draws the node, not its parent's. */
  ownStage = false;
  /** False once the node was destroyed. */
  isValid = true;
  /** Whether the node and all its parents are active, up to the running scene. Updated by `life.ts`. */
  activeInHierarchy = false;

  private _active = true;
  private _visible = true;
  private _opacity = 255;
  private lateChildren: (() => readonly Node[]) | null = null;
  private bubbling: Emitter | null = null;
  private capturing: Emitter | null = null;

  constructor(name = '') {
    super();
    this.name = name;
  }

  protected override onMoved(part: number): void {
    this.follower?.follow();
    this.bubbling?.emit(NodeEvent.TransformChanged, part);
  }
  protected override onResized(): void {
    this.notifyReshape(NodeEvent.SizeChanged);
  }
  protected override onAnchored(): void {
    this.notifyReshape(NodeEvent.AnchorChanged);
  }
  private notifyReshape(event: string): void {
    for (const c of this.components) c.onReshape?.();
    this.layout?.invalidate();
    this.parent?.layout?.invalidate();
    this.bubbling?.emit(event);
  }

  // --- look

  /** From 0 to 255, multiplied down the subtree. */
  get opacity(): number {
    return this._opacity;
  }
  set opacity(v: number) {
    if (v === this._opacity) return;
    this._opacity = v;
    this.view.fade(Math.min(1, Math.max(0, v / 255)));
  }
  /** False hides the node and its subtree. They stay active, and are still laid out and updated. */
  get visible(): boolean {
    return this._visible;
  }
  set visible(v: boolean) {
    this._visible = v;
    this.view.show(v && this._active);
  }

  // --- tree

  get active(): boolean {
    return this._active;
  }
  set active(v: boolean) {
    if (v === this._active) return;
    this._active = v;
    this.view.show(v && this._visible);
    this.parent?.layout?.invalidate();
    if (v && this.parent?.activeInHierarchy) activate(this);
    else if (!v && this.activeInHierarchy) deactivate(this);
  }

  /** Adds a child. A child that moves here from another active parent isn't disabled in between. */
  add<N extends Node>(child: N, index = Number.POSITIVE_INFINITY): N {
    for (let n: Node | null = this; n; n = n.parent)
      if (n === (child as Node)) throw new Error(`node "${child.name}" can't be put below itself`);
    const before = child.parent;
    if (before) before.removeChild(child);
    child.parent = this;
    const at = Math.min(Math.max(0, index), this.children.length);
    this.children.splice(at, 0, child);
    if (!child.ownStage) this.view.insert(child.view, this.viewIndex(at));
    this.layout?.invalidate();
    if (this.activeInHierarchy && child._active) activate(child);
    else if (!this.activeInHierarchy && child.activeInHierarchy) deactivate(child);
    return child;
  }

  /**
   * Adds children that are created when the node first becomes active, or when a child is looked up by name. Most marks and effects never
   * are.
   */
  addLater(make: () => readonly Node[]): void {
    this.lateChildren = make;
  }
  /** @internal */
  unfold(): void {
    const make = this.lateChildren;
    if (!make) return;
    this.lateChildren = null;
    for (const [i, child] of make().entries()) this.add(child, i);
  }

  /** Removes the node from its parent without destroying it. */
  detach(): void {
    const parent = this.parent;
    if (!parent) return;
    parent.removeChild(this);
    this.parent = null;
    if (this.activeInHierarchy) deactivate(this);
  }

  private removeChild(child: Node): void {
    this.children.splice(this.children.indexOf(child), 1);
    if (!child.ownStage) this.view.remove(child.view);
    this.layout?.invalidate();
  }

  private viewIndex(index: number): number {
    let n = index;
    for (let i = 0; i < index; i++) if (this.children[i].ownStage) n--;
    return n;
  }

  /** Index among the siblings. Later siblings are drawn on top and touched first. */
  get siblingIndex(): number {
    return this.parent ? this.parent.children.indexOf(this) : 0;
  }
  set siblingIndex(index: number) {
    const parent = this.parent;
    if (!parent) return;
    const last = parent.children.length - 1;
    const to = index < 0 || index > last ? last : index;
    const from = this.siblingIndex;
    if (from === to) return;
    parent.children.splice(from, 1);
    parent.children.splice(to, 0, this);
    if (!this.ownStage) {
      parent.view.remove(this.view);
      parent.view.insert(this.view, parent.viewIndex(to));
    }
    parent.layout?.invalidate();
  }

  child(name: string): Node | undefined {
    this.unfold();
    return this.children.find(c => c.name === name);
  }
  /** Finds a node by the names down to it, joined with slashes. */
  find(path: string): Node | undefined {
    let node: Node | undefined = this;
    for (const name of path.split('/')) node = node?.child(name);
    return node;
  }

  /** Disables and destroys the subtree at once. */
  destroy(): void {
    if (!this.isValid) return;
    this.detach();
    deactivate(this);
    this.tearDown();
  }
  destroyChildren(): void {
    while (this.children.length) this.children[this.children.length - 1].destroy();
  }
  private tearDown(): void {
    this.isValid = false;
    for (const c of [...this.components]) c.release();
    for (const c of this.children) c.tearDown();
    this.components.length = 0;
    this.children.length = 0;
    this.bubbling = this.capturing = this.follower = this.lateChildren = null;
    this.view.destroy();
  }

  // --- components

  addComponent<C extends Component>(type: ComponentType<C>, props?: Partial<Props<C>>): C {
    const c = Object.assign(new type(), props);
    return this.attach(c);
  }
  attach<C extends Component>(c: C): C {
    c.node = this;
    this.components.push(c);
    c.onAttach?.();
    if (this.activeInHierarchy) activate(this, c);
    return c;
  }
  getComponent<C extends Component>(type: ComponentType<C> | (abstract new () => C)): C | null {
    for (const c of this.components) if (c instanceof type) return c;
    return null;
  }
  /** Returns the component of a type. Throws if there is none. */
  need<C extends Component>(type: ComponentType<C> | (abstract new () => C)): C {
    const c = this.getComponent(type);
    if (!c) throw new Error(`node "${this.name}" lacks the component ${type.name}`);
    return c;
  }
  getOrAdd<C extends Component>(type: ComponentType<C>): C {
    return this.getComponent(type) ?? this.addComponent(type);
  }
  getComponents<C extends Component>(type: ComponentType<C> | (abstract new () => C)): C[] {
    return this.components.filter((c): c is C => c instanceof type);
  }
  /** Returns the components of a type in the subtree, in tree order, the node's own first. */
  getComponentsInChildren<C extends Component>(type: ComponentType<C> | (abstract new () => C), out: C[] = []): C[] {
    for (const c of this.components) if (c instanceof type) out.push(c);
    for (const n of this.children) n.getComponentsInChildren(type, out);
    return out;
  }

  // --- events

  /** Subscribes a listener. With `capture`, it receives touches before the listeners of the nodes below. */
  on(type: string, callback: Listener, target?: unknown, capture = false): void {
    this.events(capture).on(type, callback, target);
  }
  once(type: string, callback: Listener, target?: unknown): void {
    this.events(false).once(type, callback, target);
  }
  /** Unsubscribes a listener, also from a destroyed node. Without a callback all listeners of the type go. */
  off(type: string, callback?: Listener, target?: unknown, capture = false): void {
    (capture ? this.capturing : this.bubbling)?.off(type, callback, target);
  }
  offTarget(target: unknown): void {
    this.bubbling?.offTarget(target);
    this.capturing?.offTarget(target);
  }
  emit(type: string, a?: unknown, b?: unknown, c?: unknown): void {
    this.bubbling?.emit(type, a, b, c);
  }
  hasListener(type: string, capture = false): boolean {
    return (capture ? this.capturing : this.bubbling)?.has(type) ?? false;
  }
  emitCapture(type: string, a?: unknown): void {
    this.capturing?.emit(type, a);
  }
  private events(capture: boolean): Emitter {
    if (capture) return (this.capturing ??= new Emitter());
    return (this.bubbling ??= new Emitter());
  }
}
