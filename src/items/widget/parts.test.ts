/*
 * Checks `ownedAndNeeded` with pairs of counts on both sides of its limits for shortening and for
 * decimals.
 */
import { expect, it } from 'vitest';
import { languages } from '#framework/text/languages';
import { ownedAndNeeded } from './parts';

it.each([
  [99_999, 50, '99999/50'],
  [199_999, 195_000, '19.9万/19.5万'],
  [95_000, 195_000, '9.5万/19.5万'],
  [1_234_567, 500, '123万/500'],
  [189_000, 8_000, '18万/8000'],
  [999_999, 1_950_000, '99.9万/195万'],
  [9000, 100_000, '9000/10万'],
  // Rounding must not hide whether the player has enough.
  [195_400, 195_300, '19.5万/19.5万'],
  [195_300, 195_400, '19.5万/19.6万'],
])('%i of %i reads %s', (have, need, text) => {
  // The unit comes from this shared table, so it is set before the call.
  languages.common_num_w = '万';
  expect(ownedAndNeeded(have, need)).toBe(text);
});
