import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import type { Delivery } from '#shop/purchase/delivery';
import type { Sale } from '#shop/purchase/sellGoods';
import { BaseActivityData } from '../core/BaseActivityData';
import { BaseActivityModule } from '../core/BaseActivityModule';
import { Offer, type OfferRow } from './Offer';
import { OfferList } from './OfferList';

export interface MultiPackRules {
  readonly sale: Sale;
  /** The table's rows for this activity, and for the stage if the packs depend on it. */
  rowsOf(data: BaseActivityData, stage: number): readonly OfferRow[];
  /** Whether each stage has packs of its own. Otherwise, the packs stay the same for the whole activity. */
  readonly followsStage?: boolean;
  readonly zeroIsUnlimited?: boolean;
}

/** Creates the base class for a module that sells packs from a table. The server counts how often each was bought. */
export function MultiPackModule<T>(rules: MultiPackRules) {
  abstract class MultiPackModule extends BaseActivityModule<T>() {
    readonly data = new BaseActivityData();
    readonly offers: OfferList = new OfferList({
      sale: rules.sale,
      claim: async offer => {
        const reply = await this.payFree(offer.row.Index);
        return this.isValidRsp(reply) ? reply.Rewards : undefined;
      },
      onTaken: offer => this.onTaken(offer),
    });

    /** Called after a claim or a delivery has increased an offer's count. */
    abstract onTaken(offer: Offer): void;
    /** Called after the server's counts were applied. `isNew` is true if the packs were created for this reply. */
    onCounted(_isNew: boolean, _stage: number): void {}

    override get Data(): BaseActivityData {
      return this.data;
    }
    override onLoginSuccess(info: pb.UserGameInfo): void {
      super.onLoginSuccess(info);
      EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.onDeliveryComplete, this);
    }
    onDeliveryComplete(delivery: Delivery): void {
      this.offers.deliver(delivery);
    }
    paySingleItemData(offer: Offer): Promise<void> {
      return this.offers.take(offer);
    }

    override getActivityDetail(): Promise<void> {
      return this.fetchPacks();
    }
    async fetchPacks(): Promise<void> {
      if (!this.data.scheduleID) return;
      await this.offers.fetch(async () => {
        const reply = await this.getActivityDetailReq();
        if (!this.isValidRsp(reply) || !reply.MultiPackInfo) return false;
        await this.applyInfo(reply.MultiPackInfo);
        return true;
      });
    }
    async applyInfo({ StageID, ItemInfos, PreviewReward }: pb.MultiPackInfo): Promise<void> {
      const { data, offers } = this;
      const key = [data.activityID, rules.followsStage ? StageID : undefined];
      const rows = rules.rowsOf(data, StageID);
      // If the stage has no packs yet, stores an empty key, so that a later reply can still create them.
      const isNew =
        !offers.isFor(key) && offers.keep(rows.length ? key : [], () => rows.map(row => new Offer(data.activityType, row, rules)));
      for (const offer of offers.rows) offer.setPaymentTimes(ItemInfos.find(info => info.index === offer.row.Index)?.PaymentTimes ?? 0);
      this.onCounted(isNew, StageID);
      if (!isNew) return;
      for (const offer of offers.rows) await offer.loadContents(PreviewReward.find(one => one.PosIndex === offer.row.Index)?.Rewards);
    }

    override getActivityDetailReq(): Promise<pb.GetMultiPackInfoRsp | null> {
      return this.sendReq(new pb.GetMultiPackInfoReq({ ScheduleID: this.data.scheduleID, ActivityType: this.data.activityType }));
    }
    payFree(Index: number): Promise<pb.GetMultiPackFreeRewardRsp | null> {
      const { scheduleID: ScheduleID, activityType: ActivityType } = this.data;
      return this.sendReq(new pb.GetMultiPackFreeRewardReq({ ScheduleID, ActivityType, Index }));
    }
  }
  return MultiPackModule;
}

export type MultiPackModuleBase = InstanceType<ReturnType<typeof MultiPackModule<unknown>>>;
