import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import type { Delivery } from '#shop/purchase/delivery';
import { ShopPayData } from '#shop/purchase/ShopPayData';
import { sellGoods } from '#shop/purchase/sellGoods';
import type { StageRow } from './MultiPackageHelpTool';

/** The state of a stage: claimed, locked, or the current one, which can be claimed or bought. */
export const MultiPackageItemState = { HAS_CLAIM: 0, LOCK: 1, CUR: 2 } as const;
export type MultiPackageItemState = (typeof MultiPackageItemState)[keyof typeof MultiPackageItemState];

/** A claimed stage and its rewards. */
export interface ClaimInfo {
  readonly activityId: number;
  readonly bonus: readonly pb.Reward[];
  /** Whether the cards slide on to show another stage. */
  readonly animation: boolean;
  /** The number of the claimed stage. */
  readonly curIndex: number;
}

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.MULTI_PACKAGE_CUR_INDEX_CHANGE]: [activityId: number];
    [EventEnum.MULTI_PACKAGE_CLAIM_TIME_CHANGE]: [activityId: number];
    [EventEnum.MULTI_PACKAGE_CLAIM_ALL_FINISH_DATA]: [activityId: number];
    [EventEnum.MULTI_PACKAGE_CLAIM_FINISH]: [claim: ClaimInfo];
  }
}

const logger = new Logger('MultiPackageActivityItem');

export const isFree = (stage: StageRow | undefined): boolean => stage?.PackPayType === pb.PACK_PAY_TYPE.PACK_PAY_TYPE_FREE;

/** A running pack with several stages, numbered from 1. The player claims or buys them in order. */
export class MultiPackageActivityItem {
  /** The number of stages shown after the current one. */
  static readonly Step = 5;
  /** The id of the pack that was claimed last. */
  static CurActivityId = 0;

  readonly activityID: number;
  readonly endTime: number;
  /** The number of the last stage. */
  readonly maxIndex: number;
  /** The table's rows by stage number. */
  readonly configDic: ReadonlyMap<number, StageRow>;
  /** The goods of the paid stages, by stage number. */
  readonly shopDataDic = new Map<number, ShopPayData>();
  private index = 1;
  private claimTimes = 0;
  private pendingPurchaseID: number | undefined;

  constructor({ ActivityID, EndTime }: pb.MultiStagePackInfo, stages: readonly StageRow[]) {
    this.activityID = ActivityID;
    this.endTime = EndTime;
    this.maxIndex = Math.max(...stages.map(stage => stage.Index));
    this.configDic = new Map(stages.map(stage => [stage.Index, stage]));
    for (const { Index, PurchaseID } of stages.filter(stage => !isFree(stage))) {
      const goods = ShopPayData.of(PurchaseID);
      if (goods) this.shopDataDic.set(Index, goods);
      else logger.error('没有配置有效的支付id', PurchaseID);
    }
    EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.onDelivery, this);
  }
  initData(info: pb.MultiStagePackItemInfo | null | undefined): void {
    this.index = info?.index || 1;
    const isPast = this.index > this.maxIndex;
    if (isPast) this.curIndex = this.maxIndex;
    this.curClaimTimes = isPast ? this.limit : (info?.PaymentTimes ?? 0);
  }

  get curIndex(): number {
    return this.index;
  }
  private set curIndex(index: number) {
    if (index === this.index) return;
    this.index = index;
    EventManager.Instance.emit(EventEnum.MULTI_PACKAGE_CUR_INDEX_CHANGE, this.activityID);
  }
  /** How often the player has taken the current stage. */
  get curClaimTimes(): number {
    return this.claimTimes;
  }
  private set curClaimTimes(times: number) {
    if (times === this.claimTimes) return;
    this.claimTimes = times;
    EventManager.Instance.emit(EventEnum.MULTI_PACKAGE_CLAIM_TIME_CHANGE, this.activityID);
  }
  get curStage(): StageRow | undefined {
    return this.configDic.get(this.index);
  }
  /** True if the current stage is free. */
  get checkHasBonus(): boolean {
    return isFree(this.curStage);
  }
  get isClaimAll(): boolean {
    return this.index >= this.maxIndex && this.claimTimes >= this.limit;
  }
  /** The stages on the pack's page: the current one and the following five. Near the end, the last six. */
  get curItems(): StageRow[] {
    const { Step } = MultiPackageActivityItem;
    const first = Math.max(1, Math.min(this.index, this.maxIndex - Step));
    return Array.from({ length: Step + 1 }, (_, i) => this.configDic.get(first + i) ?? []).flat();
  }
  getIndexState(index: number): MultiPackageItemState {
    if (index === this.index) return MultiPackageItemState.CUR;
    return index < this.index ? MultiPackageItemState.HAS_CLAIM : MultiPackageItemState.LOCK;
  }
  getBonusByIndex(index: number): pb.Loot[] {
    return this.configDic.get(index)?.Loots.filter(loot => loot.Value) ?? [];
  }

  /** Claims the current stage if it is free, otherwise sells it. */
  async reqClaim(): Promise<void> {
    const goods = this.shopDataDic.get(this.index);
    this.pendingPurchaseID = goods?.PuchaseID;
    if (!this.checkHasBonus) {
      const activityType = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_MULTI_STAGE_GIFT_PACK;
      await sellGoods(goods, { activityType, scene: pb.REPORT_SCENE_TYPE.REPORT_SCENE_TYPE_MULITI_STAGE_PACK });
      return;
    }
    const { activityID: ActivityID, index: Index, claimTimes } = this;
    const request = new pb.GetMultiStageGiftPackFreeRewardReq({ ActivityID, Index, IsWatchedAd: false });
    const reply = await services.MultiPackageModule.ask(request);
    if (!reply) return;
    // A fetch meanwhile has already counted this claim, so only the rewards are processed.
    if (this.index !== Index || this.claimTimes !== claimTimes) {
      RewardManager.Instance.onProcessRewards(reply.Rewards);
      return;
    }
    services.MultiPackageModule.pending.keep(reply.Rewards);
    this.hasClaim(reply.Rewards);
  }
  /** Counts a claim of the current stage, and moves on to the next one if the limit is reached. */
  hasClaim(bonus: readonly pb.Reward[]): void {
    const { activityID, index: curIndex } = this;
    let animation = false;
    this.curClaimTimes++;
    if (this.isClaimAll) EventManager.Instance.emit(EventEnum.MULTI_PACKAGE_CLAIM_ALL_FINISH_DATA, activityID);
    else if (this.claimTimes >= this.limit) {
      animation = curIndex + MultiPackageActivityItem.Step < this.maxIndex;
      // Resets the count first. Otherwise the listeners to `curIndex` would take the new stage for finished.
      this.curClaimTimes = 0;
      this.curIndex++;
    }
    MultiPackageActivityItem.CurActivityId = activityID;
    EventManager.Instance.emit(EventEnum.MULTI_PACKAGE_CLAIM_FINISH, { activityId: activityID, bonus, animation, curIndex });
  }

  private get limit(): number {
    return this.curStage?.AvailableNum ?? 0;
  }
  /** Counts the delivery for the current stage. A duplicate order for an earlier stage is ignored. */
  private onDelivery({ PurchaseID, Reward }: Delivery): void {
    if (PurchaseID === this.pendingPurchaseID && PurchaseID === this.curStage?.PurchaseID) this.hasClaim(Reward);
  }
}
