import { type Festival, festivals } from '#activities/collection/festivals';
import { clipOf, goods } from '#content/items/items';
import { item } from '#content/tasks/goals';
import type { WorldHero } from '#content/world';
import { pb } from '#protocol/pb';

const { PROP_ID: P } = pb;

export type Prize = ReturnType<typeof item>;

const counted = (id: number) => (count: number) => item(id, count);
export const prize = {
  gems: counted(P.PROP_ID_GEM),
  coins: counted(P.PROP_ID_COIN),
  ore: counted(P.PROP_ID_MINE),
  redOre: counted(P.PROP_ID_RED_MINE),
  starStones: counted(P.PROP_ID_STAR_STONE),
  awakeStones: counted(P.PROP_ID_AWAKE_STONE),
  luckyStones: counted(P.PROP_ID_REFINE_LUCKY_STONE),
  refineStones: counted(goods.refineStone.id),
  dust: counted(goods.enchantDust.id),
  recruits: counted(goods.pubTicket.id),
  heroChests: counted(goods.heroChest.id),
  supplyChests: counted(goods.supplyChest.id),
  clips: (hero: WorldHero, count: number) => item(clipOf(hero), count),
};

/** A festival's game of chance. Its `ActivityID` is its type. Each ticket spent brings the festival's score and the coin of its store. */
export interface Lottery {
  readonly type: pb.ACTIVITY_TYPE;
  readonly ticket: number;
  readonly score: number;
  readonly coin: number;
}
const lottery = ({ members, ticket, score }: Festival, coin: number): Lottery => ({ type: members.lottery, ticket, score, coin });

export const lotteries = {
  boxes: lottery(festivals.dragonBoat, goods.dragonBoatKey.id),
  forest: lottery(festivals.energyForest, P.PROP_ID_ENERGY_FOREST_ROPE),
  wishes: lottery(festivals.qiXi, P.PROP_ID_QIXI_STORE),
  capsules: lottery(festivals.magicLottery, P.PROP_ID_MAGIC_LOTTERY_STORE),
  turntable: lottery(festivals.luckyTurntable, P.PROP_ID_LUCKY_TURNTABLE_STORE),
  tower: lottery(festivals.crazyLottery, P.PROP_ID_CRAZY_LOTTERY_STORE),
};

export const ticketsOf = ({ ticket }: Lottery, count: number): Prize[] => [item(ticket, count)];
