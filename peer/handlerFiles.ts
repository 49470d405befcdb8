import { readdirSync } from 'node:fs';
import type { Handlers } from './Handlers';

type Enter = (handlers: Handlers) => void;

const folder = new URL('./handlers/', import.meta.url);

async function loadFile(file: string): Promise<Enter> {
  const { default: enter } = (await import(new URL(file, folder).href)) as { default?: Enter };
  if (!enter) throw new Error(`peer/handlers/${file} has no default export: what several handlers share belongs in peer/rules/`);
  return enter;
}

/**
 * The default exports of all files in `handlers/`, by file name. They are loaded with the peer and not when it opens: a played test reloads
 * the client's modules in between, and the handlers would get second copies of their classes.
 */
export const handlerFiles: Enter[] = [];
for (const file of readdirSync(folder).sort()) if (/^\w+\.ts$/.test(file)) handlerFiles.push(await loadFile(file));
