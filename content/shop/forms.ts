/*
 * Joins the views of two prefab folders, VIP and shop, into one export, each with its kind of
 * window.
 */
import { dismissible, forms, page, popup } from '../forms';

export default {
  ...forms('Activity/Vip/Prefabs', { VipLevelUpgradeView: dismissible }),
  ...forms('System/Shop/Prefabs', {
    ShopView: page,
    BlackMarketView: page,
    BlackMarketBuyConfirmView: popup,
    CustomSelectPackageSelectView: popup,
    VoucherPurchaseView: popup,
  }),
};
