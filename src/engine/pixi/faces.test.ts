/*
 * Checks that both a typeface's name and its letter ranges decide which texts it writes.
 */
import { expect, test } from 'vitest';
import { writtenBy } from './faces';

// 国 is U+56FD: `U+56??` spans 5600 to 56FF and covers it, `U+4E00-4FFF` ends below.
test.each([
  ['"Game Title"', 'U+4E00-4FFF, U+56fd', '国', 'title', true],
  ['Game Title', 'U+4E00-4FFF', '国', 'title', false],
  ['Game Title', 'U+56??', '国', 'title', true],
  ['Game Title', 'U+0-10FFFF', '国', 'body', false],
] as const)('a part of %s for %s writes %s in texts of the kind %s: %s', (family, unicodeRange, letter, face, writes) => {
  expect(writtenBy([{ family, unicodeRange } as FontFace])(letter, face)).toBe(writes);
});
