/*
 * Shows a list one page at a time and keeps the arrows, the indicator and the listener in step
 * with it. `show` sets the entries and goes to the first page, and the arrows go through `turn`,
 * which checks the range. Both end in `goTo`, the only place that changes `page`. Set `onPage`
 * before calling `show`, or the first page isn't reported.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { setNodeGray } from '#framework/util/looks';
import { playEntrance } from '#ui/helpers/animationWaits';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { Indicator } from '#ui/widgets/tabs/Indicator';

/**
 * Used for turns by arrow; `show` jumps without scrolling time.
 */
const TURN_SECONDS = 0.25;

/** Pages that the player turns by two arrows, not by swiping. */
export class ArrowPager<T> extends BaseComponent {
  listView!: Part<CommonListView<T>>;
  leftBtn!: Part<BaseButton>;
  rightBtn!: Part<BaseButton>;
  arrowContainer!: Part<Node>;
  arrowAnimation!: Part<ClipAnimation>;
  indicator!: Part<Indicator>;
  /** Called after each change of the page. */
  onPage: ((page: number, entries: readonly T[]) => void) | null = null;
  /**
   * Counts from 0.
   */
  private page = 0;

  override onLoad(): void {
    this.leftBtn.addClick(() => this.turn(-1));
    this.rightBtn.addClick(() => this.turn(1));
    // Not awaited, so loading doesn't wait for the arrows' entrance.
    void playEntrance(this.arrowAnimation, 'ArrowBtnNode');
  }
  /** Shows these pages, beginning with the first. */
  show(entries: readonly T[]): void {
    // Must come first, because `goTo` reads `numItems` and `DataSource` from the list.
    this.listView.setDataSource(entries);
    // With one page or none there is nothing to turn, so the arrows and the indicator are hidden.
    this.arrowContainer.active = this.indicator.node.active = entries.length > 1;
    this.indicator.setIndicatorCount(entries.length);
    // This runs for an empty list too, so `onPage` can receive page 0 with no entries.
    this.goTo(0, 0);
  }

  private turn(by: number): void {
    const page = this.page + by;
    // The pages don't wrap round: with three pages, a turn from page 2 to 3 or from 0 to -1 is
    // ignored.
    if (page >= 0 && page < this.listView.numItems) this.goTo(page, TURN_SECONDS);
  }
  private goTo(page: number, seconds: number): void {
    this.page = page;
    setNodeGray(this.leftBtn.node, page === 0);
    setNodeGray(this.rightBtn.node, page === this.listView.numItems - 1);
    this.listView.scrollTo(page, seconds);
    this.indicator.setCurrentIndex(page);
    this.onPage?.(page, this.listView.DataSource);
  }
}
