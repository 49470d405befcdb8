import { GODDESS } from '../gear/positions';

export const GlobalManager = {
  /** The owner whose equipment was shown last. The tip's button dresses that one. */
  currentHeroId: GODDESS,
};
