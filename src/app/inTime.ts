import { waitSeconds } from '#framework/util/waits';

/**
 * Seconds that a player waits for a server that has accepted a request, but doesn't answer. Platforms themselves wait for minutes, or for
 * ever.
 */
const patience = 30;

/** The answer, or false if it doesn't come in time. */
export const inTime = (answer: Promise<boolean>): Promise<boolean> => Promise.race([answer, waitSeconds(patience).then(() => false)]);
