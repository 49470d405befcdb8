import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';

// The activities, badges and items of each festival. The client, the tables and the peer use this list.

const { ACTIVITY_TYPE: A, USER_RANK_TYPE: Rank, PROP_ID } = pb;

type Word = 'DRAGON_BOAT' | 'ENERGY_FOREST' | 'MAGIC_LOTTERY' | 'CRAZY_LOTTERY' | 'LUCKY_TURNTABLE' | 'QIXI';

/** `word` identifies the festival in the protocol's names. `currency` is the set of currencies in the top bar. */
function festival<const Tables extends string>(word: Word, lottery: pb.ACTIVITY_TYPE, tables: Tables, currency: string) {
  const dotWord = word === 'ENERGY_FOREST' ? 'ENERGY_FORST' : word;
  const itemWord = word === 'DRAGON_BOAT' ? 'SUMMER_MELON' : word;
  return {
    word,
    currency,
    members: {
      lottery,
      selfRank: A[`ACTIVITY_TYPE_${word}_SELF_RANK`],
      serverRank: A[`ACTIVITY_TYPE_${word}_SEVER_RANK`],
      sign: A[`ACTIVITY_TYPE_${word}_SIGN`],
      holiday: A[`ACTIVITY_TYPE_${word}_HAPPY_DAY`],
      store: A[`ACTIVITY_TYPE_UNIVERSAL_STORE_${word}`],
      fund: A[`ACTIVITY_TYPE_FUND_${word}`],
      task: A[`ACTIVITY_TYPE_${word}_TASK`],
      pack: A[`ACTIVITY_TYPE_${word}_PACK`],
    },
    dots: {
      icon: RedDotEnum[`RED_DOT_TYPE_ACTIVITY_${word}_ICON`],
      lottery: RedDotEnum[`RED_DOT_TYPE_ACTIVITY_${word}_LOTTERY`],
      business: RedDotEnum[`RED_DOT_TYPE_${word}_BUSSINESS`],
      sign: RedDotEnum[`RED_DOT_TYPE_${dotWord}_SIGN`],
      holiday: RedDotEnum[`RED_DOT_TYPE_${dotWord}_HAPPY_DAY`],
      fund: RedDotEnum[`RED_DOT_TYPE_${dotWord}_FUND`],
      task: RedDotEnum[`RED_DOT_TYPE_${dotWord}_TASK`],
      pack: RedDotEnum[`RED_DOT_TYPE_${dotWord}_PACK`],
    },
    ranks: { selfRank: Rank[`USER_RANK_TYPE_${word}_SELF`], serverRank: Rank[`USER_RANK_TYPE_${word}_SERVER`] },
    ticket: PROP_ID[`PROP_ID_${itemWord}_LOTTERY`],
    score: PROP_ID[`PROP_ID_${itemWord}_SCORE`],
    storeType: pb.BLACK_MARKET_SECOND_TYPE[`BLACK_MARKET_SECOND_TYPE_${word}`],
    packScene: pb.REPORT_SCENE_TYPE[`REPORT_SCENE_TYPE_${word}_PACK`],
    packTable: `${tables}Pack` as const,
    taskTable: `${tables}Task` as const,
  };
}

export const festivals = {
  dragonBoat: festival('DRAGON_BOAT', A.ACTIVITY_TYPE_DRAGON_BOAT_LOTTERY, 'DragonBoat', 'DragonBoatEntrance'),
  energyForest: festival('ENERGY_FOREST', A.ACTIVITY_TYPE_ENERGY_FOREST_LOTTERY, 'EnergyForest', 'EnergyForestEntrance'),
  magicLottery: festival('MAGIC_LOTTERY', A.ACTIVITY_TYPE_MAGIC_LOTTERY, 'MagicLottery', 'MagicLottery'),
  crazyLottery: festival('CRAZY_LOTTERY', A.ACTIVITY_TYPE_CRAZY_LOTTERY, 'CrazyLottery', 'CrazyLottery'),
  luckyTurntable: festival('LUCKY_TURNTABLE', A.ACTIVITY_TYPE_LUCKY_TURNTABLE, 'LuckyTurntable', 'LuckyTurnTable'),
  qiXi: festival('QIXI', A.ACTIVITY_TYPE_QIXI_LOTTERY, 'QiXi', 'QiXi'),
};
export type Festival = (typeof festivals)[keyof typeof festivals];
export const allFestivals: readonly Festival[] = Object.values(festivals);

export const boardKinds = ['selfRank', 'serverRank'] as const;
export type BoardKind = (typeof boardKinds)[number];
