import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { importedFiles } from '../checks/imports';
import { filesBelow } from '../filesBelow';
import { readLiterals } from './literals';

/**
 * A digest of everything that the built content depends on: `content/`, the build's code, their imports, and the texts in the client's
 * code.
 */
export function stampOf(root: string): string {
  const authored = filesBelow(join(root, 'content'))
    .filter(name => name.endsWith('.ts') && !name.endsWith('.test.ts'))
    .map(name => `content/${name}`);
  const files = new Set([...authored.sort(), 'scripts/content/build.ts', 'package-lock.json']);
  const hash = createHash('md5').update(JSON.stringify(readLiterals(root)));
  for (const file of files) {
    const source = readFileSync(join(root, file), 'utf8');
    hash.update(`${file}\n${source}`);
    for (const imported of importedFiles(file, source, path => path.endsWith('.ts') && existsSync(join(root, path)))) files.add(imported);
  }
  return hash.digest('hex');
}
