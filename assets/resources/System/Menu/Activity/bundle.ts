/*
 * Finds the function that builds an activity's menu icon from the path of its prefab. The pattern
 * at the end takes folder and id out of the path, and the folder then picks a function from the
 * table. The id matters for one folder only, `AddToMiniGame`. Since the table holds functions, no
 * entry is built while this module loads.
 */
import * as collections from '#activities/collection/collectionIcons';
import { FirstPayMenuIconView } from '#activities/packs/firstPay/FirstPayView';
import { GroupBuyPackMenuIconView } from '#activities/packs/groupBuy/GroupBuyPackMenuIconView';
import { LimitPackageMenuIconView } from '#activities/packs/limited/limitPackageViews';
import { PiggyBankMenuIconView } from '#activities/packs/piggyBank/PiggyBankMenuIconView';
import { Server100MenuIconView } from '#activities/server100/server100Views';
import { NoviceSignMenuIconView } from '#activities/signin/days/NoviceSignView';
import { HubActivityMenuIconView } from '#activities/signin/hub/HubActivityMenuIconView';
import { InviteMenuIconView } from '#activities/signin/invite/InviteMenuIconView';
import { DragonBoatEntranceMenuIconView } from '#activities/themed/dragonBoat/dragonBoatViews';
import { EnergyForestEntranceMenuIconView } from '#activities/themed/energyForest/energyForestViews';
import type { PrefabFunction } from '#engine/assets/prefab';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { HavocTempleMenuIconView } from '#modes/havocTemple/lobbyViews';
import { ThreeKingdomsMenuIconView } from '#modes/threeKingdoms/lobbyViews';
import { AddToDesktopMenuIconView, AddToMyMiniGameMenuIconView, SideBarMenuIconView } from '#platform/entries/entryIcons';
import { CommunityMenuIconView } from '#social/community/CommunityMenuIconView';
import { FansGroupMenuIconView } from '#social/fansGroup/FansGroupMenuIconView';
import { FollowAwemeMenuIconView } from '#social/follow/FollowAwemeMenuIconView';
import { OfficialGuideMenuIconView } from '#ui/menu/icons/OfficialGuideMenuIconView';
import { timedEntry } from '../activityEntries';
import { entry } from '../entry';

/** Icons by activity folder. A new activity's folder is its type: `[ACTIVITY_TYPE_X]: () => timedEntry(…)`. */
const icons: Readonly<Record<string, PrefabFunction | undefined>> = {
  // The array holds picture, caption and disc. Entries without a third item leave the disc to
  // `entry`.
  FirstPay: () => entry(FirstPayMenuIconView, ['icon/open-treasure-chest/gold', '首充', 'discRed'], {}),
  GroupBuyPack: () => entry(GroupBuyPackMenuIconView, ['icon/shopping-bag/amber', '拼团', 'discRed'], {}),
  PiggyBank: () => entry(PiggyBankMenuIconView, ['icon/piggy-bank/gold', '金猪', 'discRed'], {}),
  // `timedEntry` takes picture and caption first and the view last, and no disc can be seen in its
  // calls here.
  LimitPackage: () => timedEntry('icon/hourglass/amber', '限时礼包', LimitPackageMenuIconView),
  NoviceSign: () => timedEntry('icon/calendar/paper', '签到', NoviceSignMenuIconView),
  Invite: () => entry(InviteMenuIconView, ['icon/three-friends/blue', '邀请', 'discRed'], {}),
  Server100: () => entry(Server100MenuIconView, ['icon/firework-rocket/red', '百服庆典', 'discRed'], {}),

  AddToDesktop: () => entry(AddToDesktopMenuIconView, ['icon/smartphone/blue', '到桌面', 'discRed'], {}),
  // Reached only with ids other than `2`. `AddToMiniGame/Prefabs/1/ActMenuIconView` ends here,
  // while the same path with a 2 is answered with `sideBar` below.
  AddToMiniGame: () => entry(AddToMyMiniGameMenuIconView, ['icon/hearts/red', '收藏', 'discRed'], {}),
  Community: () => entry(CommunityMenuIconView, ['icon/three-friends/buttonGreen', '社区'], {}),
  FansGroup: () => entry(FansGroupMenuIconView, ['icon/vertical-banner/purple', '粉丝团'], {}),
  FollowAweme: () => entry(FollowAwemeMenuIconView, ['icon/heart-plus/red', '关注'], {}),
  OfficialGuide: () => entry(OfficialGuideMenuIconView, ['icon/notebook/purple', '攻略'], {}),

  DragonBoatEntrance: () => timedEntry('icon/sea-dragon/buttonGreen', '龙舟', DragonBoatEntranceMenuIconView),
  EnergyForest: () => timedEntry('icon/tree-growth/buttonGreen', '森林', EnergyForestEntranceMenuIconView),
  MagicLottery: () => timedEntry('icon/crystal-ball/purple', '魔法扭蛋', collections.MagicLotteryEntranceMenuIconView),
  CrazyLottery: () => timedEntry('icon/balloons/amber', '狂欢', collections.CrazyLotteryEntranceMenuIconView),
  LuckyTurnTable: () => timedEntry('icon/cartwheel/gold', '转盘', collections.LuckyTurnTableEntranceMenuIconView),
  QiXi: () => timedEntry('icon/hearts/platinum', '七夕', collections.QiXiEntranceMenuIconView),
  HavocTemple: () => timedEntry('icon/greek-temple/silver', '神殿', HavocTempleMenuIconView),
  ThreeKingdoms: () => timedEntry('icon/swords-emblem/gold', '三国', ThreeKingdomsMenuIconView),

  // These six share one view class and differ here only in picture and caption, so a change to
  // that class affects them all.
  RankFirstKillBoss: () => timedEntry('icon/crossed-swords/steel', '首杀', HubActivityMenuIconView),
  RankArenaScore: () => timedEntry('icon/laurels-trophy/gold', '竞技榜', HubActivityMenuIconView),
  RankTower: () => timedEntry('icon/white-tower/steel', '高塔榜', HubActivityMenuIconView),
  NewerPack: () => timedEntry('icon/present/gold', '新手礼包', HubActivityMenuIconView),
  NewServerTask: () => timedEntry('icon/scroll-unfurled/paper', '新服任务', HubActivityMenuIconView),
  DiscountMonthCard: () => timedEntry('icon/crown/gold', '特惠月卡', HubActivityMenuIconView),
};

/** The resource id with which `AddToMiniGame` opens the host's sidebar, not its list of mini programs. */
const sideBarId = '2';
/**
 * Stands outside the table, because the table is searched by folder alone and can't tell one id
 * from another.
 */
const sideBar = () => entry(SideBarMenuIconView, ['icon/present/gold', '侧边栏', 'discRed'], {});

function iconOf(folder: string): PrefabFunction {
  // The table's type admits undefined, so the compiler insists on the check that follows.
  const icon = icons[folder];
  // A folder without an entry fails while its path is being resolved, before anything is built.
  // The message names the folder and the place where its line belongs.
  if (!icon) throw new Error(`the activity "${folder}" has no icon in assets/resources/System/Menu/Activity/bundle.ts`);
  return icon;
}

/**
 * The first argument is empty, so the icons come from the pattern alone. The test for the sidebar
 * must come before `iconOf`, which would find the folder's ordinary entry for id 2 as well. Ids
 * are compared as text, since they are cut out of a path.
 */
export default prefabFolder(
  {},
  {
    '{folder}/Prefabs/{id}/ActMenuIconView': ({ folder, id }) =>
      folder === 'AddToMiniGame' && id === sideBarId ? sideBar : iconOf(folder),
  },
);
