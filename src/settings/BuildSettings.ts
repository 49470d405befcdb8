import type { APP_ENV, DEV_APP_ENV } from './APP_ENV';
import type { GAME_PLATFORM } from './GAME_PLATFORM';

/** The roots of an account service for each stage. All end in "/accsrv/api/". */
export interface StageRoots {
  TEST: string;
  BETA: string;
  REVIEW: string;
  RELEASE: string;
}

/** What differs from build to build. */
export interface BuildSettings {
  platform: GAME_PLATFORM;
  env: APP_ENV;
  devEnv: DEV_APP_ENV;
  /** The version, as four numbers joined by ".". */
  version: string;

  /** The key that only the client and its servers know: 16 hexadecimal digits. It is never logged. */
  trafficKey: string;

  /** Scheme and host of the shared development server. */
  devServer: string;
  devAccountPort: number;
  /** Scheme and host of the designers' server. */
  designServer: string;
  /** Machines of single developers, by their number in `DEV_APP_ENV`. */
  developers: { [number: number]: { name: string; cgiRoot: string } };

  accountRoots: {
    domestic: StageRoots;
    byteDanceMiniGame: StageRoots;
    quickGames: StageRoots;
    byteDanceApp: StageRoots;
    overseas: StageRoots;
  };
  /** Hosts of the files that native builds update themselves from. */
  fileHosts: { domestic: string; overseas: string };

  /** Ids under which the hosts know the game. */
  appIds: {
    weChatMiniGame: string;
    weChatOpenPlatform: string;
    byteDanceMiniGame: string;
    byteDanceAndroid: string;
    huawei: string;
    oppo: string;
    vivo: string;
    qq: string;
    /** The mini program that answers customers. */
    customerService: string;
  };
  /** The name by which players find it on WeChat; empty where there is none. */
  officialAccount: string;
  quickSdk: { productCode: string; productKey: string };
}
