import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import type { BasePlatform } from './BasePlatform';
import { BrowserPlatform } from './BrowserPlatform';
import { NativePlatform, NativeTTPlatform } from './NativePlatform';
import { QQPlatform } from './QQPlatform';
import { HuaweiPlatform, OppoPlatform, VivoPlatform } from './quickGames';
import { TTPlatform } from './TTPlatform';
import { WebAppPlatform } from './WebAppPlatform';
import { WXPlatform } from './WXPlatform';

const P = GAME_PLATFORM;

/**
 * The adapter of each platform; others use `BasePlatform`. A production build keeps only its own line, and with it only its own host's
 * code: `scripts/builds/onlyOwnHost.ts` reads these lines one by one.
 */
export const adapters: Readonly<Partial<Record<GAME_PLATFORM, new () => BasePlatform>>> = {
  [P.DESKTOP_BROWSER]: BrowserPlatform,
  [P.WECHAT_GAME]: WXPlatform,
  [P.BYTEDANCE_MINI_GAME]: TTPlatform,
  [P.HUAWEI_QUICK_GAME]: HuaweiPlatform,
  [P.OPPO_MINI_GAME]: OppoPlatform,
  [P.VIVO_MINI_GAME]: VivoPlatform,
  [P.QQ_PLAY_GAME]: QQPlatform,
  [P.WECHAT_GAME_APP]: WebAppPlatform,
  [P.WECHAT_GAME_IOS_H5]: BrowserPlatform,
  [P.NATIVE_ANDROID_GOOGLE_PLAY_DEVELOP]: NativePlatform,
  [P.NATIVE_ANDROID_GOOGLE_PLAY]: NativePlatform,
  [P.NATIVE_IOS_APP_STORE]: NativePlatform,
  [P.NATIVE_ANDROID_QV]: NativePlatform,
  [P.NATIVE_ANDROID_TT]: NativeTTPlatform,
  [P.NATIVE_ANDROID_WX]: NativePlatform,
  [P.NATIVE_ANDROID_TAP_TAP]: NativePlatform,
};
