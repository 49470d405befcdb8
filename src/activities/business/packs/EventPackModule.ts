import type { OfferLook } from '#activities/common/OfferCell';
import { OfferList } from '#activities/common/OfferList';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { Members } from '#activities/core/Members';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import type { Delivery } from '#shop/purchase/delivery';
import type { Sale } from '#shop/purchase/sellGoods';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BusinessEvents } from '../businessEvents';
import { EventPack, type EventPackRow } from './EventPack';

export interface PackRules {
  readonly sale: Sale;
  /** The badge. The server lights it, and the client clears it with the last free pack. */
  readonly redDot: number;
  readonly events: BusinessEvents;
  readonly adScene?: pb.AD_SCENE;
  readonly freeLook: OfferLook;
  readonly paidLook: OfferLook;
  /** The table's rows, which may include other activities. Undefined if the stage must be known first. */
  rowsOf(stage: number | undefined): readonly EventPackRow[] | undefined;
}

export interface PackCounts {
  readonly stage?: number;
  readonly ItemInfos: readonly pb.MultiPackItemInfo[];
}
interface PackReply {
  readonly Rewards: readonly pb.Reward[];
}

/** Creates the base class for a module that sells an event's packs. The packs are fetched when their page opens. */
export function EventPackModule<T>(rules: PackRules) {
  abstract class EventPackModule extends BaseActivityModule<T>() {
    readonly rules = rules;
    readonly data = new BaseActivityData();
    readonly packs: OfferList<EventPack> = new OfferList<EventPack>({
      sale: rules.sale,
      adScene: rules.adScene,
      claim: pack => this.claim(pack.row.Index, 1, pack.packPayType === pb.PACK_PAY_TYPE.PACK_PAY_TYPE_AD),
      onTaken: pack => this.onTaken(pack),
    });

    // Both requests resolve to undefined if they fail.
    abstract requestCounts(): Promise<PackCounts | undefined>;
    abstract requestPack(index: number, times: number, hasWatchedAd: boolean): Promise<PackReply | undefined>;

    override get Data(): BaseActivityData {
      return this.data;
    }
    override get dots(): readonly number[] {
      return [rules.redDot];
    }
    override onLoginSuccess(info: pb.UserGameInfo): void {
      super.onLoginSuccess(info);
      EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.onDeliveryComplete, this);
    }
    override onCrossDay(): void {
      EventManager.Instance.emit(rules.events.newDay, this.data.activityType);
    }
    onDeliveryComplete(delivery: Delivery): void {
      this.packs.deliver(delivery);
    }

    /** Fetches how often each pack was bought. If that fails, the counts stay. Resolves to whether it succeeded. */
    initPackDatas(): Promise<boolean> {
      return this.packs.fetch(async () => {
        const counts = await this.requestCounts();
        await this.build(counts?.stage);
        for (const pack of counts ? this.packs.rows : []) {
          const info = counts?.ItemInfos.find(({ index }) => index === pack.row.Index);
          pack.setPaymentTimes(info?.PaymentTimes ?? 0);
          pack.nextRefreshTime = info?.NextRefreshTime ?? 0;
        }
        return !!counts;
      });
    }
    override readAnew(): unknown {
      return this.initPackDatas();
    }
    async getPackItemData(index: number): Promise<EventPack | undefined> {
      await this.initPackDatas();
      return this.packs.rows.find(({ row }) => row.Index === index);
    }
    /** Claims a free pack from outside the pack page. The pack's count is updated by the next fetch. */
    async getPackFreeReward(index: number, times = 1): Promise<boolean> {
      const rewards = await this.claim(index, times, false);
      if (rewards) RewardManager.Instance.onProcessRewards(rewards);
      return !!rewards;
    }

    async claim(index: number, times: number, hasWatchedAd: boolean): Promise<readonly pb.Reward[] | undefined> {
      return (await this.requestPack(index, times, hasWatchedAd))?.Rewards;
    }
    onTaken(pack: EventPack): void {
      if (!this.packs.freeLeft) RedDotModule.Instance.cleanRedDot(rules.redDot);
      if (pack.payData) EventManager.Instance.emit(rules.events.paid, this.data.activityType);
    }
    async build(stage: number | undefined): Promise<void> {
      const { activityID, scheduleID, activityType } = this.data;
      const rows = rules.rowsOf(stage)?.filter(row => row.ActivityID === activityID);
      if (!rows || !this.packs.keep([activityID, scheduleID, stage], () => rows.map(row => new EventPack(activityType, row)))) return;
      await Promise.all(this.packs.rows.map(pack => pack.loadContents()));
    }
  }
  return EventPackModule;
}

export type EventPacks = InstanceType<ReturnType<typeof EventPackModule<unknown>>>;
export const packModules = new Members<EventPacks>();
