import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import type { StorageKey } from '#framework/lists/StorageKey';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { Utils } from '#framework/util/Utils';
import type { pb } from '#protocol/pb';
import { type Wait, waitForRewardDisplay } from './waitForRewardDisplay';

interface VipServiceOptions {
  activity: pb.ACTIVITY_TYPE;
  popupKey: StorageKey;
  tabKey: StorageKey;
  wait: Wait;
  /** Fetches whether the service is switched on. Called only if all other conditions are met, and not cached. */
  isSwitchedOn?(): Promise<boolean>;
  openTab(): unknown;
}

/** Milliseconds after the pop-up during which the tab can have a red dot. */
const REMINDER_PERIOD = 3 * 86_400_000;
const logger = new Logger('VipService');

/** The VIP tab of a community, for players who have paid enough. The tab opens automatically once for each role on a device. */
export class VipService {
  private readonly options: VipServiceOptions;
  /** The total of the player's payments, in cents. */
  private payAmount = 0;
  private isPopupPending = false;

  constructor(options: VipServiceOptions) {
    this.options = options;
  }

  onLogin({ RichUserInfo }: pb.UserGameInfo): void {
    this.payAmount = RichUserInfo?.UserPaymentInfo?.TotalPaymentAmount ?? 0;
  }
  onDelivery({ PayAmount }: { PayAmount?: number }): void {
    this.payAmount = PayAmount || this.payAmount;
    void this.checkPopup();
  }

  get isReachedVip(): boolean {
    const threshold = ConfigModule.getConfigObj('ClientConstConfig')?.VipPayAmount ?? 0;
    // Uses the debug level, since this getter is read often.
    logger.debug('isReachedVip', threshold, this.payAmount);
    return threshold > 0 && threshold <= this.payAmount;
  }
  /** Whether the player qualifies for the service. Doesn't check whether the service is switched on. */
  get isOffered(): boolean {
    return !!services.ActivityModule.Data.getActivityDataByActivityType(this.options.activity) && this.isReachedVip;
  }
  async isActive(): Promise<boolean> {
    return this.isOffered && ((await this.options.isSwitchedOn?.()) ?? true);
  }

  get remindsOfTab(): boolean {
    const popupTime = this.popupTime;
    return (!popupTime || GameTime.getGameTimeMS() - popupTime <= REMINDER_PERIOD) && Utils.isTodayPassedByKey(this.options.tabKey);
  }
  noteTabSeen(): void {
    StorageManager.Instance.setNumberWithUID(this.options.tabKey, GameTime.getGameTimeMS());
  }

  async checkPopup(): Promise<void> {
    if (this.isPopupPending || this.popupTime) return;
    this.isPopupPending = true;
    if (await this.isActive()) {
      await waitForRewardDisplay(this.options.wait);
      StorageManager.Instance.setNumberWithUID(this.options.popupKey, GameTime.getGameTimeMS());
      this.options.openTab();
    }
    this.isPopupPending = false;
  }

  private get popupTime(): number | null {
    return StorageManager.Instance.getNumberWithUID(this.options.popupKey);
  }
}
