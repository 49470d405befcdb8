import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import { ListView } from '#engine/widgets/listView';

/** A list with one row template. It copies the given array, so later changes to that have no effect. */
export class CommonListView<T = unknown> extends ListView<T> {
  get itemPrefab(): Part<RowTemplate> {
    return this.templates[0];
  }
  set itemPrefab(template: Part<RowTemplate>) {
    this.templates = [template];
  }
  get arrayLength(): number {
    return this.numItems;
  }

  override setDataSource(list: readonly T[] | null | undefined): void {
    super.setDataSource(list ? [...list] : null);
  }
  getPrefab(_entry?: T): RowTemplate {
    return this.itemPrefab;
  }
}
