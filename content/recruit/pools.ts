import { pb } from '#protocol/pb';
import { heroes } from '../world';

/** The odds by which the server deals cards. The help's texts are made from the same numbers. */

/** The share of cards of each quality, in percent. */
export const odds = { 2: 30, 3: 38, 4: 24, 5: 7, 6: 1 } as const;
/** The clips that a card gives at a bet of 1, by quality. */
export const clipsOnCard = { 2: 8, 3: 5, 4: 3, 5: 2, 6: 2 } as const;
/** The share of recruits with a multiple of the clips, in percent. */
export const surprises = [
  { times: 3, percent: 3 },
  { times: 2, percent: 10 },
] as const;
/** Bets after which the permanent pool guarantees a hero of gold quality or better. */
export const betsForSureHero = 20;
/** A newcomer's first recruits. The story relies on them. */
export const firstRecruits = [heroes.mage, heroes.priest];

export const rateUp = {
  ActivityID: pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_PUB_UP,
  heroes: [heroes.frostQueen, heroes.stormSage, heroes.moonGoddess],
  /** The share of cards with one of these heroes, in percent. The others are dealt as in the permanent pool. */
  percent: 10,
  betsForSureHero: 15,
  refreshesADay: 10,
} as const;
