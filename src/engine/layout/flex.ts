import type { Node } from '../node';
import type { Pin } from './pin';

export type Align = 'start' | 'center' | 'end' | 'stretch';

/** What knows how much room it needs: texts, and nodes that lay out their children. */
export interface Content {
  naturalWidth(): number;
  heightFor(width: number): number;
}

/** How a node wants to be laid out, and what its parent's layout last did with it. */
export class Flex {
  /** Share of the room that is left over. */
  grow = 0;
  /** In place of the parent's `align`. */
  self: Align | undefined;
  /** The size was given and doesn't follow the content. */
  fixedWidth = false;
  fixedHeight = false;
  /** Placed by its edges, outside the flow. */
  pin: Pin | null = null;
  content: Content | null = null;

  /** Outcome of the layout under way. */
  width = 0;
  height = 0;
  private ownWidth = 0;
  private ownHeight = 0;
  private givenWidth = Number.NaN;
  private givenHeight = Number.NaN;

  /** The width it has of itself: what a layout stretched counts as it was before. */
  widthOf(node: Node): number {
    if (this.content && !this.fixedWidth) return this.content.naturalWidth();
    this.notice(node);
    return this.ownWidth;
  }
  heightOf(node: Node, width: number): number {
    if (this.content && !this.fixedHeight) return this.content.heightFor(width);
    this.notice(node);
    return this.ownHeight;
  }
  /** A size that no layout gave is the node's own. */
  private notice(node: Node): void {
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
    // What a layout gave the node may be the very size that it now has of itself.
    if (typeof width === 'number') this.givenWidth = Number.NaN;
    if (typeof height === 'number') this.givenHeight = Number.NaN;
  }
  /** Gives the node the size that the layout found for it. */
  apply(node: Node): void {
    this.notice(node);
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

/** The node's size is being set by a layout, so that nobody needs to lay it out again. */
export const isBeingPlaced = (node: Node): boolean => placing === node;
export const isPlacingChildOf = (node: Node): boolean => placing?.parent === node;

export function flexOf(node: Node): Flex {
  node.flex ??= new Flex();
  return node.flex as Flex;
}

/** Gives a node a size of its own, whatever it holds. A side that is `null` follows the content again. */
export function fixSize(node: Node, width?: number | null, height?: number | null): void {
  flexOf(node).fix(width, height);
  node.setSize(width ?? node.width, height ?? node.height);
  node.layout?.invalidate();
  node.parent?.layout?.invalidate();
}
