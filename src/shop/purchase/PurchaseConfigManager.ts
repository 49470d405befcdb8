import { system } from '#engine/host/system';
import { Singleton } from '#framework/base/Singleton';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { provide } from '#framework/services';
import { GamePlatform } from '#settings/GamePlatform';

declare module '#framework/services' {
  interface Services {
    PurchaseConfigManager: PurchaseConfigManager;
  }
}

/**
 * Decides whether purchases are enabled, and looks up their prices. On phones and Windows, they are disabled until the login has read the
 * configuration.
 */
export class PurchaseConfigManager extends Singleton<PurchaseConfigManager>() {
  /** If true, purchases are disabled on all platforms. */
  isReview = false;
  androidPurchaseEnable = false;
  iosPurchaseEnable = false;
  /** Diamonds of the ByteDance host for one yuan. */
  TTIosExchangeRate = 0;
  /** Whether the tables allow prices in diamonds; see `isUseTTDiamondPurchase`. */
  TTIosExchangeRateSwitch = false;

  /** Reads the switches and the exchange rate from the tables. */
  getPurchaseConstConfig(): void {
    const row = ConfigModule.getConfigObj('PurchaseConstConfig');
    if (!row) return;
    this.androidPurchaseEnable = row.IsOpenAndroidPurchase === 1;
    this.iosPurchaseEnable = row.IsOpenIosPurchase === 1;
    this.TTIosExchangeRate = row.TTIosExchangeRate;
    this.TTIosExchangeRateSwitch = row.TTIosExchangeRateSwitch === 1;
  }
  getPurchaseConfig(id: number | string): ConfigRow<'PurchaseList'> | undefined {
    return ConfigModule.getConfigAry('PurchaseList')?.find(({ PurchaseID }) => PurchaseID === Number(id));
  }

  getPurchaseConfigEnable(): boolean {
    if (this.isReview) return false;
    if (system.os === 'iOS') return this.iosPurchaseEnable;
    return (system.os !== 'Android' && system.os !== 'Windows') || this.androidPurchaseEnable;
  }
  /** True if prices are shown in the diamonds of the ByteDance host. */
  isUseTTDiamondPurchase(): boolean {
    return system.os === 'iOS' && GamePlatform.isByteDancePlatform() && this.TTIosExchangeRateSwitch;
  }
}
provide('PurchaseConfigManager', () => PurchaseConfigManager.Instance);
