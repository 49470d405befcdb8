import { CommonListView } from './CommonListView';

/** A grid with as many cells in a row as fit. */
export class CommonGridListView<T = unknown> extends CommonListView<T> {
  override columns = 0;
}
