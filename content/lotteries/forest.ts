import {
  awakeStones,
  clips,
  coins,
  dust,
  gems,
  heroChests,
  luckyStones,
  ore,
  redOre,
  refineStones,
  starStones,
  tickets,
} from '#content/items/loots';
import { heroes } from '#content/world';

export const FOREST_ROUNDS = 12;

/**
 * The prizes of the floors below the crown, from the lowest up. The first prize of each floor opens the next one; its place changes from
 * round to round.
 */
export const forestFloors = [
  [tickets(2), coins(3000), ore(100), dust(20), gems(30)],
  [starStones(15), coins(6000), redOre(60), refineStones(25)],
  [awakeStones(6), gems(100), tickets(2)],
];

/** Grand rewards to choose from. Each can be chosen from `UnlockRound` on, and won `TotalDrawnTimes` times. */
export const forestCandidates = [
  { Loot: [clips(heroes.stormSage, 10)], UnlockRound: 1, TotalDrawnTimes: 1 },
  { Loot: [tickets(15)], UnlockRound: 1, TotalDrawnTimes: 4 },
  { Loot: [heroChests(2)], UnlockRound: 1, TotalDrawnTimes: 4 },
  { Loot: [luckyStones(10)], UnlockRound: 2, TotalDrawnTimes: 4 },
  { Loot: [gems(1500)], UnlockRound: 3, TotalDrawnTimes: 2 },
  { Loot: [clips(heroes.moonGoddess, 10)], UnlockRound: 5, TotalDrawnTimes: 2 },
];

/** Rewards for reaching a round. */
export const forestStages = [
  { StageID: 1, Round: 2, Loot: [gems(200), tickets(2)] },
  { StageID: 2, Round: 4, Loot: [gems(400), awakeStones(10)] },
  { StageID: 3, Round: 7, Loot: [heroChests(2), luckyStones(5)] },
  { StageID: 4, Round: 10, Loot: [clips(heroes.moonGoddess, 10)] },
];
