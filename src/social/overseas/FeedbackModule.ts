/*
 * Plans the rating window after the login and counts its showings per day. onLoginSuccess fetches
 * the reward's state, then initialize starts one timer if the daily limit leaves room, and
 * checkPopup opens the window when the timer fires. The window itself calls saveFreshTimeAndCount,
 * so showings are counted, not timers.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { StorageKey } from '#framework/lists/StorageKey';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { Utils } from '#framework/util/Utils';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { waitForRewardDisplay, waitInGameTime } from '../community/waitForRewardDisplay';
import { OverSeasRewardsModule } from './OverSeasRewards';

export const RATING = pb.OVER_SEAS_TYPE.OVER_SEAS_TYPE_SCORE;

const logger = new Logger('FeedbackModule');

/** Asks the player to rate the game in the app store, some time after the login. The tables set the delay and how often a day. */
export class FeedbackModule extends OverSeasRewardsModule<FeedbackModule>([RATING]) {
  override async onLoginSuccess(info: pb.UserGameInfo): Promise<void> {
    super.onLoginSuccess(info);
    if (!services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_FEED_BACK)) return;
    try {
      await this.getActivityDetail();
      this.initialize();
    } catch (error) {
      logger.error('FeedbackModule initialize error:', error);
    }
  }

  async checkPopup(): Promise<void> {
    // Checked when the timer fires, as the reward may have been received since the login.
    if (this.data.isReceived(RATING)) return;
    await waitForRewardDisplay(waitInGameTime);
    await GameViewCtrl.Instance.showFeedbackView();
  }
  saveFreshTimeAndCount(): void {
    // The count must be stored before the time, because showingsToday depends on the stored time.
    // With 2 showings yesterday this stores 1; with the new time already in place, it would store
    // 3.
    StorageManager.Instance.setNumberWithUID(StorageKey.FEED_BACK_DAILY_COUNT, this.showingsToday + 1);
    StorageManager.Instance.setNumberWithUID(StorageKey.FEED_BACK_POPUP_TIME, GameTime.getGameTimeMS());
  }

  private get showingsToday(): number {
    // A count from an earlier day stays in storage but is read as 0.
    if (Utils.isTodayPassedByKey(StorageKey.FEED_BACK_POPUP_TIME, false)) return 0;
    return StorageManager.Instance.getNumberWithUID(StorageKey.FEED_BACK_DAILY_COUNT) ?? 0;
  }
  private initialize(): void {
    // A missing value becomes 0, which is logged below and keeps the timer from starting.
    const { FeedBackInterval = 0, FeedBackDailyTimes = 0 } = ConfigModule.getConfigObj('ClientConstConfig') ?? {};
    if (!FeedBackInterval) logger.warn('获取配置的好评弹窗间隔时间失败');
    if (!FeedBackDailyTimes) logger.warn('获取配置的好评弹窗每日次数失败');
    if (FeedBackInterval && this.showingsToday < FeedBackDailyTimes) GameTime.delayCall(() => void this.checkPopup(), FeedBackInterval);
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_FEED_BACK, FeedbackModule);
