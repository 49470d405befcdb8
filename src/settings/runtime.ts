/*
 * Unpacks `thisBuild` into constants and answers edition questions from the platform. The values
 * are fixed on import, so a different build in a test needs a fresh import.
 */
import { GAME_PLATFORM } from './GAME_PLATFORM';
import { thisBuild } from './thisBuild';

export const RUNTIME_PLATFORM: GAME_PLATFORM = thisBuild.platform;
/** The deployment stage of this build. */
export const RUNTIME_ENV = thisBuild.env;
export const RUNTIME_DEV_ENV = thisBuild.devEnv;
export const APP_VERSION = thisBuild.version;
/** Scheme and host of the shared development server. */
export const cgiIp = thisBuild.devServer;
export const { productCode, productKey } = thisBuild.quickSdk;

/**
 * A new overseas package must be added here, or `isOverseas` returns false for it.
 */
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
