/*
 * Adds a row of reward items to the confirm pop-up. The inherited `onShow` calls `setUI`, which
 * creates widgets only when the list outgrows those kept in `items`.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { PropItemView } from '#items/widget/PropItemView';
import { type ConfirmOptions, ConfirmPopupView } from './ConfirmPopupView';

export class ConfirmRewardPopupView extends ConfirmPopupView {
  /** Creates an item's widget. Without it, no rewards are shown. */
  rewardTemplate?: Part<() => PropItemView>;
  rewardLayout!: Part<Node>;

  private readonly items: PropItemView[] = [];

  override setUI(options: ConfirmOptions): void {
    super.setUI(options);
    const { rewardList = [] } = options;
    if (!this.rewardTemplate) return;
    while (this.items.length < rewardList.length) {
      const item = this.rewardTemplate();
      this.rewardLayout.add(item.node).scale = 0.85;
      this.items.push(item);
    }
    // Surplus widgets are hidden for reuse: after five rewards, a list of two fills items 0 and 1
    // and hides 2 to 4.
    for (const [i, item] of this.items.entries()) {
      item.node.active = i < rewardList.length;
      if (item.node.active) item.show(rewardList[i]);
    }
  }
}
