import { waitSeconds } from '#framework/util/waits';

/** Seconds that a player waits for a server that took a call and says nothing. Hosts wait for minutes, some for ever. */
const patience = 30;

/** False also when the answer doesn't come. */
export const inTime = (answer: Promise<boolean>): Promise<boolean> => Promise.race([answer, waitSeconds(patience).then(() => false)]);
