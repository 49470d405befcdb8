import { readdirSync } from 'node:fs';
import { join, relative } from 'node:path';

/** Lists all files below a folder, by their paths in it. These have slashes on Windows, too. */
export const filesBelow = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter(entry => entry.isFile())
    .map(entry => relative(folder, join(entry.parentPath, entry.name)).replaceAll('\\', '/'));
