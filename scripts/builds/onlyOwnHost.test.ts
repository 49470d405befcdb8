/*
 * Runs `keepAdapterOf` on the real table of adapters, so a change of that file's layout shows here
 * too.
 */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { keepAdapterOf } from './onlyOwnHost';

const source = readFileSync('src/platform/hosts/adapters.ts', 'utf8');
/**
 * These have no adapter in the table, so neither a line nor an import may remain.
 */
const without = ['MOBILE_BROWSER', 'WECHAT_GAME_GS', 'TT_MINI_GAME_GS'];

it.each(Object.keys(GAME_PLATFORM))('leaves a build for %s no other platform’s adapter', platform => {
  const kept = keepAdapterOf(platform, source);
  const lines = kept.match(/(?<=P\.)\w+(?=\])/g) ?? [];
  const imports = kept.match(/^import \{.* from '\.\/.*/gm) ?? [];
  expect([lines, imports.length]).toEqual(without.includes(platform) ? [[], 0] : [[platform], 1]);
});
