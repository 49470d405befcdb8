import { readdirSync } from 'node:fs';
import type { Handlers } from './Handlers';

type Enter = (handlers: Handlers) => void;

const folder = new URL('./handlers/', import.meta.url);

async function load(file: string): Promise<Enter> {
  const { default: enter } = (await import(new URL(file, folder).href)) as { default?: Enter };
  if (!enter) throw new Error(`peer/handlers/${file} has no default export: what several handlers share belongs in peer/rules/`);
  return enter;
}

/**
 * What each file of `handlers/` exports, in the order of their names. They are loaded along with the peer, not when one opens: a played
 * test loads the client's modules afresh in between, and the handlers would get a second copy of every class.
 */
export const handlerFiles: Enter[] = [];
for (const file of readdirSync(folder).sort()) if (/^\w+\.ts$/.test(file)) handlerFiles.push(await load(file));
