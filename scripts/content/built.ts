import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

/** A folder for each state of the content, and the file "latest" with the name of the newest. */
export const contentCache = fileURLToPath(new URL('../../.cache/contents', import.meta.url));

/**
 * Returns the folder of the built content. The content server's files are below `server/`, and the data of the bundle "resources" below
 * `resources/`. A process and its children keep the same folder, even if the content is built again.
 */
export function builtContent(): string {
  if (process.env.BUILT_CONTENT) return process.env.BUILT_CONTENT;
  const latest = join(contentCache, 'latest');
  if (!existsSync(latest)) throw new Error('the content is not built yet: npm run content');
  return (process.env.BUILT_CONTENT = join(contentCache, readFileSync(latest, 'utf8')));
}
