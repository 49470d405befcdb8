/*
 * Walks a unit's feet for a hundred steps against obstacles, first in a fixed direction to compare
 * the end point, then into a corner to count sideways reversals.
 */
import { expect, it } from 'vitest';
import { feetOn } from './land.testing';

interface Ways {
  isSteady?: boolean;
  /**
   * An expected result, unlike `isSteady`, which is set before the walk.
   */
  isBlocking?: boolean;
}

it.each<[string, ...Parameters<typeof feetOn>, towards: [number, number], end: [number, number], ways?: Ways]>([
  ['round a tile', 'tile', [-200, -20], [1, 0], [286, -71]],
  ['along a wall, and on from its corner', 'house', [-200, 0], [0.8, 0.6], [168, 316]],
  ['up to a wall that he heads straight at', 'house', [-200, 0], [1, 0], [-125, 0]],
  ['past it all the same, when he is steady', 'house', [-200, 0], [1, 0], [190, 110], { isSteady: true }],
  ['over a bend of the wall, when he is steady', 'hill', [-200, -40], [1, 0], [205, 112], { isSteady: true }],
  ['out of a wall that he stands in', 'house', [-90, 0], [-1, 0], [-590, 0]],
  ['into the corner of a yard, and no farther', 'yard', [-200, 0], [0.8, 0.6], [47, 149], { isBlocking: true }],
])('walks %s', (_, land, from, [x, y], end, { isSteady = false, isBlocking = false } = {}) => {
  const { feet, go } = feetOn(land, from);
  feet.isSteady = isSteady;
  for (let i = 0; i < 100; i++) go({ x, y });
  const { footX, footY } = feet;
  expect([Math.round(footX), Math.round(footY), feet.isWalledIn, feet._isBlocking]).toEqual([...end, false, isBlocking]);
});

it('comes to rest where two walls meet, also under a thumb that is never still', () => {
  const { feet, go } = feetOn('vault', [-60, -40]);
  feet.isSteady = true;
  let turns = 0;
  for (let i = 0, way = 0; i < 100; i++) {
    const before = feet.footX;
    // The angle cycles through 0, 0.02 and 0.04 radians. Even cos 0.04 ≈ 0.999 is above
    // `SAME_DIRECTION_COSINE`, so a blocked step keeps `lastSlide`, and the limit on reversed
    // slides still applies.
    go({ x: Math.sin(0.02 * (i % 3)), y: Math.cos(0.02 * (i % 3)) });
    const next = Math.sign(feet.footX - before);
    if (next && next === -way) turns++;
    // Steps without sideways movement keep the old sign, so a reversal after a pause counts too.
    way = next || way;
  }
  expect(turns).toBeLessThan(5);
});
