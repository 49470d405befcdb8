/*
 * Sets how the windows for first payments, limited packs and staged packs open and close.
 */
import { dismissible, forms, popup } from '../forms';

export default {
  ...forms('Activity/FirstPay/Prefabs', { FirstPayView: dismissible }),
  ...forms('Activity/LimitPackage/Prefabs', { LimitPackagePopup: dismissible, LimitPackageView: popup }),
  ...forms('Activity/MultiPackage/Prefabs', { MultiPackageView: popup }),
};
