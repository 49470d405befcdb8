import { anyPiece } from '#content/dungeons/dungeons';
import { killLoot } from '#content/formulas';
import { goods } from '#content/items/items';
import { item } from '#content/items/loots';
import type { Point } from '#content/map/plan/shapes';
import { heroes, monsters, type WorldMonster } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';

/** The battlefield of the sample world, for its map, its tables and the peer. */

const { PROP_ID: P } = pb;

export const topFieldLevel = 8;
export const fieldMonsterLevel = (level: number): number => 30 + 5 * level;
/** A level's score, without the bonuses for favoured heroes. */
export const fieldScore = (level: number): number => 400 + 300 * level;
/** What a favoured hero adds to the score, of 10000. */
export const scoreRateOf = (heroLevel: number): number => 500 + 25 * heroLevel;
/** Points on the board for each ticket spent, on top of the best score. */
export const scoreForTicket = 10;
export const fieldFavourites = [
  heroes.dragonKing,
  heroes.berserker,
  heroes.archer,
  heroes.knight,
  heroes.mage,
  heroes.frostQueen,
  heroes.militia,
];

/**
 * Limits for the number of living monsters. The player is warned at `OverLimitCountMid`, and loses if `OverLimitCountHigh` is kept up for
 * `OverLimitTime` seconds.
 */
export const overLimitOf = (level: number) => ({
  OverLimitCountLow: 10,
  OverLimitCountMid: 22 + 2 * level,
  OverLimitCountHigh: 35 + 5 * level,
  OverLimitTime: 10,
});

/** The points where enemies appear, in tiles from the middle of the field. A phone shows the two up and the two down the screen. */
export const gates: readonly Point[] = [
  [-2.7, -5.3],
  [2.2, 4.7],
  [3.4, -3.8],
  [-5.3, -2.7],
  [4.7, 2.2],
  [-3.8, 3.4],
];

export interface Wave {
  /** The time at which the wave comes, in seconds on the run's clock. */
  readonly second: number;
  /** The number of the wave's starting point "monster", from 1. */
  readonly gate: number;
  readonly monster: WorldMonster;
  readonly count: number;
}
export interface RoundPlan {
  readonly waves: readonly Wave[];
  readonly hasOffer: boolean;
}

const troops = [monsters.goblin, monsters.wolf, monsters.skeleton, monsters.redWolf, monsters.bat, monsters.golem];
const officers = [monsters.chief, monsters.captain];
const generals = [monsters.stoneKing, monsters.wolfLord];
/** The gates of a round's three troops, relative to the round's first gate. */
const gateOffsets = [0, 3, 1];

/** The attack and HP of a troop's monsters, as a share of the usual values. They are weak because troops come in crowds. */
export const troopShare = 1 / 3;

/**
 * The plan of all rounds. One starts every 16 seconds, from three sides. Of every five rounds, an officer leads the third and a general the
 * fifth.
 */
export function roundsOf(level: number): RoundPlan[] {
  return Array.from({ length: level < 4 ? 10 : 15 }, (_, i) => {
    const second = 8 + 16 * i;
    const count = 6 + Math.floor((i + level) / 3);
    const block = Math.floor(i / 5);
    const troop = (nth: number): Wave => ({
      second: second + 4 * nth,
      gate: 1 + ((2 * i + gateOffsets[nth]) % gates.length),
      monster: troops[(i + level + nth) % troops.length],
      count,
    });
    const leaders = i % 5 === 4 ? generals : i % 5 === 2 ? officers : undefined;
    const leader = leaders ? [{ ...troop(0), monster: leaders[(block + level) % leaders.length], count: 1 }] : [];
    return { waves: [troop(0), ...leader, troop(1), troop(2)], hasOffer: i % 2 === 1 };
  });
}

/** The loot of a fight. A first fight pays only if it is won. A repeated one pays less, but also if it is lost. */
export function fieldLoots(level: number, isRepeat: boolean): { WinLoots: Plain<pb.Loot>[]; LoseLoots: Plain<pb.Loot>[] } {
  const kill = killLoot(fieldMonsterLevel(level));
  const always = [anyPiece(level < 5 ? 4 : 5), item(P.PROP_ID_COIN, 50 * kill.coin), item(P.PROP_ID_EXP, 20 * kill.exp)];
  if (isRepeat) return { WinLoots: always, LoseLoots: [item(P.PROP_ID_MEAT, 10 * kill.meat)] };
  return {
    WinLoots: [item(P.PROP_ID_GEM, 150 + 50 * level), item(goods.heroChest.id, 1), item(goods.pubTicket.id, 2 + level), ...always],
    LoseLoots: [],
  };
}
