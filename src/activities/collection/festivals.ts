/*
 * Builds one record per festival by putting its key into the names of the protocol's and the red
 * dots' enums. The lookups run once, while this module loads, and other modules then read the
 * finished records from `festivals`. Two festivals have some enum names that use another word than
 * the key, so `festival` swaps the key for those names only. `members` and `ranks` share the
 * property names `selfRank` and `serverRank`, so one board kind selects from both.
 */
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';

// The activities, badges and items of each festival. The client, the tables and the peer use this list.

const { ACTIVITY_TYPE: A, USER_RANK_TYPE: Rank, PROP_ID } = pb;

type FestivalKey = 'DRAGON_BOAT' | 'ENERGY_FOREST' | 'MAGIC_LOTTERY' | 'CRAZY_LOTTERY' | 'LUCKY_TURNTABLE' | 'QIXI';

/** `key` identifies the festival in the protocol's names. `currency` is the set of currencies in the top bar. */
function festival<const Tables extends string>(key: FestivalKey, lottery: pb.ACTIVITY_TYPE, tables: Tables, currency: string) {
  // The sign, holiday, fund, task and pack dots have `FORST` in their names, as in
  // `RED_DOT_TYPE_ENERGY_FORST_SIGN`. The icon, lottery and business dots keep the full key.
  const dotKey = key === 'ENERGY_FOREST' ? 'ENERGY_FORST' : key;
  // Affects only `ticket` and `score`: for Dragon Boat they are `PROP_ID_SUMMER_MELON_LOTTERY` and
  // `PROP_ID_SUMMER_MELON_SCORE`.
  const itemKey = key === 'DRAGON_BOAT' ? 'SUMMER_MELON' : key;
  return {
    key,
    currency,
    members: {
      lottery,
      selfRank: A[`ACTIVITY_TYPE_${key}_SELF_RANK`],
      serverRank: A[`ACTIVITY_TYPE_${key}_SEVER_RANK`],
      sign: A[`ACTIVITY_TYPE_${key}_SIGN`],
      holiday: A[`ACTIVITY_TYPE_${key}_HAPPY_DAY`],
      store: A[`ACTIVITY_TYPE_UNIVERSAL_STORE_${key}`],
      fund: A[`ACTIVITY_TYPE_FUND_${key}`],
      task: A[`ACTIVITY_TYPE_${key}_TASK`],
      pack: A[`ACTIVITY_TYPE_${key}_PACK`],
    },
    dots: {
      icon: RedDotEnum[`RED_DOT_TYPE_ACTIVITY_${key}_ICON`],
      lottery: RedDotEnum[`RED_DOT_TYPE_ACTIVITY_${key}_LOTTERY`],
      business: RedDotEnum[`RED_DOT_TYPE_${key}_BUSSINESS`],
      sign: RedDotEnum[`RED_DOT_TYPE_${dotKey}_SIGN`],
      holiday: RedDotEnum[`RED_DOT_TYPE_${dotKey}_HAPPY_DAY`],
      fund: RedDotEnum[`RED_DOT_TYPE_${dotKey}_FUND`],
      task: RedDotEnum[`RED_DOT_TYPE_${dotKey}_TASK`],
      pack: RedDotEnum[`RED_DOT_TYPE_${dotKey}_PACK`],
    },
    ranks: { selfRank: Rank[`USER_RANK_TYPE_${key}_SELF`], serverRank: Rank[`USER_RANK_TYPE_${key}_SERVER`] },
    ticket: PROP_ID[`PROP_ID_${itemKey}_LOTTERY`],
    score: PROP_ID[`PROP_ID_${itemKey}_SCORE`],
    storeType: pb.BLACK_MARKET_SECOND_TYPE[`BLACK_MARKET_SECOND_TYPE_${key}`],
    packScene: pb.REPORT_SCENE_TYPE[`REPORT_SCENE_TYPE_${key}_PACK`],
    packTable: `${tables}Pack` as const,
    taskTable: `${tables}Task` as const,
  };
}

/**
 * The lottery's type is passed in because its name follows no common pattern: `DRAGON_BOAT` adds
 * `_LOTTERY` to the key, while `MAGIC_LOTTERY` and `LUCKY_TURNTABLE` add nothing.
 */
export const festivals = {
  dragonBoat: festival('DRAGON_BOAT', A.ACTIVITY_TYPE_DRAGON_BOAT_LOTTERY, 'DragonBoat', 'DragonBoatEntrance'),
  energyForest: festival('ENERGY_FOREST', A.ACTIVITY_TYPE_ENERGY_FOREST_LOTTERY, 'EnergyForest', 'EnergyForestEntrance'),
  magicLottery: festival('MAGIC_LOTTERY', A.ACTIVITY_TYPE_MAGIC_LOTTERY, 'MagicLottery', 'MagicLottery'),
  crazyLottery: festival('CRAZY_LOTTERY', A.ACTIVITY_TYPE_CRAZY_LOTTERY, 'CrazyLottery', 'CrazyLottery'),
  luckyTurntable: festival('LUCKY_TURNTABLE', A.ACTIVITY_TYPE_LUCKY_TURNTABLE, 'LuckyTurntable', 'LuckyTurnTable'),
  qiXi: festival('QIXI', A.ACTIVITY_TYPE_QIXI_LOTTERY, 'QiXi', 'QiXi'),
};
/**
 * A union of the exact record types, so `packTable` stays a set of literals such as 'QiXiPack' and
 * doesn't widen to any string.
 */
export type Festival = (typeof festivals)[keyof typeof festivals];
export const allFestivals: readonly Festival[] = Object.values(festivals);

export const boardKinds = ['selfRank', 'serverRank'] as const;
export type BoardKind = (typeof boardKinds)[number];
