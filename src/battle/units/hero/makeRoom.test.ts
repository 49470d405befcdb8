/*
 * Checks `makeRoom` with fake units that carry only the members it reads. `stepsOf` puts the
 * leader at the origin with a range of 160 and records the `moveToPos` calls, so an empty list
 * means that nobody moved.
 */
import { expect, it } from 'vitest';
import type { Point } from '#engine/node';
import { pb } from '#protocol/pb';
import { makeRoom } from './makeRoom';

/** Returns the positions to which the heroes are sent, with the leader at the origin. */
function stepsOf(places: readonly Point[], units: readonly unknown[]): Point[] {
  const steps: Point[] = [];
  const heroes = places.map(node => ({
    node,
    isIdleState: () => true,
    moveToPos: (x: number, y: number) => steps.push({ x, y }),
    getUnitController: () => ({
      walk: { isHeadingFor: () => false },
      stepper: { footX: node.x, footY: node.y, _minOffsetX: 0, _minOffsetY: 0, isNoBlockPoint: () => true },
    }),
  }));
  makeRoom({ node: { x: 0, y: 0 }, getTeamRange: () => 160 } as never, heroes as never, units as never);
  return steps;
}

it('who hides another steps aside, but not onto a portal', () => {
  const portal = {
    Category: pb.UNIT_CATEGORY.UNIT_CATEGORY_FUNCTION,
    UnitType: pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_TELEPORTATION,
    isGrave: () => false,
    isChest: () => false,
    node: { x: 0, y: 0, active: true },
    getUnitController: () => ({ getSubNodeConfig: () => ({ x: -245 }) }),
  };
  const heroes = [-90, -90, -25, 45].map(x => ({ x, y: 0 }));
  // The first hero shares x = -90 with the second. A step of 65 to the left leaves only a touch (1
  // instead of 2), and 155 is still within 160.
  expect(stepsOf(heroes, [])).toEqual([{ x: -155, y: 0 }]);
  // The portal's picture is at -245, so its right point, -185, is 30 from -155 and raises that
  // place's count to 3.
  expect(stepsOf(heroes, [portal])).toEqual([]);
});

it('who stands on the chest of a slain boss, or below its hand, steps aside', () => {
  const chest = { isGrave: () => false, isChest: () => true, node: { x: 0, y: 0, active: true } };
  expect(stepsOf([{ x: 0, y: -50 }], [])).toEqual([]);
  expect(stepsOf([{ x: 0, y: -50 }], [chest])).toEqual([{ x: 0, y: -140 }]);
  // Behind a chest, 30 is subtracted: 125 - 30 = 95, which is below 110.
  expect(stepsOf([{ x: 54, y: 125 }], [chest])).toHaveLength(1);
});

it('who rests on a grave at the edge of the team steps aside', () => {
  const grave = {
    isGrave: () => true,
    isChest: () => false,
    node: { x: -165, y: 176, active: true },
  };
  const [step] = stepsOf([{ x: -120, y: 110 }], [grave]);
  // A face is free at 30 + 60 = 90 sideways or 110 vertically from the grave's centre.
  expect(Math.abs(step.x + 165) >= 90 || Math.abs(step.y - 176) >= 110).toBe(true);
});
