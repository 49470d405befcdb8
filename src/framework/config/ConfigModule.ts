import type { MessageClass } from '#protocol/message';
import { type ProtocolMembers, pb } from '#protocol/pb';
import { APP_ENV } from '#settings/APP_ENV';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { RUNTIME_ENV, RUNTIME_PLATFORM } from '#settings/runtime';
import { ResManager } from '../content/ResManager';
import { ConfigTables } from '../lists/ConfigTables';
import { Logger } from '../log/Logger';
import { provide } from '../services';
import { waitSeconds } from '../util/waits';

declare module '../services' {
  interface Services {
    ConfigModule: ConfigurationTables;
  }
}

/** A row of a configuration table. Rows are shared, so never change them. */
export type ConfigRow<K extends ConfigTables> = ProtocolMembers[K] extends MessageClass<{ Ary: (infer Row)[] }> ? Readonly<Row> : never;
type Table = { Ary: object[] };
type TableClasses = { readonly [key: string]: MessageClass<Table> };

/** Additional tables by platform. They replace common tables of the same key. */
const PlatformConfigMap: { readonly [platform: number]: TableClasses | undefined } = {};

/** Platforms on which downloads fail now and then, so failed tables are loaded again. */
const PLATFORMS_WITH_RETRIES: readonly GAME_PLATFORM[] = [
  GAME_PLATFORM.BYTEDANCE_MINI_GAME,
  GAME_PLATFORM.HUAWEI_QUICK_GAME,
  GAME_PLATFORM.OPPO_MINI_GAME,
  GAME_PLATFORM.VIVO_MINI_GAME,
  GAME_PLATFORM.QQ_PLAY_GAME,
  GAME_PLATFORM.NATIVE_ANDROID_TT,
];
/** Seconds to wait before each retry. */
const RETRY_DELAYS = [3, 2, 1];

/** In development, rows are frozen, so that code that changes one throws. */
const mustFreezeRows = RUNTIME_ENV === APP_ENV.DEVELOP;

const logger = new Logger('ConfigModule');

/** The game's configuration tables. All are loaded during the launch and stay in memory. */
class ConfigurationTables {
  private readonly _configAryList = new Map<string, readonly object[]>();
  private required: TableClasses | null = null;

  /** Returns the object itself, so that it can be read like the singletons. */
  get Instance(): this {
    return this;
  }

  /** The message classes of all tables to load, by the table's key. */
  RequiredConfigList(): TableClasses {
    if (!this.required) {
      const common = Object.values(ConfigTables).map(key => [key, pb[key]] as const);
      this.required = { ...Object.fromEntries(common), ...PlatformConfigMap[RUNTIME_PLATFORM] };
    }
    return this.required;
  }
  /** Registers the tables' message classes. Call this before loading tables. */
  bindRequiredConfig(): void {
    for (const [key, type] of Object.entries(this.RequiredConfigList())) ResManager.bindProtoClass(`${key}.bytes`, type);
  }

  /** Loads all tables. Resolves to false if any failed. */
  async loadZipConfig(): Promise<boolean> {
    await ResManager.downloadAndUnzip('bundle.zip');
    const complete = await (PLATFORMS_WITH_RETRIES.includes(RUNTIME_PLATFORM) ? this.loadWithRetries() : this.loadWithoutRetries());
    ResManager.clearCacheMap();
    return complete;
  }

  /** A table's rows in file order; undefined if the table isn't loaded. */
  getConfigAry<K extends ConfigTables>(key: K): readonly ConfigRow<K>[] | undefined {
    const rows = this._configAryList.get(key) as readonly ConfigRow<K>[] | undefined;
    return rows && mustFreezeRows ? freezeDeep(rows) : rows;
  }
  /** A table's first row, for tables of constants. */
  getConfigObj<K extends ConfigTables>(key: K): ConfigRow<K> | undefined {
    return this.getConfigAry(key)?.[0];
  }
  /** The first row whose fields equal the filter's, compared as strings. If no row matches, the table's first row. */
  serchCfgByFilterObj<K extends ConfigTables>(key: K, filter: { readonly [F in keyof ConfigRow<K>]?: unknown }): ConfigRow<K> | undefined {
    const wanted = Object.entries(filter) as [keyof ConfigRow<K>, unknown][];
    const rows = this.getConfigAry(key);
    return rows?.find(row => wanted.every(([field, value]) => row[field] === value || String(row[field]) === String(value))) ?? rows?.[0];
  }

  private async loadTable(key: string): Promise<void> {
    const table = (await ResManager.loadProto(`${key}.bytes`)) as Partial<Table> | null;
    if (!table?.Ary) throw new Error(`Failed to load configuration for key: ${key}`);
    this._configAryList.set(key, table.Ary);
  }

  private async loadWithoutRetries(): Promise<boolean> {
    try {
      await Promise.all(Object.keys(this.RequiredConfigList()).map(key => this.loadTable(key)));
      return true;
    } catch (error) {
      console.error(error);
      return false;
    }
  }

  private async loadWithRetries(): Promise<boolean> {
    const keys = Object.keys(this.RequiredConfigList());
    const report = (stage: string, success: number, completed: number) =>
      logger.info(`[loadRequiredConfigList] ${stage} total:${keys.length}, success:${success}, completeCount:${completed}`);
    report('start', 0, 0);
    const results = await Promise.all(keys.map(key => this.loadTableWithRetries(key)));
    const successes = results.filter(success => success).length;
    report('end', successes, results.length);
    return successes === keys.length;
  }
  private async loadTableWithRetries(key: string): Promise<boolean> {
    for (const wait of [0, ...RETRY_DELAYS]) {
      if (wait) await waitSeconds(wait);
      try {
        await this.loadTable(key);
        return true;
      } catch {}
    }
    logger.error(`[loadBytesFile] configKey:${key} failed`);
    return false;
  }
}

/** Freezes an object deeply. */
function freezeDeep<T extends object>(value: T): T {
  if (Object.isFrozen(value)) return value;
  Object.freeze(value);
  for (const inner of Object.values(value))
    if (typeof inner === 'object' && inner !== null && !ArrayBuffer.isView(inner)) freezeDeep(inner);
  return value;
}

export const ConfigModule = new ConfigurationTables();
export type ConfigModule = ConfigurationTables;
provide('ConfigModule', () => ConfigModule);
