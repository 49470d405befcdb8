/*
 * Turns an order that already has an ID into a payment request for one of two stores, and passes
 * the store's verdict on as a single boolean. Both openers add the player's role, server and team
 * level to the goods, and send the order ID along, so that the payment can be matched to the
 * order. They differ in the unit of the price and in what a missing player means: QuickSDK's store
 * refuses, while the publisher's store gets neutral values. The price in the order's description
 * depends on the region and on the purchase settings.
 */
import { findService, services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { TeamModule } from '#heroes/team/TeamModule';
import { quickAccount } from '#launch/quickSdk/QuickData';
import { isQuickSdkInApp, pageSdk } from '#launch/quickSdk/quickSdkStart';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';
import type { QuickPayOrder } from '#platform/quicksdk/QuickSDKManager';
import type { PlayerData } from '#player/PlayerData';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import { isOverseas, productCode } from '#settings/runtime';
import { tell } from '#ui/helpers/tell';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { PurchaseConfigManager } from './PurchaseConfigManager';
import type { ShopPayData } from './ShopPayData';

// The two stores that take money. Their callbacks grant no goods: only the game server does.

/** Called with true when the store has finished with the order. A browser's store does that even if nothing was paid. */
export type StoreCallback = (ok: boolean) => void;

/**
 * Any other `ret` reaches the callback as false, apart from the guide's code while the guide is
 * running.
 */
const PAID = 1;
/** The store's code for "pay by the publisher's guide instead". */
const SEE_GUIDE = 220001;

const teamLevel = (): number => TeamModule.Instance.Data.TeamLevel.Value;

/** Hands an order to QuickSDK's store. The callback never runs on hosts without that store. */
export function openQuickStore(orderID: string, goods: ShopPayData, callback: StoreCallback): void {
  const player = PlayerModule.Instance.Data;
  // Outside the app, the order goes to the page's own SDK or, if there is none, to the service
  // registered as `PaymentDouble`.
  const script = pageSdk() ?? findService('PaymentDouble');
  if (!isQuickSdkInApp() && !script) return;
  // The order needs a role and an account. Unlike a host without the store, this case does answer
  // the caller, so that it can end the purchase.
  if (!player || !quickAccount.current) {
    tell(languages.pay_fail_tip);
    callback(false);
    return;
  }
  const order = quickOrder(orderID, goods, player);
  const failed = (): void => callback(false);
  // The app's store has separate callbacks for the ways an order can end without payment, and both
  // become false. The page's script takes the order as JSON text and has just one callback, so
  // false never comes from there.
  if (isQuickSdkInApp()) services.QuickSDKManager.pay?.(order, () => callback(true), failed, failed);
  else script?.pay(JSON.stringify(order), () => callback(true));
}

/**
 * Builds the order in the store's units: the price is divided by 100, so a `NowPrice` of 600 is
 * sent as 6. The count is at least 1, even for goods whose `PropNum` is 0.
 */
const quickOrder = (orderID: string, goods: ShopPayData, player: PlayerData): QuickPayOrder => ({
  productCode,
  uid: quickAccount.current?.uid ?? '',
  username: quickAccount.current?.username ?? '',
  userRoleId: player.RoleID,
  userRoleName: player.Name,
  serverId: player.ServerID,
  userServer: player.ServerIndex,
  userLevel: teamLevel(),
  cpOrderNo: orderID,
  amount: goods.NowPrice / 100,
  count: Math.max(1, goods.PropNum),
  quantifier: '个',
  subject: goods.PropName,
  desc: '',
  goodsId: String(goods.PuchaseID),
  extrasParams: '',
  callbackUrl: '',
  goodsDesc: goods.PropName,
});

/**
 * Here the price is passed on undivided, unlike in `quickOrder`: a `NowPrice` of 600 stays 600.
 * The order ID travels in `params`. The product is identified by `PuchaseID` overseas and by
 * `ProductID` elsewhere.
 */
export function openPublisherStore(appid: string, orderID: string, goods: ShopPayData, callback: StoreCallback): void {
  const player = PlayerModule.Instance.Data;
  CorvelSDK.pay({
    appid,
    amount: goods.NowPrice,
    pid: isOverseas() ? goods.PuchaseID : goods.ProductID,
    orderTitle: goods.PropName || languages.common_pay_title,
    orderDesc: describe(goods),
    cardDesc: goods.PropName,
    imgUrl: goods.CdnImgUrl,
    limit: teamLevel(),
    params: orderID,
    zone_id: player?.ServerID ?? 0,
    role_id: player?.RoleID ?? '',
    cb({ ret }) {
      // While the guide is running, its code opens the guide's view and the callback isn't called.
      // Once the guide is complete or absent, the same code counts as a failure, with the tip and
      // false.
      if (ret === SEE_GUIDE && isGuideRunning()) {
        void GameViewCtrl.Instance.showActivityOfficialGuideView();
        return;
      }
      if (ret !== PAID) tell(languages.pay_fail_tip);
      callback(ret === PAID);
    },
  });
}

function describe({ PropName, ShowPrice }: ShopPayData): string {
  const config = PurchaseConfigManager.Instance;
  // The region is checked first, so the exchange rate never applies overseas. Otherwise, with a
  // `ShowPrice` of 6 and a rate of 10, the text shows 60 in the converted unit, or 6 in the usual
  // one.
  if (isOverseas()) return PropName + Formatter.formatText(languages.shop_price, ShowPrice);
  if (config.isUseTTDiamondPurchase()) return `${PropName} ${ShowPrice * config.TTIosExchangeRate}${languages.tt_ios_price_unit}`;
  return `${PropName} ${ShowPrice}${languages.shop_price_unit}`;
}

/**
 * The comparison with false matters: a missing activity gives undefined, which must not count as a
 * running guide.
 */
const isGuideRunning = (): boolean =>
  services.ActivityModule.Data.getActivityDataByActivityType(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_OFFICIAL_GUIDE)?.isComplete() === false;
