import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { GAME_PLATFORM } from '../../src/settings/GAME_PLATFORM';
import { keepAdapterOf } from './onlyOwnHost';

it('leaves no build another platform’s adapter', () => {
  const source = readFileSync('src/platform/hosts/adapters.ts', 'utf8');
  const left = Object.keys(GAME_PLATFORM).map(name => [name, keepAdapterOf(name, source).match(/(?<=P\.)\w+(?=\])/g) ?? []]);
  const without = ['MOBILE_BROWSER', 'WECHAT_GAME_GS', 'TT_MINI_GAME_GS'];
  expect(left).toEqual(Object.keys(GAME_PLATFORM).map(name => [name, without.includes(name) ? [] : [name]]));
});
