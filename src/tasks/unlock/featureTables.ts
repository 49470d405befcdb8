/*
 * Builds two lookups from one list of unlockable features: the display name of a feature, and the
 * menu entry that its icon belongs to. Both are derived from `features`, so a new feature needs
 * one row there and nothing else in these tables. A row can leave out either part: a null name
 * keeps the feature out of the names, and a missing third element keeps it out of the menu lookup.
 * The unlock view reads both by feature type and shows an empty name when none is found.
 */
import { fakeMap, languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { MenuIDEnum as Menu } from '#ui/lists/MenuIDEnum';

const F = pb.FEATURE_UNLOCK_TYPE;

/** Features with the last part of their name's text key, and their menu entry. */
const features: readonly (readonly [pb.FEATURE_UNLOCK_TYPE, name: string | null, menuID?: Menu])[] = [
  [F.FEATURE_UNLOCK_TYPE_SELECTHERO, 'select_hero', Menu.CONST_SELECT_HERO],
  [F.FEATURE_UNLOCK_TYPE_HEROMANAGE, 'manage_hero', Menu.CONST_HERO_MANAGE],
  [F.FEATURE_UNLOCK_TYPE_STORE, 'store', Menu.CONST_SHOP],
  [F.FEATURE_UNLOCK_TYPE_SIGN, 'sign', Menu.ACT_NOVICE_SIGN],
  [F.FEATURE_UNLOCK_TYPE_FIRSTCHARGE, 'first_charge', Menu.ACT_FIRST_PAY],
  [F.FEATURE_UNLOCK_TYPE_TOWN_PORTAL, 'town_portal', Menu.CONST_BACK_HOME],
  [F.FEATURE_UNLOCK_TYPE_TASK_BOARD, 'task_board', Menu.CONST_DAILY_TASKS],
  [F.FEATURE_UNLOCK_TYPE_WELFARE_CENTER, 'welfare_center', Menu.CONST_WALFARE_CENTER],
  [F.FEATURE_UNLOCK_TYPE_ACTIVITY_CENTER, 'activity_center', Menu.CONST_ACTIVITY_CENTER],
  [F.FEATURE_UNLOCK_TYPE_CHAT_VIEW, 'chat_view', Menu.CONST_CHAT_PREVIEW],
  [F.FEATURE_UNLOCK_TYPE_BAG, 'bag', Menu.CONST_BAG],
  [F.FEATURE_UNLOCK_TYPE_RANK, 'rank', Menu.CONST_RANK],
  [F.FEATURE_UNLOCK_TYPE_SETTING, 'setting', Menu.CONST_SETTING],
  [F.FEATURE_UNLOCK_TYPE_CHALLENGE, 'challenge', Menu.CONST_CHALLENGE],
  [F.FEATURE_UNLOCK_TYPE_EMAIL, 'email', Menu.CONST_EMAIL],
  [F.FEATURE_UNLOCK_TYPE_BLACK_MARKET, 'black_matket', Menu.CONST_BLACK_MARKET],
  [F.FEATURE_UNLOCK_TYPE_CAMPING, 'camping', Menu.CONST_CAMPING],
  [F.FEATURE_UNLOCK_TYPE_MAP, 'map', Menu.CONST_MAP],
  [F.FEATURE_UNLOCK_TYPE_ILLUSTRATED, 'illustrated', Menu.CONST_ILLUSTRATED],
  [F.FEATURE_UNLOCK_TYPE_NEW_SRV_ACT, null, Menu.CONST_ACT_ENTRANCE],
  [F.FEATURE_UNLOCK_TYPE_DAEMON_DRAW, 'daemon_draw'],
  [F.FEATURE_UNLOCK_TYPE_SELFCENTER, 'selfcenter'],
  [F.FEATURE_UNLOCK_TYPE_HERO_UPGRADE_STAR, 'hero_upgrade_star'],
  [F.FEATURE_UNLOCK_TYPE_HERO_AWAKE, 'hero_awake'],
  [F.FEATURE_UNLOCK_TYPE_HERO_EXCLUSIVE, 'hero_exclusive'],
  [F.FEATURE_UNLOCK_TYPE_GODDESS_EQUIP, 'goddess_equip'],
  [F.FEATURE_UNLOCK_TYPE_GODDESS_RUNE, 'goddess_rune'],
  [F.FEATURE_UNLOCK_TYPE_GODDESS_BLESS, 'goddess_bless'],
  [F.FEATURE_UNLOCK_TYPE_TASK_ACHIEVENT, 'task_achievent'],
  [F.FEATURE_UNLOCK_TYPE_INITVITE, 'invite'],
  [F.FEATURE_UNLOCK_TYPE_COMMUNITY, 'community'],
];

/**
 * The second element of a row completes the text's key: 'bag' reads
 * `languages.feature_unlock_name_bag`. Respelling it therefore changes which text is looked up. A
 * null name yields an empty array, which `flatMap` drops, so FEATURE_UNLOCK_TYPE_NEW_SRV_ACT has a
 * menu entry but no name here.
 */
export const FeatureNameMap = fakeMap(() =>
  features.flatMap(([feature, name]) => (name ? [[feature, languages[`feature_unlock_name_${name}`]] as const] : [])),
);
/** Menu entries by feature. Features without an entry unlock without a pop-up. */
export const MenuFeatureMenuMap: ReadonlyMap<pb.FEATURE_UNLOCK_TYPE, Menu> = new Map(
  features.flatMap(([feature, , menuID]) => (menuID === undefined ? [] : [[feature, menuID] as const])),
);
