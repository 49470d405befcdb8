import { BaseComponent } from '#framework/base/BaseComponent';

/** Base of the cells that their owner makes and fills by hand. */
export class GridViewCell<T = unknown> extends BaseComponent {
  /** How many entries the owner shows; set by owners whose cells need it. */
  totalDataCount = 0;

  onRefresh(_data: T, _index: number): void {}
}
