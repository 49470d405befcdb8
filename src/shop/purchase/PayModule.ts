import { DirectorEvent, director } from '#engine/director';
import { Logger } from '#framework/log/Logger';
import { provide, services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { waitSeconds } from '#framework/util/waits';
import { PropModule } from '#items/props/PropModule';
import { PropUtils } from '#items/records/PropUtils';
import { RewardManager } from '#items/rewards/RewardManager';
import { type QuickData, quickAccount } from '#launch/quickSdk/QuickData';
import { isQuickSdkInApp } from '#launch/quickSdk/quickSdkStart';
import { BaseModule } from '#net/BaseModule';
import { GameNetService } from '#net/GameNetService';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';
import type { PayInfo } from '#platform/hosts/sdkOperations';
import { PlayerUtils } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { APP_ID_MAP } from '#settings/platformNames';
import { isOverseas, RUNTIME_PLATFORM } from '#settings/runtime';
import { FeatureUnlockModule } from '#tasks/unlock/FeatureUnlockModule';
import { askPlayer } from '#ui/helpers/askPlayer';
import { announceDelivery, type PayOutcome } from './delivery';
import { BuyStatus, cashOrder, purpleGemOrder, type ReportedOrder, reportGameOrder } from './orderReports';
import { PayData } from './PayData';
import { ProductPrices } from './ProductPrices';
import { PurchaseConfigManager } from './PurchaseConfigManager';
import type { ShopPayData } from './ShopPayData';
import { openPublisherStore, openQuickStore, type StoreCallback } from './stores';
import { VOUCHER_ID, VoucherModule } from './VoucherModule';

declare module '#framework/services' {
  interface Services {
    PayModule: PayModule;
  }
}

/**
 * Reports the result of a sale to its seller, at most once. `ok` is true if the goods have arrived or the app's store confirms the payment,
 * and false if the server or the store refuses. Purchases with vouchers don't call it. If the player closes the store's window, the
 * callback may never come: a seller who must continue awaits the purchase's promise.
 */
export type PayCallback = (ok: boolean, order?: pb.CreatePurchaseOrderRsp | null) => void;
type Scene = pb.REPORT_SCENE_TYPE;

const logger = new Logger('PayModule');
const { REPORT_SCENE_TYPE_INIT: noScene } = pb.REPORT_SCENE_TYPE;
const { PROP_ID_PURPLE_DIAMOND } = pb.PROP_ID;
const DELIVERY_WAIT_SECONDS = 5;
const reconnect = { times: 5, seconds: 3 };

/** Buys goods for money, gems or vouchers, and fetches paid orders. */
export class PayModule extends BaseModule<PayModule>() {
  readonly Data = new PayData();
  /** Orders placed since the client started, not yet reported as paid. */
  private readonly unreportedOrders = new Map<string, ReportedOrder>();
  /** Sellers' callbacks by order id, for orders placed since the client started. */
  private readonly sellerCallbacks = new Map<string, StoreCallback>();
  private hasLoggedIn = false;

  /** The QuickSDK account that pays: the latest one that has logged in. */
  get quickData(): QuickData | undefined {
    return quickAccount.current;
  }

  onLoginSuccess({ RichUserInfo }: pb.UserGameInfo): void {
    const payments = RichUserInfo?.UserPaymentInfo;
    PurchaseConfigManager.Instance.getPurchaseConstConfig();
    void this.reDelivery(payments?.DeliverOrderIDs);
    if (this.hasLoggedIn) return;
    this.hasLoggedIn = true;
    this.Data.setPayAmount(payments?.TotalPaymentAmount ?? 0);
    director.on(DirectorEvent.Show, this.onResume, this);
    void ProductPrices.Instance.initProductInfoMap();
    void this.initVcPayInfo();
  }

  getPurchaseEnable(): boolean {
    const isUnlocked = FeatureUnlockModule.Instance.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_STORE);
    return isUnlocked && PurchaseConfigManager.Instance.getPurchaseConfigEnable();
  }
  getPrice(purchaseID: number): number {
    return ProductPrices.Instance.getPrice(purchaseID);
  }
  getPriceLabel(purchaseID: number): string {
    return ProductPrices.Instance.getPriceLabel(purchaseID);
  }

  // --- buying

  /** Offers to pay with gems or vouchers first. A cash purchase resolves when the store has the order, not when it is paid. */
  async onReplacePay(goods: ShopPayData | null | undefined, scene: Scene = noScene, callback?: PayCallback): Promise<PayOutcome> {
    const payCash = () => this.onImmediatelyPay(goods, scene, callback);
    return goods ? this.usePurpleGemPay(goods, scene, payCash, callback) : payCash();
  }
  /** Buys goods for cash. Resolves when the store has the order, not when it is paid. */
  async onImmediatelyPay(goods: ShopPayData | null | undefined, scene: Scene = noScene, callback?: PayCallback): Promise<PayOutcome> {
    if (!goods) {
      callback?.(false, null);
      return 'failed';
    }
    const order = await this.reqBuyGem(goods.ProductID, goods.PuchaseID, goods.PayChannel, scene);
    if (!this.isValidRsp(order)) {
      callback?.(false);
      return 'failed';
    }
    const { OrderID } = order;
    let hasEnded = false;
    const end = (ok: boolean): void => {
      if (hasEnded) return;
      hasEnded = true;
      if (!ok) this.sellerCallbacks.delete(OrderID);
      callback?.(ok, order);
    };
    this.sellerCallbacks.set(OrderID, end);
    // In a browser the store reports success even if nothing was paid, so only an app's success counts.
    this.quickpay(OrderID, goods, ok => (ok && !isQuickSdkInApp()) || end(ok));
    return 'ordered';
  }
  /** Offers to pay with purple gems; overseas, with vouchers. Calls `payCash` if the player has too few or declines. */
  async usePurpleGemPay(goods: ShopPayData, scene: Scene, payCash: () => Promise<PayOutcome>, callback?: PayCallback): Promise<PayOutcome> {
    if (isOverseas()) return VoucherModule.Instance.buy(goods, scene, payCash);
    const order = purpleGemOrder(goods);
    void reportGameOrder(order, BuyStatus.Created);
    const owned = PropModule.Instance.getConsumePropCount(PROP_ID_PURPLE_DIAMOND);
    const name = PropUtils.getPropName(PROP_ID_PURPLE_DIAMOND);
    if (owned < goods.PurpleGem) return payCash();
    const choice = await askPlayer({
      content: Formatter.formatText(languages.purple_gem_use_tip, goods.PurpleGem, name, owned, name),
      okTxt: languages.purple_gem_ok_text,
      cancelTxt: languages.purple_gem_cancel_text,
      clickEmptyEnabled: true,
    });
    if (choice !== 'ok') return choice === 'cancel' ? payCash() : 'dismissed';

    const reply = await this.reqBuyProductByVoucher(order.PuchaseID, scene);
    if (!this.isValidRsp(reply)) {
      callback?.(false, null);
      return 'failed';
    }
    try {
      callback?.(true, null);
    } finally {
      RewardManager.Instance.onProcessRewards(reply.Reward);
      announceDelivery(reply);
      void reportGameOrder(order, BuyStatus.Paid);
    }
    return 'delivered';
  }

  /** Opens QuickSDK's store, through which all cash purchases go. */
  quickpay(orderID: string, goods: ShopPayData, callback: StoreCallback): void {
    const order = cashOrder(orderID, goods);
    this.Data.addOrder(orderID);
    this.unreportedOrders.set(orderID, order);
    void reportGameOrder(order, BuyStatus.Created);
    openQuickStore(orderID, goods, callback);
  }
  /** Opens the publisher's store. */
  pay(orderID: string, goods: ShopPayData, callback: StoreCallback): void {
    const appID = APP_ID_MAP[RUNTIME_PLATFORM];
    if (!appID || PlayerUtils.isJumpPayClose(true)) {
      callback(false);
      return;
    }
    this.Data.addOrder(orderID);
    openPublisherStore(appID, orderID, goods, callback);
  }

  // --- delivery

  onReceiveDelivery({ OrderID }: pb.BroadcastOrderDelivery): Promise<void> {
    return this.delivery(OrderID);
  }
  /** Fetches the goods of paid orders that the login has listed. */
  async reDelivery(orderIDs: readonly string[] | null | undefined): Promise<void> {
    // `delivery` retries until it gets a reply, so wait only a few seconds before the next order.
    for (const orderID of orderIDs ?? []) await Promise.race([this.delivery(orderID), waitSeconds(DELIVERY_WAIT_SECONDS)]);
  }
  /** Fetches the goods of a paid order. If the server refuses, the next login lists the order again. */
  async delivery(orderID: string): Promise<void> {
    const reply = await this.reqDelivery(orderID);
    if (!this.isValidRsp(reply)) return;
    this.Data.setPayAmount(reply.PayAmount);
    const order = this.unreportedOrders.get(orderID);
    this.unreportedOrders.delete(orderID);
    if (order) void reportGameOrder(order, BuyStatus.Paid);
    const endSale = this.sellerCallbacks.get(orderID);
    this.sellerCallbacks.delete(orderID);
    announceDelivery(reply, () => endSale?.(true));
    // No callback is left: the store reported a failure, or the client was restarted. Records read before this delivery may be outdated.
    if (!endSale) void services.ActivityModule.rereadRecords();
    this.Data.offPay(orderID);
    RewardManager.Instance.onProcessRewards(reply.Reward);
  }
  /** Reconnects when the player returns with an open order: the server announces deliveries over the socket. */
  private async onResume(): Promise<void> {
    if (!this.Data.OrderList.length) return;
    for (let i = 0; i < reconnect.times && !GameNetService.Instance.isOpen(); i++) {
      GameNetService.Instance.connect();
      await waitSeconds(reconnect.seconds);
    }
  }

  // --- the publisher's payment service

  async initVcPayInfo(): Promise<void> {
    try {
      this.Data.setPayInfo(await new Promise<PayInfo>(resolve => CorvelSDK.getPayInfo(resolve)));
    } catch (error) {
      logger.info('getPayInfo fail', error);
    }
  }
  getIsShowOfficialGuide(): boolean {
    return this.Data.getShow();
  }
  async getVcNum(): Promise<number> {
    if (!this.Data.getIsInitedVcPay()) await this.initVcPayInfo();
    return this.Data.getVcNum();
  }

  // --- requests

  reqBuyGem(ProductID: string, PurchaseID: number, channel: pb.PAY_CHANNEL, SceneType: Scene): Promise<pb.CreatePurchaseOrderRsp | null> {
    const PayChannel = RUNTIME_PLATFORM === GAME_PLATFORM.DESKTOP_BROWSER ? pb.PAY_CHANNEL.PAY_CHANNEL_QUICK : channel;
    return this.sendReq(new pb.CreatePurchaseOrderReq({ ProductID, PurchaseID, PayChannel, SceneType }));
  }
  reqBuyProductByVoucher(PurchaseID: number, SceneType: Scene = noScene): Promise<pb.VoucherPurchaseRsp | null> {
    return this.sendReq(new pb.VoucherPurchaseReq({ PurchaseID, SceneType }), {
      paidWith: isOverseas() ? VOUCHER_ID : PROP_ID_PURPLE_DIAMOND,
    });
  }
  /** Retries until there is a reply: the goods are paid for, and only the reply lists them. */
  reqDelivery(OrderID: string): Promise<pb.DeliverPurchaseOrderRsp | null> {
    return this.sendReq(new pb.DeliverPurchaseOrderReq({ OrderID }), { tries: Infinity });
  }
}
provide('PayModule', () => PayModule.Instance);
