import type { Node } from '../node';
import type { Pin } from './pin';

export type Align = 'start' | 'center' | 'end' | 'stretch';

/** Measures a node's content: a text, or children in a layout. */
export interface Content {
  naturalWidth(): number;
  heightFor(width: number): number;
}

/** A node's layout settings, and the size that its parent's layout last gave it. */
export class Flex {
  /** The node's share of the room that is left over. */
  grow = 0;
  /** Overrides the parent's `align`. */
  self: Align | undefined;
  /** True when the width was given and doesn't follow the content. */
  fixedWidth = false;
  fixedHeight = false;
  /** The node's pin, if it is placed outside the flow. */
  pin: Pin | null = null;
  content: Content | null = null;

  /** The width found by the layout under way. */
  width = 0;
  height = 0;
  private ownWidth = 0;
  private ownHeight = 0;
  private givenWidth = Number.NaN;
  private givenHeight = Number.NaN;

  /** The node's own width, before any stretching by a layout. */
  widthOf(node: Node): number {
    if (this.content && !this.fixedWidth) return this.content.naturalWidth();
    this.updateOwnSize(node);
    return this.ownWidth;
  }
  heightOf(node: Node, width: number): number {
    if (this.content && !this.fixedHeight) return this.content.heightFor(width);
    this.updateOwnSize(node);
    return this.ownHeight;
  }
  /** Keeps a size that wasn't set by a layout as the node's own. */
  private updateOwnSize(node: Node): void {
    if (node.width !== this.givenWidth) {
      this.ownWidth = node.width;
      this.givenWidth = Number.NaN;
    }
    if (node.height !== this.givenHeight) {
      this.ownHeight = node.height;
      this.givenHeight = Number.NaN;
    }
  }
  fix(width: number | null | undefined, height: number | null | undefined): void {
    if (width !== undefined) this.fixedWidth = width !== null;
    if (height !== undefined) this.fixedHeight = height !== null;
    // Clears the size given by the layout. If the new size is equal to it, `updateOwnSize` would miss the change.
    if (typeof width === 'number') this.givenWidth = Number.NaN;
    if (typeof height === 'number') this.givenHeight = Number.NaN;
  }
  /** Gives the node the size that the layout found for it. */
  apply(node: Node): void {
    this.updateOwnSize(node);
    this.givenWidth = this.width;
    this.givenHeight = this.height;
    if (node.width === this.width && node.height === this.height) return;
    const outer = placing;
    placing = node;
    node.setSize(this.width, this.height);
    placing = outer;
  }
}

let placing: Node | null = null;

/** Whether a layout is setting the node's size at this moment. The change then needs no new layout. */
export const isBeingPlaced = (node: Node): boolean => placing === node;
export const isPlacingChildOf = (node: Node): boolean => placing?.parent === node;

export function flexOf(node: Node): Flex {
  node.flex ??= new Flex();
  return node.flex as Flex;
}

/** Fixes a node's size, whatever its content. A side that is `null` follows the content again. */
export function fixSize(node: Node, width?: number | null, height?: number | null): void {
  flexOf(node).fix(width, height);
  node.setSize(width ?? node.width, height ?? node.height);
  node.layout?.invalidate();
  node.parent?.layout?.invalidate();
}
