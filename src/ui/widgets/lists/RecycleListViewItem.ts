/*
 * Keeps the index and entry a row was last bound to; `onBindItem` goes through `setData`, so an
 * override that skips `super.setData` leaves both fields stale.
 */
import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';

/** Base class of `RecycleListView` rows. Subclasses override `setData`. */
export class RecycleListViewItem<T = unknown> extends BaseComponent implements ListRow<T> {
  index: number | undefined;
  data: T | undefined;

  setData(index: number, data: T): void {
    this.index = index;
    this.data = data;
  }
  onBindItem(index: number, data: T): void {
    this.setData(index, data);
  }
}
