/*
 * Fetches the state of the piggy bank, pays out its contents and lights its daily badge. Both
 * requests store the bank from the reply in one `PiggyBankData`, which the view reads directly,
 * and then check the badge. Only the payout emits the refresh event, so the caller of a plain
 * fetch has to redraw by itself.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { RewardManager } from '#items/rewards/RewardManager';
import { today } from '#platform/today';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { PiggyBankData } from './PiggyBankData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.PIGGY_BANK_REFRESH_VIEW]: [];
  }
}

/** A bank that fills up while the player spends. He can empty it after paying for it. */
export class PiggyBankModule extends BaseActivityModule<PiggyBankModule>() {
  private readonly data = new PiggyBankData();

  override get Data(): PiggyBankData {
    return this.data;
  }
  override get dots(): readonly number[] {
    return [RedDotEnum.RED_DOT_TYPE_PIGGY_BANK_DAY];
  }
  override onLoginSuccess(): void {
    RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_PIGGY_BANK, RedDotEnum.RED_DOT_TYPE_PIGGY_BANK_DAY);
  }
  override async getActivityDetail(): Promise<void> {
    const reply = await this.ask(new pb.GetPiggyBankInfoReq());
    if (!reply) return;
    this.data.initData(reply.PiggyBankInfo);
    this.reddotCheck();
  }
  async getReward(): Promise<void> {
    const reply = await this.ask(new pb.GetPiggyBankRewardReq());
    // Without a reply, the stored bank, the badge and the view stay as they were.
    if (!reply) return;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    this.data.initData(reply.PiggyBankInfo);
    this.reddotCheck();
    // Comes after `initData`, since the listening view draws the stored state before it fetches
    // again.
    EventManager.Instance.emit(EventEnum.PIGGY_BANK_REFRESH_VIEW);
  }
  /** Lights the badge once a day, by the device's calendar. */
  reddotCheck(): void {
    if (StorageManager.Instance.getWithUID(StorageKey.PIGGY_BANK_TIMESTAMP) === today()) return;
    // Stores the day before lighting the dot. Later checks on the same day then return early, so a
    // badge cleared by a click stays off until the date changes.
    StorageManager.Instance.setWithUID(StorageKey.PIGGY_BANK_TIMESTAMP, today());
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_PIGGY_BANK_DAY, 1);
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_PIGGY_BANK, PiggyBankModule);
