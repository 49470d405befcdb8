import { Node } from '../../../src/engine/node';
import { Button } from '../../../src/engine/widgets/button';
import { ListView } from '../../../src/engine/widgets/listView';
import { ScrollView } from '../../../src/engine/widgets/scrollView';
import { clickable } from './buttons';
import { type Area, attach, type Box, type Child, column, nodeOf, row, stack } from './node';

/** A prefab, mostly. */
interface Template {
  instantiate(): Node;
}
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

type RowMaker = () => Child & object;

/** Rows made from one template, or from several between which `chooseTemplate` decides. */
export function list<T>(template: RowMaker | Template | readonly (RowMaker | Template)[], options: ListOptions<T> = {}): ListView<T> {
  const { name, w, h, grow, self, pin, bg, tint, hidden, scale, opacity, ...settings } = options;
  const content = new Node('content');
  const makers = (Array.isArray(template) ? template : [template]) as readonly (RowMaker | Template)[];
  const templates = makers.map(maker => () => {
    const made = typeof maker === 'function' ? nodeOf(maker()) : maker.instantiate();
    // A row that can be chosen sounds like every button.
    if (settings.selectable && !made.getComponent(Button)) clickable(made, 1);
    return made;
  });
  const root = windowed({ name, w, h, grow, self, pin, bg, tint, hidden, scale, opacity }, content);
  return root.attach(Object.assign(new ListView<T>(), { content, templates, ...settings }));
}
