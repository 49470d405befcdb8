/*
 * Shows the player's card and title at once, then waits for a moment in the opening animation
 * before it reveals the rewards and fills them in. `rewards` keeps the list for that later step
 * and for the hero check, which is put off until the window closes. The hold on limit packages
 * lasts from `onShow` to `onClose`.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { escapeMarkup } from '#engine/text/markup';
import type { RichText } from '#engine/widgets/richText';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { RewardManager } from '#items/rewards/RewardManager';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { PlayerModule } from '#player/PlayerModule';
import type { pb } from '#protocol/pb';
import { untilEvent } from '#ui/helpers/animationWaits';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { holdLimitPackages } from '../common/BaseLotteryModule';
import type { WisherCard } from './leaders';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityQiXiRankTopOneChangeView: ActivityQiXiRankTopOneChangeView;
  }
}

/** Shows the rewards of a draw that has made the player the leader. */
export class ActivityQiXiRankTopOneChangeView extends BaseUIComponent {
  rewardAnimation!: Part<ClipAnimation>;
  contentNode!: Part<Node>;
  card!: Part<WisherCard>;
  titleTipsRt!: Part<RichText>;
  bonuses!: Part<RewardStrip>;
  private rewards: readonly pb.Reward[] = [];

  override onShow(rewards: readonly pb.Reward[], luckyId: number, luckyCount: number): void {
    const { Data: player } = PlayerModule.Instance;
    this.rewards = rewards;
    holdLimitPackages(true);
    this.card.show(player);
    // The label reads markup, so an unescaped name containing tags would change the formatting of
    // the title.
    this.titleTipsRt.string = Formatter.formatText(languages.qixi_wish_be_top_one_tips, escapeMarkup(player.Name));
    void this.showRewards(luckyId, luckyCount);
  }
  override onClose(): void {
    holdLimitPackages(false);
    void RewardManager.Instance.checkRewardHerosWithRewards(this.rewards);
  }

  private async showRewards(luckyId: number, luckyCount: number): Promise<void> {
    // Hidden until the animation reports 'startShowItem', so the content doesn't show before its
    // cue.
    this.contentNode.visible = false;
    this.rewardAnimation.play('RewardDisplayView_appear');
    await untilEvent(this.rewardAnimation, 'startShowItem');
    // The view may have stopped running during the wait, and then its nodes must be left alone.
    if (!this.isRunning) return;
    this.contentNode.visible = true;
    // Records with a change of zero or less are not gains and are left out.
    const gains = RewardManager.Instance.getPropDataListWithRewardList(this.rewards).filter(record => record.getPropDetlaCount() > 0);
    const isComplete = await this.bonuses.fill(gains, {
      delay: 0.05,
      appear: true,
      each(item, record) {
        item.setCountText(record.getPropDetlaCount());
        // Both values must match. If the lucky prize is 100 of item 7, a reward of 50 of item 7
        // stays unmarked.
        item.isLucky(record.getPropID() === luckyId && record.getPropDetlaCount() === luckyCount);
      },
    });
    if (isComplete) this.bonuses.scrollView?.scrollToEnd(1);
  }
}
