/*
 * Checks which vertical shift `clearOffset` picks for a toast among obstacles on a screen 1280
 * high.
 */
import { expect, it } from 'vitest';
import { clearOffset } from './clearOffset';

const across = (bottom: number, top: number, left = 0, right = 700) => ({ left, right, bottom, top });
const toast = across(900, 960, 200, 500);

// Expected shifts leave a gap of 10: below a title that starts at 940, the toast's top moves from
// 960 to 930, hence -30.
it.each([
  ['stays where nothing is in its way', [across(970, 1040), across(905, 955, 510, 700)], 0],
  ['goes below a title', [across(940, 1010)], -30],
  ['goes above a button', [across(880, 915)], 25],
  ['finds room beyond a title with a button below it', [across(920, 990), across(850, 915)], 100],
  ['stays where there is no room', [across(20, 1260)], 0],
  ['goes below a title when all of the screen was the button', [across(940, 1010), across(0, 1280)], -30],
])('a toast %s', (_, others, way) => {
  expect(clearOffset(toast, others, 1280)).toBe(way);
});
