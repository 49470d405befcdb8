/*
 * Turns the variables of a build into one `BuildSettings` object while the module loads. The
 * server's address is parsed first, because the account root, the file host and the development
 * fields are derived from it unless a variable replaces them.
 */
import { APP_ENV, DEV_APP_ENV } from '#settings/APP_ENV';
import type { BuildSettings } from '#settings/BuildSettings';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { given } from '#settings/given';

const server = new URL(given('VITE_SERVER')!);
const accounts = given('VITE_ACCOUNT_ROOT') ?? `${server.origin}/accsrv/api/`;
/**
 * All stages share one root, so changing the stage alone doesn't change the account service.
 */
const stages = { TEST: accounts, BETA: accounts, REVIEW: accounts, RELEASE: accounts };
const files = given('VITE_FILE_HOST') ?? server.origin;
/** A build targets one host, so one id fills every field. */
const appId = given('VITE_APP_ID') ?? '';

/** The settings of `npm run build`. They come from VITE_ variables, which `checkSettings` has validated. */
export const thisBuild: BuildSettings = {
  platform: GAME_PLATFORM[(given('VITE_PLATFORM') ?? 'DESKTOP_BROWSER') as keyof typeof GAME_PLATFORM],
  env: APP_ENV[(given('VITE_STAGE') ?? 'RELEASE') as keyof typeof APP_ENV],
  devEnv: DEV_APP_ENV.DEV,
  version: given('VITE_VERSION') ?? '0.1.0.0',

  trafficKey: given('VITE_TRAFFIC_KEY')!,

  devServer: `${server.protocol}//${server.hostname}`,
  devAccountPort: Number(server.port || (server.protocol === 'https:' ? 443 : 80)),
  designServer: server.origin,
  developers: {},

  accountRoots: { domestic: stages, byteDanceMiniGame: stages, quickGames: stages, byteDanceApp: stages, overseas: stages },
  fileHosts: { domestic: files, overseas: files },

  appIds: {
    weChatMiniGame: appId,
    weChatOpenPlatform: appId,
    byteDanceMiniGame: appId,
    byteDanceAndroid: appId,
    huawei: appId,
    oppo: appId,
    vivo: appId,
    qq: appId,
    customerService: given('VITE_CUSTOMER_SERVICE_ID') ?? '',
  },
  officialAccount: given('VITE_OFFICIAL_ACCOUNT') ?? '',
  quickSdk: { productCode: given('VITE_QUICKSDK_PRODUCT_CODE') ?? '', productKey: given('VITE_QUICKSDK_PRODUCT_KEY') ?? '' },
};
