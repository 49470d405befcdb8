/*
 * Fills the result views of a battlefield run from the module's shared data, which says whether
 * the fight is a repeated one. The win view needs only the rewards and the score handed to it. A
 * loss still has to be reported, so its view calls the map manager's `completePlay` itself and
 * takes any rewards from the reply.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { formatTimeToHMS } from '#framework/text/utilsTexts';
import type { Rewards } from '#items/rewards/RewardManager';
import type { RewardGrid } from '#modes/core/RewardGrid';
import { currentRun } from '#modes/lobby/run/RunMapManager';
import { RunLoseView, RunWinView, reveal } from '#modes/lobby/run/resultViews';
import { ThreeKingDomsMapManager } from '../run/ThreeKingDomsMapManager';
import { ThreeKingDomsModule } from '../ThreeKingDomsModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ThreeKingDomsBattleWinView: ThreeKingDomsBattleWinView;
    ThreeKingDomsBattleLoseView: ThreeKingDomsBattleLoseView;
  }
}

const isRepeating = (): boolean => ThreeKingDomsModule.Instance.Data.isRepeating;
const battleTime = (): string => formatTimeToHMS(ThreeKingDomsModule.Instance.Data.currentBattleData.getBattlePassTime());

/** Shows the score, or for a repeated fight, which has none, its time. */
export class ThreeKingDomsBattleWinView extends RunWinView {
  override onShow(rewards: Rewards, score: number): void {
    if (isRepeating()) void this.showWin(languages.three_kingdoms_battle_time, battleTime(), rewards);
    else void this.showWin(languages.common_pass_score, String(score), rewards);
  }
}

/** Shows the loss. Only a repeated fight has rewards for it. */
export class ThreeKingDomsBattleLoseView extends RunLoseView {
  noRewardNode!: Part<Node>;
  rewardNode!: Part<Node>;
  battleTimeText!: Part<Label>;
  loot!: Part<RewardGrid>;

  override onShow(): void {
    void this.showResult(isRepeating());
  }

  /**
   * Starts the report before filling the view, so that the request runs alongside `showLoss`. The
   * list is emptied first and filled only once both have finished. Without a current run `reply`
   * is undefined, and the list stays empty.
   */
  private async showResult(pays: boolean): Promise<void> {
    this.rewardNode.active = pays;
    this.noRewardNode.active = !pays;
    const completion = currentRun(ThreeKingDomsMapManager)?.completePlay();
    this.battleTimeText.string = battleTime();
    this.loot.show([]);
    const [reply] = await Promise.all([completion, this.showLoss()]);
    // The view may have been closed during the wait.
    if (pays && reply && this.isValid) reveal(this.loot, reply.Rewards);
  }
}
