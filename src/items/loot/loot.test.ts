/*
 * Checks how loot and cost entries become item records, and how long cached records live. The
 * config tables are replaced by two currency rows, and server replies are mocked where a test
 * needs them. The tests share one `LootManager`, so its caches outlast a test; each test builds
 * new entries, which keeps them apart because the caches go by object identity.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ConfigModule } from '#framework/config/ConfigModule';
import { MemoryUtility } from '#framework/memory/MemoryUtility';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { BasePropData } from '../records/BasePropData';
import { PropDataFactory } from '../records/PropDataFactory';
import { PropPoolMgr } from '../records/PropPoolMgr';
import { CostManager } from './CostManager';
import { LootManager } from './LootManager';

const { PROP_TYPE: T } = pb;
/** A minimal record of equipment. */
class Sword extends BasePropData {
  getIsWear = () => false;
  getIsLock = () => false;
  getIsIdentify = () => true;
  getHeroID = () => 0;
  getRequiredLevel = () => 1;
  getEquipmentLevel = () => 1;
  override initWithLoot(loot: pb.Loot): void {
    super.initWithLoot(loot);
    this._count = loot.Value;
  }
  initWithEquipmentPropInfo(info: pb.EquipmentPropInfo): void {
    // The cast only satisfies the type checker; the value stays the plain number that the test put
    // in.
    this._PID = info.PID as unknown as number;
  }
}
// Registered before the tests run, so that equipment records can be made from this class.
PropPoolMgr.Instance.register('EquipPropData', Sword);

const loot = (PropID: number, Value = 1, PropType = T.PROP_TYPE_INIT) => new pb.Loot({ PropID, Value, PropType });
/**
 * Has no item id, only a kind, like equipment whose exact piece the server picks.
 */
const sword = () => loot(0, 1, T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON);
const counts = (records: readonly BasePropData[] | null) => records?.map(record => [record.getPropID(), record.getPropCount()]);
/**
 * Only ids 1 and 2 exist, so 99 serves as the unknown item throughout.
 */
const rows = [1, 2].map(PropID => new pb.PropListRow({ PropID, PropType: T.PROP_TYPE_CONSUME_CURRENCY, Max: 999 }));
const manager = LootManager.Instance;
beforeEach(() => void vi.spyOn(ConfigModule, 'getConfigAry').mockImplementation(key => (key === 'PropList' ? rows : []) as never));
afterEach(() => vi.restoreAllMocks());

it('makes a record of each entry that can be made', () => {
  expect(counts(manager.createPropDatas([loot(1, 5), loot(99), null, loot(2, 6)]))).toEqual([
    [1, 5],
    [2, 6],
  ]);
  expect([manager.createPropDatas([]), manager.createPropDatas(null, true)]).toEqual([null, null]);
});

it('shares the records of a table’s list until memory is released, and those of an entry for good', () => {
  const list = [loot(1, 5)];
  const entry = loot(2, 7);
  const records = manager.createPropDatas(list, true);
  const record = manager.createPropData(entry, true);
  // Recycling must leave shared records intact, since other callers still hold them. The checks
  // below would show lost ids or counts.
  PropDataFactory.Instance.recyclePropDatas([...records!, record!]);
  expect([manager.createPropDatas(list, true), manager.createPropData(entry, true)]).toEqual([records, record]);
  expect(manager.createPropDatas(list, true)).toBe(records);
  expect(counts([...records!, record!])).toEqual([
    [1, 5],
    [2, 7],
  ]);
  // An equal list that is a different object gets records of its own.
  expect(manager.createPropDatas([loot(1, 5)], true)).not.toBe(records);
  MemoryUtility.tryReleaseMemory(true);
  expect(manager.createPropDatas(list, true)).not.toBe(records);
  // Releasing memory replaces only the map for lists, so the record of a single entry survives.
  expect(manager.createPropData(entry, true)).toBe(record);
});

it('asks the tables once for an entry that they don’t know', () => {
  const unknown = loot(99);
  // Keeps the expected error about the unknown item out of the test output.
  vi.spyOn(console, 'error').mockReturnValue();
  const ask = vi.spyOn(PropDataFactory.Instance, 'createPropDataWithLoot');
  // The null is cached as well: the lookup treats only undefined as unknown, so the second call
  // doesn't reach the factory.
  expect([manager.createPropData(unknown, true), manager.createPropData(unknown, true)]).toEqual([null, null]);
  expect(ask).toHaveBeenCalledOnce();
});

it('shows equipment as the server will give it, and as its kind when the server doesn’t say', async () => {
  const asked = vi.spyOn(GameNetService.Instance, 'sendMsg');
  expect(counts(await manager.createPropDatasWithSendMsg([loot(1, 5)]))).toEqual([[1, 5]]);
  // Currency is fully known from its entry, so no request is sent.
  expect(asked).not.toHaveBeenCalled();

  const reward = new pb.Reward({ EquipmentPropInfos: [{ PID: 41 }, { PID: 42 }] });
  // Answers only for position 1. The equipment at position 3 gets no preview.
  asked.mockResolvedValueOnce({ Head: { Code: 0 }, PreviewReward: [{ PosIndex: 1, Rewards: [reward] }] });
  const loots = [loot(1, 5), sword(), loot(2, 6), sword()];
  const shown = await manager.createPropDatasWithSendMsg(loots);
  // Entry 1 becomes the two pieces 41 and 42, so four entries give five records. The others,
  // including the equipment at position 3, are made from their loot entries and report -2.
  expect(shown.map(record => record.getPID())).toEqual([-2, 41, 42, -2, -2]);
  // `PosIndex` is the place in the full list, not among the requested entries; otherwise replies
  // would be matched to the wrong loot.
  expect((asked.mock.calls[0][0] as pb.GetLootRewardPreviewReq).Loots).toEqual([
    { Loots: [loots[1]], PosIndex: 1 },
    { Loots: [loots[3]], PosIndex: 3 },
  ]);

  // A code other than 0 counts as no preview, so the record is made from the entry itself.
  asked.mockResolvedValueOnce({ Head: { Code: 5 } });
  expect((await manager.createPropDataWithSendMsg(sword(), 7)).map(record => record.getPID())).toEqual([-2]);
});

it('leaves costs out that name no item', () => {
  const cost = (PropID: number, PropType = T.PROP_TYPE_INIT) => new pb.Cost({ PropID, Value: 3, PropType });
  const costs = [cost(1), cost(0, T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON), cost(99), null];
  expect(counts(CostManager.Instance.createPropDataListWithCostListConfig(costs))).toEqual([[1, 3]]);
  // Id 99 is found although it yields no record, because this check reads the raw costs.
  expect([99, 98].map(id => CostManager.Instance.isPropIdInCosts(id, costs))).toEqual([true, false]);
  expect([CostManager.Instance.createPropDataListWithCostListConfig(null), CostManager.Instance.isPropIdInCosts(1, null)]).toEqual([
    [],
    false,
  ]);
});
