import type { RequestOptions } from '#net/RequestRoad';

/** Waits long for the answer to what a player has paid or chosen while the run stands still, since he can't press for it again. */
export const untilAnswered: RequestOptions = { forRun: true, tries: 10 };
