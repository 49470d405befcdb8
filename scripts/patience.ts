import { availableParallelism, loadavg } from 'node:os';

/** Milliseconds that a test may take. On a machine that others keep busy all take longer. */
export const patience = (minutes = 1): number => minutes * 60_000 * Math.max(1, loadavg()[0] / availableParallelism());
