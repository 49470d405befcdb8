/*
 * Connects a fund to the server, the shop and the red dots: it fetches the fund's state, claims
 * its rewards and starts its purchase. Replies are stored in `data`, and the getters derive the
 * fund's type, settings and goods from there, so they follow the activity type and round it holds.
 * A claim or a completed purchase updates `data` first and then emits an event, so that listening
 * views read the new state.
 */
import { KeyedRows } from '#activities/common/KeyedRows';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import type { Delivery } from '#shop/purchase/delivery';
import { ShopPayData } from '#shop/purchase/ShopPayData';
import { sellGoods } from '#shop/purchase/sellGoods';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { FundActivityData } from './FundActivityData';
import { type FundInfo, FundInstance } from './FundInstance';

declare module '#framework/bus/Events' {
  interface Events {
    /**
     * The argument is the activity type of the fund concerned. Since all funds share these events,
     * a listener compares it with its own type where the difference matters.
     */
    [EventEnum.FUND_DATA_FRESH]: [type: pb.ACTIVITY_TYPE];
    [EventEnum.FUND_GET_REWARD_REFRESH]: [type: pb.ACTIVITY_TYPE];
    [EventEnum.FUND_CLAIMED_FINISH]: [type: pb.ACTIVITY_TYPE];
    [EventEnum.FUND_PAY_COMPLETE_REFRESH]: [type: pb.ACTIVITY_TYPE];
  }
}

/** Creates the base class for a fund's module. A fund is a ladder of free rewards; a purchase unlocks additional ones. */
export function FundActivityModule<T>() {
  abstract class FundActivityModule extends BaseActivityModule<T>() {
    readonly data = new FundActivityData();
    readonly goods = new KeyedRows<ShopPayData | null>();
    isRunning = false;
    /** Resolves when the player has closed the rewards of the last claim. */
    rewardsClosed: Promise<void> = Promise.resolve();

    override get Data(): FundActivityData {
      return this.data;
    }
    get fundType(): pb.ACTIVITY_TYPE {
      return this.data.activityType;
    }
    get info(): FundInfo {
      return FundInstance.Instance.fundInfo[this.fundType];
    }
    get fundRedDot(): pb.RED_DOT_TYPE {
      return this.info.redDotType;
    }
    override get dots(): readonly number[] {
      return [this.fundRedDot];
    }
    /** The goods that unlock the current round; null if the tables have none. */
    get ShopData(): ShopPayData | null {
      const { activityID, curRound } = this.data;
      // The goods depend on the activity and the round, so both form the key. The single result is
      // wrapped in an array because the store holds rows; a missing table or row gives `[null]`,
      // and `rows[0]` is then null.
      this.goods.keep([activityID, curRound], () => {
        const row = ConfigModule.getConfigAry('UniversalFundPurchase')?.find(
          one => one.ActivityID === activityID && one.Round === curRound,
        );
        return [row ? ShopPayData.of(row.PurchaseID) : null];
      });
      return this.goods.rows[0];
    }

    override onLoginSuccess(info: pb.UserGameInfo): void {
      super.onLoginSuccess(info);
      // Subscribes at login rather than at the start of the activity, so deliveries also arrive
      // while the fund isn't running. The handler has to check `isRunning` itself.
      EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.onDeliveryComplete, this);
    }
    override onActivityStart(): void {
      this.isRunning = true;
      // Joins the fund's dot to that of the fund centre. Funds with `ignore` aren't listed there,
      // so their dots must not light it.
      if (!this.info.ignore) RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_FUND, this.fundRedDot);
    }
    override onActivityEnd(): void {
      this.isRunning = false;
    }

    override getActivityDetailReq(): Promise<pb.GetUniversalFundInfoRsp | null> {
      return this.sendReq(new pb.GetUniversalFundInfoReq({ ActivityID: this.data.activityID }));
    }
    override async getActivityDetail(): Promise<void> {
      const reply = await this.getActivityDetailReq();
      if (!this.isValidRsp(reply)) return;
      this.data.initData(reply);
      // Clears the dot if nothing can be claimed. In the other case the dot is left as it is; this
      // method doesn't light it.
      if (!this.data.checkHasRed) RedDotModule.Instance.cleanRedDot(this.fundRedDot);
    }
    getOneKeyGetRewardsp(): Promise<pb.UniversalFundRewardRsp | null> {
      return this.sendReq(new pb.UniversalFundRewardReq({ ActivityID: this.data.activityID }));
    }
    readonly oneKeyGetReward = onePress(async () => {
      const reply = await this.getOneKeyGetRewardsp();
      if (!this.isValidRsp(reply)) return;
      // Replaced before any event is emitted, because `FundView` waits for this promise when the
      // last claim closes it. If `onProcessRewards` returns a falsy value, `seen` is called at
      // once, as the promise might otherwise stay pending and the way back would never open.
      this.rewardsClosed = new Promise(seen => {
        if (!RewardManager.Instance.onProcessRewards(reply.Rewards, { closeCallback: () => seen() })) seen();
      });
      RedDotModule.Instance.cleanRedDot(this.fundRedDot);
      this.data.updateData(reply);
      // A completed fund emits its own event instead of the refresh, and returns before the red
      // dot could be lit again.
      if (this.data.isComplete()) {
        EventManager.Instance.emit(EventEnum.FUND_CLAIMED_FINISH, this.fundType);
        return;
      }
      EventManager.Instance.emit(EventEnum.FUND_GET_REWARD_REFRESH, this.fundType);
      this.updateRed();
    });

    /** Whether the fund can still be bought. After its end, nobody can reach further levels, but rewards can still be claimed. */
    get isForSale(): boolean {
      // The end itself no longer counts: with an `endTime` of 1000, the fund is for sale at 999
      // but not at 1000.
      return GameTime.getGameTime() < this.data.endTime;
    }
    payFund(): void {
      if (!this.isForSale) tell(languages.activity_end);
      else void sellGoods(this.ShopData, { activityType: this.fundType, scene: this.info.scene_id });
    }
    onDeliveryComplete({ PurchaseID }: Delivery): void {
      // Deliveries of other goods arrive here too, so the purchase ID must match the goods of the
      // current round. Without goods the right side is undefined, which matches no real ID.
      if (!this.isRunning || PurchaseID !== this.ShopData?.PuchaseID) return;
      this.data.setIsPay(true);
      this.data.updateDatas();
      EventManager.Instance.emit(EventEnum.FUND_PAY_COMPLETE_REFRESH, this.fundType);
      this.updateRed();
    }
    updateRed(): void {
      // Can only light the dot. Callers that may have used up the last reward must clear it
      // beforehand, as `oneKeyGetReward` does.
      if (this.data.checkHasRed) RedDotModule.Instance.setRedDotCount(this.fundRedDot, 1);
    }
  }
  return FundActivityModule;
}
/**
 * The type shared by all fund modules, whichever class was passed as `T`.
 */
export type Fund = InstanceType<ReturnType<typeof FundActivityModule<unknown>>>;
