import { ListView } from '#engine/widgets/listView';
import { PNContext } from '#framework/async/PNContext';
import { CommonListView } from './CommonListView';
import type { RecycleListViewItem } from './RecycleListViewItem';

/** A vertical list of rows of one height. It can move to a row, and waits until that is there. */
export class RecycleListView<T = unknown> extends CommonListView<T> {
  private bringing = false;

  get dataList(): readonly T[] {
    return this.DataSource;
  }
  /** The array stays the caller's own: `forceRefreshView` shows what changed in it. */
  override setDataSource(list: readonly T[] | null | undefined): void {
    ListView.prototype.setDataSource.call(this, list ?? null);
  }
  /** True once the rows are measured and filled. */
  get isReady(): boolean {
    return this.isRunning && this.cells.size > 0;
  }
  /** True while the list glides to a row. */
  get isMoving(): boolean {
    return this.bringing && this.axis.state === 'glides';
  }
  get itemHeight(): number {
    return this.lines.count ? this.lines.sizeOf(0) : 0;
  }
  getContentY(): number {
    return this.offsetY;
  }
  /** Where the middle of a row lies in the content, seen from its upper edge. */
  getItemPosY(index: number): number {
    return -this.itemHeight * (index + 0.5) - index * this.gap - this.padStart;
  }
  /** The row that shows an entry, or null when that isn't in sight. */
  getItem<R = RecycleListViewItem<T>>(index: number): R | null {
    return this.getItemByListId(index) as R | null;
  }

  /** Binds the rows in sight anew. */
  forceRefreshView(): void {
    this.updateData();
  }
  /** Jumps to a row, which then stands at the upper edge. Waits until the list has settled. */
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
    this.bringing = true;
    this.scrollTo(index, duration);
  }
}
