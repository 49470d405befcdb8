import { CommonListView } from './CommonListView';

/** Cells that fill up line after line, as many beside each other as there is room for. */
export class CommonGridListView<T = unknown> extends CommonListView<T> {
  override columns = 0;
}
