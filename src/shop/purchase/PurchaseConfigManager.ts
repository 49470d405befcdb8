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

/** Tells where things may be bought, and at what price. Closed on phones and Windows until the login has read the switches. */
export class PurchaseConfigManager extends Singleton<PurchaseConfigManager>() {
  isReview = false;
  androidPurchaseEnable = false;
  iosPurchaseEnable = false;
  /** The host's diamonds for one yuan. */
  TTIosExchangeRate = 0;
  TTIosExchangeRateSwitch = false;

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
  /** True if prices are shown in the host's diamonds. */
  isUseTTDiamondPurchase(): boolean {
    return system.os === 'iOS' && GamePlatform.isByteDancePlatform() && this.TTIosExchangeRateSwitch;
  }
}
provide('PurchaseConfigManager', () => PurchaseConfigManager.Instance);
