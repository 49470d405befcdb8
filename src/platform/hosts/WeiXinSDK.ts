import { Logger } from '#framework/log/Logger';
import { provide } from '#framework/services';
import type { WeiXinFiles } from '#framework/storage/WeiXinFileSystemManager';
import { GamePlatform } from '#settings/GamePlatform';
import type { HostAnswers, LaunchOptions } from './BasePlatform';
import { hostObject } from './MiniGamePlatform';

export interface ClubDataRequest extends HostAnswers {
  dataTypeList: readonly { type: number }[];
  complete?(result?: unknown): void;
}
type Options = HostAnswers & { [option: string]: unknown };
type Handler = (event: unknown) => void;

/** Operations that are passed on to the host unchanged. */
const FORWARDED = [
  'authorize',
  'shareAppMessage',
  'shareMessageToFriend',
  'openSetting',
  'getSetting',
  'getUserInfo',
  'createUserInfoButton',
  'setUserCloudStorage',
  'removeUserCloudStorage',
  'onInteractiveStorageModified',
  'offInteractiveStorageModified',
  'requestSubscribeMessage',
  'getLaunchOptionsSync',
  'createRewardedVideoAd',
  'checkSession',
] as const;

/** Operations of the `wx` object that other hosts don't have. */
interface WeiXinHost {
  env: { USER_DATA_PATH: string };
  getFileSystemManager(): WeiXinFiles;
  getGameClubData(request: ClubDataRequest): void;
  onShareAppMessage(handler: () => { sceneId: string }): void;
  onShareTimeline(handler: () => { sceneId: string }): void;
  checkIsAddedToMyMiniProgram(request: HostAnswers<{ added: boolean }>): void;
}
interface Forwarded {
  checkSession(): void;
  getLaunchOptionsSync(): LaunchOptions | undefined;
  createRewardedVideoAd(options: Options): unknown;
  createUserInfoButton(options: object): unknown;
  onInteractiveStorageModified(handler: Handler): void;
  offInteractiveStorageModified(handler?: Handler): void;
  authorize(options: Options): void;
  shareAppMessage(options: Options): void;
  shareMessageToFriend(options: Options): void;
  openSetting(options: Options): void;
  getSetting(options: Options): void;
  getUserInfo(options: Options): void;
  setUserCloudStorage(options: Options): void;
  removeUserCloudStorage(options: Options): void;
  requestSubscribeMessage(options: Options): void;
}

const logger = new Logger('WeiXinSDK');

/** Creates a function that logs a call and passes it on to the host. */
const forwardCall =
  (name: (typeof FORWARDED)[number]) =>
  (...args: unknown[]): unknown => {
    logger.info(`WeiXinSDK: ${name}`);
    return (WeiXinSDK.host as Partial<Record<string, (...args: unknown[]) => unknown>> | undefined)?.[name]?.(...args);
  };

/**
 * Services that only WeChat has: the game club, cloud storage and the player's files. Other hosts' builds don't contain this module, so
 * access it with `findService('WeiXinSDK')`.
 */
export const WeiXinSDK = {
  ...(Object.fromEntries(FORWARDED.map(name => [name, forwardCall(name)])) as unknown as Forwarded),

  /** WeChat's object; undefined on other hosts. */
  get host(): Partial<WeiXinHost> | undefined {
    return GamePlatform.isWXPlatform() ? (hostObject('wx') as Partial<WeiXinHost>) : undefined;
  },
  get isWeiXinGame(): boolean {
    return GamePlatform.isWXPlatform();
  },
  get userDataPath(): string {
    return WeiXinSDK.host?.env?.USER_DATA_PATH ?? '';
  },
  getFileSystemManager(): WeiXinFiles {
    return WeiXinSDK.host!.getFileSystemManager!();
  },

  /** Fetches the player's activity in the game club. Old versions of WeChat don't support this, and the request fails. */
  getGameClubData({ dataTypeList, success, fail, complete }: ClubDataRequest): void {
    const { host } = WeiXinSDK;
    if (host?.getGameClubData) {
      host.getGameClubData({ dataTypeList, success, fail, complete });
      return;
    }
    const errMsg = '微信基础库版本过低，不支持getGameClubData方法';
    logger.error(errMsg);
    fail?.({ errMsg });
    complete?.({ errMsg });
  },
};
provide('WeiXinSDK', () => WeiXinSDK);
