import type { RankRewardTable } from '#activities/core/ranks/BaseActivityRankData';
import type { BoardKind, Festival } from '../festivals';

/** The look of a festival's ranking page. All fields except `help` and `table` are paths of pictures. */
export interface RankLook {
  readonly bg: string;
  readonly topBg: string;
  readonly row: string;
  readonly ownRow: string;
  /** The background of the player's own reward row, if the player isn't ranked. */
  readonly unrankedRow: string;
  readonly tittle?: string;
  readonly tabIcon: string;
  /** The suffix of the help texts' keys. */
  readonly help: string | number;
  /** The ranking's own reward table. Without it, the shared one is used. */
  readonly table?: RankRewardTable;
}
type Looks = Readonly<Record<BoardKind, RankLook>>;

const icons = 'System/BottomIcon/Icon/Other';
const folderOf = (event: string): string => `Activity/${event}/Textures/Rank`;
const [kingdomsFolder, boatFolder, forestFolder] = ['ThreeKingDoms', 'ActivityDragonBoat', 'ActivityEnergyForest'].map(folderOf);
const selfIcon = `${folderOf('ActivityQiXi')}/bottom_biaozhungeren_01`;
const serverIcon = `${folderOf('ActivityLuckyTurnTable')}/bottom_cross`;

/** Returns the looks of a festival that has its own folder of ranking pictures. `self` and `server` are the tabs' icons. */
function looksInFolder(event: string, [self, server]: readonly [string, string], unranked = 'list_tab_02'): Looks {
  const folder = folderOf(event);
  const common = {
    bg: `${folder}/list_bg_di_01`,
    row: `${folder}/list_tab_01`,
    ownRow: `${folder}/list_tab_02`,
    unrankedRow: `${folder}/${unranked}`,
    tittle: `${folder}/tittle`,
  };
  return {
    selfRank: { ...common, topBg: `${folder}/bg_self`, tabIcon: self, help: 'common_rank_self' },
    serverRank: { ...common, topBg: `${folder}/bg_server`, tabIcon: server, help: 'common_rank_server' },
  };
}

const kingdomsPictures = {
  bg: `${kingdomsFolder}/sanguo_list_bg_di_01`,
  row: `${kingdomsFolder}/sanguo_list_tab_01`,
  ownRow: `${kingdomsFolder}/sanguo_list_tab_02`,
  unrankedRow: `${kingdomsFolder}/sanguo_list_tab_01`,
};
const forestLooks = looksInFolder('ActivityEnergyForest', [selfIcon, serverIcon], 'list_tab_01');

export const rankLooks: Readonly<Record<Festival['key'], Looks>> = {
  DRAGON_BOAT: {
    selfRank: {
      ...kingdomsPictures,
      topBg: `${boatFolder}/dragon_list_bg_self`,
      tabIcon: `${icons}/bottom_duanwukuafu_01`,
      help: 32,
      table: 'DragonBoatSelfRankReward',
    },
    serverRank: {
      ...kingdomsPictures,
      topBg: `${boatFolder}/dragon_list_bg_server`,
      tabIcon: `${icons}/bottom_duanwushop_01`,
      help: 33,
      table: 'DragonBoatServerRankReward',
    },
  },
  ENERGY_FOREST: {
    selfRank: { ...forestLooks.selfRank, help: 39, table: 'EnergyForestSelfRankReward' },
    serverRank: {
      ...forestLooks.serverRank,
      bg: kingdomsPictures.bg,
      row: `${forestFolder}/list_tab_03`,
      ownRow: `${forestFolder}/list_tab_04`,
      unrankedRow: `${forestFolder}/list_tab_03`,
      help: 40,
      table: 'EnergyForestServerRankReward',
    },
  },
  MAGIC_LOTTERY: looksInFolder(
    'ActivityMagicLottery',
    [`${icons}/bottom_magiccrystal02_01`, `${icons}/bottom_magiccrystal01_01`],
    'list_tab_01',
  ),
  CRAZY_LOTTERY: looksInFolder('CrazyLottery', [`${icons}/bottom_duobaogeren_01`, `${icons}/bottom_duobaokuafu_01`]),
  LUCKY_TURNTABLE: looksInFolder('ActivityLuckyTurnTable', [`${folderOf('ActivityLuckyTurnTable')}/bottom_self`, serverIcon]),
  QIXI: looksInFolder('ActivityQiXi', [selfIcon, serverIcon]),
};
