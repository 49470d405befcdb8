/*
 * Connects the group purchase data with the server, the shop, the red dot and the views. Starting
 * the activity builds the packs from the tables and subscribes to completed deliveries; a later
 * detail reply fills in the counts, and purchases and claims then change the same pack objects in
 * place. The red dot is brought up to date before an event tells the views, so listeners find data
 * and dot in agreement. A request without a reply leaves the data as it was.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import type { Delivery, PayOutcome } from '#shop/purchase/delivery';
import { OpenSales } from '#shop/purchase/sellGoods';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { ActivityGroupBuyPackData, type ActivityGroupBuyPackItem as Pack } from './ActivityGroupBuyPackData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.GROUP_BUY_DETAIL_INFO]: [];
    [EventEnum.GROUP_BUY_FREE_HAS_CLAIM]: [];
    /**
     * Carries the changed pack, so that a listener can compare it with its own and ignore the
     * others.
     */
    [EventEnum.GROUP_BUY_PROGRESS_CHANGE]: [pack: Pack];
  }
}

const { ACTIVITY_TYPE_GROUP_GIFT_PACK: TYPE } = pb.ACTIVITY_TYPE;
const { RED_DOT_TYPE_GROUP_GIFT_PACK: DOT } = pb.RED_DOT_TYPE;
const sale = { activityType: TYPE, scene: pb.REPORT_SCENE_TYPE.REPORT_SCENE_TYPE_MULITI_STAGE_PACK, reports: 'none' } as const;

/**
 * Sells packs with stages that all players unlock together. The shared counts are fetched when the view opens; until then, only the
 * player's own purchases change them.
 */
export class ActivityGroupBuyPackModule extends BaseActivityModule<ActivityGroupBuyPackModule>() {
  private readonly data = new ActivityGroupBuyPackData();
  /**
   * Links a purchase with its later delivery: `sell` gets the pack, and `match` hands it back in
   * `onDeliveryComplete`.
   */
  private readonly sales = new OpenSales<Pack>();

  override get Data(): ActivityGroupBuyPackData {
    return this.data;
  }
  override get dots(): readonly number[] {
    return [DOT];
  }
  override onLoginSuccess(): void {}
  override onActivityStart(): void {
    // Must run before the first detail reply, because `updateData` only fills in packs that are
    // already in the list.
    this.data.initData();
    EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.onDeliveryComplete, this);
  }
  checkRedDot(): void {
    // The dot tells whether something can be claimed, not how much: two open stages and a free
    // reward still give 1.
    if (this.data.hasBonus()) RedDotModule.Instance.setRedDotCount(DOT, 1);
    else RedDotModule.Instance.cleanRedDot(DOT);
  }

  override readAnew(): unknown {
    return this.requestActivityDetailInfo();
  }
  async requestActivityDetailInfo(): Promise<void> {
    const reply = await this.ask(new pb.GetMultiGroupPackInfoReq({ ScheduleID: this.data.scheduleID, ActivityType: TYPE }));
    if (!reply) return;
    this.data.updateData(reply);
    this.checkRedDot();
    EventManager.Instance.emit(EventEnum.GROUP_BUY_DETAIL_INFO);
  }
  /**
   * Doesn't touch the counts itself; they rise in `onDeliveryComplete`.
   */
  requestBuyPack(pack: Pack): Promise<PayOutcome> {
    return this.sales.sell(pack, pack.getShopData(), sale);
  }
  async requestClaimPackProgress(pack: Pack): Promise<void> {
    const reply = await this.ask(new pb.GetGroupPackStageRewardReq({ Index: pack.packID, ActivityID: this.data.activityID }));
    if (!reply) return;
    // Claims are kept as one number, so everything up to it counts as claimed: after a reply of 3,
    // stages 1 to 3 can't be claimed again.
    pack.hasClaimIndex = reply.RewardedStage;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    this.announce(pack);
  }
  async requestClaimFreeReward(): Promise<void> {
    const { freeRecord, scheduleID: ScheduleID } = this.data;
    if (!freeRecord) return;
    const request = new pb.GetMultiPackFreeRewardReq({ ActivityType: TYPE, BuyNum: 1, Index: freeRecord.Index, ScheduleID });
    const reply = await this.ask(request);
    if (!reply) return;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    this.data.freeHasClaim = true;
    this.checkRedDot();
    EventManager.Instance.emit(EventEnum.GROUP_BUY_FREE_HAS_CLAIM);
  }

  private onDeliveryComplete(delivery: Delivery): void {
    const pack = this.sales.match(delivery);
    // If the pack was sold out, the server has delivered a substitute, which doesn't count for the stages.
    if (!pack || pack.leftCount <= 0) return;
    // The player's purchase is also one of the shared ones, so both counts rise. With a threshold
    // of 10 and 9 purchases so far, a first purchase makes the stage claimable at once.
    pack.buyPeopleCount++;
    pack.payCount++;
    this.announce(pack);
  }
  private announce(pack: Pack): void {
    this.checkRedDot();
    EventManager.Instance.emit(EventEnum.GROUP_BUY_PROGRESS_CHANGE, pack);
  }
}
enterActivityModule(TYPE, ActivityGroupBuyPackModule);
