/*
 * Ties each game of chance to the festival it belongs to, so that the tables can take activity
 * type, ticket, score and store coin from one record. Type, ticket and score come from the
 * festival itself; the coin is passed in separately.
 */
import { type Festival, festivals } from '#activities/collection/festivals';
import { memberNames } from '#content/festivals/texts';
import { goods } from '#content/items/items';
import { item } from '#content/items/loots';
import { pb } from '#protocol/pb';

const { PROP_ID: P } = pb;

export type Prize = ReturnType<typeof item>;

/** A festival's game of chance. Its `ActivityID` is its type. Each ticket spent brings the festival's score and the coin of its store. */
export interface Lottery {
  readonly name: string;
  readonly type: pb.ACTIVITY_TYPE;
  readonly ticket: number;
  readonly score: number;
  readonly coin: number;
}
/**
 * The name is looked up among the festival's member texts, and the type is that of its `lottery`
 * member, not of the festival as a whole.
 */
const lottery = (festival: Festival, coin: number): Lottery => {
  const { members, ticket, score } = festival;
  return { name: memberNames(festival).lottery, type: members.lottery, ticket, score, coin };
};

export const lotteries = {
  boxes: lottery(festivals.dragonBoat, goods.dragonBoatCoin.id),
  forest: lottery(festivals.energyForest, P.PROP_ID_ENERGY_FOREST_ROPE),
  wishes: lottery(festivals.qiXi, P.PROP_ID_QIXI_STORE),
  capsules: lottery(festivals.magicLottery, P.PROP_ID_MAGIC_LOTTERY_STORE),
  turntable: lottery(festivals.luckyTurntable, P.PROP_ID_LUCKY_TURNTABLE_STORE),
  tower: lottery(festivals.crazyLottery, P.PROP_ID_CRAZY_LOTTERY_STORE),
};

/**
 * Returns a list even for a single stack, because cost columns hold lists of loots.
 */
export const ticketsOf = ({ ticket }: Lottery, count: number): Prize[] => [item(ticket, count)];
