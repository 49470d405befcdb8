/*
 * Checks Base64 and the XOR of texts against fixed results.
 */
import { expect, it } from 'vitest';
import { Convert } from './Convert';
import { StringUtil } from './StringUtil';

it('writes Base64 of UTF-8 and reads it', () => {
  expect(Convert.stringToBase64('英雄!')).toBe('6Iux6ZuEIQ==');
  expect([...Convert.base64ToBytes('AP+A')]).toEqual([0, 255, 128]);
});

it('turns every unit of a text with the key, and back', () => {
  // The codes 97, 10 and 98 become 96, 11 and 99; the line break is included.
  expect(StringUtil.xorString('a\nb', 1)).toBe('`\vc');
  expect(StringUtil.xorString(StringUtil.xorString('英雄😀'))).toBe('英雄😀');
});
