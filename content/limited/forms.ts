import { forms, popup } from '../forms';

const card = { ...popup, clickEmptyEnabled: true };

export default {
  ...forms('Activity/FirstPay/Prefabs', { FirstPayView: card }),
  ...forms('Activity/LimitPackage/Prefabs', { LimitPackagePopup: card, LimitPackageView: popup }),
  ...forms('Activity/MultiPackage/Prefabs', { MultiPackageView: popup }),
};
