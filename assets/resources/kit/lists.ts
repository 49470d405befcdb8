import { fixSize } from '#engine/layout/flex';
import { Node, NodeEvent } from '#engine/node';
import { Button } from '#engine/widgets/button';
import type { ListView } from '#engine/widgets/listView';
import { ScrollView } from '#engine/widgets/scrollView';
import { CommonGridListView } from '#ui/widgets/lists/CommonGridListView';
import { CommonListView } from '#ui/widgets/lists/CommonListView';
import { EmptySlots } from '#ui/widgets/lists/EmptySlots';
import { RecycleListView } from '#ui/widgets/lists/RecycleListView';
import { ScrollShades } from '#ui/widgets/lists/ScrollShades';
import { VirtualListView } from '#ui/widgets/lists/VirtualListView';
import { clickable } from './buttons';
import { type Area, attach, type Box, type Child, column, node, nodeOf, row, stack } from './node';

/** What a row can be made from besides a function: mostly a prefab. */
interface Template {
  instantiate(): Node;
}
type Scrolling = Partial<Pick<ScrollView, 'horizontal' | 'upward' | 'inertia' | 'bounces' | 'draggable'>>;

function windowed(box: Box, content: Node): Node {
  const window = new Node('window');
  window.add(content);
  return stack({ align: 'stretch', ...box }, [window]);
}

/** A window on more than fits, laid out in a column, or in a row with `horizontal`. */
export function scroll(options: Area & Scrolling, children: readonly Child[]): ScrollView {
  const { horizontal = false, upward = false, inertia = true, bounces = true, draggable = true, ...box } = options;
  const { gap, pad, align, justify, lineGap, columns, reverse, ...outer } = box;
  const content = (horizontal ? row : column)(
    { name: 'content', gap, pad, align: align ?? 'center', justify, lineGap, columns, reverse },
    children,
  );
  return attach(windowed(outer, content), ScrollView, { content, horizontal, vertical: !horizontal, upward, inertia, bounces, draggable });
}

/** Darkens the ends of a sideways list where it cuts something off. For dark ground. */
export function shadeEnds(view: ScrollView): ScrollView {
  const [left, right] = [-1, 1].map(scale =>
    view.node.add(node({ bg: 'fadeRight', w: 72, scale, pin: { top: 0, bottom: 0, [scale < 0 ? 'left' : 'right']: 0 } })),
  );
  attach(view.node, ScrollShades, { view, left, right });
  return view;
}

/** A column as high as what it holds, which scrolls only beyond the `most`. */
export function scrollUpTo(most: number, options: Area, children: readonly Child[]): ScrollView {
  const made = scroll({ ...options, h: most }, children);
  made.content.on(NodeEvent.SizeChanged, () => fixSize(made.node, undefined, Math.min(most, made.content.height)));
  return made;
}

export type ListOptions<T> = Box &
  Scrolling &
  Partial<Pick<ListView<T>, 'columns' | 'leastBreadth' | 'gap' | 'cellGap' | 'padStart' | 'padEnd' | 'virtual' | 'selectable'>>;

type RowMaker = () => Child & object;
type Maker = RowMaker | Template;

/** Room for what rows paint around themselves, in pixels. */
const edge = 4;

function fill<T, L extends ListView<T>>(made: L, makers: readonly Maker[], options: ListOptions<T>): L {
  const { name, w, h, grow, self, pin, at, bg, tint, hidden, scale, opacity, ...settings } = options;
  const content = new Node('content');
  const templates = makers.map(maker => () => {
    const node = typeof maker === 'function' ? nodeOf(maker()) : maker.instantiate();
    // A row that can be chosen sounds like every button.
    if (settings.selectable && !node.getComponent(Button)) clickable(node, 1);
    return node;
  });
  const root = windowed({ name, w, h, grow, self, pin, at, bg, tint, hidden, scale, opacity }, content);
  return root.attach(Object.assign(made, { content, templates, padStart: edge, padEnd: edge, ...settings }));
}

/** The least width of a row on a phone's page, in pixels. Where there is room for two such rows, they stand beside each other. */
const rowRoom = 640;

/** Rows made from one template, of which only those in sight exist. */
export const list = <T>(row: Maker, options: ListOptions<T> = {}): CommonListView<T> =>
  fill(Object.assign(new CommonListView<T>(), options.horizontal ? {} : { leastBreadth: rowRoom }), [row], options);
/** Cells beside each other, as many as there is room for, or as `columns` says. */
export const grid = <T>(cell: Maker, options: ListOptions<T> = {}): CommonGridListView<T> =>
  fill(new CommonGridListView<T>(), [cell], options);
/** Shows empty slots wherever a grid of square cells has no entry. */
export function withSlots<T>(cells: CommonGridListView<T>, cellSize: number, slotPrefab: () => Node): CommonGridListView<T> {
  attach(cells, EmptySlots, { list: cells, cellSize, slotPrefab });
  return cells;
}
/** Rows of several kinds; `setGetPrefabIndex` tells which one an entry takes. */
export const mixedList = <T>(rows: readonly Maker[], options: ListOptions<T> = {}): VirtualListView<T> =>
  fill(new VirtualListView<T>(), rows, options);
/** Rows of one height, with `moveToIndex` and `tweenToIndex`. */
export const recycleList = <T>(row: Maker, options: ListOptions<T> = {}): RecycleListView<T> =>
  fill(new RecycleListView<T>(), [row], options);
