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
import { VOUCHER, VoucherModule } from './VoucherModule';

declare module '#framework/services' {
  interface Services {
    PayModule: PayModule;
  }
}

/**
 * Tells a seller how the sale ended, once at most, and never after a payment with vouchers. `ok` is true when the goods have come, just
 * before they are announced, or when an app's store says that they are paid. It is false when the server or the store refuses. Nobody may
 * report a player who closes the store's window, so a seller who must go on in any case awaits the purchase itself.
 */
export type PayCallback = (ok: boolean, order?: pb.CreatePurchaseOrderRsp | null) => void;
type Scene = pb.REPORT_SCENE_TYPE;

const logger = new Logger('PayModule');
const { REPORT_SCENE_TYPE_INIT: noScene } = pb.REPORT_SCENE_TYPE;
const { PROP_ID_PURPLE_DIAMOND } = pb.PROP_ID;
const MOST_SECONDS_APART = 5;
const reconnect = { times: 5, seconds: 3 };

/** The one way to buy what costs money, and the one place where it arrives. */
export class PayModule extends BaseModule<PayModule>() {
  readonly Data = new PayData();
  /** Orders of this run whose payment is still to be reported. */
  private readonly unreported = new Map<string, ReportedOrder>();
  /** Tells sellers how their orders ended, by the id of orders of this run that may still be delivered. */
  private readonly awaited = new Map<string, StoreCallback>();
  private hasLoggedIn = false;

  /** The account that QuickSDK takes payments from: that of the latest login there. */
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

  /** Buys goods, and offers gems or vouchers first. The promise settles in any case, at the latest when a store has the order. */
  async onReplacePay(goods: ShopPayData | null | undefined, scene: Scene = noScene, callback?: PayCallback): Promise<PayOutcome> {
    const payCash = () => this.onImmediatelyPay(goods, scene, callback);
    return goods ? this.usePurpleGemPay(goods, scene, payCash, callback) : payCash();
  }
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
    let isTold = false;
    const end = (ok: boolean): void => {
      if (isTold) return;
      isTold = true;
      if (!ok) this.awaited.delete(OrderID);
      callback?.(ok, order);
    };
    this.awaited.set(OrderID, end);
    // A page's script answers alike whether the player has paid or not, so its yes counts for nothing. An app's store knows.
    this.quickpay(OrderID, goods, ok => (ok && !isQuickSdkInApp()) || end(ok));
    return 'ordered';
  }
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

  quickpay(orderID: string, goods: ShopPayData, callback: StoreCallback): void {
    const order = cashOrder(orderID, goods);
    this.Data.addOrder(orderID);
    this.unreported.set(orderID, order);
    void reportGameOrder(order, BuyStatus.Created);
    openQuickStore(orderID, goods, callback);
  }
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
  async reDelivery(orderIDs: readonly string[] | null | undefined): Promise<void> {
    // An order that goes unanswered is asked for without end, and must not hold back the others.
    for (const orderID of orderIDs ?? []) await Promise.race([this.delivery(orderID), waitSeconds(MOST_SECONDS_APART)]);
  }
  /** Fetches the goods of a paid order. An order that is refused here is listed again at the next login. */
  async delivery(orderID: string): Promise<void> {
    const reply = await this.reqDelivery(orderID);
    if (!this.isValidRsp(reply)) return;
    this.Data.setPayAmount(reply.PayAmount);
    const order = this.unreported.get(orderID);
    this.unreported.delete(orderID);
    if (order) void reportGameOrder(order, BuyStatus.Paid);
    const endSale = this.awaited.get(orderID);
    this.awaited.delete(orderID);
    announceDelivery(reply, () => endSale?.(true));
    // The seller has given up the order, or sold it in an earlier run, and may have read its record before this.
    if (!endSale) void services.ActivityModule.rereadRecords();
    this.Data.offPay(orderID);
    RewardManager.Instance.onProcessRewards(reply.Reward);
  }
  /** Connects when the player comes back from the store, since the push needs a connection. */
  private async onResume(): Promise<void> {
    if (!this.Data.OrderList.length) return;
    for (let i = 0; i < reconnect.times && !GameNetService.Instance.isOpen(); i++) {
      GameNetService.Instance.connect();
      await waitSeconds(reconnect.seconds);
    }
  }

  // --- the publisher's own way to pay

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
      paidWith: isOverseas() ? VOUCHER : PROP_ID_PURPLE_DIAMOND,
    });
  }
  /** Asks without end: the goods are paid for, and only the answer tells what they are. */
  reqDelivery(OrderID: string): Promise<pb.DeliverPurchaseOrderRsp | null> {
    return this.sendReq(new pb.DeliverPurchaseOrderReq({ OrderID }), { tries: Infinity });
  }
}
provide('PayModule', () => PayModule.Instance);
