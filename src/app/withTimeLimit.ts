import { waitSeconds } from '#framework/util/waits';

/**
 * Seconds to wait for a server that has accepted a request but doesn't reply. The platforms' own time limits are minutes, if there are
 * any.
 */
const timeLimit = 30;

/** Resolves like `answer`, or to false after the time limit. */
export const withTimeLimit = (answer: Promise<boolean>): Promise<boolean> =>
  Promise.race([answer, waitSeconds(timeLimit).then(() => false)]);
