/*
 * Keeps the state of the saving activity in step with the server. A fetch or a claim changes the
 * shared `DailySavingData` first and then derives the tab's dot from it. Claims and deliveries
 * also emit the refresh event for the page, whereas `getActivityDetail` leaves the redraw to its
 * caller.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { ActivityModule } from '#activities/live/ActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { DailySavingData } from './DailySavingData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.DAILY_SAVING_REFRESH]: [];
  }
}

const TYPE = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_DAILY_SAVING;
const { RED_DOT_TYPE_DAILY_SAVING_TAB: DOT } = RedDotEnum;

/** Rewards the player for paying on several days. The server keeps the counts. */
export class DailySavingModule extends BaseActivityModule<DailySavingModule>() {
  private readonly data = new DailySavingData();

  override get Data(): DailySavingData {
    return this.data;
  }
  override get dots(): readonly number[] {
    return [DOT];
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.onDeliveryComplete, this);
  }
  /** Fetches the state after every delivery, since any payment counts. */
  private async onDeliveryComplete(): Promise<void> {
    // Deliveries are announced whether or not this activity is running. Without data for it, no
    // request is sent.
    if (!ActivityModule.Instance.Data.getActivityDataByActivityType(TYPE)) return;
    await this.getActivityDetail();
    EventManager.Instance.emit(EventEnum.DAILY_SAVING_REFRESH);
  }
  refreshRedDot(): void {
    // The dot is a mere on or off sign: three claimable days give 1, just like a single one, and
    // none gives 0.
    RedDotModule.Instance.setRedDotCount(DOT, Number(this.data.days.rows.some(item => item.getIsAvailable())));
  }

  override getActivityDetailReq(): Promise<pb.GetDailySavingActivityInfoRsp | null> {
    return this.sendReq(new pb.GetDailySavingActivityInfoReq());
  }
  override async getActivityDetail(): Promise<void> {
    // The callback's result tells `days` whether the fetch succeeded. An invalid reply returns
    // false and leaves the rows and the dot unchanged.
    await this.data.days.fetch(async () => {
      const reply = await this.getActivityDetailReq();
      if (!this.isValidRsp(reply)) return false;
      this.data.initData(reply.AccumulateRechargeInfo);
      // Has to follow `initData`, since it reads the state of the rows.
      this.refreshRedDot();
      return true;
    });
  }
  async getClaimReward(Day: number): Promise<void> {
    const reply = await this.ask(new pb.GetDailySavingActivityRewardReq({ Day }));
    if (!reply) return;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    // Marks the day as claimed without another fetch. This comes before the dot and the event,
    // because both rely on the new state.
    this.data.updateSignItemData(Day);
    this.refreshRedDot();
    EventManager.Instance.emit(EventEnum.DAILY_SAVING_REFRESH);
  }
}
enterActivityModule(TYPE, DailySavingModule);
