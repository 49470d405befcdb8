import { buildContent } from './build';

/** Once for a whole run of Vitest: its workers inherit the folder. */
export const setup = buildContent;
