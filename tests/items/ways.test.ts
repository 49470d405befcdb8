/*
 * Compares the items' source texts with the shop and dungeon tables: an item that names a seller
 * must be among that seller's loot.
 */
import { expect, it } from 'vitest';
import { items } from '#content/items/items';
import { rows } from '#peer/tables';

const sellers: [word: string, goods: () => readonly { PropID: number }[]][] = [
  ['每日商店', () => rows('DailyStore').flatMap(row => row.Loot)],
  ['礼包商店', () => [...rows('SpecialOfferDayGift'), ...rows('SpecialOfferWeekGift')].flatMap(row => row.Loots)],
  ['紫钻商店', () => rows('PurpleDiamondPack').flatMap(row => row.Loots)],
  ['黑市', () => rows('UniversalStore').flatMap(row => row.Loot)],
  ['副本', () => [...rows('SummonDungeonList'), ...rows('ScrollDungeonList')].flatMap(row => [...row.CertainLoot, ...row.RandomLoot])],
];

it.each(sellers)('every item whose source names %s is to be had there', (word, goods) => {
  const soldIDs = new Set(goods().map(loot => loot.PropID));
  const promised = items.filter(item => item.source?.includes(word));
  // If no item named this seller, the next check would pass without testing anything, for example
  // after a change of wording.
  expect(promised).not.toEqual([]);
  expect(promised.filter(item => !soldIDs.has(item.id)).map(item => item.name)).toEqual([]);
});
