/*
 * Finds an activity's row in the exchange table and keeps one config object per activity id, built
 * on the first request. An id without a row gives null and isn't remembered, so the next call
 * searches the table again.
 */
import { Singleton } from '#framework/base/Singleton';
import { ConfigModule } from '#framework/config/ConfigModule';
import { PackQuickExchangeConfigData } from './PackQuickExchangeConfigData';

export class PackQuickConfigManager extends Singleton<PackQuickConfigManager>() {
  private readonly _cfgMap = new Map<number, PackQuickExchangeConfigData>();

  getConfigByActivityID(id: number): PackQuickExchangeConfigData | null {
    const known = this._cfgMap.get(id);
    if (known) return known;
    const row = ConfigModule.getConfigAry('PackQuickExchange')?.find(({ ActivityID }) => ActivityID === id);
    if (!row) return null;
    const config = new PackQuickExchangeConfigData();
    config.initWithCfg(row);
    this._cfgMap.set(id, config);
    return config;
  }
}
