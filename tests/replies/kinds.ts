import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { launchKinds } from './book';

const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
  file => /(?<!\.test)\.ts$/.test(file) && !/^protocol\W/.test(file),
);
const named = sources.flatMap(file => readFileSync(join('src', file), 'utf8').match(/(?<=\bpb\.)\w+Req\b/g) ?? []);

/** All requests that the client sends once it is in the game. */
export const kinds: readonly string[] = [...new Set(named)].filter(kind => !launchKinds.includes(kind));
