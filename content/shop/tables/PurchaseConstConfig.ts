import { table } from '#content/table';

/** Whether purchases are allowed on Android and iOS: 1 is yes. */
export default table('PurchaseConstConfig', [
  { IsOpenAndroidPurchase: 1, IsOpenIosPurchase: 1, TTIosExchangeRate: 10, TTIosExchangeRateSwitch: 1 },
]);
