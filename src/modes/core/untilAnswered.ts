import type { RequestOptions } from '#net/RequestSender';

/**
 * Options for requests that pay or choose something while the run is paused. They are retried often, since the player can't repeat them.
 */
export const untilAnswered: RequestOptions = { forRun: true, tries: 10 };
