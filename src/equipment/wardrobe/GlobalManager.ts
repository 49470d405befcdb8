import { GODDESS } from '../gear/positions';

export const GlobalManager = {
  /** `GODDESS` or the unit id of the hero whose equipment was last shown. The button in a piece's tip puts the piece on this wearer. */
  currentHeroId: GODDESS,
};
