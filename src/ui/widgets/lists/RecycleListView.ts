import { ListView } from '#engine/widgets/listView';
import { PNContext } from '#framework/async/PNContext';
import { CommonListView } from './CommonListView';
import type { RecycleListViewItem } from './RecycleListViewItem';

/** A vertical list of rows with the same height, which can scroll to a row. */
export class RecycleListView<T = unknown> extends CommonListView<T> {
  private hasTweened = false;

  get dataList(): readonly T[] {
    return this.DataSource;
  }
  /** Unlike other lists, this one doesn't copy the array. Call `forceRefreshView` after changing it. */
  override setDataSource(list: readonly T[] | null | undefined): void {
    ListView.prototype.setDataSource.call(this, list ?? null);
  }
  /** Whether the rows have been created. */
  get isReady(): boolean {
    return this.isRunning && this.cells.size > 0;
  }
  /** Whether the list is scrolling to a row. */
  get isMoving(): boolean {
    return this.hasTweened && this.axis.state === 'glides';
  }
  get itemHeight(): number {
    return this.lines.count ? this.lines.sizeOf(0) : 0;
  }
  getContentY(): number {
    return this.offsetY;
  }
  /** The y of a row's centre in the content. */
  getItemPosY(index: number): number {
    return -this.itemHeight * (index + 0.5) - index * this.gap - this.padStart;
  }
  /** The row that shows an entry; null if the entry isn't visible. */
  getItem<R = RecycleListViewItem<T>>(index: number): R | null {
    return this.getItemByListId(index) as R | null;
  }

  /** Updates the visible rows. */
  forceRefreshView(): void {
    this.updateData();
  }
  /** Jumps to a row, which is then at the top. Resolves when the layout is done. */
  async moveToIndex(index: number, hideWhileWaiting = false): Promise<void> {
    if (!this.isReady) {
      if (hideWhileWaiting) this.content.visible = false;
      await PNContext.Instance.waitForAfterUpdate();
    }
    await PNContext.Instance.waitForAfterUpdate();
    await PNContext.Instance.waitForAfterUpdate();
    if (!this.isValid) return;
    this.content.visible = true;
    if (!this.isMoving) this.scrollTo(index);
  }
  async tweenToIndex(index: number, duration = 0.3): Promise<void> {
    await PNContext.Instance.waitForAfterUpdate();
    if (!this.isValid || this.isMoving) return;
    this.hasTweened = true;
    this.scrollTo(index, duration);
  }
}
