import { pb } from '#protocol/pb';
import { heroes } from '../world';

/** How the server deals. The help's texts are made from the same numbers. */

/** Percent of the cards, by quality. */
export const odds = { 2: 30, 3: 38, 4: 24, 5: 7, 6: 1 } as const;
/** At a bet of 1. */
export const clipsOnCard = { 2: 8, 3: 5, 4: 3, 5: 2, 6: 2 } as const;
/** Percent of the recruits that give so many times the clips. */
export const surprises = [
  { times: 3, percent: 3 },
  { times: 2, percent: 10 },
] as const;
/** Bets after which the permanent pool deals a hero of gold quality or better. */
export const betsForSureHero = 20;
/** A newcomer's first recruits, which the story counts on. */
export const firstRecruits = [heroes.mage, heroes.priest];

export const rateUp = {
  ActivityID: pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_PUB_UP,
  heroes: [heroes.frostQueen, heroes.stormSage, heroes.moonGoddess],
  /** Of the cards show one of them; the others are dealt as in the permanent pool. */
  percent: 10,
  betsForSureHero: 15,
  refreshesADay: 10,
} as const;
