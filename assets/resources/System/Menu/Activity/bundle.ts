import * as collections from '#activities/collection/collectionIcons';
import { DragonBoatEntranceMenuIconView } from '#activities/themed/dragonBoat/dragonBoatViews';
import { EnergyForestEntranceMenuIconView } from '#activities/themed/energyForest/energyForestViews';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { HavocTempleMenuIconView } from '#modes/havocTemple/lobbyViews';
import { ThreeKingdomsMenuIconView } from '#modes/threeKingdoms/lobbyViews';
import { timedEntry } from '../activityEntries';

/** The icons of the festivals and the timed modes, by their folders. */
const icons: Readonly<Record<string, Parameters<typeof timedEntry> | undefined>> = {
  DragonBoatEntrance: ['icon/sea-dragon/buttonGreen', '龙舟', DragonBoatEntranceMenuIconView],
  EnergyForest: ['icon/tree-growth/buttonGreen', '森林', EnergyForestEntranceMenuIconView],
  MagicLottery: ['icon/crystal-ball/purple', '魔法扭蛋', collections.MagicLotteryEntranceMenuIconView],
  CrazyLottery: ['icon/balloons/amber', '狂欢', collections.CrazyLotteryEntranceMenuIconView],
  LuckyTurnTable: ['icon/cartwheel/gold', '转盘', collections.LuckyTurnTableEntranceMenuIconView],
  QiXi: ['icon/hearts/platinum', '七夕', collections.QiXiEntranceMenuIconView],
  HavocTemple: ['icon/greek-temple/silver', '神殿', HavocTempleMenuIconView],
  ThreeKingdoms: ['icon/swords-emblem/gold', '三国', ThreeKingdomsMenuIconView],
};

export default prefabFolder(
  {},
  {
    '{folder}/Prefabs/{id}/ActMenuIconView': ({ folder }) => {
      const icon = icons[folder];
      return icon && (() => timedEntry(...icon));
    },
  },
);
