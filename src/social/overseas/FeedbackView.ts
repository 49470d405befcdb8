/*
 * Offers the rating and its reward. A click hands over to the SDK's review, and only the success
 * callback leads to the claim, which goes through FeedbackModule and then draws the reward again.
 * onShow draws the state known so far, while ask fetches it first.
 */
import type { Part } from '#engine/parts';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { PAGE_TYPE, SCENE_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { OverGameView } from '#ui/views/OverGameView';
import { reportVisit } from '../community/reportVisit';
import { FeedbackModule, RATING } from './FeedbackModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    FeedbackView: FeedbackView;
  }
}

export class FeedbackView extends OverGameView {
  gameGroupBtn!: Part<BaseButton>;
  rewardContainer!: Part<RewardStrip>;

  override onLoad(): void {
    const { logger } = this;
    // Wrapped once, outside the click handler, so that all clicks share the same wrapper.
    const claim = onePress(() => this.claim());
    this.gameGroupBtn.addClick(() =>
      CorvelSDK.launchReview({
        success: () => {
          logger.info('feedback sdk success');
          void claim();
        },
        fail: (code, message) => logger.info('feedback sdk fail:', code, message),
        cancel: () => logger.info('feedback sdk cancel'),
      }),
    );
  }
  override onShow(): void {
    super.onShow();
    this.showReward();
    // Each showing counts towards the daily limit, whether or not the player rates.
    FeedbackModule.Instance.saveFreshTimeAndCount();
    reportVisit(SCENE_TYPE.SCENE_TYPE_32, PAGE_TYPE.PAGE_TYPE_53, 'shown', 'byItself');
  }

  override async ask(): Promise<void> {
    await FeedbackModule.Instance.getActivityDetail();
    this.showReward();
  }

  private showReward(): void {
    const { Data } = FeedbackModule.Instance;
    // After a request the window may already be gone, so it is checked before drawing.
    if (this.isValid) this.rewardContainer.show(Data.lootOf(RATING), { showCompleteGreenMask: Data.isReceived(RATING) });
  }
  private async claim(): Promise<void> {
    const { Data } = FeedbackModule.Instance;
    if (Data.isReceived(RATING)) this.logger.info('好评弹窗 已领取过了');
    // This is also false while the rewards haven't been fetched, so nothing is requested then.
    if (!Data.isClaimable(RATING)) return;
    await FeedbackModule.Instance.claim(RATING);
    this.showReward();
  }
}
