/*
 * Runs the first-payment activity: it fetches the tiers, starts the purchase, claims rewards and
 * keeps the badges in step. Changes go into the data object first, then the badges are worked out
 * from it, and after a claim or a delivery an event tells the view to redraw. The module also
 * opens the view by itself when the feature unlocks, if the configuration allows it.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { RewardManager } from '#items/rewards/RewardManager';
import { PlayerUtils } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import type { Delivery } from '#shop/purchase/delivery';
import { PayModule } from '#shop/purchase/PayModule';
import type { ShopPayData } from '#shop/purchase/ShopPayData';
import { sellGoods } from '#shop/purchase/sellGoods';
import type { FeatureUnlock } from '#tasks/unlock/FeatureUnlockModule';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { FutureManager } from '#ui/views/FutureManager';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { FirstPayActivityData, tierDots } from './FirstPayActivityData';

declare module '#framework/services' {
  interface Services {
    FirstPayActivityModule: FirstPayActivityModule;
  }
}

const activityType = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_STARTER_PACK;

/**
 * Does nothing while `isJumpPayClose` returns true. The menu icon and the automatic popup both
 * come through here, so both obey that check.
 */
export function openFirstPay(): void {
  if (!PlayerUtils.isJumpPayClose()) void GameViewCtrl.Instance.showFirstPayView();
}

/**
 * Sells a pack whose rewards are claimed over three days, and gives away two more for a certain total payment. The state is fetched when
 * the view opens, not at midnight.
 */
export class FirstPayActivityModule extends BaseActivityModule<FirstPayActivityModule>() {
  private readonly data = new FirstPayActivityData();
  /**
   * The goods of the last purchase started here. It stays set afterwards, so that
   * `onDeliveryComplete` can recognize their delivery.
   */
  private currentShopPayData: ShopPayData | null = null;
  private canAutoPopupFirstPay = false;

  override get Data(): FirstPayActivityData {
    return this.data;
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.onDeliveryComplete, this);
    EventManager.Instance.on(EventEnum.FEATURE_UNLOCK_EVENT, this.onFeatureUnlockEvent, this);
    // Puts the tiers' badges under the activity's own badge, which the menu icon shows.
    for (const dot of tierDots.values()) RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_FIRST_PAY, dot);
    // Stays false if the table or its first row is absent.
    this.canAutoPopupFirstPay = ConfigModule.getConfigAry('ClientConstConfig')?.[0]?.StartPackAutoPopup === 1;
  }
  override redDotCheck(): void {
    for (const tier of this.data.tiers) {
      const dot = tier.getRedDotType();
      // A claimable day lights the sold tier's badge only after the purchase. The other tiers
      // aren't bought, so a claimable day is enough for them.
      if (dot) RedDotModule.Instance.light(dot, tier.IsReward && (tier.isPay || !tier.isNormal));
    }
  }

  override async getActivityDetail(): Promise<void> {
    const reply = await this.ask(new pb.GetStarterPackInfoReq());
    if (!reply) return;
    this.data.initData(reply);
    this.redDotCheck();
  }
  async getReward(type: pb.STARTER_PACK_TYPE): Promise<void> {
    const reply = await this.ask(new pb.GetStarterPackRewardReq({ StarterPackType: type }));
    if (!reply) return;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    // Updates the local state instead of fetching it again. This must come before the badge check
    // and the event, since both lead to code that reads the new status.
    this.data.updateRewardStatus(type);
    this.redDotCheck();
    EventManager.Instance.emit(EventEnum.GOT_FIRST_PAY_REWARD);
  }
  async buyFirstPay(goods: ShopPayData | null): Promise<void> {
    // Set before the sale starts, so that the delivery finds it whenever it arrives.
    this.currentShopPayData = goods;
    await sellGoods(goods, { activityType });
  }

  private async onDeliveryComplete(delivery: Delivery | undefined): Promise<void> {
    if (!delivery) return;
    // The goods bought here change the tier's own state, so it is fetched again. If that request
    // fails, the old state stays and the view still redraws.
    if (delivery.PurchaseID === this.currentShopPayData?.PuchaseID) await this.getActivityDetail();
    else {
      // Any other purchase can raise the total that unlocks these tiers, which is checked without
      // a request. For a tier that needs 600 cents, a total of 600 makes its locked days
      // claimable, and 599 changes nothing.
      const gifts = this.data.tiers.filter(tier => !tier.isNormal);
      // Also ends here before the first reply, when there are no tiers yet.
      if (!gifts.length) return;
      for (const tier of gifts) tier.checkRewardStatus(PayModule.Instance.Data.getPayAmountPoint());
    }
    this.redDotCheck();
    EventManager.Instance.emit(EventEnum.FIRST_PAY_UPDATE_VIEW);
  }
  private onFeatureUnlockEvent({ FeatureType }: FeatureUnlock): void {
    if (!this.canAutoPopupFirstPay || FeatureType !== pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_FIRSTCHARGE) return;
    const predicate = () => !GameUIManager.Instance.isTopOnLayer(ViewLayer.Popup, 'FeatureUnlockView');
    // If a view is showing, the popup is queued with a predicate that is false while the unlock
    // view is on top of the popup layer.
    if (GameUIManager.Instance.hasShowingView()) FutureManager.Instance.addFuture({ priority: 3, action: openFirstPay, predicate });
    else openFirstPay();
  }
}
provide('FirstPayActivityModule', () => FirstPayActivityModule.Instance);
enterActivityModule(activityType, FirstPayActivityModule);
