/*
 * Builds a tab for each round row, labelled with its opening hours, and fills in the best reward,
 * the lucky reward and the reward list of the chosen round. The view opens on the current round,
 * and a tab press takes the same path through `showRound`.
 */
import type { Part } from '#engine/parts';
import type { PropItemView } from '#items/widget/PropItemView';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { TabStrip } from '#ui/widgets/tabs/TabStrip';
import { ActivityQiXiHelpTool } from './ActivityQiXiHelpTool';
import { ActivityQiXiModule } from './ActivityQiXiModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityQiXiBonusPreview: ActivityQiXiBonusPreview;
  }
}

/** Shows the rewards of the day's rounds, with a tab for each round. */
export class ActivityQiXiBonusPreview extends BaseUIComponent {
  tabs!: Part<TabStrip>;
  bestReward!: Part<PropItemView>;
  luckyReward!: Part<PropItemView>;
  bonuses!: Part<RewardStrip>;

  override onShow(): void {
    // A tab's position doubles as the round index, but the lookups search by the row's `Round`.
    // The rows must therefore run 1, 2, 3 without gaps for a tab to show its own round.
    const entries = ActivityQiXiHelpTool.rounds.map((_, round) => ({
      btnTxt: ActivityQiXiHelpTool.hoursOf(round),
      btnClickCallback: () => this.showRound(round),
    }));
    this.tabs.setEntries(entries);
    this.showRound(ActivityQiXiModule.Instance.Data.curRound);
  }
  private showRound(round: number): void {
    this.tabs.mark(round);
    this.bestReward.show(ActivityQiXiHelpTool.GetBestReward(round));
    this.luckyReward.show(ActivityQiXiHelpTool.GetLuckyReward(round));
    this.bonuses.show(ActivityQiXiHelpTool.GetRoundRewards(round));
  }
}
