import { afterEach, expect, it, vi } from 'vitest';
import { GameTime } from '#framework/clock/GameTime';
import { replaceService } from '#framework/services';
import type { BasePropData } from '#items/records/BasePropData';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { directionOf } from '../WorldMapView';
import { WorldMapPrivilegeManager } from './WorldMapPrivilegeManager';
import { WorldSoftCtrlManager } from './WorldSoftCtrlManager';

afterEach(() => void vi.restoreAllMocks());

const prop = (id: number, type = 1, quality = 1, count = 3) =>
  ({ getPropID: () => id, getPropType: () => type, getQuailty: () => quality, getPropCount: () => count }) as BasePropData;

/**
 * Starts the clock at 0, so that the period, which ends at 10, is still running.
 */
function limits(): WorldSoftCtrlManager {
  GameTime.init();
  GameTime.setGameTime(0);
  const manager = new WorldSoftCtrlManager();
  const PropTypeInfos = [
    { PropType: 2, RemainNum: 1 },
    { PropType: 3, PropQuality: 5, RemainNum: 2 },
  ];
  const info = {
    Switch: 1,
    NextRefreshTime: 10,
    PropTypeInfos,
    PropIDInfos: [{ PropID: 7, RemainNum: 3 }],
    DefaultLimit: 4,
    OffPropIDs: [9],
  };
  manager.onInitWithSoftCtrlInfo(new pb.WorldSoftCtrlInfo(info));
  return manager;
}

// Five props are wanted each time, so 5 means no limit. Type 3 has an entry for quality 5 only: a
// prop 7 of quality 4 therefore falls through to its id and gets 3.
it.each([
  ['a type of any quality, also for a prop that is off the list', prop(9, 2, 6), 1],
  ['a type of its quality', prop(7, 3, 5), 2],
  ['its id, where the type means another quality', prop(7, 3, 4), 3],
  ['the default', prop(8), 4],
  ['nothing', prop(9), 5],
])('limits a drop by %s', (_, record, available) => {
  expect(limits().getPropAvailableCount(record, 5)).toBe(available);
});

it('uses limits up, keeps them through a merge, and asks for new ones when the period ends', async () => {
  const manager = limits();
  const send = vi.spyOn(GameNetService.Instance, 'sendReq');
  send.mockResolvedValue(new pb.GetWorldSoftCtlRsp({ Head: {}, Info: { Switch: 1, NextRefreshTime: 999, DefaultLimit: 50 } }));
  manager.updatePropAvailableCount(2, prop(7));
  manager.updateSoftCtrlInfo(new pb.WorldSoftCtrlInfo({ Switch: 1, NextRefreshTime: 10 }));
  expect(manager.getPropAvailableCount(prop(7), 5)).toBe(1);
  // Each step is slightly over a second, and the await lets the mocked reply be processed in
  // between. The period ends at 10, and the request follows after the delay. The reply clears the
  // old entries, so prop 7 falls under the default of 50 and all 5 may drop. Its next end at 999
  // prevents a second request.
  for (let second = 0; second < 30; second++) await Promise.resolve(GameTime.update(1.001));
  expect([send.mock.calls.length, manager.getPropAvailableCount(prop(7), 5)]).toEqual([1, 5]);
});

// The rate is 0.5. Without a cap (-1), 9 props give 4.5, rounded down to 4; an allowance of 2 cuts
// that to 2. A bonus of 0 must not touch the allowance.
it.each([
  [1, 2, 1],
  [-1, 3, 1],
  [-1, 9, 4],
  [2, 9, 2],
  [0, 9, 0],
])('gives half again with an allowance of %i: of %i, %i more', (allowance, count, bonus) => {
  const Data = { getAvailablePropCount: () => allowance, updateAvailablePropCount: vi.fn() };
  const undo = replaceService('PrivilegeModule', { tryActivePrivilege: vi.fn().mockReturnValue(new Map([[7, 0.5]])), Data });
  expect(new WorldMapPrivilegeManager().getPrivilegeBonus(prop(7, 1, 1, count))).toBe(bonus);
  expect(Data.updateAvailablePropCount.mock.calls.map(([, , used]) => used)).toEqual(bonus ? [bonus] : []);
  undo();
});

// A number covers the angles from its own start upwards: 45 and 68 give 0, 90 gives 1, 0 and 23
// give 7. The range of 3 runs across the change of sign, so 180 and -170 both belong to it.
it('names eight directions', () => {
  expect([45, 68, 90, 135, 180, -170, -135, -90, -45, 0, 23, -180].map(directionOf).join('')).toBe('001233456770');
});
