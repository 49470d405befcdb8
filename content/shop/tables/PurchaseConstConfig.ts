import { table } from '#content/table';

/** Where things may be bought: 1 is yes. */
export default table('PurchaseConstConfig', [
  { IsOpenAndroidPurchase: 1, IsOpenIosPurchase: 1, TTIosExchangeRate: 10, TTIosExchangeRateSwitch: 1 },
]);
