/*
 * Checks the records together with the factory and the pools, on small tables that stand in for
 * the loaded config. The cases create records through the factory, change them by server data,
 * merges or local pick-ups, and read the counts back. Factory and pools are singletons, so spare
 * records pass from one test to the next, and a test must not expect an empty pool.
 */
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import { ConfigModule } from '#framework/config/ConfigModule';
import { replaceService } from '#framework/services';
import { pb } from '#protocol/pb';
import { BasePropData } from './BasePropData';
import { ConsumePropData } from './ConsumePropData';
import { GoddessBlessClipPropData } from './GoddessBlessClipPropData';
import { MonsterPropData } from './MonsterPropData';
import { PropDataFactory } from './PropDataFactory';
import { PropPoolMgr } from './PropPoolMgr';

const { PROP_TYPE: T, PROP_QUALITY: Q } = pb;
const chest = 301;
const clip = 512;
const shard = 700;
const card = 9001;
/**
 * A row with common defaults, which `more` overrides.
 */
const row = (PropID: number, PropType: pb.PROP_TYPE, more: object = {}) =>
  Object.assign(new pb.PropListRow(), { PropID, PropType, PropCategory: pb.PROP_CATEGORY.PROP_CATEGORY_CONSUME, ResID: 4, Max: 100 }, more);
/**
 * There is no DaemonConfig here, so the factory's last lookup finds nothing and unknown ids give
 * null. The card is in MonsterCard only, which makes the factory go past PropList.
 */
const tables: Record<string, readonly object[]> = {
  PropList: [
    row(chest, T.PROP_TYPE_CONSUME_RANDOM_CHEST, { PropQuality: Q.PROP_QUALITY_GOLD, InBag: true, MaxPile: 9, IsSync: true, Version: 3 }),
    row(clip, T.PROP_TYPE_CONSUME_HERO_CLIP, { IsRelease: true, TeamLevel: 5 }),
    row(shard, T.PROP_TYPE_CONSUME_GODDESS_BLESSING_CLIP),
  ],
  MonsterCard: [new pb.MonsterCardRow({ MonsterCardPropID: card, Quality: Q.PROP_QUALITY_RED, MonsterUintID: 77 })],
};
replaceService('UnitConfigManager', { getMonsterAttrConfig: () => undefined });
const spy = vi.spyOn(ConfigModule, 'getConfigAry');
// Returns the same array at each call, so an index is built once and then kept.
beforeAll(() => void spy.mockImplementation(key => tables[key] as never));
afterAll(() => spy.mockRestore());

const factory = PropDataFactory.Instance;
const info = (PropID: number, Count: number, DeltaCount = 0, Expiretime = 0) => new pb.PropInfo({ PropID, Count, DeltaCount, Expiretime });
/**
 * The discount is there to show that it doesn't change the count: a cost of 5 is expected as 5.
 */
const cost = (PropID: number, Value: number, PropType = T.PROP_TYPE_INIT) => new pb.Cost({ PropID, Value, PropType, Discount: 8 });
const loot = (PropID: number, Value: number, PropType = T.PROP_TYPE_INIT) => new pb.Loot({ PropID, Value, PropType });

describe('a record holds what its source says', () => {
  // The makers are functions because this list is built before `beforeAll` has put the tables in
  // place. The expected values are the PID, the count and the change. For example, the rewarded
  // chest has a Count of 120 and a DeltaCount of 20, and reads 20 for both. A cost of a listed
  // item has a negative change, but one of a monster card keeps its id as PID and a positive
  // change.
  it.each([
    ['owned, above the most', () => factory.createConsumePropDataWithPropInfo(info(chest, 120, 20)), [chest, 100, 20]],
    ['rewarded', () => factory.createRewardConsumePropDataWithPropInfo(info(chest, 120, 20)), [chest, 20, 20]],
    ['of an amount', () => factory.createConsumePropDataWithPropCount(chest, 7), [chest, 7, 7]],
    ['a cost', () => factory.createPropDataWithCost(cost(chest, 5)), [-1, 5, -5]],
    ['a loot', () => factory.createPropDataWithLoot(loot(chest, 5)), [-2, 5, 5]],
    ['a card owned', () => factory.createConsumePropDataWithPropInfo(info(card, 500, 3)), [card, 500, 3]],
    ['a card rewarded', () => factory.createMonsterPropDataWithPropInfo(info(card, 500, 3), true), [card, 3, 3]],
    ['a card as cost', () => factory.createPropDataWithCost(cost(card, 5, T.PROP_TYPE_CONSUME_MONSTER_CARD)), [card, 5, 5]],
  ])('%s', (_, make, expected) => {
    const record = make()!;
    expect([record.getPID(), record.getPropCount(), record.getPropDetlaCount()]).toEqual(expected);
    expect(record.isConsume()).toBe(true);
  });

  it('of the right kind, or there is none', () => {
    expect(factory.createPropDataWithLoot(loot(shard, 1))).toBeInstanceOf(GoddessBlessClipPropData);
    expect(factory.createConsumePropDataWithPropCount(card, 1)).toBeInstanceOf(MonsterPropData);
    // 999 is in none of the tables. A null loot must give null as well, without an error.
    const unknown = [factory.createConsumePropDataWithPropInfo(info(999, 1)), factory.createPropDataWithCost(cost(999, 1))];
    expect([...unknown, factory.createPropDataWithLoot(loot(0, 1)), factory.createPropDataWithLoot(null)]).toEqual([
      null,
      null,
      null,
      null,
    ]);
  });
});

it('only newer data of the server changes a count of the server', () => {
  const record = factory.createConsumePropDataWithPropInfo(info(chest, 120))!;
  // The second argument is the time of the data. The count reads 120 afterwards, although the
  // row's Max is 100.
  expect(record.updateWithPropInfo(info(chest, 120, 0, 55), 1000)).toBe(true);
  expect([record.getPropCount(), record.getPropExpiretime()]).toEqual([120, 55]);
  // The first is refused because its time, 1000, isn't later than the last one. The second is
  // later, but belongs to another item.
  expect([record.updateWithPropInfo(info(chest, 9), 1000), record.updateWithPropInfo(info(clip, 9), 2000)]).toEqual([false, false]);
  // Neither clearing nor merging may touch a count that came from the server, so it is still 120
  // below.
  record.cleanCount();
  record.mergeWithLoot(loot(chest, 5, T.PROP_TYPE_CONSUME_RANDOM_CHEST));
  record.mergeWithPropData(factory.createConsumePropDataWithPropCount(chest, 5));
  expect(record.getPropCount()).toBe(120);
});

it('a free tally adds up what is the same item', () => {
  // Made from a plain amount, not from server data, so it may be merged into and cleared.
  const tally = factory.createConsumePropDataWithPropCount(chest, 1)!;
  tally.mergeWithPropData(factory.createConsumePropDataWithPropCount(chest, 5));
  tally.mergeWithPropData(factory.createConsumePropDataWithPropCount(clip, 5));
  tally.mergeWithLoot(loot(chest, 10, T.PROP_TYPE_CONSUME_RANDOM_CHEST));
  tally.mergeWithLoot(loot(chest, 10, T.PROP_TYPE_CONSUME_CHEST));
  // 1 + 5 + 10. The clip has another id, and the last loot has the right id but another type, so
  // neither counts.
  expect(tally.getPropCount()).toBe(16);
  tally.cleanCount();
  expect(tally.getPropCount()).toBe(0);
});

it('what was picked up is taken off again once the server knows it, never below nothing', () => {
  const record = factory.createConsumePropDataWithPropCount(chest, 10)!;
  record.addLocalCount(6);
  // Neither this call nor the next takes anything off, since the first names another item and the
  // second another type. The sum stays 10 + 6 = 16.
  record.cleanLocalCountAfterSync(info(clip, 0, 6));
  record.resetLocalCountAfterSyncFailed(chest, T.PROP_TYPE_CONSUME_CHEST, 6);
  expect(record.getLocalPropCount()).toBe(16);
  record.resetLocalCountAfterSyncFailed(chest, T.PROP_TYPE_CONSUME_RANDOM_CHEST, 2);
  expect(record.getLocalCount()).toBe(4);
  // Only 4 of the 6 are left after the 2 taken off above. Taking off 9 stops at 0 and doesn't
  // reach into the 10 of the record itself.
  record.cleanLocalCountAfterSync(info(chest, 0, 9));
  expect([record.getLocalCount(), record.getLocalPropCount()]).toEqual([0, 10]);
});

it('reads unset grades as gray, also for the frame of an unknown one', () => {
  const unset = new BasePropData();
  const unknown = new BasePropData();
  // Writes the field directly, to get a grade that no table row here has.
  Object.assign(unknown, { _quality: 99 });
  const gray = `System/Props/Textures/Quality/${Q.PROP_QUALITY_GRAY}`;
  expect([unset.getQualityBgPath(), unknown.getQualityBgPath(), unset.getQuailty()]).toEqual([gray, gray, Q.PROP_QUALITY_GRAY]);
});

it('knows the hero of a clip', () => {
  const record = factory.createConsumePropDataWithPropCount(clip, 1)!;
  // The 4 at the end of the path is the `ResID` that `row` gives by default.
  expect([record.getHeroUnitID(), record.getPropIconScale(), record.getTexturePath()]).toEqual([12, 0.85, 'System/UI/HeroIcon/4']);
});

it('a record from the pool carries nothing over', () => {
  // Covers three ways of filling a record, and two classes: the last maker gives a monster card,
  // the others plain records.
  const makers = [
    () => factory.createPropDataWithCost(cost(chest, 5)),
    () => factory.createConsumePropDataWithPropInfo(info(clip, 5, 5, 5)),
    () => factory.createPropDataWithLoot(loot(card, 5, T.PROP_TYPE_CONSUME_MONSTER_CARD)),
  ];
  for (const make of makers) {
    const used = make()!;
    const Type = used.constructor as new () => BasePropData;
    // Sets what the makers leave alone, so that a field forgotten by `dispose` shows up in the
    // comparison with a new record.
    used.addLocalCount(3);
    used.setIsNew(true);
    used.setLastUpdateTime(9);
    used.initToCache();
    factory.recyclePropData(used);
    expect(used).toEqual(new Type());
  }
  const again = factory.createConsumePropDataWithPropCount(card, 1);
  expect(again).toBeInstanceOf(MonsterPropData);
});

it('gives spare records out again, each kind for itself, and keeps shared ones', () => {
  const pool = PropPoolMgr.Instance;
  const first = new ConsumePropData();
  const second = new ConsumePropData();
  const shared = new ConsumePropData();
  shared.isShared = true;
  shared.setPID(5);
  // Earlier tests may have left spare records. This takes them out until `first` itself comes, or
  // the check below could get one of those.
  while (pool.getConsumePropData() !== first) pool.recycle(first);
  // Just `first` and `second` may come back: one of the others is shared, one is of a class
  // without a pool, and one is null.
  for (const record of [first, shared, new BasePropData(), second, null]) pool.recycle(record);
  expect([pool.getConsumePropData(), pool.getConsumePropData()]).toEqual([first, second]);
  expect(shared.getPID()).toBe(5);

  const scratch = factory.getCachePropData();
  // The 3 replaces the count of the source, which is 1.
  scratch.cloneWithPropData(factory.createConsumePropDataWithPropCount(chest, 1), 3);
  expect([scratch.getPropID(), scratch.getPropCount(), scratch.getPropType()]).toEqual([chest, 3, T.PROP_TYPE_CONSUME_RANDOM_CHEST]);
  factory.recycleCachePropData(scratch);
  // The list is evaluated from left to right, so the record is taken out again before its fields
  // are read. They must be blank by then.
  expect([factory.getCachePropData(), scratch.getPropID(), scratch.getPropCount()]).toEqual([scratch, 0, 0]);
  first.setPID(5);
  // `first` was never set up as a temporary record, so this must leave its PID alone.
  first.cleanCachePropData();
  expect(first.getPID()).toBe(5);
});
