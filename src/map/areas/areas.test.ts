/*
 * Pins down three classes against the real relation table and protocol types, with only the
 * network, the random numbers and the error log replaced. BaseAreaManager has to name the areas
 * that a step loads and releases, BaseAreaData has to roll and forget the units of an area, and
 * BaseFunctionManager has to decode unlock bits and keep track of requests that got no answer.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { WorldAreaRelationMap } from './AreaConst';
import { BaseAreaData } from './BaseAreaData';
import { BaseAreaManager } from './BaseAreaManager';
import { BaseFunctionManager } from './BaseFunctionManager';

const { MAP_TYPE_WORLD } = pb.MAP_TYPE;
const { FUNCTION_UNIT_TYPE_MISTY: MIST } = pb.FUNCTION_UNIT_TYPE;

// The spies sit on shared objects such as `Math` and `console`, so without this a fixed random
// number would leak into later cases.
afterEach(() => void vi.restoreAllMocks());

// `toEqual` compares in order, so the order of the ids counts too. In the step from 2 to 3, the
// entered area itself is among the new ones.
it.each([
  [1, 9, 11, [12, 13], [8]],
  [1, 50, 49, [48], []],
  [1, 2, 3, [4, 3], [1, 2]],
  [1, 28, 51, [30], [27]],
  [2, 13, 15, [16, 22, 19], [12]],
])('on map %i, the step from area %i to %i brings %j and drops %j', (mapID, from, to, newAreaList, releaseAreaList) => {
  const areas = new BaseAreaManager();
  areas.onInit(MAP_TYPE_WORLD, mapID, WorldAreaRelationMap);
  areas.onInitCurMapArea(from);
  expect(areas.changeAreaID(to)).toEqual({ newAreaList, releaseAreaList });
  // The first call has already moved the manager, so the same step again gives undefined, not two
  // empty lists.
  expect(areas.changeAreaID(to)).toBeUndefined();
});

it('stays where it is when the team enters an area that the table lacks', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const areas = new BaseAreaManager();
  areas.onInit(MAP_TYPE_WORLD, 1, WorldAreaRelationMap);
  areas.onInitCurMapArea(16);
  expect([areas.changeAreaID(17), areas.getCurRelationAreaIDAry(), error.mock.calls.length]).toEqual([undefined, [16, 15, 18], 1]);
});

it('draws the size of a pack from below its upper bound, and forgets only monsters for good', () => {
  // Close to 1, this tells the two readings of `Max` apart: 2 + floor(0.999 * 3) is 4, while an
  // inclusive bound would give 2 + floor(0.999 * 4) = 5.
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  const area = new BaseAreaData(MAP_TYPE_WORLD, 1, 4);
  area.onInitMonsterAreaData([{ AreaID: 4, AreaPointID: 1, UnitID: 7, CountRange: { Min: 2, Max: 5 } }]);
  area.onInitMaterialAreaData([{ AreaID: 4, AreaPointID: 2, UnitID: 8, Count: 3 }]);
  expect([area.monsterDataMap.length, area.materialDataMap.length]).toEqual([4, 3]);
  area.onRemoveUnitSaveData(pb.UNIT_CATEGORY.UNIT_CATEGORY_MATERIAL, 0);
  area.onRemoveUnitSaveData(pb.UNIT_CATEGORY.UNIT_CATEGORY_MONSTER, 0);
  expect([area.getAreaAllSaveData().map(({ UnitID }) => UnitID), area.monsterUnitIDList]).toEqual([[8, 8, 8], [7]]);
});

describe('unlocks', () => {
  // A group covers 32 ids and bit 0 is its first: 33 has bits 0 and 5, so group 2 gives 32 + 1 and
  // 32 + 6. 2 ** 31 checks the sign bit, and `AllClear` outweighs the bits.
  it.each([
    [{ GroupID: 2, UnitIDBit: 33 }, [33, 38]],
    [{ GroupID: 3, UnitIDBit: 2 ** 31 }, [96]],
    [{ GroupID: 1 }, []],
    [{ GroupID: 1, AllClear: true, UnitIDBit: 1 }, Array.from({ length: 32 }, (_, i) => i + 1)],
  ])('reads the group %j', (group, ids) => {
    expect(BaseFunctionManager.convertFunctionUnitID(MIST, [new pb.FunctionUnitGroup(group)])).toEqual(ids);
  });

  it('repeats a failed request as it was, but never on another map', async () => {
    const send = vi.spyOn(GameNetService.Instance, 'sendReq').mockResolvedValue(null);
    const unlocks = new BaseFunctionManager();
    for (const mapID of [1, 1, 2]) {
      unlocks.onInit(MAP_TYPE_WORLD, mapID);
      await unlocks.sendUnlockFunctionReq(MIST, 6);
    }
    send.mockResolvedValue({ Head: { Code: 0 } });
    for (let i = 0; i < 2; i++) await unlocks.sendUnlockFunctionReq(MIST, 6);
    const sent = send.mock.calls.map(([request]) => request);
    // `indexOf` compares by reference, so a repeat shows the index of the first sending. Request 2
    // goes out again as number 3, is answered, and only then is number 4 a new object.
    expect(sent.map(request => sent.indexOf(request))).toEqual([0, 0, 2, 2, 4]);
    expect(sent[2]).toMatchObject({ MapID: 2 });
  });

  it('knows what may be paid already, on its own map', async () => {
    vi.spyOn(GameNetService.Instance, 'sendReq')
      .mockResolvedValueOnce(null)
      .mockResolvedValue({ Head: { Code: 1 } });
    const unlocks = new BaseFunctionManager();
    unlocks.onInit(MAP_TYPE_WORLD, 1);
    await unlocks.sendUnlockFunctionReq(MIST, 6);
    const isUnansweredOn = (mapID: number) => {
      unlocks.onInit(MAP_TYPE_WORLD, mapID);
      return unlocks.isUnlockUnanswered(MIST, 6);
    };
    // The order matters: asking about map 1 last leaves the manager there for the next request.
    expect({ onOtherMap: isUnansweredOn(2), onOwnMap: isUnansweredOn(1) }).toEqual({ onOtherMap: false, onOwnMap: true });
    await unlocks.sendUnlockFunctionReq(MIST, 6);
    // Code 1 is an answer as well, so the request no longer counts as open.
    expect(isUnansweredOn(1)).toBe(false);
  });
});
