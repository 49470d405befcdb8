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

/** The rank of those who pay, and the gift of each of its levels. */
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
  /** `showPrice`: yuan; overseas the store's cents. */
  getVipExpWithPrice(showPrice: number): number {
    const rate = this.data.getVipConstPayPerExp();
    // From whole cents: 0.57 × 100 would read 56.
    return Math.floor(isOverseas() ? rate * Math.ceil(showPrice / 100) : (rate * Math.round(showPrice * 100)) / 100);
  }

  /** Only a suspicion, from what the player holds: the server decides. */
  canUpgradeLevel(): boolean {
    const exp = PropModule.Instance.getConsumePropCount(pb.PROP_ID.PROP_ID_VIP_EXP);
    return (vipRows().findLast(({ VIPExp }) => VIPExp <= exp)?.VIPLevel ?? 0) > this.data.getVipLevel();
  }
  /** After every display of rewards. */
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
