import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import { ListView } from '#engine/widgets/listView';

/** A list with several row templates. By default all entries use the first one. */
export class VirtualListView<T = unknown> extends ListView<T> {
  get itemPrefab(): Part<readonly RowTemplate[]> {
    return this.templates;
  }
  set itemPrefab(templates: Part<readonly RowTemplate[]>) {
    this.templates = templates;
  }

  override setDataSource(list: readonly T[] | null | undefined): void {
    super.setDataSource(list ? [...list] : null);
  }
  /** Sets a function that returns the index of an entry's template. */
  setGetPrefabIndex(choose: (entry: T) => number): void {
    this.chooseTemplate = choose;
  }
  getPrefab(entry: T): RowTemplate {
    return this.templates[this.chooseTemplate?.(entry, -1) ?? 0];
  }
}
