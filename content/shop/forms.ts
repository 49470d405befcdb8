import { forms, page, popup } from '../forms';

export default {
  ...forms('Activity/Vip/Prefabs', { VipLevelUpgradeView: { ...popup, clickEmptyEnabled: true } }),
  ...forms('System/Shop/Prefabs', {
    ShopView: page,
    BlackMarketView: page,
    BlackMarketBuyConfirmView: popup,
    CustomSelectPackageSelectView: popup,
    VoucherPurchaseView: popup,
  }),
};
