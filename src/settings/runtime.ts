import { GAME_PLATFORM } from './GAME_PLATFORM';
import { build } from './thisBuild';

export const RUNTIME_PLATFORM: GAME_PLATFORM = build.platform;
/** The stage that the client starts in. */
export const RUNTIME_ENV = build.env;
export const RUNTIME_DEV_ENV = build.devEnv;
export const APP_VERSION = build.version;
export const cgiIp = build.devServer;
export const { productCode, productKey } = build.quickSdk;

const OVERSEAS: readonly GAME_PLATFORM[] = [
  GAME_PLATFORM.NATIVE_ANDROID_GOOGLE_PLAY_DEVELOP,
  GAME_PLATFORM.NATIVE_ANDROID_GOOGLE_PLAY,
  GAME_PLATFORM.NATIVE_IOS_APP_STORE,
  GAME_PLATFORM.NATIVE_ANDROID_QV,
];

export function isOverseas(): boolean {
  return OVERSEAS.includes(RUNTIME_PLATFORM);
}

export function isQVPlatform(): boolean {
  return RUNTIME_PLATFORM === GAME_PLATFORM.NATIVE_ANDROID_QV;
}
