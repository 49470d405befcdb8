/*
 * Holds the tables from which the fixed part of the menu is built: which entries exist, where they
 * go, and which feature unlocks them. Rows in `ConstMenu` are general, while the other lists reach
 * a platform only through the maps at the end. Entry and feature are linked by the menu id alone,
 * so an entry that needs an unlock must appear in both a row list and a feature map.
 */
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { MenuIDEnum } from '../lists/MenuIDEnum';
import { MenuPageEnum } from '../lists/MenuPageEnum';
import { MenuPosEnum } from '../lists/MenuPosEnum';

/** A fixed menu entry. */
export interface MenuRow {
  /**
   * `MenuItemDataFactory` picks a page's rows by comparing this value.
   */
  readonly PAGE: MenuPageEnum;
  /**
   * Also the key for the feature maps, the extra conditions and the search for an existing icon. A
   * container makes no second icon for an id it already holds.
   */
  readonly ID: MenuIDEnum;
  /**
   * Decides which container or list of the main menu receives the icon. Indexes are compared only
   * among icons of the same container.
   */
  readonly POS: MenuPosEnum;
  /** Sort index within the position, the lowest first. */
  readonly INDEX: number;
  /** Path of the prefab. */
  readonly ASSET: string;
  /** Path of a sprite that replaces the prefab's own. */
  readonly ICON?: string;
}

/**
 * Common folder of the prefabs. A prefab stored elsewhere needs its `ASSET` replaced after the row
 * is spread, as in `SubscriptionMenu`; placed before the spread, the replacement would be
 * overwritten.
 */
const prefabs = 'System/Menu/Prefabs';
/**
 * Builds a row for the main page. Id and position are given as enum key names, so a misspelt one
 * fails to compile. For example, `ShopMenuIconView` becomes
 * `System/Menu/Prefabs/ShopMenuIconView`. `ICON` is left out, so the prefab's own sprite stays.
 */
const onMain = (id: keyof typeof MenuIDEnum, pos: keyof typeof MenuPosEnum, INDEX: number, prefab: string): MenuRow => ({
  PAGE: MenuPageEnum.MAIN,
  ID: MenuIDEnum[id],
  POS: MenuPosEnum[pos],
  INDEX,
  ASSET: `${prefabs}/${prefab}`,
});

/** Fixed menu entries. Entries with the same index keep this order. */
export const MenuConst = {
  ConstMenu: [
    onMain('CONST_SELECT_HERO', 'RIGHT_BOTTOM', 2, 'SelectHeroesMenuIconView'),
    onMain('CONST_ILLUSTRATED', 'RIGHT_BOTTOM', 3, 'IllustratedMenuIconView'),
    onMain('CONST_BACK_HOME', 'RIGHT_BOTTOM', 1, 'BackHomeMenuIconView'),
    onMain('CONST_BUFF_PROP', 'RIGHT_BOTTOM', 4, 'BuffPropMenuIconView'),
    onMain('CONST_EMAIL', 'RIGHT_TOP_MORE', 2, 'EmailMenuIconView'),
    onMain('CONST_RANK', 'RIGHT_TOP_MORE', 3, 'RankingMenuIconView'),
    onMain('CONST_DAEMON', 'RIGHT_TOP_MORE', 4, 'DaemonMenuIconView'),
    onMain('CONST_SETTING', 'RIGHT_TOP_MORE', 7, 'SettingMenuIconView'),
    onMain('CONST_CHAT_PREVIEW', 'BOTTOM', 1, 'ChatPreviewMenuIconView'),
    onMain('CONST_SHOP', 'LEFT_TOP', 0, 'ShopMenuIconView'),
    onMain('CONST_WALFARE_CENTER', 'LEFT_TOP', 1, 'WalfareCenterMenuIconView'),
    onMain('ACT_FUND', 'LEFT_TOP', 5, 'FundCenterMenuIconView'),
    onMain('ACT_MULTI_PACKAGE', 'LEFT_TOP', 6, 'MultiPackageCenterMenuIconView'),
    onMain('CONST_ACT_ENTRANCE', 'RIGHT_TOP', 0, 'ActivitesPageView/ActivitesPageView'),
    onMain('CONST_BLACK_MARKET', 'RIGHT_TOP', 2, 'BlackMarketMenuIconView'),
    onMain('CONST_BAG', 'RIGHT_TOP_MORE', 3, 'BagMenuIconView'),
    onMain('CONST_DAILY_TASKS', 'RIGHT_TOP', 4, 'TasksBoardMenuIconView'),
    onMain('CONST_CHALLENGE', 'RIGHT_TOP', 5, 'ChallengeMenuIconView'),
    onMain('CONST_ACTIVITY_CENTER', 'RIGHT_TOP', 6, 'ActivityCenterMenuIconView'),
    onMain('CONST_NEW_SRV', 'ACT_PAGE_CENTER', 6, 'NewServerActMenuIconView'),
    onMain('CONST_NATIVE_COMMUNITY', 'UP_CENTER', 6, 'NativeCommunityMenuIconView'),
    onMain('CONST_NATIVE_VIP', 'UP_CENTER', 7, 'NativeVipMenuIconView'),
    onMain('CONST_NATIVE_SITE_URL', 'UP_CENTER', 8, 'NativeSiteUrlMenuIconView'),
  ],
  TT_AdditionalMenu: [onMain('CONST_REDORDER', 'UP_CENTER', 5, 'RecorderMenuIconView')],
  /** On hosts that deliver messages while the game is closed. */
  SubscriptionMenu: [
    { ...onMain('CONST_SUBSCRIPTION', 'RIGHT_TOP_MORE', 6, ''), ASSET: 'System/Platform/Prefabs/SubscriptionMenuIconView' },
  ],
} as const satisfies Record<string, readonly MenuRow[]>;

const F = pb.FEATURE_UNLOCK_TYPE;
/**
 * Read-only view for the platform tables. `MenuFeatureMap` is declared without it because entries
 * are still added to that map at run time.
 */
type Features = ReadonlyMap<MenuIDEnum, pb.FEATURE_UNLOCK_TYPE>;

/** Features that must be unlocked for an entry to show. Entries that exist only on the current platform are added at login. */
export const MenuFeatureMap = new Map<MenuIDEnum, pb.FEATURE_UNLOCK_TYPE>([
  [MenuIDEnum.CONST_SELECT_HERO, F.FEATURE_UNLOCK_TYPE_SELECTHERO],
  [MenuIDEnum.CONST_SHOP, F.FEATURE_UNLOCK_TYPE_STORE],
  [MenuIDEnum.ACT_FIRST_PAY, F.FEATURE_UNLOCK_TYPE_FIRSTCHARGE],
  [MenuIDEnum.ACT_NOVICE_SIGN, F.FEATURE_UNLOCK_TYPE_SIGN],
  [MenuIDEnum.CONST_BACK_HOME, F.FEATURE_UNLOCK_TYPE_TOWN_PORTAL],
  [MenuIDEnum.CONST_DAILY_TASKS, F.FEATURE_UNLOCK_TYPE_TASK_BOARD],
  [MenuIDEnum.CONST_WALFARE_CENTER, F.FEATURE_UNLOCK_TYPE_WELFARE_CENTER],
  [MenuIDEnum.CONST_ACTIVITY_CENTER, F.FEATURE_UNLOCK_TYPE_ACTIVITY_CENTER],
  [MenuIDEnum.CONST_CHAT_PREVIEW, F.FEATURE_UNLOCK_TYPE_CHAT_VIEW],
  [MenuIDEnum.CONST_BAG, F.FEATURE_UNLOCK_TYPE_BAG],
  [MenuIDEnum.CONST_DAEMON, F.FEATURE_UNLOCK_TYPE_DAEMON_DRAW],
  [MenuIDEnum.CONST_RANK, F.FEATURE_UNLOCK_TYPE_RANK],
  [MenuIDEnum.CONST_SETTING, F.FEATURE_UNLOCK_TYPE_SETTING],
  [MenuIDEnum.CONST_CHALLENGE, F.FEATURE_UNLOCK_TYPE_CHALLENGE],
  [MenuIDEnum.CONST_EMAIL, F.FEATURE_UNLOCK_TYPE_EMAIL],
  [MenuIDEnum.CONST_BLACK_MARKET, F.FEATURE_UNLOCK_TYPE_BLACK_MARKET],
  [MenuIDEnum.CONST_SUBSCRIPTION, F.FEATURE_UNLOCK_TYPE_SUBSCRIBE],
  [MenuIDEnum.CONST_MAP, F.FEATURE_UNLOCK_TYPE_MAP],
  [MenuIDEnum.CONST_ILLUSTRATED, F.FEATURE_UNLOCK_TYPE_ILLUSTRATED],
  [MenuIDEnum.CONST_ACT_ENTRANCE, F.FEATURE_UNLOCK_TYPE_NEW_SRV_ACT],
  [MenuIDEnum.CONST_CUSTOM_SERVICE, F.FEATURE_UNLOCK_TYPE_CUSTOM_SERVICE],
  [MenuIDEnum.CONST_NATIVE_SITE_URL, F.FEATURE_UNLOCK_TYPE_NATIVE_SITE_URL],
  [MenuIDEnum.CONST_NATIVE_VIP, F.FEATURE_UNLOCK_TYPE_NATIVE_VIP],
  [MenuIDEnum.CONST_NATIVE_COMMUNITY, F.FEATURE_UNLOCK_TYPE_NATIVE_COMMUNITY],
]);
/**
 * Kept apart from `MenuFeatureMap` until the platform is known. An id that is missing there counts
 * as needing no unlock, so the recorder entry would pass the feature check if this were never
 * merged in.
 */
export const TT_AdditionalMenuFeature: Features = new Map([[MenuIDEnum.CONST_REDORDER, F.FEATURE_UNLOCK_TYPE_SCREEN_RECORDING]]);

const { DESKTOP_BROWSER, WECHAT_GAME, BYTEDANCE_MINI_GAME, HUAWEI_QUICK_GAME, NATIVE_ANDROID_TT } = GAME_PLATFORM;
/**
 * Has to stay below `MenuConst`, since a `const` cannot be read before its declaration has run.
 */
const { TT_AdditionalMenu, SubscriptionMenu } = MenuConst;

/**
 * The three platforms share one map object, so a change to it would affect them all. Platforms
 * that only get the subscription entry need no row here, because its feature is already in
 * `MenuFeatureMap`.
 */
export const PLATFORM_MENU_FEATURE_MAP: ReadonlyMap<GAME_PLATFORM, Features> = new Map(
  [DESKTOP_BROWSER, BYTEDANCE_MINI_GAME, NATIVE_ANDROID_TT].map(platform => [platform, TT_AdditionalMenuFeature]),
);
/**
 * Rows that a platform gets in addition to `ConstMenu`. Lists are combined by spreading:
 * `BYTEDANCE_MINI_GAME` gets two rows, the recorder at the top centre with index 5 and the
 * subscription in `RIGHT_TOP_MORE` with index 6. A lookup for a platform that is not listed gives
 * undefined.
 */
export const PLATFORM_CONST_MENU_MAP: ReadonlyMap<GAME_PLATFORM, readonly MenuRow[]> = new Map<GAME_PLATFORM, readonly MenuRow[]>([
  [DESKTOP_BROWSER, TT_AdditionalMenu],
  [NATIVE_ANDROID_TT, TT_AdditionalMenu],
  [BYTEDANCE_MINI_GAME, [...TT_AdditionalMenu, ...SubscriptionMenu]],
  [WECHAT_GAME, SubscriptionMenu],
  [HUAWEI_QUICK_GAME, SubscriptionMenu],
]);
