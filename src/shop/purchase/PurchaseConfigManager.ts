import { system } from '#engine/host/system';
import { Singleton } from '#framework/base/Singleton';
import { ConfigModule } from '#framework/config/ConfigModule';
import { provide } from '#framework/services';

declare module '#framework/services' {
  interface Services {
    PurchaseConfigManager: PurchaseConfigManager;
  }
}

/** Stand-in until things can be bought: knows where they may be. */
export class PurchaseConfigManager extends Singleton<PurchaseConfigManager>() {
  getPurchaseConfigEnable(): boolean {
    const row = ConfigModule.getConfigObj('PurchaseConstConfig');
    if (system.os === 'iOS') return row?.IsOpenIosPurchase === 1;
    return (system.os !== 'Android' && system.os !== 'Windows') || row?.IsOpenAndroidPurchase === 1;
  }
}
provide('PurchaseConfigManager', () => PurchaseConfigManager.Instance);
