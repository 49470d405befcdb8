/*
 * Maps platforms to the name and the app id that their builds go by. Several platforms can share a
 * value: the three quick games and QQ have one name, and so do the four overseas packages. The
 * names are fixed here, while the app ids come from `thisBuild` and can differ between builds.
 */
import { GAME_PLATFORM } from './GAME_PLATFORM';
import { thisBuild } from './thisBuild';

/** The game's name in analytics, in the chat connection and in update URLs. */
export const PLATFORM_NAME = 'ironquill_cn';

const P = GAME_PLATFORM;

/**
 * The type demands an entry for every platform, so a new one without a name fails to compile. The
 * value is also a folder in update URLs, as in "platform/ironquill_apptt/build_linux", so renaming
 * one changes where builds look for updates.
 */
export const PLATFORM_NAME_DICT: Readonly<Record<GAME_PLATFORM, string>> = {
  [P.DESKTOP_BROWSER]: PLATFORM_NAME,
  [P.MOBILE_BROWSER]: PLATFORM_NAME,
  [P.WECHAT_GAME]: PLATFORM_NAME,
  [P.BYTEDANCE_MINI_GAME]: 'ironquill_tt',
  [P.HUAWEI_QUICK_GAME]: 'ironquill_ovh',
  [P.OPPO_MINI_GAME]: 'ironquill_ovh',
  [P.VIVO_MINI_GAME]: 'ironquill_ovh',
  [P.QQ_PLAY_GAME]: 'ironquill_ovh',
  [P.WECHAT_GAME_APP]: PLATFORM_NAME,
  [P.WECHAT_GAME_IOS_H5]: PLATFORM_NAME,
  [P.WECHAT_GAME_GS]: PLATFORM_NAME,
  [P.TT_MINI_GAME_GS]: 'ironquill_tt',
  [P.NATIVE_ANDROID_GOOGLE_PLAY_DEVELOP]: 'duskharbor_gat',
  [P.NATIVE_ANDROID_GOOGLE_PLAY]: 'duskharbor_gat',
  [P.NATIVE_IOS_APP_STORE]: 'duskharbor_gat',
  [P.NATIVE_ANDROID_QV]: 'duskharbor_gat',
  [P.NATIVE_ANDROID_TT]: 'ironquill_apptt',
  [P.NATIVE_ANDROID_WX]: 'ironquill_appwx',
  [P.NATIVE_ANDROID_TAP_TAP]: 'ironquill_apptaptap',
};

const ids = thisBuild.appIds;

/** The game's app id on each platform's host. Browsers have none. */
export const APP_ID_MAP: Readonly<Partial<Record<GAME_PLATFORM, string>>> = {
  [P.WECHAT_GAME]: ids.weChatMiniGame,
  [P.BYTEDANCE_MINI_GAME]: ids.byteDanceMiniGame,
  [P.HUAWEI_QUICK_GAME]: ids.huawei,
  [P.OPPO_MINI_GAME]: ids.oppo,
  [P.VIVO_MINI_GAME]: ids.vivo,
  [P.QQ_PLAY_GAME]: ids.qq,
  [P.WECHAT_GAME_APP]: ids.weChatOpenPlatform,
  [P.WECHAT_GAME_IOS_H5]: ids.weChatOpenPlatform,
  [P.WECHAT_GAME_GS]: ids.weChatMiniGame,
  [P.TT_MINI_GAME_GS]: ids.byteDanceMiniGame,
  [P.NATIVE_ANDROID_GOOGLE_PLAY_DEVELOP]: ids.weChatMiniGame,
  [P.NATIVE_ANDROID_GOOGLE_PLAY]: ids.weChatMiniGame,
  [P.NATIVE_IOS_APP_STORE]: ids.weChatMiniGame,
  [P.NATIVE_ANDROID_QV]: ids.weChatMiniGame,
  [P.NATIVE_ANDROID_TT]: ids.byteDanceAndroid,
  [P.NATIVE_ANDROID_WX]: ids.weChatOpenPlatform,
  [P.NATIVE_ANDROID_TAP_TAP]: ids.weChatOpenPlatform,
};

/**
 * The mini game's id whatever the platform, while `APP_ID_MAP` gives, for example, the
 * open-platform id for `NATIVE_ANDROID_WX`.
 */
export const APP_WECHAT_ID = ids.weChatMiniGame;
export const CUSTOMER_SERVICE_WECHAT_ID = ids.customerService;
