import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';
import { filesBelow } from '../filesBelow.ts';

/**
 * Puts the public files into a folder that is named by their content, as scripts are, and tells the client its name. Browsers and web
 * servers keep files for a long time, and a new client must not get old ones.
 */
export function nameByContent(): Plugin {
  const files = new Map<string, Buffer>();
  let folder = '';
  return {
    name: 'name-by-content',
    apply: 'build',
    config({ publicDir }) {
      if (!publicDir) return undefined;
      const hash = createHash('md5');
      for (const name of filesBelow(publicDir).sort()) {
        const content = readFileSync(join(publicDir, name));
        files.set(name, content);
        hash.update(`${name}\n${content.length}\n`).update(content);
      }
      folder = `data/${hash.digest('hex').slice(0, 8)}/`;
      return { publicDir: false, define: { 'import.meta.env.DATA_FOLDER': JSON.stringify(folder) } };
    },
    generateBundle() {
      for (const [name, source] of files) this.emitFile({ type: 'asset', fileName: folder + name, source });
    },
  };
}
