/*
 * Runs the bag on small made-up tables and checks how it lays out piles, sells grids, sorts tabs,
 * judges room and counts used grids. Each test gets a new `BagModule` from `openBag`, which logs
 * in with given grid counts and answers requests with canned replies. The used grids reported at
 * login are independent of the stock, so a test can set up a full or over-full page without the
 * items to fill it.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { pb } from '#protocol/pb';
import { itemRow, openItems, rewardAt } from '#tests/items/bare';
import { registerPieceInventory } from '../contracts';
import { PropModule } from '../props/PropModule';
import { PropDataFactory } from '../records/PropDataFactory';
import type { BagData } from './BagData';
import { BagModule } from './BagModule';
import { equipmentInventory, runeInventory } from './pieces.testing';

afterEach(() => vi.restoreAllMocks());

const { BAG_PAGE_TYPE_PROP: PROPS, BAG_PAGE_TYPE_EQUIPMENT: EQUIPMENT, BAG_PAGE_TYPE_RUNE: RUNES } = pb.BAG_PAGE_TYPE;
const { PROP_QUALITY_GOLD: gold, PROP_QUALITY_BLUE: blue } = pb.PROP_QUALITY;
const coin = 1;
const apple = 11;
const pear = 12;
const crown = 13;
const anvil = 14;
const range = (Level: number, Min: number, Max: number, price?: number) =>
  new pb.BagGridRow({ BagPageType: PROPS, Level, RangeInfo: { Min, Max }, Cost: price ? [{ PropID: coin, Value: price }] : [] });
/**
 * The coin isn't marked `InBag`, so it takes no grid, and the anvil's pile size of 0 works as 1.
 * Grids 21 to 30 are expected to be for sale in these tests, and those from 31 on to be locked.
 */
const tables = {
  PropList: [
    itemRow(coin),
    ...[apple, pear].map(id => itemRow(id, { InBag: true, MaxPile: 99 })),
    itemRow(crown, { InBag: true, MaxPile: 99, PropQuality: gold }),
    itemRow(anvil, { InBag: true, MaxPile: 0 }),
  ],
  BagGrid: [range(1, 1, 20), range(5, 21, 30, 50), range(20, 31, 60, 80)],
};

function openBag(stock: Record<number, number>, GridCount = 20, PropCount = 0) {
  const { toast } = openItems(tables, stock);
  const bag = new BagModule();
  const UserBagPageInfos = [PROPS, EQUIPMENT, RUNES].map(BagPageType => ({ BagPageType, GridCount, PropCount }));
  bag.onLoginSuccess(new pb.UserGameInfo({ UserBagInfo: { UserBagPageInfos } }));
  // The canned reply lists no items, so the layouts show the stock that was passed to `openItems`.
  const ask = vi.spyOn(bag, 'sendReq').mockResolvedValue(new pb.GetBagPagePropInfoRsp({ Head: {} }));
  return { bag, ask, toast };
}
/**
 * Grids without an item add nothing, so a list holds only the filled ones, in display order.
 */
const itemsOf = (layout: BagData | null) => layout?.getTotalShowDatas().flatMap(grid => grid.PropData ?? []) ?? [];
const idsOf = (layout: BagData | null) => itemsOf(layout).map(item => item.getPID());

it('lays items out in piles, the precious first, and the rest in the inventory’s order', async () => {
  // With piles of 99, 100 crowns make 99 and 1, and 250 apples make 99, 99 and 52. Each of the two
  // anvils takes a grid, which gives 8 in all.
  const { bag } = openBag({ [coin]: 5, [apple]: 250, [pear]: 99, [crown]: 100, [anvil]: 2 });
  const layout = await bag.getDataByType(PROPS);
  expect(
    itemsOf(layout)
      .map(item => `${item.getPropID()}x${item.getPropCount()}`)
      .join(' '),
  ).toBe('13x99 13x1 11x99 11x99 11x52 12x99 14x1 14x1');
  expect(layout?.BagInfoData?.PropCount).toBe(8);
});

// Positions count from 0, so with 20 usable grids the first one for sale, grid 21, is at position
// 20. With 30 nothing is left to sell, and `findIndex` returns -1.
it.each([
  [20, 10, 20],
  [25, 5, 25],
  [30, 0, -1],
])('with %i grids offers %i, from position %i, and shows ten locked ones', async (grids, forSale, first) => {
  const { bag, ask } = openBag({}, grids);
  const facts = (layout: BagData) => [
    layout.UnlockableCount,
    layout.getTotalShowDatas().findIndex(grid => grid.FirstUnlockAble),
    layout.LockedCount,
    layout.GridItemDatas.length,
  ];
  const layout = (await bag.getDataByType(PROPS))!;
  expect(facts(layout)).toEqual([forSale, first, 10, 8]);
  // The layout isn't fetched again after this reply, so the one already handed out must change in
  // place. Usable, offered and locked grids add up to 40 before and after, so the length of
  // `GridItemDatas` stays 8.
  ask.mockResolvedValue(new pb.UnlockBagGridRsp({ Head: {}, GridCount: 30 }));
  await bag.unlockBagGridReq(PROPS, {});
  expect(facts(layout)).toEqual([0, -1, 10, 8]);
});

it('sorts equipment and runes, and never shows a tab whose records were made anew', async () => {
  const { bag, ask } = openBag({});
  // Ids follow the order of the arguments, which runs from last place to first. Worn piece 5
  // leads, then unidentified 4, then blue 3 and gray 2. Piece 1 is last despite its gold, as its
  // level is too high for the team. Piece 6 belongs to a hero and so to the other tab.
  registerPieceInventory(
    'equipment',
    equipmentInventory({ level: 11, quality: gold }, {}, { quality: blue }, { isUnknown: true }, { isWorn: true }, { hero: 1 }),
  );
  registerPieceInventory('runes', runeInventory({ attribute: 1 }, { attribute: 2 }, { quality: gold }, { isWorn: true }));
  // Both tabs are asked for at the same time and must share one request.
  const tabs = await Promise.all([bag.getDataByType(EQUIPMENT, 1), bag.getDataByType(EQUIPMENT, 0)]);
  expect([tabs.map(idsOf), ask.mock.calls.length]).toEqual([[[6], [5, 4, 3, 2, 1]], 1]);
  expect(idsOf(await bag.getDataByType(RUNES))).toEqual([4, 3, 2, 1]);

  bag.clearDataMap();
  const seen = [];
  // These calls run one after another, so they can't share a pending request. Two requests came
  // before the clearing, and three of these four calls add one, which makes 5.
  for (const heroid of [0, 1, 1, 0]) seen.push(idsOf(await bag.getDataByType(EQUIPMENT, heroid)).length);
  expect([seen, ask.mock.calls.length]).toEqual([[5, 1, 1, 5], 5]);
});

// The bag has 20 grids and 98 apples in piles of 99. One more apple fills the pile, while two make
// 100 and need another grid. Entries of the same item must be added up first, or 1 and 1 would
// each seem to fit.
it.each([
  ['what is kept elsewhere', 25, [[coin, 999]], true],
  ['what fills a pile', 20, [[apple, 1]], true],
  ['what begins a pile', 20, [[apple, 2]], false],
  ['the same with a free grid', 19, [[apple, 2]], true],
  [
    'one item in two entries',
    20,
    [
      [apple, 1],
      [apple, 1],
    ],
    false,
  ],
  ['anything while it is over-full', 21, [[apple, 1]], false],
])('judges the room for %s', (_, used, incoming, fits) => {
  const { bag, toast } = openBag({ [apple]: 98 }, 20, used);
  const records = incoming.map(([id, count]) => PropDataFactory.Instance.createConsumePropDataWithPropCount(id, count));
  expect([bag.isBagEnoughByPropDatas(records), toast.mock.calls.length]).toEqual([fits, fits ? 0 : 1]);
});

it('follows the used grids while it is closed', () => {
  const { bag } = openBag({ [apple]: 98 }, 20, 1);
  bag.onGameStart();
  // `Count` is the new total, not a gain: 99 apples still take one grid, 100 and 101 take two, and
  // 0 takes none.
  const used = [99, 100, 101, 0].map((Count, i) => {
    PropModule.Instance.updatePropWithReward(rewardAt(2000 + i, { PropID: apple, Count }));
    return bag.getUserBagDataByType(PROPS)?.PropCount;
  });
  expect(used).toEqual([1, 2, 2, 0]);
});
