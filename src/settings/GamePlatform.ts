import { GAME_PLATFORM } from './GAME_PLATFORM';
import { RUNTIME_PLATFORM } from './runtime';

const builtFor = (...platforms: GAME_PLATFORM[]) => platforms.includes(RUNTIME_PLATFORM);
const hostHas = (name: 'wx' | 'tt' | 'qg' | 'qq') => name in globalThis;

/**
 * Tells on which host the game runs. For mini-game hosts, the host's global object must exist too: a web page of the same build has none.
 */
export class GamePlatform {
  /** Always false, also on mini-game hosts. The following checks tell the hosts apart. */
  static isMiniGamePlatform(): boolean {
    return false;
  }
  /** Always false, also in apps. See `system.isNative`. */
  static isNATIVEPlatform(): boolean {
    return false;
  }
  static isWXPlatform(): boolean {
    return builtFor(GAME_PLATFORM.WECHAT_GAME) && hostHas('wx');
  }
  static isByteDancePlatform(): boolean {
    return builtFor(GAME_PLATFORM.BYTEDANCE_MINI_GAME) && hostHas('tt');
  }
  static isOppoPlatform(): boolean {
    return builtFor(GAME_PLATFORM.OPPO_MINI_GAME) && hostHas('qg');
  }
  static isVivoPlatform(): boolean {
    return builtFor(GAME_PLATFORM.VIVO_MINI_GAME) && hostHas('qg');
  }
  static isHuaweiPlatform(): boolean {
    return builtFor(GAME_PLATFORM.HUAWEI_QUICK_GAME) && hostHas('qg');
  }
  /** True for quick games: builds for OPPO, vivo and Huawei. */
  static isOVHPlatform(): boolean {
    return builtFor(GAME_PLATFORM.HUAWEI_QUICK_GAME, GAME_PLATFORM.OPPO_MINI_GAME, GAME_PLATFORM.VIVO_MINI_GAME);
  }
  static isQQPlatform(): boolean {
    return builtFor(GAME_PLATFORM.QQ_PLAY_GAME) && hostHas('qq');
  }
  static isTapTapPlatform(): boolean {
    return builtFor(GAME_PLATFORM.NATIVE_ANDROID_TAP_TAP);
  }
  static isAppTTPlatform(): boolean {
    return builtFor(GAME_PLATFORM.NATIVE_ANDROID_TT);
  }
  static isAppWXPlatform(): boolean {
    return builtFor(GAME_PLATFORM.NATIVE_ANDROID_WX);
  }
  /** True for the Android packages of the domestic edition. */
  static isInternalPlatform(): boolean {
    return builtFor(GAME_PLATFORM.NATIVE_ANDROID_TT, GAME_PLATFORM.NATIVE_ANDROID_TAP_TAP, GAME_PLATFORM.NATIVE_ANDROID_WX);
  }
  static isWebAppPlatform(): boolean {
    return builtFor(GAME_PLATFORM.WECHAT_GAME_APP);
  }
}
