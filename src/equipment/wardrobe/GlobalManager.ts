import { GODDESS } from '../gear/positions';

export const GlobalManager = {
  /** Whose equipment was shown last: the tip's wear button dresses that one. */
  currentHeroId: GODDESS,
};
