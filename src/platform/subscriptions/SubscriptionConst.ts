/*
 * Turns comma-separated settings into one set of template ids per host, and maps each platform to
 * its set. Several platforms share a set, such as the desktop browser and the WeChat mini game.
 * The sets are built once, when the module loads. SubscriptionModule picks one of them at login
 * and sends no request for a message whose id is empty. A separate list names the platforms for
 * which that module makes up the player's decisions instead of asking the SDK.
 */
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { given } from '#settings/given';

/** A host's template ids for the game's messages; empty if it has none. */
export interface SubscriptionInfo {
  readonly recruitHallHeroRefreshSubscriptionTemplateID: string;
  readonly dailySignRewardRefreshSubscriptionTemplateID: string;
  readonly trialTowerRewardSettlementSubscriptionTemplateID: string;
}

/** Reads the template ids of one host from the environment: three ids, separated by commas. */
function templates(name: `VITE_SUBSCRIPTIONS_${string}`, otherwise = ''): SubscriptionInfo {
  // The position decides the meaning, so a skipped id still needs its comma. Missing positions
  // become empty ids, entries after the third are ignored, and spaces aren't trimmed. A given
  // value replaces the default as a whole; the two aren't merged id by id.
  const [recruitHall = '', dailySign = '', trialTower = ''] = (given(name) ?? otherwise).split(',');
  return {
    recruitHallHeroRefreshSubscriptionTemplateID: recruitHall,
    dailySignRewardRefreshSubscriptionTemplateID: dailySign,
    trialTowerRewardSettlementSubscriptionTemplateID: trialTower,
  };
}
/**
 * The default for hosts with all three messages, in the order that `templates` expects.
 */
const all = 'demo-recruit-hall,demo-daily-sign,demo-trial-tower';

export const WXSubscriptionInfo = templates('VITE_SUBSCRIPTIONS_WX', all);
/**
 * The leading comma keeps the first position empty: by default there is no recruit hall message
 * here, and the other two ids stay in their places.
 */
export const TTSubscriptionInfo = templates('VITE_SUBSCRIPTIONS_TT', ',demo-daily-sign,demo-trial-tower');
export const HWSubscriptionInfo = templates('VITE_SUBSCRIPTIONS_HW', all);
/**
 * Without a default, the ids come from the environment alone.
 */
export const OPSubscriptionInfo = templates('VITE_SUBSCRIPTIONS_OP');
export const VVSubscriptionInfo = templates('VITE_SUBSCRIPTIONS_VV');
export const QQSubscriptionInfo = templates('VITE_SUBSCRIPTIONS_QQ');
export const WXAppSubscriptionInfo = templates('VITE_SUBSCRIPTIONS_WX_APP', all);
export const IOSH5SubscriptionInfo = templates('VITE_SUBSCRIPTIONS_IOS_H5');
export const FBSubscriptionInfo = templates('VITE_SUBSCRIPTIONS_FB', all);

/** Template ids by platform. Platforms that are missing use the first entry. */
export const SubscriptionInfoMap: ReadonlyMap<GAME_PLATFORM, SubscriptionInfo> = new Map([
  [GAME_PLATFORM.DESKTOP_BROWSER, WXSubscriptionInfo],
  [GAME_PLATFORM.WECHAT_GAME, WXSubscriptionInfo],
  [GAME_PLATFORM.BYTEDANCE_MINI_GAME, TTSubscriptionInfo],
  [GAME_PLATFORM.HUAWEI_QUICK_GAME, HWSubscriptionInfo],
  [GAME_PLATFORM.OPPO_MINI_GAME, OPSubscriptionInfo],
  [GAME_PLATFORM.VIVO_MINI_GAME, VVSubscriptionInfo],
  [GAME_PLATFORM.QQ_PLAY_GAME, QQSubscriptionInfo],
  [GAME_PLATFORM.WECHAT_GAME_APP, WXAppSubscriptionInfo],
  [GAME_PLATFORM.NATIVE_ANDROID_WX, WXAppSubscriptionInfo],
  [GAME_PLATFORM.NATIVE_ANDROID_TT, WXAppSubscriptionInfo],
  [GAME_PLATFORM.NATIVE_ANDROID_TAP_TAP, WXAppSubscriptionInfo],
  [GAME_PLATFORM.WECHAT_GAME_IOS_H5, IOSH5SubscriptionInfo],
  [GAME_PLATFORM.NATIVE_ANDROID_GOOGLE_PLAY, FBSubscriptionInfo],
  [GAME_PLATFORM.NATIVE_IOS_APP_STORE, FBSubscriptionInfo],
  [GAME_PLATFORM.NATIVE_ANDROID_QV, FBSubscriptionInfo],
]);

/** Platforms that don't report the player's decisions. All messages count as accepted there. */
export const platformsWithoutSetting: readonly GAME_PLATFORM[] = [
  GAME_PLATFORM.DESKTOP_BROWSER,
  GAME_PLATFORM.MOBILE_BROWSER,
  GAME_PLATFORM.WECHAT_GAME_APP,
  GAME_PLATFORM.WECHAT_GAME_IOS_H5,
  GAME_PLATFORM.NATIVE_ANDROID_GOOGLE_PLAY,
  GAME_PLATFORM.NATIVE_IOS_APP_STORE,
  GAME_PLATFORM.NATIVE_ANDROID_QV,
  GAME_PLATFORM.NATIVE_ANDROID_WX,
  GAME_PLATFORM.NATIVE_ANDROID_TT,
  GAME_PLATFORM.NATIVE_ANDROID_TAP_TAP,
];
