/*
 * Runs the level pass: loads its state, claims rewards, and sells both single levels and the pass
 * itself. Server replies replace the state through `initData`, while a delivery or a new count of
 * the experience item is applied locally through `updateDatas`, which works out the level and the
 * ladder again. Views learn of claims and purchases by events that are emitted after the data has
 * changed, so their handlers can read it directly.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { PropCount } from '#items/props/PropModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import type { Delivery } from '#shop/purchase/delivery';
import type { ShopPayData } from '#shop/purchase/ShopPayData';
import { sellGoods } from '#shop/purchase/sellGoods';
import { onePress } from '#ui/helpers/onePress';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { AdventureTreasureActivityData } from './AdventureTreasureActivityData';

export const TREASURE = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_ADVENTURE_TREASURE;

export class AdventureTreasureActivityModule extends BaseActivityModule<AdventureTreasureActivityModule>() {
  private readonly data = new AdventureTreasureActivityData();
  /**
   * Gates the badge. Data that arrives before the start can't light it, so `onActivityStart`
   * refreshes it to catch up on rewards that are already claimable.
   */
  private isRunning = false;

  override get Data(): AdventureTreasureActivityData {
    return this.data;
  }
  get ShopData(): ShopPayData | null {
    return this.data.goods;
  }
  getResID(): number {
    return this.data.resID;
  }

  override get dots(): readonly number[] {
    return [RedDotEnum.RED_DOT_TYPE_ADVENTURE_TREASURE_TAB];
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.onDeliveryComplete, this);
    EventManager.Instance.on(EventEnum.PROP_COUNT_CHANGED, this.onPropCountChange, this);
  }
  override onActivityStart(): void {
    this.isRunning = true;
    this.refreshRedDot();
  }
  override onActivityEnd(): void {
    this.isRunning = false;
  }

  override async getActivityDetail(): Promise<void> {
    const reply = await this.ask(new pb.GetAdventureTreasureActivityInfoReq());
    if (!reply) return;
    this.data.initData(reply.AdventureTreasureActivityInfo);
    this.refreshRedDot();
  }
  /**
   * Claims whatever is due in one request. The reply carries the new state along with the rewards,
   * so no second request is needed before the badge and the views are refreshed.
   */
  readonly oneKeyGetReward = onePress(async () => {
    const reply = await this.ask(new pb.GetAdventureTreasureActivityRewardReq());
    if (!reply) return;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    this.data.initData(reply.AdventureTreasureActivityInfo);
    this.refreshRedDot();
    EventManager.Instance.emit(EventEnum.ADVENTURE_TREASURE_GET_REWARD_REFRESH);
  });
  /**
   * `DeltaLevel` isn't added to the level here. The new level follows from the item count in the
   * reply: with 100 experience per level and ten levels, a count of 350 gives level 3 with 50 left
   * over.
   */
  async buyAdventureTreasureActivityLevel(DeltaLevel: number): Promise<void> {
    const reply = await this.ask(new pb.BuyAdventureTreasureActivityLevelReq({ DeltaLevel }));
    if (!reply) return;
    this.data.initData(reply.AdventureTreasureActivityInfo);
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    EventManager.Instance.emit(EventEnum.ADVENTURE_TREASURE_PAY_COMPLETE_REFRESH);
  }
  /**
   * Only starts the sale. The pass is unlocked in `onDeliveryComplete`.
   */
  payAdventure(): void {
    void sellGoods(this.ShopData, { activityType: TREASURE });
  }

  private onDeliveryComplete({ PurchaseID }: Delivery): void {
    if (PurchaseID !== this.ShopData?.PuchaseID) return;
    // Must be set before `updateDatas`, as in `initData`, so that the ladder is evaluated as a
    // bought one. Without an argument, `updateDatas` uses the stored item count, or 0 if there is
    // none.
    this.data.ladder.isPay = true;
    this.data.updateDatas();
    this.refreshRedDot();
    EventManager.Instance.emit(EventEnum.ADVENTURE_TREASURE_PAY_COMPLETE_REFRESH);
  }
  /** Must be fast, since it is called for every item that the player gains in a fight. */
  private onPropCountChange(item: PropCount): void {
    // Other items cost just this comparison, and before the data is loaded no item id matches.
    // `onConsumeChanged` takes the count from PropModule, not from `item`, and a count of 0 or
    // less leaves the level as it was.
    if (item.getPropID() !== this.data.activityExpInfo?.PropID) return;
    this.data.onConsumeChanged(item.getPropID());
    this.refreshRedDot();
  }
  private refreshRedDot(): void {
    RedDotModule.Instance.light(RedDotEnum.RED_DOT_TYPE_ADVENTURE_TREASURE_TAB, this.isRunning && this.data.ladder.hasClaimable);
  }
}
enterActivityModule(TREASURE, AdventureTreasureActivityModule);
