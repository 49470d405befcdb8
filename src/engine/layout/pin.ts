import { Component } from '../component';
import type { Node } from '../node';
import { flexOf } from './flex';
import { Layout } from './layout';

/** Distances from the parent's edges. Opposite edges together stretch the node. An axis without an edge is centred. */
export interface PinEdges {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
  /** Offset from the centre, where no edge is given. */
  x?: number;
  y?: number;
}

/** Keeps a node at fixed distances from its parent's edges, outside the flow of the parent's layout. */
export class Pin extends Component {
  private _edges: PinEdges = {};

  get edges(): PinEdges {
    return this._edges;
  }
  set edges(edges: PinEdges) {
    this._edges = edges;
    this.node?.parent?.layout?.invalidate();
  }
  /** Changes some of the distances. `undefined` clears one. */
  set(edges: PinEdges): void {
    this.edges = { ...this._edges, ...edges };
  }

  override onAttach(): void {
    flexOf(this.node).pin = this;
    this.node.parent?.layout?.invalidate();
  }
  override onEnable(): void {
    const { parent } = this.node;
    if (!parent) return;
    if (!parent.layout) parent.addComponent(Layout, { direction: 'free' });
    parent.layout!.invalidate();
  }
  /** Ends the pin. The node joins its parent's flow at the next layout. */
  override destroy(): void {
    const flex = flexOf(this.node);
    if (flex.pin === this) flex.pin = null;
    super.destroy();
  }

  /** @internal Called by the parent's layout. */
  place(parent: Node): void {
    const { node } = this;
    const { left, right, top, bottom, x = 0, y = 0 } = this.edges;
    const flex = flexOf(node);
    flex.width = left !== undefined && right !== undefined ? Math.max(0, parent.width - left - right) : flex.widthOf(node);
    flex.height = top !== undefined && bottom !== undefined ? Math.max(0, parent.height - top - bottom) : flex.heightOf(node, flex.width);
    flex.apply(node);
    const fromLeft = left ?? (right !== undefined ? parent.width - right - node.width : (parent.width - node.width) / 2 + x);
    const fromBottom = bottom ?? (top !== undefined ? parent.height - top - node.height : (parent.height - node.height) / 2 + y);
    node.setPosition(parent.left + fromLeft - node.left, parent.bottom + fromBottom - node.bottom);
  }
}

/** Clears the four edges, but not `x` and `y`: `{ ...noEdges, x: 10 }` centres a node, with an offset. */
export const noEdges = { left: undefined, right: undefined, top: undefined, bottom: undefined } satisfies PinEdges;

/** Pins a node, or changes how it is pinned. */
export function pin(node: Node, edges: PinEdges): Pin {
  const known = node.getComponent(Pin);
  if (!known) return node.addComponent(Pin, { edges });
  known.set(edges);
  return known;
}
