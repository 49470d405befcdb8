import { Singleton } from '../../framework/base/Singleton';
import { provide } from '../../framework/services';

declare module '../../framework/services' {
  interface Services {
    PurchaseConfigManager: PurchaseConfigManager;
  }
}

/** Stand-in until things can be bought: purchases are switched off. */
export class PurchaseConfigManager extends Singleton<PurchaseConfigManager>() {
  getPurchaseConfigEnable(): boolean {
    return false;
  }
}
provide('PurchaseConfigManager', () => PurchaseConfigManager.Instance);
