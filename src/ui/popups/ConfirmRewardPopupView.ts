import type { Prefab } from '#engine/assets/prefab';
import type { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { type ConfirmOptions, ConfirmPopupView } from './ConfirmPopupView';

interface RewardItem extends Component {
  setPropItemView(reward: unknown): void;
}
const isRewardItem = (c: Component): c is RewardItem => 'setPropItemView' in c;

/** A question with the rewards that it is about. */
export class ConfirmRewardPopupView extends ConfirmPopupView {
  rewardTemplate?: Part<Prefab>;
  rewardLayout!: Part<Node>;
  private items: Node[] = [];

  override setUI(options: ConfirmOptions): void {
    super.setUI(options);
    const { rewardList = [] } = options;
    if (!rewardList.length || !this.rewardTemplate) return;
    for (const [i, reward] of rewardList.entries()) {
      const item = (this.items[i] ??= this.addItem(this.rewardTemplate));
      item.active = true;
      item.components.find(isRewardItem)?.setPropItemView(reward);
    }
    for (const item of this.items.slice(rewardList.length)) item.active = false;
  }
  private addItem(template: Prefab): Node {
    const item = this.rewardLayout.add(template.instantiate());
    item.scale = 0.85;
    return item;
  }
  override onClose(): void {
    super.onClose();
    this.items = [];
  }
}
