/*
 * Provides one sign-in module per festival from a shared base, which differs only in the badge
 * taken from the festival's entry. The server calls use the activity ID held in the data, and the
 * config rows are found by that ID and the day. Both a fetch and a claim end by updating the
 * badge. At the end each class is entered in `themedSignIns` under its festival's sign-in member,
 * so other code can reach them without naming the classes.
 */
import { type Festival, festivals } from '#activities/collection/festivals';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { Members } from '#activities/core/Members';
import { ConfigModule } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { NoviceSignActivityData, NoviceSignItemData } from './NoviceSignActivityData';

const { dragonBoat, energyForest, magicLottery, crazyLottery, luckyTurntable, qiXi } = festivals;

export const SignCommonActivityHelpTool = {
  CommonSevenSignResRootPath: 'Activity/CommonSevenDaySign/Textures/',
  // If several rows match the activity and the day, the last one wins. Without a match the result
  // is undefined, and the constructor of `NoviceSignItemData` throws.
  GetSignCfgByDay: (activityID: number, day: number) =>
    ConfigModule.getConfigAry('HolidaySign')?.findLast(row => row.ActivityID === activityID && row.Day === day),
  // The value of the type is itself the folder name, so a type with the value 12 would give
  // 'Activity/CommonSevenDaySign/Textures/12/'.
  GetCommonSevenSignResPathByActivityType: (type: pb.ACTIVITY_TYPE): string =>
    `${SignCommonActivityHelpTool.CommonSevenSignResRootPath}${type}/`,
};

/** Creates the base class for the sign-in of a festival. The festival's own module connects the badge. */
function SignCommonActivityModule<Self>({ dots: { sign: redDotEnum } }: Festival) {
  // Each call creates a separate class on its own `BaseActivityModule` base, and `redDotEnum` is
  // fixed for that class by the closure.
  abstract class SignCommonActivityModule extends BaseActivityModule<Self>() {
    readonly redDotEnum = redDotEnum;
    readonly data = new NoviceSignActivityData();

    override get Data(): NoviceSignActivityData {
      return this.data;
    }
    override get dots(): readonly number[] {
      return [redDotEnum];
    }
    /** Doesn't call the base method: neither a new day nor the activity's end changes anything here. */
    override onLoginSuccess(): void {
      RedDotModule.Instance.registerReddot(redDotEnum);
    }
    override redDotCheck(): void {
      this.data.showOn(redDotEnum);
    }

    override async getActivityDetail(): Promise<void> {
      // Read once before the request, so the config rows are looked up with the same ID that the
      // server was asked for, even if the data changes during the wait.
      const ActivityID = this.data.activityID;
      const reply = await this.ask(new pb.GetHolidaySignInfoReq({ ActivityID }));
      if (!reply) return;
      const days = reply.HolidaySignInfo?.HolidaySignItemInfos ?? [];
      // All days are built before `initData` runs, so a missing row leaves the former list in
      // place.
      this.data.initData(days.map(day => new NoviceSignItemData(day, SignCommonActivityHelpTool.GetSignCfgByDay(ActivityID, day.Day))));
      this.redDotCheck();
    }
    /**
     * Returns no result, so a caller has to look at the day's state to learn whether the claim
     * worked. A failed request changes neither the day nor the badge.
     */
    async getSignReward(item: NoviceSignItemData): Promise<void> {
      const reply = await this.ask(new pb.GetHolidaySignRewardReq({ ActivityID: this.data.activityID, Day: item.Day }));
      if (!reply) return;
      item.take(reply.Rewards);
      // The badge goes out as soon as the last claimable day is taken, while the view is still
      // open.
      this.redDotCheck();
    }
  }
  return SignCommonActivityModule;
}

/**
 * The class names itself as the type argument, so the shared base can be typed for this module and
 * not just for the common class.
 */
export class SignCommonActivityDragonBoatModule extends SignCommonActivityModule<SignCommonActivityDragonBoatModule>(dragonBoat) {}
export class SignCommonActivityEnergyForestModule extends SignCommonActivityModule<SignCommonActivityEnergyForestModule>(energyForest) {}
export class SignCommonActivityMagicLotteryModule extends SignCommonActivityModule<SignCommonActivityMagicLotteryModule>(magicLottery) {}
export class SignCommonActivityCrazyLotteryModule extends SignCommonActivityModule<SignCommonActivityCrazyLotteryModule>(crazyLottery) {}
export class SignCommonActivityLuckyTurnTableModule extends SignCommonActivityModule<SignCommonActivityLuckyTurnTableModule>(
  luckyTurntable,
) {}
export class SignCommonActivityQiXiModule extends SignCommonActivityModule<SignCommonActivityQiXiModule>(qiXi) {}

/**
 * The base class exists only inside the function, so its instance type is derived from the
 * function's return type.
 */
type ThemedSignIn = InstanceType<ReturnType<typeof SignCommonActivityModule<unknown>>>;
export const themedSignIns = new Members<ThemedSignIn>();
// A new festival needs both its own class above and an entry here under its `members.sign` key.
themedSignIns.enter(dragonBoat.members.sign, SignCommonActivityDragonBoatModule);
themedSignIns.enter(energyForest.members.sign, SignCommonActivityEnergyForestModule);
themedSignIns.enter(magicLottery.members.sign, SignCommonActivityMagicLotteryModule);
themedSignIns.enter(crazyLottery.members.sign, SignCommonActivityCrazyLotteryModule);
themedSignIns.enter(luckyTurntable.members.sign, SignCommonActivityLuckyTurnTableModule);
themedSignIns.enter(qiXi.members.sign, SignCommonActivityQiXiModule);
