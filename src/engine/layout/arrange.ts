import type { Node } from '../node';
import { type Align, type Flex, flexOf } from './flex';
import type { Direction, Layout } from './layout';

/**
 * How one direction places children. Widths are computed first, from parent to child. Then come heights, from child to parent, since the
 * height of wrapped text depends on its width.
 */
interface Arrangement {
  naturalWidth(layout: Layout, flow: readonly Node[]): number;
  /** Gives each child its width. */
  setWidths(layout: Layout, flow: readonly Node[], inner: number): void;
  height(layout: Layout, flow: readonly Node[], inner: number): number;
  place(layout: Layout, flow: readonly Node[]): void;
}

const alignOf = (layout: Layout, flex: Flex): Align => flex.self ?? layout.align;
const horizontalPadding = (layout: Layout): number => layout.padLeft + layout.padRight;
const verticalPadding = (layout: Layout): number => layout.padTop + layout.padBottom;
const innerWidth = (layout: Layout): number => Math.max(0, layout.node.width - horizontalPadding(layout));
const innerHeight = (layout: Layout): number => Math.max(0, layout.node.height - verticalPadding(layout));
const totalGap = (count: number, gap: number): number => Math.max(0, count - 1) * gap;
const alignRatios: Record<Align, number> = { start: 0, stretch: 0, center: 0.5, end: 1 };

function widestOf(flow: readonly Node[]): number {
  let width = 0;
  for (const child of flow) width = Math.max(width, flexOf(child).widthOf(child));
  return width;
}

/** Gives the child the size found for it, and places it `x` from the left and `y` from the top of the room inside the padding. */
function placeChild(layout: Layout, child: Node, x: number, y: number): void {
  const { node } = layout;
  const flex = flexOf(child);
  flex.apply(child);
  if (layout.reverse && layout.direction === 'column') y = innerHeight(layout) - y - child.height;
  else if (layout.reverse) x = innerWidth(layout) - x - child.width;
  const left = node.left + layout.padLeft + x;
  const bottom = node.bottom + node.height - layout.padTop - y - child.height;
  // Whole units keep edges and letters crisp.
  child.setPosition(Math.round(left) - child.left, Math.round(bottom) - child.bottom);
}

/** Finds where the first child starts, and the gap between two. */
function distribute(layout: Layout, freeSpace: number, count: number): { start: number; gap: number } {
  const { justify, gap } = layout;
  if (justify === 'between' && count > 1 && freeSpace > 0) return { start: 0, gap: gap + freeSpace / (count - 1) };
  return { start: justify === 'center' ? freeSpace / 2 : justify === 'end' ? freeSpace : 0, gap };
}

/** Divides the spare room among the children that grow. Returns the room that is left. */
function growChildren(flow: readonly Node[], room: number, side: 'width' | 'height'): number {
  let freeSpace = room;
  let shares = 0;
  for (const child of flow) {
    const flex = flexOf(child);
    shares += flex.grow;
    if (!flex.grow) freeSpace -= flex[side];
  }
  if (!shares) return freeSpace;
  for (const child of flow) {
    const flex = flexOf(child);
    if (flex.grow) flex[side] = Math.max(0, (freeSpace * flex.grow) / shares);
  }
  return 0;
}

/** Gives children that stand below each other their widths: as wide as the room allows. */
function setColumnWidths(layout: Layout, flow: readonly Node[], inner: number): void {
  for (const child of flow) {
    const flex = flexOf(child);
    const own = flex.widthOf(child);
    if (alignOf(layout, flex) === 'stretch' && !flex.fixedWidth) flex.width = inner;
    else flex.width = flex.content && !flex.fixedWidth ? Math.min(own, inner) : own;
  }
}

const row: Arrangement = {
  naturalWidth(layout, flow) {
    let width = horizontalPadding(layout) + totalGap(flow.length, layout.gap);
    for (const child of flow) width += flexOf(child).widthOf(child);
    return width;
  },
  setWidths(layout, flow, inner) {
    for (const child of flow) flexOf(child).width = flexOf(child).widthOf(child);
    growChildren(flow, inner - totalGap(flow.length, layout.gap), 'width');
  },
  height(layout, flow) {
    let height = 0;
    for (const child of flow) height = Math.max(height, flexOf(child).heightOf(child, flexOf(child).width));
    return height + verticalPadding(layout);
  },
  place(layout, flow) {
    let used = totalGap(flow.length, layout.gap);
    for (const child of flow) used += flexOf(child).width;
    const { start, gap } = distribute(layout, innerWidth(layout) - used, flow.length);
    const inner = innerHeight(layout);
    let x = start;
    for (const child of flow) {
      const flex = flexOf(child);
      const align = alignOf(layout, flex);
      flex.height = align === 'stretch' && !flex.fixedHeight ? inner : flex.heightOf(child, flex.width);
      placeChild(layout, child, x, (inner - flex.height) * alignRatios[align]);
      x += flex.width + gap;
    }
  },
};

const column: Arrangement = {
  naturalWidth: (layout, flow) => widestOf(flow) + horizontalPadding(layout),
  setWidths: setColumnWidths,
  height(layout, flow) {
    let height = verticalPadding(layout) + totalGap(flow.length, layout.gap);
    for (const child of flow) height += flexOf(child).heightOf(child, flexOf(child).width);
    return height;
  },
  place(layout, flow) {
    for (const child of flow) flexOf(child).height = flexOf(child).heightOf(child, flexOf(child).width);
    const freeSpace = growChildren(flow, innerHeight(layout) - totalGap(flow.length, layout.gap), 'height');
    const { start, gap } = distribute(layout, freeSpace, flow.length);
    let y = start;
    for (const child of flow) {
      const flex = flexOf(child);
      placeChild(layout, child, (innerWidth(layout) - flex.width) * alignRatios[alignOf(layout, flex)], y);
      y += flex.height + gap;
    }
  },
};

const stack: Arrangement = {
  naturalWidth: column.naturalWidth,
  setWidths: setColumnWidths,
  height: row.height,
  place(layout, flow) {
    const inner = innerHeight(layout);
    for (const child of flow) {
      const flex = flexOf(child);
      const align = alignOf(layout, flex);
      flex.height = align === 'stretch' && !flex.fixedHeight ? inner : flex.heightOf(child, flex.width);
      placeChild(layout, child, (innerWidth(layout) - flex.width) * alignRatios[align], (inner - flex.height) * alignRatios[align]);
    }
  },
};

const columnsIn = (layout: Layout, flow: readonly Node[], inner: number): number => {
  if (layout.columns !== Number.POSITIVE_INFINITY) return layout.columns;
  return Math.max(1, Math.floor((inner + layout.gap + 0.5) / (widestOf(flow) + layout.gap)));
};

/** Visits the lines of a wrap or grid: the first child, the one after the last, and the line's width. */
function eachLine(layout: Layout, flow: readonly Node[], inner: number, visit: (from: number, to: number, width: number) => void): void {
  const columns = columnsIn(layout, flow, inner);
  let from = 0;
  let width = 0;
  for (let i = 0; i <= flow.length; i++) {
    const next = i < flow.length ? flexOf(flow[i]).width : 0;
    const full = columns ? i - from === columns : width + layout.gap + next > inner + 0.5;
    if (i === flow.length ? i > from : i > from && full) {
      visit(from, i, width);
      from = i;
      width = 0;
    }
    width += (i > from ? layout.gap : 0) + next;
  }
}
const lineHeight = (flow: readonly Node[], from: number, to: number): number => {
  let height = 0;
  for (let i = from; i < to; i++) height = Math.max(height, flexOf(flow[i]).heightOf(flow[i], flexOf(flow[i]).width));
  return height;
};

const wrap: Arrangement = {
  naturalWidth(layout, flow) {
    if (!layout.columns) return row.naturalWidth(layout, flow);
    const count = Math.min(layout.columns, flow.length);
    return horizontalPadding(layout) + count * widestOf(flow) + totalGap(count, layout.gap);
  },
  setWidths(layout, flow, inner) {
    const columns = layout.align === 'stretch' ? columnsIn(layout, flow, inner) : 0;
    const cell = columns ? Math.max(0, inner - totalGap(columns, layout.gap)) / columns : undefined;
    for (const child of flow) flexOf(child).width = cell ?? Math.min(flexOf(child).widthOf(child), inner);
  },
  height(layout, flow, inner) {
    const lineGap = layout.lineGap ?? layout.gap;
    let height = 0;
    eachLine(layout, flow, inner, (from, to) => {
      height += (from ? lineGap : 0) + lineHeight(flow, from, to);
    });
    return height + verticalPadding(layout);
  },
  place(layout, flow) {
    const inner = innerWidth(layout);
    const lineGap = layout.lineGap ?? layout.gap;
    const columns = columnsIn(layout, flow, inner);
    const cell = columns ? Math.max(0, ...flow.map(c => flexOf(c).width)) : 0;
    const gridWidth = cell * columns + totalGap(columns, layout.gap);
    let y = 0;
    eachLine(layout, flow, inner, (from, to, width) => {
      const height = lineHeight(flow, from, to);
      const { start, gap } = distribute(layout, inner - (cell ? gridWidth : width), cell ? columns : to - from);
      let x = start;
      for (let i = from; i < to; i++) {
        const flex = flexOf(flow[i]);
        flex.height = flex.heightOf(flow[i], flex.width);
        const align = alignOf(layout, flex);
        placeChild(layout, flow[i], x + (cell ? (cell - flex.width) / 2 : 0), y + (height - flex.height) * alignRatios[align]);
        x += (cell || flex.width) + gap;
      }
      y += height + lineGap;
    });
  },
};

export const arrange: Record<Exclude<Direction, 'free'>, Arrangement> = { row, column, stack, wrap };
