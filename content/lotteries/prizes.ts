import { clipOf, goods } from '#content/items/items';
import { item } from '#content/tasks/goals';
import type { WorldHero } from '#content/world';
import { pb } from '#protocol/pb';

const { ACTIVITY_TYPE: T, PROP_ID: P } = pb;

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

/** A game's `ActivityID` is its type. Each ticket spent brings its festival's score and the coin of its store. */
export interface Lottery {
  readonly type: pb.ACTIVITY_TYPE;
  readonly ticket: number;
  readonly score: number;
  readonly coin: number;
}
const lottery = (type: pb.ACTIVITY_TYPE, ticket: number, score: number, coin: number): Lottery => ({ type, ticket, score, coin });
const named = (type: pb.ACTIVITY_TYPE, name: 'QIXI' | 'MAGIC_LOTTERY' | 'LUCKY_TURNTABLE' | 'CRAZY_LOTTERY'): Lottery =>
  lottery(type, P[`PROP_ID_${name}_LOTTERY`], P[`PROP_ID_${name}_SCORE`], P[`PROP_ID_${name}_STORE`]);

export const lotteries = {
  boxes: lottery(T.ACTIVITY_TYPE_DRAGON_BOAT_LOTTERY, P.PROP_ID_SUMMER_MELON_LOTTERY, P.PROP_ID_SUMMER_MELON_SCORE, goods.dragonBoatKey.id),
  forest: lottery(
    T.ACTIVITY_TYPE_ENERGY_FOREST_LOTTERY,
    P.PROP_ID_ENERGY_FOREST_LOTTERY,
    P.PROP_ID_ENERGY_FOREST_SCORE,
    P.PROP_ID_ENERGY_FOREST_ROPE,
  ),
  wishes: named(T.ACTIVITY_TYPE_QIXI_LOTTERY, 'QIXI'),
  capsules: named(T.ACTIVITY_TYPE_MAGIC_LOTTERY, 'MAGIC_LOTTERY'),
  turntable: named(T.ACTIVITY_TYPE_LUCKY_TURNTABLE, 'LUCKY_TURNTABLE'),
  tower: named(T.ACTIVITY_TYPE_CRAZY_LOTTERY, 'CRAZY_LOTTERY'),
};

export const ticketsOf = ({ ticket }: Lottery, count: number): Prize[] => [item(ticket, count)];
