import type { Patience } from '#net/RequestRoad';

/** For what a player has paid or chosen in a run that stands still meanwhile. There is no second press, so it isn't given up soon. */
export const untilAnswered: Patience = { forRun: true, tries: 10 };
