/*
 * Checks `isOnCanvas` against a fake canvas: each case gives a transform and tells whether the box
 * can still be seen through it.
 */
import { expect, it } from 'vitest';
import type { Ctx } from '#engine/picture';
import { isOnCanvas } from './onCanvas';

const box = { left: 0, top: 0, right: 100, bottom: 20 };
const quarter = Math.PI / 4;

/** Each case places the box on a canvas of 300 by 100. */
it.each([
  ['reaches into it from above', [1, 0, 0, 1, 0, -19], true],
  ['ends above it', [1, 0, 0, 1, 0, -30], false],
  ['begins below it', [1, 0, 0, 1, 0, 110], false],
  ['is mirrored into it', [-1, 0, 0, 1, 90, 0], true],
  ['is mirrored out of it', [-1, 0, 0, 1, -10, 0], false],
  ['is enlarged into it', [1, 0, 0, 6, 0, -100], true],
  ['is turned into it', [Math.cos(quarter), Math.sin(quarter), -Math.sin(quarter), Math.cos(quarter), 0, -60], true],
])('paints what %s: %j is %s', (_, [a, b, c, d, e, f], isSeen) => {
  const context = { canvas: { width: 300, height: 100 }, getTransform: () => ({ a, b, c, d, e, f }) } as Ctx;
  // The default margin of 2 applies. Moved by -19, the box ends at y = 1, or 3 with the margin,
  // and counts as seen; moved by -30, it ends at -10, or -8, and doesn't.
  expect(isOnCanvas(context, box)).toBe(isSeen);
});
