import { availableParallelism, loadavg } from 'node:os';

/** The milliseconds that a test may take. They grow with the machine's load. */
export const patience = (minutes = 1): number => minutes * 60_000 * Math.max(1, loadavg()[0] / availableParallelism());
