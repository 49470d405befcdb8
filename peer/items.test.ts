/*
 * Checks the use of items from the bag: requests that must be refused without taking anything, the
 * limit of an experience potion, and the separate list of monster cards. Each test starts with a
 * new player on a fresh peer, whose low team level is what several of the refusals depend on.
 */
import { beforeEach, expect, it } from 'vitest';
import { goods } from '#content/items/items';
import { cardIDOf } from '#content/items/monsterCards';
import { monsters } from '#content/world';
import { pb } from '#protocol/pb';
import { thisBuild } from '#settings/thisBuild';
import { Caller } from './Caller';
import { Peer } from './Peer';
import { Inventory } from './rules/Inventory';
import { countPotionShare } from './rules/PotionBuffs';

const { woodenChest, heroChest, expPotion } = goods;
const BagPageType = pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_PROP;
let caller: Caller;

beforeEach(async () => {
  caller = new Caller(await Peer.open({ trafficKey: thisBuild.trafficKey }), 'new');
  // With 500 of each, the request for 100 chests can't fail for want of chests, only because of
  // the size of the batch.
  caller.player.give([woodenChest.id, heroChest.id, expPotion.id, pb.PROP_ID.PROP_ID_GEM].map(PropID => ({ PropID, Value: 500 })));
});

it.each<[string, () => { Head: pb.RspHead | null }]>([
  ['more chests than a batch', () => caller.ask(pb.OpenRandomChestReq, { ChestPropID: woodenChest.id, Num: 100 })],
  ['fewer chests than none', () => caller.ask(pb.OpenRandomChestReq, { ChestPropID: woodenChest.id, Num: -1 })],
  ['all of a random chest', () => caller.ask(pb.OpenSelectAllChestReq, { ChestPropID: woodenChest.id, Num: 1 })],
  ['a chest above the team’s level', () => caller.ask(pb.OpenChoiceChestReq, { ChestPropID: heroChest.id, ChoiceItems: [{ Num: 1 }] })],
  ['a potion above the team’s level', () => caller.ask(pb.UseBuffPropReq, { PropID: expPotion.id })],
  ['grids above the team’s level', () => caller.ask(pb.UnlockBagGridReq, { BagPageType, RangeInfo: { Min: 101, Max: 101 } })],
  ['grids that the player has', () => caller.ask(pb.UnlockBagGridReq, { BagPageType, RangeInfo: { Min: 1, Max: 100 } })],
])('refuses %s, and takes nothing', (_, ask) => {
  const before = caller.player.part(Inventory).list();
  expect(ask().Head?.Code).toBeGreaterThan(0);
  expect(caller.player.part(Inventory).list()).toEqual(before);
});

it('counts a potion’s share of the experience, and ends it at its limit', () => {
  const { player } = caller;
  player.give({ PropID: goods.minorExpPotion.id, Value: 1 });
  // The limit is taken from the reply, so the test doesn't depend on the table's number.
  const [{ UpLimit }] = caller.ask(pb.UseBuffPropReq, { PropID: goods.minorExpPotion.id }).BuffInfos;
  const afterGaining = (DeltaCount: number) => {
    countPotionShare(player, { PropInfos: [{ PropID: pb.PROP_ID.PROP_ID_EXP, DeltaCount }] });
    return caller.ask(pb.GetBuffInfoReq).BuffInfos.map(({ UpCount }) => UpCount);
  };
  // A third of the gain counts as the potion's share: 150 gives 50. The second gain adds a share
  // of the whole limit to those 50, which exceeds it, so the buff is gone from the list. The order
  // of the two calls matters.
  expect([afterGaining(150), afterGaining(3 * UpLimit)]).toEqual([[50], []]);
});

it('lists monster cards apart from other items', () => {
  const PropID = cardIDOf(Object.values(monsters)[0]);
  caller.player.give({ PropID, Value: 2 });
  const { PropInfos } = caller.ask(pb.GetPropInfoReq, { PropType: pb.PROP_TYPE.PROP_TYPE_CONSUME_MONSTER_CARD });
  // The array must match in length too, so the chests and potions given before each test must not
  // appear.
  expect(PropInfos).toMatchObject([{ PropID, Count: 2 }]);
});
