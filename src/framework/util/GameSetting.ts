import { system } from '#engine/host/system';
import type { HotUpdateManager } from '#launch/update/HotUpdateManager';
import { pb } from '#protocol/pb';
import { APP_ENV } from '#settings/APP_ENV';
import { type AppEnvInfo, ENV_INFO_MAP, type EnvInfo } from '#settings/environments';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { APP_VERSION, RUNTIME_ENV, RUNTIME_PLATFORM } from '#settings/runtime';
import { Singleton } from '../base/Singleton';
import { StorageKey } from '../lists/StorageKey';
import { Logger } from '../log/Logger';
import { findService } from '../services';
import { StorageManager } from '../storage/StorageManager';

declare module '../services' {
  interface Services {
    HotUpdateManager: typeof HotUpdateManager;
  }
}

const logger = new Logger('GameSetting');

/** The client's server environment and version, and the account's rights to developer tools. */
export class GameSetting extends Singleton<GameSetting>() {
  static readonly isIOSHighPerformanceMode: boolean = false;

  appEnvInfo: AppEnvInfo | undefined;
  private _version = '';
  private _env: APP_ENV = RUNTIME_ENV;
  private _envInfo: EnvInfo | undefined;
  private _devGroup: readonly number[] = [];

  /**
   * Selects the environment that a developer chose in an earlier session, or else the build's. The stage in `getEnv` remains the build's.
   */
  init(): void {
    this._version = APP_VERSION;
    logger.info('sys.platform:', system.platform);
    logger.info('RUNTIME_PLATFORM:', RUNTIME_PLATFORM);
    this.appEnvInfo = ENV_INFO_MAP[RUNTIME_PLATFORM] ?? ENV_INFO_MAP[GAME_PLATFORM.WECHAT_GAME]!;
    const chosen = StorageManager.Instance.get(StorageKey.ENV_NAME) ?? '';
    this._envInfo = this.appEnvInfo.getAppEnvInfoByName(chosen) ?? this.appEnvInfo.getAppEnvInfoByEnv(this._env);
    logger.info('envInfo', JSON.stringify(this._envInfo));
  }

  /** Version of the installed app package, or of the build if there is no package. */
  getVersion(): string {
    return findService('HotUpdateManager')?.getAppVersion() ?? this._version;
  }
  /** Version of the build, even if an app package is installed. */
  getFullVersion(): string {
    return this._version;
  }
  setVersion(version: string): void {
    this._version = version;
  }

  /** Changes the environment. Code that already read its URLs keeps the old ones until a restart. */
  setEnv(env: APP_ENV): void {
    this._env = env;
    this._envInfo = this.appEnvInfo?.getAppEnvInfoByEnv(env);
    if (this._envInfo) StorageManager.Instance.set(StorageKey.ENV_NAME, this._envInfo.name);
  }
  getEnv(): APP_ENV {
    return this._env;
  }
  getEnvInfo(): EnvInfo | undefined {
    return this._envInfo;
  }
  getEnvName(): string {
    return this._envInfo?.name ?? '';
  }
  /** Root URL of the account service. */
  getEnvCgiRoot(): string {
    return this._envInfo?.cgiRoot ?? '';
  }

  isReleaseEnv(): boolean {
    return this._env === APP_ENV.RELEASE;
  }
  isReviewEnv(): boolean {
    return this._env === APP_ENV.REVIEW;
  }
  isBateEnv(): boolean {
    return this._env === APP_ENV.BETA;
  }
  isTestEnv(): boolean {
    return this._env === APP_ENV.TEST;
  }
  isDevelopEnv(): boolean {
    return this._env === APP_ENV.DEVELOP;
  }
  isShowErrorCode(): boolean {
    return this.isDevelopEnv() || this.isTestEnv();
  }

  /** Sets the groups that the account service assigns to the player. Some of them switch on the developer mode. */
  setDevGroup(groups: readonly number[]): void {
    this._devGroup = groups;
    const { DEV_GROUP_DEVELOPER, DEV_GROUP_ADMIN } = pb.DEV_GROUP;
    this.setDeveloperMode(groups.includes(DEV_GROUP_DEVELOPER) || groups.includes(DEV_GROUP_ADMIN));
  }
  checkDeveloperGroup(group: number | undefined): boolean {
    return !!group && this._devGroup.includes(group);
  }

  /** Switches the developer mode. The setting is stored, so that it applies from the start of the next session. */
  setDeveloperMode(on: boolean): void {
    StorageManager.Instance.setBoolean(StorageKey.IS_DEVELOPER, on);
  }
  /** True for developers, and for everybody on servers that aren't public. */
  isDeveloperMode(): boolean {
    const isPublic = this.isReleaseEnv() || this.isReviewEnv();
    return !isPublic || StorageManager.Instance.getBoolean(StorageKey.IS_DEVELOPER);
  }
  isOperatorMode(): boolean {
    return this.checkDeveloperGroup(pb.DEV_GROUP.DEV_GROUP_GS) || this.checkDeveloperGroup(pb.DEV_GROUP.DEV_GROUP_ADMIN);
  }
}
