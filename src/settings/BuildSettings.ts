import type { APP_ENV, DEV_APP_ENV } from './APP_ENV';
import type { GAME_PLATFORM } from './GAME_PLATFORM';

/** Root URLs of an account service, by stage. Each ends in "/accsrv/api/". */
export interface StageRoots {
  TEST: string;
  BETA: string;
  REVIEW: string;
  RELEASE: string;
}

/** Settings that differ between builds. */
export interface BuildSettings {
  platform: GAME_PLATFORM;
  env: APP_ENV;
  devEnv: DEV_APP_ENV;
  /** The version, as four numbers joined by ".". */
  version: string;

  /** The key that encrypts traffic, known to client and servers only: 16 hexadecimal digits. Never log it. */
  trafficKey: string;

  /** Scheme and host of the shared development server. */
  devServer: string;
  devAccountPort: number;
  /** Scheme and host of the game designers' server. */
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
  /** Hosts from which native builds download updates. */
  fileHosts: { domestic: string; overseas: string };

  /** The game's app id on each host. */
  appIds: {
    weChatMiniGame: string;
    weChatOpenPlatform: string;
    byteDanceMiniGame: string;
    byteDanceAndroid: string;
    huawei: string;
    oppo: string;
    vivo: string;
    qq: string;
    /** The mini program for customer service. */
    customerService: string;
  };
  /** The game's official account on WeChat; empty if it has none. */
  officialAccount: string;
  quickSdk: { productCode: string; productKey: string };
}
