import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';

/** A row of a `RecycleListView`; each kind overrides `setData` to draw. */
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
