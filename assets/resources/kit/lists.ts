import { Node } from '../../../src/engine/node';
import type { RowTemplate } from '../../../src/engine/widgets/listRow';
import { ListView } from '../../../src/engine/widgets/listView';
import { ScrollView } from '../../../src/engine/widgets/scrollView';
import { type Area, attach, type Box, type Child, column, nodeOf, row, stack } from './node';

type Scrolling = Partial<Pick<ScrollView, 'horizontal' | 'upward' | 'inertia' | 'bounces' | 'draggable'>>;

function windowed(box: Box, content: Node): Node {
  const window = new Node('window');
  window.add(content);
  return stack({ align: 'stretch', ...box }, [window]);
}

/** More than fits, laid out in a column, or in a row with `horizontal`. */
export function scroll(options: Area & Scrolling, children: readonly Child[]): ScrollView {
  const { horizontal = false, upward = false, inertia = true, bounces = true, draggable = true, ...box } = options;
  const { gap, pad, align, justify, lineGap, columns, reverse, ...outer } = box;
  const content = (horizontal ? row : column)(
    { name: 'content', gap, pad, align: align ?? 'center', justify, lineGap, columns, reverse },
    children,
  );
  return attach(windowed(outer, content), ScrollView, { content, horizontal, vertical: !horizontal, upward, inertia, bounces, draggable });
}

export type ListOptions<T> = Box &
  Scrolling &
  Partial<Pick<ListView<T>, 'chooseTemplate' | 'columns' | 'gap' | 'cellGap' | 'padStart' | 'padEnd' | 'virtual' | 'selectable'>>;

/** Rows made from one template, or from several between which `chooseTemplate` decides. */
export function list<T>(
  template: (() => Child & object) | RowTemplate | readonly RowTemplate[],
  options: ListOptions<T> = {},
): ListView<T> {
  const { name, w, h, grow, self, pin, bg, tint, hidden, scale, opacity, ...settings } = options;
  const content = new Node('content');
  const templates: readonly RowTemplate[] = Array.isArray(template)
    ? template
    : [typeof template === 'function' ? () => nodeOf((template as () => Child & object)()) : (template as RowTemplate)];
  const root = windowed({ name, w, h, grow, self, pin, bg, tint, hidden, scale, opacity }, content);
  return root.attach(Object.assign(new ListView<T>(), { content, templates, ...settings }));
}
