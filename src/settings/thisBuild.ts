/*
 * Supplies the settings of a local build for the desktop browser at the development stage. One
 * port, from the environment or the default, goes into all server URLs, and the traffic key is
 * settled on import.
 */
import { APP_ENV, DEV_APP_ENV } from './APP_ENV';
import type { BuildSettings, StageRoots } from './BuildSettings';
import { GAME_PLATFORM } from './GAME_PLATFORM';
import { given, givenOrRandomKey } from './given';

// A developer's build connects to the local peer for everything. Other builds replace this file; tests mock it before they import the
// client.
const peer = 'http://127.0.0.1';
/**
 * `??` falls back to 8810 only if the variable is unset; "9000" becomes the number 9000.
 */
const port = Number(given('VITE_PEER_PORT') ?? 8810);

const accounts = `${peer}:${port}/accsrv/api/`;
/**
 * All stages and editions share this one object, so switching the stage still reaches the same
 * account service.
 */
const allStages: StageRoots = { TEST: accounts, BETA: accounts, REVIEW: accounts, RELEASE: accounts };

export const thisBuild: BuildSettings = {
  platform: GAME_PLATFORM.DESKTOP_BROWSER,
  env: APP_ENV.DEVELOP,
  devEnv: DEV_APP_ENV.DEV,
  version: '0.1.0.0',

  trafficKey: givenOrRandomKey('VITE_TRAFFIC_KEY'),

  devServer: peer,
  devAccountPort: port,
  designServer: `${peer}:${port}`,
  developers: {},

  accountRoots: {
    domestic: allStages,
    byteDanceMiniGame: allStages,
    quickGames: allStages,
    byteDanceApp: allStages,
    overseas: allStages,
  },
  fileHosts: { domestic: `${peer}:${port}`, overseas: `${peer}:${port}` },

  appIds: {
    weChatMiniGame: 'local',
    weChatOpenPlatform: 'local',
    byteDanceMiniGame: 'local',
    byteDanceAndroid: 'local',
    huawei: 'local',
    oppo: 'local',
    vivo: 'local',
    qq: 'local',
    customerService: 'local',
  },
  officialAccount: '晨曦大陆',
  quickSdk: { productCode: '0'.repeat(32), productKey: '0'.repeat(8) },
};
