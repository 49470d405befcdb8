import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { MenuIDEnum } from '../lists/MenuIDEnum';

/** Prefab folder and menu id of an activity's entry. */
export interface ActivityAsset {
  /** Name of the prefab's folder. */
  readonly name: string;
  readonly menuID: MenuIDEnum;
}
type Assets = [pb.ACTIVITY_TYPE, ActivityAsset][];

/** Prefab path of an activity's entry. {0} is the folder's name, {1} the resource id from the server. */
export const ACTIVITY_ASSET_PATH = 'System/Menu/Activity/{0}/Prefabs/{1}/ActMenuIconView';
/** Prefab path for activities without pictures of their own. */
export const CONST_ASSET_PATH = 'System/Menu/Prefabs/ConstMenuIconView';

const T = pb.ACTIVITY_TYPE;
const asset = (type: pb.ACTIVITY_TYPE, name: string, menuID: MenuIDEnum): Assets[number] => [type, { name, menuID }];

/** Activities of the energy forest. They share one menu entry. */
const energyForest = [
  T.ACTIVITY_TYPE_UNIVERSAL_STORE_ENERGY_FOREST,
  T.ACTIVITY_TYPE_ENERGY_FOREST_SEVER_RANK,
  T.ACTIVITY_TYPE_ENERGY_FOREST_SELF_RANK,
  T.ACTIVITY_TYPE_ENERGY_FOREST_LOTTERY,
  T.ACTIVITY_TYPE_ENERGY_FOREST_HAPPY_DAY,
  T.ACTIVITY_TYPE_ENERGY_FOREST_SIGN,
  T.ACTIVITY_TYPE_FUND_ENERGY_FOREST,
  T.ACTIVITY_TYPE_ENERGY_FOREST_PACK,
  T.ACTIVITY_TYPE_ENERGY_FOREST_TASK,
];

/**
 * Activities with a menu entry. Entries that exist only on the current platform are added when the first activity is created. New
 * activities need no row here: `ensureMenuAsset` derives folder and id from the type's number.
 */
export const ActivityAssetsMap = new Map<pb.ACTIVITY_TYPE, ActivityAsset>([
  asset(T.ACTIVITY_TYPE_STARTER_PACK, 'FirstPay', MenuIDEnum.ACT_FIRST_PAY),
  asset(T.ACTIVITY_TYPE_NOVICE_SIGN, 'NoviceSign', MenuIDEnum.ACT_NOVICE_SIGN),
  asset(T.ACTIVITY_TYPE_LIMIT_PACKAGE, 'LimitPackage', MenuIDEnum.ACT_LIMIT_PACKAGE),
  asset(T.ACTIVITY_TYPE_INVITE_FRIENDS, 'Invite', MenuIDEnum.ACT_INVITE_FRIENDS),
  asset(T.ACTIVITY_TYPE_COMMUNITY, 'Community', MenuIDEnum.ACT_COMMUNITY),
  asset(T.ACTIVITY_TYPE_ADD_TO_GAMELIST, 'AddToMiniGame', MenuIDEnum.ACT_ADD_TO_MY_MINIGAME),
  asset(T.ACTIVITY_TYPE_RANK_FIRST_KILL_BOSS, 'RankFirstKillBoss', MenuIDEnum.ACT_RANK_FIRST_KILL_BOSS),
  asset(T.ACTIVITY_TYPE_RANK_ARENA_SCORE, 'RankArenaScore', MenuIDEnum.ACT_RANK_ARENA_SCORE),
  asset(T.ACTIVITY_TYPE_RANK_TOWER, 'RankTower', MenuIDEnum.ACT_RANK_TOWER),
  asset(T.ACTIVITY_TYPE_NEWER_PACK, 'NewerPack', MenuIDEnum.ACT_NEWER_PACK),
  asset(T.ACTIVITY_TYPE_NEW_SERVER_TASK, 'NewServerTask', MenuIDEnum.ACT_NEW_SRV_TASK),
  asset(T.ACTIVITY_TYPE_DISCOUNT_MONTH_CARD, 'DiscountMonthCard', MenuIDEnum.ACT_DISCOUNT_MONTH_CARD),
  asset(T.ACTIVITY_TYPE_HAVOC_TEMPLE, 'HavocTemple', MenuIDEnum.ACT_HAVOC_TEMPLE_PLAY),
  asset(T.ACTIVITY_TYPE_ADD_TO_DESKTOP, 'AddToDesktop', MenuIDEnum.ACT_ADD_TO_DEST),
  asset(T.ACTIVITY_TYPE_THREE_KINGDOMS, 'ThreeKingdoms', MenuIDEnum.ACT_THREE_KINGDOMS_PLAY),
  asset(T.ACTIVITY_TYPE_UNIVERSAL_STORE_DRAGON_BOAT, 'DragonBoatEntrance', MenuIDEnum.ACT_DRAGON_BOAT_ENTRANCE),
  ...energyForest.map(type => asset(type, 'EnergyForest', MenuIDEnum.ACT_ENERGY_FOREST_ENTRANCE)),
  asset(T.ACTIVITY_TYPE_UNIVERSAL_STORE_MAGIC_LOTTERY, 'MagicLottery', MenuIDEnum.ACT_MAGIC_LOTTERY_ENTRANCE),
  asset(T.ACTIVITY_TYPE_UNIVERSAL_STORE_CRAZY_LOTTERY, 'CrazyLottery', MenuIDEnum.ACT_CRAZY_LOTTERY_ENTRANCE),
  asset(T.ACTIVITY_TYPE_SERVER_100, 'Server100', MenuIDEnum.ACT_SERVER_100),
  asset(T.ACTIVITY_TYPE_UNIVERSAL_STORE_LUCKY_TURNTABLE, 'LuckyTurnTable', MenuIDEnum.ACT_LUCKY_TURNTABLE_ENTRANCE),
  asset(T.ACTIVITY_TYPE_UNIVERSAL_STORE_QIXI, 'QiXi', MenuIDEnum.ACT_QIXI_ENTRANCE),
  asset(T.ACTIVITY_TYPE_OFFICIAL_GUIDE, 'OfficialGuide', MenuIDEnum.ACT_OFFICIAL_GUIDE),
  asset(T.ACTIVITY_TYPE_GROUP_GIFT_PACK, 'GroupBuyPack', MenuIDEnum.ACT_GROUP_BUY_PACK),
  asset(T.ACTIVITY_TYPE_PIGGY_BANK, 'PiggyBank', MenuIDEnum.ACT_PIGGY_BANK),
]);

/** Offset of menu ids for new activities, above all ids in `MenuIDEnum`. */
const firstNewID = 1000;
export function ensureMenuAsset(type: pb.ACTIVITY_TYPE): void {
  if (!ActivityAssetsMap.has(type)) ActivityAssetsMap.set(type, { name: String(type), menuID: (firstNewID + type) as MenuIDEnum });
}

export const TTSpecialActivityMenu: Readonly<Assets> = [
  asset(T.ACTIVITY_TYPE_FOLLOW_MP, 'FollowAweme', MenuIDEnum.ACT_FOLLOW_AWEME),
  asset(T.ACTIVITY_TYPE_TT_FANS_GROUP, 'FansGroup', MenuIDEnum.ACT_TT_FANS_GROUP),
];
export const PLATFORM_ACTIVITY_MENU_MAP: ReadonlyMap<GAME_PLATFORM, Readonly<Assets>> = new Map([
  [GAME_PLATFORM.DESKTOP_BROWSER, TTSpecialActivityMenu],
  [GAME_PLATFORM.BYTEDANCE_MINI_GAME, TTSpecialActivityMenu],
  [GAME_PLATFORM.NATIVE_ANDROID_TT, TTSpecialActivityMenu],
]);
