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

/** A template of rows, mostly a prefab. */
interface Template {
  instantiate(): Node;
}
type Scrolling = Partial<Pick<ScrollView, 'horizontal' | 'upward' | 'inertia' | 'bounces' | 'draggable'>>;

function windowed(box: Box, content: Node): Node {
  const window = new Node('window');
  window.add(content);
  return stack({ align: 'stretch', ...box }, [window]);
}

/** A scrolling column, or with `horizontal` a row. */
export function scroll(options: Area & Scrolling, children: readonly Child[]): ScrollView {
  const { horizontal = false, upward = false, inertia = true, bounces = true, draggable = true, ...box } = options;
  const { gap, pad, align, justify, lineGap, columns, reverse, ...outer } = box;
  const content = (horizontal ? row : column)(
    { name: 'content', gap, pad, align: align ?? 'center', justify, lineGap, columns, reverse },
    children,
  );
  return attach(windowed(outer, content), ScrollView, { content, horizontal, vertical: !horizontal, upward, inertia, bounces, draggable });
}

/** Darkens the ends of a sideways list where it is cut off. For dark ground. */
export function shadeEnds(view: ScrollView): ScrollView {
  const [left, right] = [-1, 1].map(scale =>
    view.node.add(node({ bg: 'fadeRight', w: 72, scale, pin: { top: 0, bottom: 0, [scale < 0 ? 'left' : 'right']: 0 } })),
  );
  attach(view.node, ScrollShades, { view, left, right });
  return view;
}

/** A column that is as high as its content, up to `maxHeight`. Above that it scrolls. */
export function scrollUpTo(maxHeight: number, options: Area, children: readonly Child[]): ScrollView {
  const made = scroll({ ...options, h: maxHeight }, children);
  made.content.on(NodeEvent.SizeChanged, () => fixSize(made.node, undefined, Math.min(maxHeight, made.content.height)));
  return made;
}

export type ListOptions<T> = Box &
  Scrolling &
  Partial<Pick<ListView<T>, 'columns' | 'minBreadth' | 'gap' | 'cellGap' | 'padStart' | 'padEnd' | 'virtual' | 'selectable'>>;

type RowMaker = () => Child & object;
type Maker = RowMaker | Template;

/** Pixels around the rows, for parts that they paint outside their box. */
const edge = 4;

function fill<T, L extends ListView<T>>(made: L, makers: readonly Maker[], options: ListOptions<T>): L {
  const { name, w, h, grow, self, pin, at, bg, tint, hidden, scale, opacity, ...settings } = options;
  const content = new Node('content');
  const templates = makers.map(maker => () => {
    const node = typeof maker === 'function' ? nodeOf(maker()) : maker.instantiate();
    // Rows that can be selected have the click sound of buttons.
    if (settings.selectable && !node.getComponent(Button)) clickable(node, 1);
    return node;
  });
  const root = windowed({ name, w, h, grow, self, pin, at, bg, tint, hidden, scale, opacity }, content);
  return root.attach(Object.assign(made, { content, templates, padStart: edge, padEnd: edge, ...settings }));
}

/** The least width of a row on a phone's page, in pixels. Where two fit, rows stand beside each other. */
const rowRoom = 640;

/** A list of equal rows. Only rows in sight have nodes. */
export const list = <T>(row: Maker, options: ListOptions<T> = {}): CommonListView<T> =>
  fill(Object.assign(new CommonListView<T>(), options.horizontal ? {} : { minBreadth: rowRoom }), [row], options);
/** A grid of equal cells: as many beside each other as there is room for, or as `columns` says. */
export const grid = <T>(cell: Maker, options: ListOptions<T> = {}): CommonGridListView<T> =>
  fill(new CommonGridListView<T>(), [cell], options);
/** Shows empty slots wherever a grid of square cells has no entry. */
export function withSlots<T>(cells: CommonGridListView<T>, cellSize: number, slotPrefab: () => Node): CommonGridListView<T> {
  attach(cells, EmptySlots, { list: cells, cellSize, slotPrefab });
  return cells;
}
/** A list of several kinds of rows. `setGetPrefabIndex` chooses the kind for an entry. */
export const mixedList = <T>(rows: readonly Maker[], options: ListOptions<T> = {}): VirtualListView<T> =>
  fill(new VirtualListView<T>(), rows, options);
/** A list of rows with equal heights, with `moveToIndex` and `tweenToIndex`. */
export const recycleList = <T>(row: Maker, options: ListOptions<T> = {}): RecycleListView<T> =>
  fill(new RecycleListView<T>(), [row], options);
