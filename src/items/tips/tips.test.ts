/*
 * Checks which corner of a tip points to its target, and how a daemon's attributes are merged with
 * those of its next star. The positions lie close to the limits at which the corner changes.
 */
import { expect, it } from 'vitest';
import { replaceService } from '#framework/services';
import { pb } from '#protocol/pb';
import { daemonAttrLines } from './PropDaemonTipView';
import { nameTipCorner } from './PropNormalTipView';
import { listTipCorner, TipPlace } from './PropShowTipView';

const edge = { x: 360, y: 640 };

// The tip extends about 214.7 to the right of the arrow, so 145 still fits within 360 and 146
// doesn't. Downwards, -452 - 50 - 138 is exactly -640, which still fits.
it.each([
  [145, -452, 'leftTop'],
  [146, -452, 'rightTop'],
  [145, -453, 'leftDown'],
  [350, -600, 'rightDown'],
])('the name tip for %i, %i is %s', (x, y, corner) => expect(nameTipCorner({ x, y }, edge)).toBe(corner));

// Three rewards need 285, and -106 + 285 is just below the limit of 180.
it.each([
  [-106, 320, undefined, 'leftTop'],
  [-105, 319, undefined, 'rightDown'],
  [0, 600, TipPlace.Above, 'rightDown'],
  [0, -600, TipPlace.Below, 'rightTop'],
])('the tip of three rewards for %i, %i, told %s, is %s', (x, y, place, corner) =>
  expect(listTipCorner({ x, y }, edge, 3, place)).toBe(corner),
);

it('shows what a daemon’s next star adds, and nothing for what it lowers', () => {
  replaceService('AttributeUtility', { getAttrLabel: type => `a${type}`, getAttrValueText: (_, value) => String(value) });
  const attributes = (...values: number[]) => values.map((Value, i) => new pb.AttrInfo({ AttrType: i + 1, Value }));
  const lines = (next?: pb.AttrInfo[]) => daemonAttrLines(attributes(10, 20), next).map(line => Object.values(line).join(' ').trim());
  // The second value falls from 20 to 5, so no gain is shown.
  expect(lines(attributes(15, 5, 7))).toEqual(['a1 10 +5', 'a2 20', 'a3 0 +7']);
  expect(lines()).toEqual(['a1 10', 'a2 20']);
});
