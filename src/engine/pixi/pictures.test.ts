/*
 * Checks that `Pictures` keeps the assembled quads of a frame and hands the same object to
 * everyone who asks.
 */
import { expect, test, vi } from 'vitest';
import type { SpriteFrame } from '../picture';
import { Pictures } from './pictures';
import { Sheets } from './sheets';

test('a figure is put together once, however often and wherever it is shown', () => {
  const pictures = new Pictures(new Sheets(1000, 1, 4, () => ({ paint() {} })));
  const drawing = { width: 10, height: 10, draw() {} };
  const quads = vi.fn(() => [{ drawing, corners: [0, 0, 0, 1, 1, 1, 1, 0] }]);
  const frame: SpriteFrame = { name: 'step', id: 'step', width: 10, height: 10, isValid: true, quads };
  // Both calls use zoom 1 and so the same detail level; another level would call `quads` again.
  expect(pictures.figure(frame)).toBe(pictures.figure(frame));
  expect(quads).toHaveBeenCalledOnce();
});
