/*
 * Tests how `BuffPropModule` works out the extra experience, drops buffs by time and picks the one
 * that a new buff replaces. `withBuffs` builds a fresh module for each case, with config lookups
 * that need no real tables.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { GameTime } from '#framework/clock/GameTime';
import { replaceService } from '#framework/services';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { openItems } from '#tests/items/bare';
import { BuffPropModule } from './BuffPropModule';

afterEach(() => vi.restoreAllMocks());

const { MAP_TYPE_WORLD: world, MAP_TYPE_ARENA: arena } = pb.MAP_TYPE;

/** Sets up the module with these buffs. Their ids also serve as their rates of extra experience, in ten-thousandths. */
function withBuffs(...infos: Plain<pb.BuffInfo>[]): BuffPropModule {
  openItems({});
  // A BuffID passes unchanged through both lookups: it becomes the effect's id, and then the
  // attribute's value.
  replaceService('UnitConfigManager', {
    getBuffConfig: BuffEffectID =>
      new pb.UnitBuffListRow({ Effects: [{ BuffEffectID, BuffEffectType: pb.UNIT_BUFF_EFFECT.UNIT_BUFF_EFFECT_ATTR_BUFF }] }),
    getBuffAttrConfig: Value => new pb.UnitBuffAttrRow({ AttrInfo: { AttrType: pb.ATTR_TYPE.ATTR_TYPE_EXP_PERCENT, Value } }),
  });
  const module = new BuffPropModule();
  module.Data.init(infos.map(info => new pb.BuffInfo(info)));
  return module;
}

// On 1000 experience, a rate of 2500 gives 250. With 200 of 300 already used, only 100 are left,
// and the buff then leaves the list. In the last row, id 0 gives no rate, so 1005 counts: 100.5,
// of which 100 are given.
it.each<[string, Plain<pb.BuffInfo>[], bonus: number, left: number]>([
  ['below its limit', [{ BuffID: 2500, UpLimit: 300 }], 250, 1],
  ['up to its limit, then goes', [{ BuffID: 2500, UpLimit: 300, UpCount: 200 }], 100, 0],
  ['nothing once used up', [{ BuffID: 2500, UpLimit: 100, UpCount: 100 }], 0, 0],
  ['without a limit', [{ BuffID: 2500, UpCount: 9999 }], 250, 1],
  ['nothing on other maps', [{ BuffID: 2500, MapTypes: [arena] }], 0, 1],
  ['only as the last that has a rate', [{ BuffID: 2500 }, { BuffID: 1005, MapTypes: [world] }, { BuffID: 0 }], 100, 3],
])('a buff gives experience %s', (_, infos, bonus, left) => {
  const module = withBuffs(...infos);
  expect([module.getExpBonus(1000, world), module.Data.getItemDatas().length]).toEqual([bonus, left]);
});

it('drops buffs that have ended, or not begun', () => {
  // At time 50, a buff that starts at 50 hasn't begun and one that ends at 50 is over.
  const module = withBuffs({ StartTime: 50, EndTime: 60 }, { StartTime: 49, EndTime: 51 }, { StartTime: 40, EndTime: 50 });
  vi.spyOn(GameTime, 'getGameTime').mockReturnValue(50);
  module.onLoopTime();
  expect(module.Data.getItemDatas().map(buff => buff.getStartTime())).toEqual([49]);
});

// Types 1 and 2 are active. Type 1 replaces its own kind even while there is room. Type 9 replaces
// nothing with room for 3, but type 2 with room for 2.
it.each([
  [3, 1, 1],
  [3, 9, undefined],
  [2, 9, 2],
])('with room for %i, a buff of type %i replaces that of type %s', (most, type, replaced) => {
  const { Data } = withBuffs({ BuffTypeID: 1 }, { BuffTypeID: 2 });
  Data.setMaxConstBuffCount(most);
  expect(Data.getReplaced(type)?.getBuffTypeID()).toBe(replaced);
});
