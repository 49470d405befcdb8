import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

/** Holds a folder for each state of the content, and the file "latest", which names one. */
export const contentCache = fileURLToPath(new URL('../../.cache/contents', import.meta.url));

/**
 * The folder of the built content: below `server/` what the content server serves, below `resources/` the data of the bundle of that name.
 * A process and those that it starts keep the folder that they began with, whatever is built meanwhile.
 */
export function builtContent(): string {
  if (process.env.BUILT_CONTENT) return process.env.BUILT_CONTENT;
  const latest = join(contentCache, 'latest');
  if (!existsSync(latest)) throw new Error('the content is not built yet: npm run content');
  return (process.env.BUILT_CONTENT = join(contentCache, readFileSync(latest, 'utf8')));
}
