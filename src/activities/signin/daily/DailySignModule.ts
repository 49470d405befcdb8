/*
 * Fetches the sign-in state, claims rewards and keeps the tab's badge in step with the data. A
 * fetch replaces the states through `initData`, while a claim changes the day locally and then
 * emits an event so that views can redraw. Both update the badge once the data has changed.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { RewardManager } from '#items/rewards/RewardManager';
import { NativeReporter } from '#platform/analytics/NativeReporter';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { DailySignData } from './DailySignData';

declare module '#framework/services' {
  interface Services {
    DailySignModule: DailySignModule;
  }
}

const { AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

export class DailySignModule extends BaseActivityModule<DailySignModule>() {
  private readonly data = new DailySignData();

  override get Data(): DailySignData {
    return this.data;
  }
  override onCrossDay(): Promise<void> {
    // A new day moves the current day on the server, so the whole state is fetched again.
    return this.getActivityDetail();
  }
  refreshRedDot(): void {
    // Without a current day, or once the activity is complete, the badge keeps its present state.
    if (!this.data.getCurrentShowSignItemData() || this.data.isComplete()) return;
    RedDotModule.Instance.light(RedDotEnum.RED_DOT_TYPE_DAILY_SIGN_TAB, this.data.getCurrentDayIsAble());
  }

  override getActivityDetailReq(): Promise<pb.GetDailySignInfoRsp | null> {
    return this.sendReq(new pb.GetDailySignInfoReq());
  }
  override async getActivityDetail(): Promise<void> {
    const reply = await this.getActivityDetailReq();
    // A reply that fails the check leaves the earlier data and the badge untouched.
    if (!this.isValidRsp(reply)) return;
    this.data.initData(reply.DailySignInfo);
    this.refreshRedDot();
  }
  async getClaimReward(IsAgain: boolean): Promise<void> {
    // Read before the request, since a new day may begin before the reply.
    const today = this.data.getCurrentShowSignItemData();
    const reply = await this.ask(new pb.GetDailySignRewardReq({ IsAgain }));
    if (!reply) return;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    if (IsAgain) NativeReporter.Instance.claimPaidSignInReward();
    else NativeReporter.Instance.claimDailySignInReward();
    // The rewards are already handed out at this point. Without a day there is just no state to
    // update.
    if (!today) return;
    // A first claim turns ABLE and UNABLE into COMPLETE and UNABLE, and a second claim leaves both
    // at COMPLETE.
    today.updateState(AVAILABLE_TYPE_COMPLETE, IsAgain ? AVAILABLE_TYPE_COMPLETE : today.secondRewardAvailableType);
    this.refreshRedDot();
    // Emitted last, because listeners draw from the states set above.
    EventManager.Instance.emit(EventEnum.DAILY_SIGN_REFRESH_REWARD);
  }
}
provide('DailySignModule', () => DailySignModule.Instance);
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_DAILY_SIGN, DailySignModule);
