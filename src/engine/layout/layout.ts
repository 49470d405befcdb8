import { Component } from '../component';
import { director } from '../director';
import type { ChildLayout, Node } from '../node';
import { arrange } from './arrange';
import { type Align, type Content, flexOf, isBeingPlaced, isPlacingChildOf } from './flex';

export type Direction = 'row' | 'column' | 'stack' | 'wrap' | 'free';
export type Justify = 'start' | 'center' | 'end' | 'between';

export interface LayoutOptions {
  /**
   * `wrap` fills lines from the left. With `columns` it is a grid; an infinite number means as many columns as fit. `free` leaves children
   * where they are.
   */
  direction?: Direction;
  /** Places children from the right, or from the bottom. */
  reverse?: boolean;
  gap?: number;
  /** The gap between the lines of a wrap or grid; `gap` when absent. */
  lineGap?: number;
  columns?: number;
  align?: Align;
  justify?: Justify;
  padTop?: number;
  padRight?: number;
  padBottom?: number;
  padLeft?: number;
}

/**
 * Places the active children. A node whose size wasn't fixed takes that of its content. Changes are gathered and settled once a
 * frame, before the after-update event; `settleNow` settles them at once. What didn't change costs nothing.
 */
export class Layout extends Component implements ChildLayout, Content {
  // Read-only, since a change needs a new layout. Use `set` at run time.
  readonly direction: Direction = 'column';
  readonly reverse: boolean = false;
  readonly gap: number = 0;
  readonly lineGap: number | undefined;
  readonly columns: number = 0;
  readonly align: Align = 'center';
  readonly justify: Justify = 'start';
  readonly padTop: number = 0;
  readonly padRight: number = 0;
  readonly padBottom: number = 0;
  readonly padLeft: number = 0;

  /** The children in the flow, collected again after each change. */
  private readonly flow: Node[] = [];
  private isStale = true;
  private queued = false;
  private isFlowListed = false;
  private knownNaturalWidth = Number.NaN;
  private knownWidth = Number.NaN;
  private knownHeight = 0;
  private spreadWidth = Number.NaN;
  private placedWidth = Number.NaN;
  private placedHeight = Number.NaN;

  /** Changes some options at run time. */
  set(options: LayoutOptions): void {
    Object.assign(this, options);
    this.invalidate();
  }

  override onAttach(): void {
    this.node.layout = this;
    flexOf(this.node).content = this;
    this.invalidate();
  }
  override onEnable(): void {
    if (this.isStale) this.findOutermost().queue();
  }
  override destroy(): void {
    this.node.layout = null;
    flexOf(this.node).content = null;
    super.destroy();
  }

  invalidate(): void {
    if (isBeingPlaced(this.node) || isPlacingChildOf(this.node)) return;
    this.markStale();
    const top = this.findOutermost();
    if (this.node.activeInHierarchy) top.queue();
  }

  settleNow(): void {
    this.findOutermost().settle();
  }

  /** @internal */
  settle(): void {
    this.queued = false;
    if (!this.isStale || !this.node.isValid) return;
    // A parent layout sets this node's size itself.
    if (!(this.node.parent?.layout instanceof Layout)) takeOwnSize(this.node);
    this.place();
  }

  naturalWidth(): number {
    if (this.direction === 'free') return this.node.width;
    if (Number.isNaN(this.knownNaturalWidth)) this.knownNaturalWidth = arrange[this.direction].naturalWidth(this, this.children());
    return this.knownNaturalWidth;
  }
  heightFor(width: number): number {
    if (this.direction === 'free') return this.node.height;
    if (this.knownWidth !== width) {
      this.setWidths(width);
      this.knownHeight = arrange[this.direction].height(this, this.children(), Math.max(0, width - this.padLeft - this.padRight));
      this.knownWidth = width;
    }
    return this.knownHeight;
  }

  private place(): void {
    const { node, direction } = this;
    // Cleared first, so that a change during placement starts another round.
    this.isStale = false;
    this.placedWidth = node.width;
    this.placedHeight = node.height;
    const flow = this.children();
    if (direction === 'free') for (const child of flow) takeOwnSize(child);
    else {
      this.setWidths(node.width);
      arrange[direction].place(this, flow);
    }
    for (const child of node.children) {
      const flex = flexOf(child);
      if (flex.pin && child.active) flex.pin.place(node);
      const inner = child.layout;
      if (child.active && inner instanceof Layout && inner.isUnplaced) inner.place();
    }
  }
  private get isUnplaced(): boolean {
    return this.isStale || this.node.width !== this.placedWidth || this.node.height !== this.placedHeight;
  }

  private setWidths(width: number): void {
    if (this.spreadWidth === width || this.direction === 'free') return;
    this.spreadWidth = width;
    arrange[this.direction].setWidths(this, this.children(), Math.max(0, width - this.padLeft - this.padRight));
  }

  private children(): Node[] {
    if (this.isFlowListed) return this.flow;
    this.flow.length = 0;
    for (const child of this.node.children) if (child.active && !flexOf(child).pin && !child.ownStage) this.flow.push(child);
    this.isFlowListed = true;
    return this.flow;
  }

  private markStale(): void {
    this.isStale = true;
    this.isFlowListed = false;
    this.knownNaturalWidth = this.knownWidth = this.spreadWidth = Number.NaN;
  }
  /** Finds the outermost layout whose size depends on this one. All layouts up to it are invalidated. */
  private findOutermost(): Layout {
    let top: Layout = this;
    for (let parent = this.node.parent; parent?.layout instanceof Layout; parent = parent.parent) {
      const flex = flexOf(top.node);
      if (flex.fixedWidth && flex.fixedHeight) break;
      top = parent.layout;
      top.markStale();
    }
    return top;
  }
  private queue(): void {
    if (this.queued) return;
    this.queued = true;
    director.unsettled.push(this);
  }
}

function takeOwnSize(node: Node): void {
  const flex = flexOf(node);
  if (!flex.content || (flex.fixedWidth && flex.fixedHeight)) return;
  flex.width = flex.widthOf(node);
  flex.height = flex.heightOf(node, flex.width);
  flex.apply(node);
}

/** Updates the layouts around a node at once, so that its size is final. */
export function settleAround(node: Node): void {
  let n: Node | null = node;
  while (n && !(n.layout instanceof Layout)) n = n.parent;
  if (n?.layout instanceof Layout) n.layout.settleNow();
}
