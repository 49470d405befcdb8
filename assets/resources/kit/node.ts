import type { ArtName } from '#art/pictures';
import { pictureAt } from '#engine/assets/picture';
import type { Component, ComponentType } from '#engine/component';
import { type Align, flexOf } from '#engine/layout/flex';
import { type Direction, type Justify, Layout, type LayoutOptions } from '#engine/layout/layout';
import { type PinEdges, pin } from '#engine/layout/pin';
import { Node, NodeEvent } from '#engine/node';
import type { Props } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import { Sprite } from '#engine/widgets/sprite';
// Registers the recipes of the pictures named here.
import '#art/pictures';
import { type Colour, colour } from './theme';

/** Options of every piece of the kit. Without `w` or `h` the piece takes the size of its content. */
export interface Box {
  name?: string;
  w?: number;
  h?: number;
  /** The piece's share of the spare room in a row or column. */
  grow?: number;
  /** The alignment, instead of the parent's `align`. */
  self?: Align;
  /** Takes the piece out of the flow, and pins it to the parent's edges. `{}` centres it. */
  pin?: PinEdges;
  /** The position of the piece's middle, in a parent without a layout. Cheaper than a pin, for lists with many rows. */
  at?: readonly [x: number, y: number];
  bg?: Picture;
  tint?: Colour | number;
  hidden?: boolean;
  scale?: number;
  /** 0 to 255. */
  opacity?: number;
}

/** A name from the game's art, or any frame: `pictureAt('System/…')`. */
export type Picture = ArtName | SpriteFrame;
export const frameOf = (picture: Picture): SpriteFrame => (typeof picture === 'string' ? pictureAt(`Art/${picture}`) : picture);

/** The detailed picture of what an icon stands for, if there is one. Used by round buttons over the map and in hubs. */
export const signOf = (picture: Picture): SpriteFrame =>
  typeof picture === 'string' && picture.startsWith('icon/') ? pictureAt(`Sign/${picture.slice('icon/'.length)}`) : frameOf(picture);

export const rgb = (tint: Colour | number): number => (typeof tint === 'number' ? tint : colour[tint]);

/** A node, or something that stands for one: a component for its node, a composed piece for its root. */
export type Child = Node | Component | { readonly root: Node } | null | undefined | false;
export const nodeOf = (child: Exclude<Child, null | undefined | false>): Node =>
  child instanceof Node ? child : 'root' in child ? (child.root as Node) : child.node;

/** A piece's children. A function creates them when the piece is first shown, which is best for hidden pieces. */
export type Children = readonly Child[] | (() => readonly Child[]);

export function node(box: Box, children: Children = []): Node {
  const made = new Node(box.name);
  const flex = flexOf(made);
  flex.fixedWidth = box.w !== undefined;
  flex.fixedHeight = box.h !== undefined;
  flex.grow = box.grow ?? 0;
  flex.self = box.self;
  if (flex.fixedWidth || flex.fixedHeight) made.setSize(box.w ?? 0, box.h ?? 0);
  if (box.bg) made.addComponent(Sprite, { frame: frameOf(box.bg), colour: rgb(box.tint ?? 'white') });
  if (box.scale !== undefined) made.scale = box.scale;
  if (box.opacity !== undefined) made.opacity = box.opacity;
  if (box.pin) pin(made, box.pin);
  if (box.at) made.setPosition(box.at[0], box.at[1]);
  if (box.hidden) made.active = false;
  if (typeof children === 'function') made.addLater(() => children().flatMap(child => (child ? nodeOf(child) : [])));
  else for (const child of children) if (child) made.add(nodeOf(child));
  return made;
}

/** Pins a node to all edges of its parent. */
export const edges: PinEdges = { left: 0, right: 0, top: 0, bottom: 0 };

export type Pad =
  number | readonly [vertical: number, horizontal: number] | readonly [top: number, right: number, bottom: number, left: number];

export interface Area extends Box, Pick<LayoutOptions, 'gap' | 'lineGap' | 'columns' | 'align' | 'justify' | 'reverse'> {
  pad?: Pad;
}

type Sides = Exclude<Pad, number | readonly [number, number]>;
export const sidesOf = (pad: Pad): Sides =>
  typeof pad === 'number' ? [pad, pad, pad, pad] : pad.length === 2 ? [pad[0], pad[1], pad[0], pad[1]] : pad;

const area =
  (direction: Direction, usually: Justify = 'start') =>
  (box: Area, children: Children = []): Node => {
    const made = node(box, children);
    const { gap = 0, lineGap, columns = 0, align = 'center', justify = usually, reverse = false, pad = 0 } = box;
    const [padTop, padRight, padBottom, padLeft] = sidesOf(pad);
    made.addComponent(Layout, { direction, gap, lineGap, columns, align, justify, reverse, padTop, padRight, padBottom, padLeft });
    return made;
  };

export const row = area('row');
export const column = area('column');
/** Places children on top of each other, centred. */
export const stack = area('stack');
/** Places children in lines, or with `columns` in a grid. */
export const wrap = area('wrap', 'center');
/** Leaves children where they are. */
export const free = area('free');

/** An empty node that takes the spare room. */
export const space = (grow = 1): Node => node({ grow });

/** Stops touches that no child takes, so that they don't reach the nodes behind. */
export function shield(made: Node): Node {
  made.on(NodeEvent.TouchStart, () => {});
  return made;
}

/** Adds a component to a node and sets its parts. A missing or misspelt part doesn't compile, nor does one of another kind. */
export function attach<C extends Component>(root: Child & object, type: ComponentType<C>, parts: Props<C>): C {
  return nodeOf(root).addComponent(type, parts as Partial<Props<C>>);
}
