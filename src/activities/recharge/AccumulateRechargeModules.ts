/*
 * Provides the modules for activities that reward paying or spending, all built on one base. A
 * page calls `initAccumulateRechargeDatas` to load its schedule, reads the record through
 * `getAccumulateRechargeData` and claims with `getAccumlateRechargeReward`. Records are kept per
 * schedule in the module's data object, and a claim changes the task in place, so the page can
 * redraw without another fetch. `rechargeModules` leads from an activity type to its module.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { ActivityCenterModule } from '../centre/ActivityCenterModule';
import { enterActivityModule } from '../core/activityModules';
import { BaseActivityModule } from '../core/BaseActivityModule';
import { BaseAccumulateRechargeData, type BaseAccumulateRechargeItemData, type RechargeTask } from './rechargeData';

declare module '#framework/bus/Events' {
  interface Events {
    /** Sent for each schedule when a new day begins, since daily progress starts again. */
    [EventEnum.ACCUMULATE_RECHARGE_ACTIVITY_REFRESH]: [type: pb.ACTIVITY_TYPE, scheduleID: number];
  }
}

/**
 * Creates the base class for activities that reward paying or spending. A module handles all schedules of its type. Each schedule has its
 * own page, which fetches the schedule's data when it opens.
 */
function BaseAccumulateRechargeModule<T>() {
  abstract class BaseAccumulateRechargeModule extends BaseActivityModule<T>() {
    readonly data = new BaseAccumulateRechargeData();

    override get Data(): BaseAccumulateRechargeData {
      return this.data;
    }
    override onCrossDay(): void {
      this.refreshOnCrossDay();
    }
    refreshOnCrossDay(): void {
      // Only schedules that were already loaded are in the map. The others need no signal, as
      // their data is fetched when their page opens.
      for (const { activityType, scheduleID } of this.data.rechargeItemMap.values())
        EventManager.Instance.emit(EventEnum.ACCUMULATE_RECHARGE_ACTIVITY_REFRESH, activityType, scheduleID);
    }

    getAccumulateRechargeData(scheduleID: number): BaseAccumulateRechargeItemData | undefined {
      return this.data.getRechargeItemData(scheduleID);
    }
    async initAccumulateRechargeDatas(ScheduleID: number): Promise<void> {
      // The type comes from the module's data and the schedule from the caller, because several
      // schedules can share a type.
      const reply = await this.ask(new pb.GetAccumulatedRechargeActivityInfosReq({ ActivityType: this.data.activityType, ScheduleID }));
      // Without a reply the stored records stay as they were. The caller gets no error and must
      // check whether a record exists.
      if (reply) for (const info of reply.AccumulatedRechargeInfos) this.data.setRechargeItemData(info);
    }
    /**
     * Claims a task's reward. True means that the reward was handed over and the task updated.
     * False means that the schedule isn't loaded or no reply came, and nothing has changed.
     */
    async getAccumlateRechargeReward(task: RechargeTask): Promise<boolean> {
      const record = this.getAccumulateRechargeData(task.scheduleID);
      if (!record) return false;
      const { TaskID, RefreshType } = task.info;
      const request = new pb.GetAccumulatedRechargeActivityRewardReq({
        ActivityType: record.activityType,
        ScheduleID: record.scheduleID,
        TaskID,
        RefreshType,
      });
      const reply = await this.ask(request);
      if (!reply) return false;
      RewardManager.Instance.onProcessRewards(reply.Rewards);
      // The task takes its new state from the server before the red dot is worked out below. In
      // the other order, the dot would be judged by the state before the claim.
      task.updateItem(reply.TaskItem);
      ActivityCenterModule.Instance.updateRedDot(record.scheduleID, record.getHadCanClaimReward());
      return true;
    }
  }
  return BaseAccumulateRechargeModule;
}
export type RechargeModule = InstanceType<ReturnType<typeof BaseAccumulateRechargeModule<unknown>>>;

/**
 * Each call of the factory builds a separate base class, so these modules don't share one. They
 * add nothing of their own and differ in the type they are entered under.
 */
export class ActivityAccumlateRechargeDailyModule extends BaseAccumulateRechargeModule<ActivityAccumlateRechargeDailyModule>() {}
export class ActivityAccumlateRechargeTotalModule extends BaseAccumulateRechargeModule<ActivityAccumlateRechargeTotalModule>() {}
export class ActivityAccumlateRechargeConsumeModule extends BaseAccumulateRechargeModule<ActivityAccumlateRechargeConsumeModule>() {}
export class ActivityAccumlateRechargeDailyAccumulateModule extends BaseAccumulateRechargeModule<ActivityAccumlateRechargeDailyAccumulateModule>() {}
export class ActivityAccumlateRechargeGemModule extends BaseAccumulateRechargeModule<ActivityAccumlateRechargeGemModule>() {}

const A = pb.ACTIVITY_TYPE;
/**
 * Holds the classes, not their instances. `Instance` is read when a module is needed, so building
 * the map doesn't ask for one.
 */
export const rechargeModules = new Map<pb.ACTIVITY_TYPE, { readonly Instance: RechargeModule }>([
  [A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY, ActivityAccumlateRechargeDailyModule],
  [A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_TOTAL, ActivityAccumlateRechargeTotalModule],
  [A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_CONSUME, ActivityAccumlateRechargeConsumeModule],
  [A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY_ACCUMULATE, ActivityAccumlateRechargeDailyAccumulateModule],
  [A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_GEN, ActivityAccumlateRechargeGemModule],
]);
// Enters the modules from the same map that the pages use, so a new type needs just one entry
// above.
for (const [type, Module] of rechargeModules) enterActivityModule(type, Module);
