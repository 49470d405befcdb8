import { buildContent } from './build';

/** Builds the content once for a whole run of Vitest. The workers inherit the folder's name. */
export const setup = buildContent;
