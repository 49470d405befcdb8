/*
 * Adds a second section to the reward pop-up for the records made from `options.multRewards`.
 * `onShow` stores them in `bonus`, and `displayOtherBonus` creates their widgets in the section
 * that `bonusSection` describes.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { ScrollView } from '#engine/widgets/scrollView';
import { rewardRecords } from '../loot/rewardRecords';
import type { BasePropData } from '../records/BasePropData';
import type { Prize } from './prizes';
import { RewardDisplayBaseView, type RewardSection } from './RewardDisplayBaseView';
import type { DisplayOptions } from './RewardOptions';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RewardDisplayMoreView: RewardDisplayMoreView;
  }
}

/** The pop-up for a gain with a bonus, which is shown below it. */
export class RewardDisplayMoreView extends RewardDisplayBaseView {
  /** The scroll view of the bonus. */
  multScrollView!: Part<ScrollView>;
  multRewardParent!: Part<Node>;
  private bonus: Prize[] = [];

  override onShow(records: readonly BasePropData[], options: DisplayOptions = {}): void {
    super.onShow(records, options);
    // Replaced on each showing, so no bonus from an earlier gain remains. Without `multRewards`,
    // `prepare` gets an empty list.
    this.bonus = this.prepare(this.bonusSection, options.multRewards?.flatMap(rewardRecords) ?? []);
  }

  protected isShown(record: BasePropData): boolean {
    // A count of 0 fails here, whereas `RewardDisplayView` accepts it.
    return record.getPropCount() > 0;
  }
  protected override async displayOtherBonus(): Promise<number> {
    await this.createProps(this.bonusSection, this.bonus);
    // Counts the records, not the widgets that were created for them.
    return this.bonus.length;
  }
  private get bonusSection(): RewardSection {
    return { view: this.multScrollView, grid: this.multRewardParent };
  }
}
