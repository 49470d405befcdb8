import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { PropModule } from '#items/props/PropModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { isOverseas } from '#settings/runtime';
import { VipData, type VipRow, vipRows } from './VipData';

declare module '#framework/services' {
  interface Services {
    VipModule: VipModule;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.VIP_PRIVILEGE_GIFT_BUY_COMPLETE_REFRESH]: [level: number];
    [EventEnum.VIP_LEVEL_UP]: [];
  }
}

/** The player's VIP level, which rises with payments, and the gifts of each level. */
export class VipModule extends BaseActivityModule<VipModule>() {
  private readonly data = new VipData();

  override get Data(): VipData {
    return this.data;
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    this.data.initLevelWithGameInfo(info);
  }
  override async getActivityDetail(): Promise<void> {
    const reply = await this.getActivityDetailReq();
    if (this.isValidRsp(reply) && reply.VIPInfo) await this.data.initData(reply.VIPInfo);
  }
  override getActivityDetailReq(): Promise<pb.GetVIPActivityInfoRsp | null> {
    return this.sendReq(new pb.GetVIPActivityInfoReq());
  }

  async getVipReward(VIPLevel: number): Promise<void> {
    const reply = await this.ask(new pb.PurchaseVIPActivityPrivilegeRewardReq({ VIPLevel }));
    if (!reply) return;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    this.data.updateBuyedLevel(VIPLevel);
    EventManager.Instance.emit(EventEnum.VIP_PRIVILEGE_GIFT_BUY_COMPLETE_REFRESH, VIPLevel);
  }

  getVipConfigByLevel(level: number): VipRow | undefined {
    return vipRows().find(({ VIPLevel }) => VIPLevel === level);
  }
  /** The VIP points for a price. The price is in yuan or, overseas, in the store's cents. */
  getVipExpWithPrice(showPrice: number): number {
    const rate = this.data.getVipConstPayPerExp();
    // Rounds to whole cents first, since 0.57 × 100 is slightly less than 57 in floating point.
    return Math.floor(isOverseas() ? rate * Math.ceil(showPrice / 100) : (rate * Math.round(showPrice * 100)) / 100);
  }

  /** Whether the player's points seem to be enough for the next level. The server decides. */
  canUpgradeLevel(): boolean {
    const exp = PropModule.Instance.getConsumePropCount(pb.PROP_ID.PROP_ID_VIP_EXP);
    return (vipRows().findLast(({ VIPExp }) => VIPExp <= exp)?.VIPLevel ?? 0) > this.data.getVipLevel();
  }
  /** Checks for a new VIP level. Called after rewards have been shown. */
  async tryShowVipLevelUpgradeView(unchanged: () => void, upgraded: (former: number, level: number) => void): Promise<void> {
    const former = this.data.getVipLevel();
    if (this.canUpgradeLevel()) await this.getActivityDetail();
    const level = this.data.getVipLevel();
    if (level <= former) return unchanged();
    EventManager.Instance.emit(EventEnum.VIP_LEVEL_UP);
    upgraded(former, level);
  }
}
provide('VipModule', () => VipModule.Instance);
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_VIP, VipModule);
