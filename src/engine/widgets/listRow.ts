import type { Node } from '../node';
import type { ListView } from './listView';

/** Makes one row: a function, or a prefab. */
export type RowTemplate = (() => Node) | { instantiate(): Node };

/** Optional members of the component on a row's root. The list sets and calls them. */
export interface ListRow<T = unknown> {
  list?: ListView<T>;
  /** The index of the entry that the row shows. */
  listId?: number;
  onBindItem?(index: number, data: T): void;
  onSelectItem?(selected: boolean): void;
}

/** The view that a list belongs to. */
export interface ListOwner {
  /**
   * Called when an entry is selected. `cell` is the row's component, or null if the row isn't in sight. `previous` is -1 at the first
   * selection.
   */
  onSelectItemHandle?(cell: ListRow | null, index: number, previous: number): void;
}

/** Emitted on a row's node with (index, data, list). */
export const RowEvent = { Visible: 'item-visible', Hidden: 'item-hidden' } as const;
/** Emitted on the list's node with (index, previous). */
export const SelectEvent = 'item-selected';

export const makeRow = (template: RowTemplate): Node => (typeof template === 'function' ? template() : template.instantiate());

/** Returns the row's component: the first one on the node with a binding hook. */
export function rowOf(node: Node): ListRow | null {
  for (const c of node.components) if ((c as ListRow).onBindItem || (c as ListRow).onSelectItem) return c as ListRow;
  return null;
}
