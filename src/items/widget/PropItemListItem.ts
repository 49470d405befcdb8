/*
 * Passes a list row's rewards on to its strip, and lets the caller cancel the filling.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { BasePropData } from '../records/BasePropData';
import type { RewardStrip } from './RewardStrip';

/** A list row with rewards. */
export class PropItemListItem extends BaseComponent {
  rewardContainer!: Part<RewardStrip>;

  async createReward(records: readonly BasePropData[], onEach?: (node: Node) => void): Promise<void> {
    // The callback gets each view's node instead of the view, and may be left out.
    await this.rewardContainer.fill(records, { each: view => onEach?.(view.node) });
  }
  cancelPromise(): void {
    this.rewardContainer.cancel();
  }
}
