/*
 * Runs the paid reward ladders of the two event modes. A factory builds the common base class from
 * a mode's entry in `modeEvents`, and the subclasses supply only the two server requests. Server
 * replies go through `take` into `ModeFundData`, while deliveries and changes in the bag update
 * the ladder directly. The red dot is refreshed after these updates, since it is read from the
 * ladder. `modeFunds` then finds the module for an activity type.
 */
import { type BusinessEvents, businessEvents } from '#activities/business/businessEvents';
import { KeyedRows } from '#activities/common/KeyedRows';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { isLive } from '#activities/core/entrances';
import { Members } from '#activities/core/Members';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import type { Delivery } from '#shop/purchase/delivery';
import { ShopPayData } from '#shop/purchase/ShopPayData';
import { type Sale, sellGoods } from '#shop/purchase/sellGoods';
import { onePress } from '#ui/helpers/onePress';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { ModeFundData, type ModeFundInfo } from './ModeFundData';
import { type ModeEvent, modeEvents } from './modeEvents';

/**
 * The common form of both modes' claim replies, whose info fields have different names.
 */
type Claim = { Rewards: readonly pb.Reward[]; info: ModeFundInfo | null | undefined };

/**
 * `sale` holds extra options for `sellGoods`. Its type leaves out `activityType`, which comes from
 * the mode.
 */
function ModeFundModule<T>(mode: ModeEvent, events: BusinessEvents, sale: Omit<Sale, 'activityType'> = {}) {
  const type = mode.members.fund;

  abstract class ModeFundModule extends BaseActivityModule<T>() {
    readonly events = events;
    readonly data = new ModeFundData();
    readonly goods = new KeyedRows<ShopPayData | null>();

    // Both requests resolve to undefined if they fail.
    abstract requestInfo(): Promise<ModeFundInfo | null | undefined>;
    /**
     * An undefined result makes `oneKeyGetReward` stop before it changes anything.
     */
    abstract requestClaim(): Promise<Claim | undefined>;

    override get Data(): ModeFundData {
      return this.data;
    }
    /**
     * The goods that unlock the paid rewards. The lookup is keyed by `activityID`, as the purchase
     * row depends on it. Without a matching row the list is `[null]`, so the result is null.
     */
    get ShopData(): ShopPayData | null {
      const { activityID } = this.data;
      this.goods.keep([activityID], () => {
        const row = ConfigModule.getConfigAry(mode.fundPurchaseTable)?.find(({ ActivityId }) => ActivityId === activityID);
        return [row ? ShopPayData.of(row.PurchaseId) : null];
      });
      return this.goods.rows[0];
    }

    override get dots(): readonly number[] {
      return [mode.dots.fund];
    }
    override onLoginSuccess(info: pb.UserGameInfo): void {
      super.onLoginSuccess(info);
      RedDotModule.Instance.registerReddot(mode.dots.fund);
      EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.onDeliveryComplete, this);
      EventManager.Instance.on(EventEnum.PROP_COUNT_CHANGED, this.onPropCountChange, this);
    }
    /**
     * Only announces the new day; it fetches nothing. The type tells listeners which activity is
     * meant.
     */
    override onCrossDay(): void {
      EventManager.Instance.emit(events.newDay, type);
    }

    override readAnew(): unknown {
      return this.initActivityData();
    }
    /**
     * Calls `take` even without a reply, so that the ladder is still built for the current
     * activity. The red dot then stays as it was, and the result is false.
     */
    async initActivityData(): Promise<boolean> {
      const info = await this.requestInfo();
      this.take(info);
      if (info) this.refreshRedDot();
      return !!info;
    }
    /**
     * `take` must run before the red dot is refreshed. Otherwise the red dot would still show the
     * rewards just claimed.
     */
    readonly oneKeyGetReward = onePress(async () => {
      const claim = await this.requestClaim();
      if (!claim) return;
      RewardManager.Instance.onProcessRewards(claim.Rewards);
      this.take(claim.info);
      this.refreshRedDot();
    });
    /**
     * Starts the purchase without waiting for it. The paid state is set in `onDeliveryComplete` or
     * by a server reply.
     */
    payFund(): void {
      void sellGoods(this.ShopData, { activityType: type, ...sale });
    }

    /**
     * Receives the deliveries of other goods as well, so the purchase id is compared first.
     * `isPay` is set before `updateDatas` evaluates the ladder, the same order as in
     * `ModeFundData.initData`.
     */
    onDeliveryComplete({ PurchaseID }: Delivery): void {
      if (PurchaseID !== this.ShopData?.PuchaseID) return;
      this.data.ladder.isPay = true;
      this.data.updateDatas(this.experienceInBag());
      this.refreshRedDot();
      EventManager.Instance.emit(events.paid, type);
    }
    /**
     * Changes are ignored until a reply has named the experience item. A count of 0 is ignored,
     * too: going from 30 to 45 evaluates the ladder with 45, but going from 30 to 0 leaves it at
     * 30.
     */
    onPropCountChange(item: BasePropData): void {
      if (item.getPropID() !== this.data.activityExpInfo?.PropID || !this.experienceInBag()) return;
      this.data.updateDatas(this.experienceInBag());
      this.refreshRedDot();
    }
    /**
     * Leaves the red dot untouched while the activity isn't live.
     */
    refreshRedDot(): void {
      if (isLive(type)) RedDotModule.Instance.light(mode.dots.fund, this.data.ladder.hasClaimable);
    }
    /**
     * Returns 0 as long as the experience item is unknown.
     */
    experienceInBag(): number {
      const record = this.data.activityExpInfo;
      return record ? PropModule.Instance.getConsumePropCount(record.PropID) : 0;
    }
    /**
     * Passes the whole table, because `initData` picks the rows of the current activity. A missing
     * table counts as empty.
     */
    take(info: ModeFundInfo | null | undefined): void {
      this.data.initData(info, ConfigModule.getConfigAry(mode.fundTable) ?? []);
    }
  }
  return ModeFundModule;
}
/**
 * The base class exists only inside the factory, so its instance type is derived here for
 * `modeFunds` and the views.
 */
export type ModeFund = InstanceType<ReturnType<typeof ModeFundModule<unknown>>>;

export class HavocTempleFundActivityModule extends ModeFundModule<HavocTempleFundActivityModule>(
  modeEvents.havocTemple,
  businessEvents.havocTemple,
) {
  async requestInfo() {
    return (await this.sendReq(new pb.GetHavocTempleFundActivityInfoReq()))?.HavocTempleFundActivityInfo;
  }
  async requestClaim() {
    const reply = await this.ask(new pb.GetHavocTempleFundActivityRewardReq());
    return reply ? { Rewards: reply.Rewards, info: reply.HavocTempleFundActivityInfo } : undefined;
  }
}

export class ThreeKingDomsFundActivityModule extends ModeFundModule<ThreeKingDomsFundActivityModule>(
  modeEvents.threeKingdoms,
  businessEvents.threeKingdoms,
  { reports: 'before' },
) {
  async requestInfo() {
    return (await this.sendReq(new pb.GetThreeKingdomsFundActivityInfoReq()))?.ThreeKingdomsFundActivityInfo;
  }
  async requestClaim() {
    const reply = await this.ask(new pb.GetThreeKingdomsFundActivityRewardReq());
    return reply ? { Rewards: reply.Rewards, info: reply.ThreeKingdomsFundActivityInfo } : undefined;
  }
}

/**
 * Importing this module enters both classes. `modeFunds.of` needs that to find them by activity
 * type.
 */
export const modeFunds = new Members<ModeFund>();
modeFunds.enter(modeEvents.havocTemple.members.fund, HavocTempleFundActivityModule);
modeFunds.enter(modeEvents.threeKingdoms.members.fund, ThreeKingDomsFundActivityModule);
