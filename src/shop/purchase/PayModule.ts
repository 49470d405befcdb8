import { provide } from '#framework/services';
import { type QuickData, quickAccount } from '#launch/quickSdk/QuickData';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { FeatureUnlockModule } from '#tasks/unlock/FeatureUnlockModule';
import { PurchaseConfigManager } from './PurchaseConfigManager';

declare module '#framework/services' {
  interface Services {
    PayModule: PayModule;
  }
}

/** Stand-in until things can be bought: nothing is delivered. */
export class PayModule extends BaseModule<PayModule>() {
  /** The account that QuickSDK takes payments from: that of the latest login there. */
  get quickData(): QuickData | undefined {
    return quickAccount.current;
  }

  getPurchaseEnable(): boolean {
    const isUnlocked = FeatureUnlockModule.Instance.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_STORE);
    return isUnlocked && PurchaseConfigManager.Instance.getPurchaseConfigEnable();
  }
  getIsShowOfficialGuide(): boolean {
    return false;
  }
  onReceiveDelivery(_body: pb.BroadcastOrderDelivery): unknown {
    return undefined;
  }
}
provide('PayModule', () => PayModule.Instance);
