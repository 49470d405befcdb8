/*
 * Tests the item counts of `PropModule` and `MonsterModule` together with the counters that
 * display them. The tests feed in rewards, whole stock lists and unconfirmed drops with chosen
 * server times, then compare the counts, the events and the gains that `takeUnannounced` returns.
 * Times matter throughout, because an entry is booked only if it is newer than its record. The
 * last tests attach real counters to a stage and check that they follow the counts.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { director } from '#engine/director';
import { GameTime } from '#framework/clock/GameTime';
import { languages } from '#framework/text/languages';
import { stockCounter, stockMenuIcon, unlockCost } from '#kit/itemCounters';
import { pb } from '#protocol/pb';
import { itemRow, openItems, rewardAt } from '#tests/items/bare';
import { MenuItemData } from '#ui/menu/MenuItemData';
import { BagModule } from '../bag/BagModule';
import { rereadStock } from '../bag/rereadStock';
import { PropConsume } from '../records/PropConst';
import { PropDataFactory } from '../records/PropDataFactory';
import { PropUtils } from '../records/PropUtils';
import { MonsterModule } from './MonsterModule';
import { PropMaxModule } from './PropMaxModule';
import { PropModule } from './PropModule';

afterEach(() => vi.restoreAllMocks());

const { Coin, Meat } = PropConsume;
const card = 9001;
const tables = {
  PropList: [itemRow(Coin), itemRow(Meat), itemRow(77, { NameKey: 'of', NameParams: ['ring', 'lost'] })],
  MonsterCard: [new pb.MonsterCardRow({ MonsterCardPropID: card })],
};
/**
 * One instance serves all tests, so each test first calls `openItems` with its tables and starting
 * counts.
 */
const props = PropModule.Instance;
const some = (id: number, count: number) => PropDataFactory.Instance.createConsumePropDataWithPropCount(id, count);

it('believes only what is newer, and of two entries with one time the last', () => {
  const { changes, forTasks, toast } = openItems(tables, { [Coin]: 5 });
  languages[`prop_overflow_toast_${Coin}`] = 'full';
  // This entry is refused as outdated, so its change of 1 is missing from the events below. Its
  // overflow toast appears all the same.
  props.updatePropWithReward(rewardAt(1000, { PropID: Coin, Count: 6, DeltaCount: 1, Overflow: 3 }));
  // A reward with time 0 isn't booked, so the count of meat stays 0.
  const toldOnly = rewardAt(0, { PropID: Meat, Count: 6, DeltaCount: 6 });
  props.updatePropWithReward(toldOnly);
  expect(props.wasFound(toldOnly.PropInfos[0], 0)).toBe(false);
  // Both rewards have the time 1001, and the list is processed from its end. The count 9 is taken
  // with its change of 4, and 7 is then refused.
  props.updatePropWithRewardList([7, 9].map(Count => rewardAt(1001, { PropID: Coin, Count, DeltaCount: Count - 5 })));
  expect([props.getConsumePropCount(Coin), props.getConsumePropCount(Meat), changes, forTasks]).toEqual([9, 0, [4], [4]]);
  expect(toast.mock.calls).toEqual([['full']]);
});

it('takes what is paid right after the stock was read, while the clock runs ahead of the server', () => {
  openItems(tables, { [Coin]: 5 });
  // Removes the mocks that are active after `openItems`, so that the two clocks set next are in
  // force.
  vi.restoreAllMocks();
  GameTime.setServerGameTime(5000);
  GameTime.setGameTime(6000);
  // The stock is stamped with the server's 5000. Stamped with 6000, it would make the payment at
  // 5300 look outdated, and the count would stay at 50.
  props.updateWithStock([new pb.PropInfo({ PropID: Coin, Count: 50 })]);
  props.updatePropWithReward(rewardAt(5300, { PropID: Coin, Count: 40, DeltaCount: -10 }));
  expect(props.getConsumePropCount(Coin)).toBe(40);
});

it('finds in a new list what no reply has told of, but no drops that the player has seen', async () => {
  openItems(tables, { [Coin]: 5 });
  props.updateUnSyncProp(some(Coin, 8));
  // The list raises the coins from 5 to 13. That gain of 8 equals the 8 unconfirmed drops, so only
  // the 3 meat are reported.
  const PropInfos = [new pb.PropInfo({ PropID: Coin, Count: 13 }), new pb.PropInfo({ PropID: Meat, Count: 3 })];
  vi.spyOn(GameTime, 'getServerTimeMS').mockReturnValue(2000);
  vi.spyOn(BagModule.Instance, 'getPropInfoReq').mockResolvedValue(new pb.GetBagPagePropInfoRsp({ PropInfos }));
  await rereadStock();
  expect(props.takeUnannounced()).toMatchObject([{ PropID: Meat, DeltaCount: 3 }]);
});

describe('finds all that came unheard, once', () => {
  // Plays a stock request that is answered at the given server time, and returns the gains found.
  // The time must rise from call to call, or the list would be outdated.
  const reread = async (time: number, ...PropInfos: Partial<pb.PropInfo>[]): Promise<[id: number, count: number][]> => {
    vi.spyOn(GameTime, 'getServerTimeMS').mockReturnValue(time);
    const reply = new pb.GetBagPagePropInfoRsp({ PropInfos: PropInfos.map(info => new pb.PropInfo(info)) });
    vi.spyOn(BagModule.Instance, 'getPropInfoReq').mockResolvedValue(reply);
    await rereadStock();
    return props.takeUnannounced().map(({ PropID, DeltaCount }) => [PropID, DeltaCount]);
  };

  it('also when later rewards of the same kind have raised the count', async () => {
    openItems(tables, { [Coin]: 5 });
    // A gain of 100 came without a reply. Then 4 were paid and 10 gained.
    const rewards = [rewardAt(1001, { PropID: Coin, Count: 101, DeltaCount: -4 }, { PropID: Coin, Count: 111, DeltaCount: 10 })];
    // The same entries pass twice, as when they are booked and later displayed. `countedInfos`
    // keeps the second pass from counting -4 and 10 again.
    for (let shows = 0; shows < 2; shows++) props.updatePropWithRewardList(rewards);
    // The count rose from 5 to 127, by 122. The replies explain 10 - 4 = 6 of that, which leaves
    // 116: the lost 100, and 16 that are new in this list.
    expect(await reread(2000, { PropID: Coin, Count: 127 })).toEqual([[Coin, 116]]);
    expect(await reread(3000, { PropID: Coin, Count: 127 })).toEqual([]);
  });

  it('also when the player has opened his bag meanwhile', async () => {
    openItems(tables, { [Coin]: 5 });
    vi.spyOn(GameTime, 'getServerTimeMS').mockReturnValue(2000);
    // Books 105 and notes 100 as unannounced. The next list brings no change, yet the 100 are
    // still reported.
    props.updateWithStock([new pb.PropInfo({ PropID: Coin, Count: 105 })]);
    expect(await reread(3000, { PropID: Coin, Count: 105 })).toEqual([[Coin, 100]]);
  });

  it.each([100, -4])('also after the late answer to what was found before: %i', async DeltaCount => {
    openItems(tables, { [Coin]: 5 });
    const Count = 5 + DeltaCount;
    expect(await reread(2000, { PropID: Coin, Count })).toEqual(DeltaCount > 0 ? [[Coin, DeltaCount]] : []);
    // This reply is older than the list that settled the change at 2000, so it must explain
    // nothing more. If it counted, a late 100 would swallow the next 30, and a late -4 would turn
    // them into 34.
    props.updatePropWithRewardList([rewardAt(1001, { PropID: Coin, Count, DeltaCount })]);
    expect(await reread(3000, { PropID: Coin, Count: Count + 30 })).toEqual([[Coin, 30]]);
  });

  it('also after others have read the stock, and after points have lapsed in it', async () => {
    openItems(tables, { [Coin]: 5, [Meat]: 70 });
    const read = (time: number, coins: number) => {
      vi.spyOn(GameTime, 'getServerTimeMS').mockReturnValue(time);
      props.updateWithStock([new pb.PropInfo({ PropID: Coin, Count: coins }), new pb.PropInfo({ PropID: Meat })]);
    };
    // The 100 coins stay noted through both reads. Meat falls from 70 to 0, and that loss is
    // forgotten at once. Otherwise the 20 gained later would be set against it and never be
    // reported.
    read(2000, 105);
    read(2500, 105);
    expect(await reread(3000, { PropID: Coin, Count: 105 }, { PropID: Meat, Count: 20 })).toEqual([
      [Coin, 100],
      [Meat, 20],
    ]);
  });

  it('beside drops that the server doesn’t know yet, at the latest the next time', async () => {
    openItems(tables, { [Coin]: 5 });
    props.updateUnSyncProp(some(Coin, 8));
    // Of the 100 gained, 8 may be the drops that the player has already seen. So 92 are reported
    // and 8 are held back.
    expect(await reread(2000, { PropID: Coin, Count: 105 })).toEqual([[Coin, 92]]);
    // The confirmation brings its own 8 on top, from 105 to 113. The 8 held back were therefore
    // something else, and the next call reports them.
    props.updateWorldSyncReward(rewardAt(2500, { PropID: Coin, Count: 113, DeltaCount: 8 }));
    expect(await reread(3000, { PropID: Coin, Count: 113 })).toEqual([[Coin, 8]]);
  });
});

it('adds drops up to the cap, and tells tasks of them once, whether the server confirms or refuses', () => {
  const { changes, forTasks } = openItems(tables, { [Meat]: 480 });
  PropMaxModule.Instance.updateMax(500, 0, 0);
  // The meat goes from 480 to 490. The first 30 finds room for only 10, and the second for none,
  // which still sends an event with 0. Coins have no cap, so all 900 count.
  for (const count of [10, 30, 30]) props.updateUnSyncProp(some(Meat, count));
  props.updateUnSyncProp(some(Coin, 900));
  expect([props.getConsumePropCount(Meat), props.isMeatFull(), props.isWoodFull()]).toEqual([500, true, true]);

  // The server's count of 495 takes the place of the 500 shown until now.
  props.updateWorldSyncReward(rewardAt(2000, { PropID: Meat, Count: 495, DeltaCount: 25 }));
  // Refuses 1000 coins where only 900 were added: the count ends at 0 and not below, while the
  // event carries the full -1000.
  props.resetWorldSyncInfo({ PropMap: new Map([[Coin, [pb.PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY, 1000]]]) });
  expect([props.getConsumePropCount(Meat), props.getConsumePropCount(Coin)]).toEqual([495, 0]);
  // Tasks heard of the drops when they fell, so 25 and -1000 reach only the first list.
  expect([changes, forTasks]).toEqual([
    [10, 10, 0, 900, 25, -1000],
    [10, 10, 0, 900],
  ]);
});

it('keeps a record of the inventory that somebody gives to the pools', () => {
  openItems(tables, { [Coin]: 5 });
  // The record is marked as shared, so recycling it must not empty the count that the inventory
  // still uses.
  PropDataFactory.Instance.recyclePropData(props.getConsumePropData(Coin));
  expect(props.getConsumePropCount(Coin)).toBe(5);
});

it('takes cards out of whole rewards, the first of two, and keeps them when the server is silent', async () => {
  const { changes, forTasks } = openItems(tables);
  const cards = MonsterModule.Instance;
  const entries = [2, 3].map(Count => ({ PropID: card, Count, DeltaCount: Count }));
  cards.updatePropWithRewardList([rewardAt(5, { PropID: Coin, Count: 1 }, ...entries)]);
  // The coin entry sends no event here. Tasks hear nothing, since cards send only
  // PROP_COUNT_CHANGED.
  expect([cards.getMonsterPropCount(card), [2, 3].map(Value => cards.isCostsEnough([{ PropID: card, Value }])), changes, forTasks]).toEqual(
    [2, [true, false], [2], []],
  );

  const reply = new pb.GetPropInfoRsp({ Head: {}, PropInfos: [{ PropID: card, Count: 8 }] });
  // The first request gets no answer and leaves the count at 2. The second replaces the cards,
  // which gives 8.
  vi.spyOn(cards, 'sendReq').mockResolvedValueOnce(null).mockResolvedValueOnce(reply);
  expect([await cards.getMonsterPropDataMap(true), cards.getMonsterPropCount(card)]).toEqual([null, 2]);
  expect([(await cards.getMonsterPropDataMap(true))?.size, cards.getMonsterPropCount(card)]).toEqual([1, 8]);
});

it('fills a name’s places with texts, and looks again for one that was missing', () => {
  openItems(tables);
  // No texts exist yet. These empty names must not be remembered, or the name of 77 would stay
  // empty after its texts arrive.
  expect([PropUtils.getPropName(77), PropUtils.getPropName(Coin), PropUtils.getPropName(0)]).toEqual(['', '', '']);
  Object.assign(languages, { prop_name_of: '{0} of [{1}]', prop_name_ring: 'Ring' });
  // The text for `lost` is still missing, so its place stays empty instead of showing the key.
  expect(PropUtils.getPropName(77)).toBe('Ring of []');
});

it('shows a stock against its store, and a price that turns green and runs down', () => {
  const { stage } = openItems(tables, { [Meat]: 29 });
  const stock = stockCounter(Meat, pb.MATERIAL_UNIT_TYPE.MATERIAL_UNIT_TYPE_MEAT);
  const price = unlockCost();
  for (const { node } of [stock, price]) stage.add(node);
  // The 29 meat are one short of the price.
  price.setPropData(some(Meat, 30));
  const look = () => [price.label.string, price.label.colour];
  expect(look()).toEqual(['30', 0xec3a4a]);
  props.updateUnSyncProp(some(Meat, 21));
  // 29 + 21 = 50 now covers the price of 30. A fill of 0.25 means a store of 200.
  expect([stock.valLabel.string, stock.progressBar.fillRange, ...look()]).toEqual(['50', 0.25, '30', 0xffffff]);

  price.tweenCount(1);
  // After half the time the label shows 4 and not 15, so the number doesn't fall evenly.
  director.tick(0.5);
  expect(look()).toEqual(['4', 0xffffff]);
  director.tick(0.5);
  // 50 + 250 = 300 exceeds the store of 200, and the bar stops at 1.
  props.updateUnSyncProp(some(Meat, 250));
  expect([stock.progressBar.fillRange, ...look()]).toEqual([1, '0', 0xec3a4a]);
});

it('shows a stock in a menu, against 100 where it has no store', () => {
  const { stage } = openItems(tables, { [Coin]: 30 });
  const entry = stockMenuIcon(Coin, pb.MATERIAL_UNIT_TYPE.MATERIAL_UNIT_TYPE_INIT);
  stage.add(entry.node);
  entry.onInit(new MenuItemData());
  // A change of another item must leave the coin entry alone. Only the 20 coins count: 30 + 20 =
  // 50, half of 100.
  props.updateUnSyncProp(some(Meat, 5));
  props.updateUnSyncProp(some(Coin, 20));
  expect([entry.valLabel.string, entry.progress.fillRange]).toEqual(['50', 0.5]);
});
