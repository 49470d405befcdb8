/*
 * Shows one drop-down entry and reports clicks on it. `onBindItem` keeps the entry in `data`, and
 * the click handler hands it to `pick` of the `DropDown` that is the list's parent view.
 */
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { DropDown, DropDownEntry } from './DropDown';

/** A row of a `DropDown`. */
export class DropDownListItem extends BaseComponent implements ListRow<DropDownEntry> {
  /** Marks the selected row. */
  selectGo!: Part<Node>;
  /** The line above the row. The first row has none. */
  lineGo!: Part<Node>;
  label!: Part<Label>;
  list?: ListView<DropDownEntry>;
  data: DropDownEntry | null = null;

  override onLoad(): void {
    this.node.on(NodeEvent.Click, () => this.list?.getParentView<DropDown>().pick(this.data!), this);
  }
  onBindItem(_index: number, entry: DropDownEntry): void {
    this.data = entry;
    // `setDropDown` numbers the entries from 0 before it refreshes the list, so `index` is already
    // set here.
    this.lineGo.active = entry.index !== 0;
    this.selectGo.active = entry.select ?? false;
    this.label.string = entry.name;
  }
}
