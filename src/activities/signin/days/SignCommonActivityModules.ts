import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { Members } from '#activities/core/Members';
import { ConfigModule } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { NoviceSignActivityData, NoviceSignItemData } from './NoviceSignActivityData';

const { ACTIVITY_TYPE: T } = pb;

export const SignCommonActivityHelpTool = {
  CommonSevenSignResRootPath: 'Activity/CommonSevenDaySign/Textures/',
  GetSignCfgByDay: (activityID: number, day: number) =>
    ConfigModule.getConfigAry('HolidaySign')?.findLast(row => row.ActivityID === activityID && row.Day === day),
  GetCommonSevenSignResPathByActivityType: (type: pb.ACTIVITY_TYPE): string =>
    `${SignCommonActivityHelpTool.CommonSevenSignResRootPath}${type}/`,
};

/** A fresh base for one event's sign-in. The event hangs the badge below its own. */
function SignCommonActivityModule<Self>(redDotEnum: number) {
  abstract class SignCommonActivityModule extends BaseActivityModule<Self>() {
    readonly redDotEnum = redDotEnum;
    readonly data = new NoviceSignActivityData();

    override get Data(): NoviceSignActivityData {
      return this.data;
    }
    /** It takes no notice of midnight, nor of its end. */
    override onLoginSuccess(): void {
      RedDotModule.Instance.registerReddot(redDotEnum);
    }
    override redDotCheck(): void {
      this.data.showOn(redDotEnum);
    }

    override async getActivityDetail(): Promise<void> {
      const ActivityID = this.data.activityID;
      const reply = await this.sendReq(new pb.GetHolidaySignInfoReq({ ActivityID }));
      if (!this.isValidRsp(reply)) return;
      const days = reply.HolidaySignInfo?.HolidaySignItemInfos ?? [];
      this.data.initData(days.map(day => new NoviceSignItemData(day, SignCommonActivityHelpTool.GetSignCfgByDay(ActivityID, day.Day))));
      this.redDotCheck();
    }
    async getSignReward(item: NoviceSignItemData): Promise<void> {
      const reply = await this.sendReq(new pb.GetHolidaySignRewardReq({ ActivityID: this.data.activityID, Day: item.Day }));
      if (!this.isValidRsp(reply)) return;
      item.take(reply.Rewards);
      this.redDotCheck();
    }
  }
  return SignCommonActivityModule;
}

export class SignCommonActivityDragonBoatModule extends SignCommonActivityModule<SignCommonActivityDragonBoatModule>(
  Dot.RED_DOT_TYPE_DRAGON_BOAT_SIGN,
) {}
export class SignCommonActivityEnergyForestModule extends SignCommonActivityModule<SignCommonActivityEnergyForestModule>(
  Dot.RED_DOT_TYPE_ENERGY_FORST_SIGN,
) {}
export class SignCommonActivityMagicLotteryModule extends SignCommonActivityModule<SignCommonActivityMagicLotteryModule>(
  Dot.RED_DOT_TYPE_MAGIC_LOTTERY_SIGN,
) {}
export class SignCommonActivityCrazyLotteryModule extends SignCommonActivityModule<SignCommonActivityCrazyLotteryModule>(
  Dot.RED_DOT_TYPE_CRAZY_LOTTERY_SIGN,
) {}
export class SignCommonActivityLuckyTurnTableModule extends SignCommonActivityModule<SignCommonActivityLuckyTurnTableModule>(
  Dot.RED_DOT_TYPE_LUCKY_TURNTABLE_SIGN,
) {}
export class SignCommonActivityQiXiModule extends SignCommonActivityModule<SignCommonActivityQiXiModule>(Dot.RED_DOT_TYPE_QIXI_SIGN) {}

type ThemedSignIn = InstanceType<ReturnType<typeof SignCommonActivityModule<unknown>>>;
export const themedSignIns = new Members<ThemedSignIn>();
themedSignIns.enter(T.ACTIVITY_TYPE_DRAGON_BOAT_SIGN, SignCommonActivityDragonBoatModule);
themedSignIns.enter(T.ACTIVITY_TYPE_ENERGY_FOREST_SIGN, SignCommonActivityEnergyForestModule);
themedSignIns.enter(T.ACTIVITY_TYPE_MAGIC_LOTTERY_SIGN, SignCommonActivityMagicLotteryModule);
themedSignIns.enter(T.ACTIVITY_TYPE_CRAZY_LOTTERY_SIGN, SignCommonActivityCrazyLotteryModule);
themedSignIns.enter(T.ACTIVITY_TYPE_LUCKY_TURNTABLE_SIGN, SignCommonActivityLuckyTurnTableModule);
themedSignIns.enter(T.ACTIVITY_TYPE_QIXI_SIGN, SignCommonActivityQiXiModule);
