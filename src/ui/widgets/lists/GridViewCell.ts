import { BaseComponent } from '#framework/base/BaseComponent';

/** Base class of cells that show an entry, for owners that create the cells themselves. */
export class GridViewCell<T = unknown> extends BaseComponent {
  /** Number of entries in the list. Set only by some owners. */
  totalDataCount = 0;

  onRefresh(_data: T, _index: number): void {}
}
