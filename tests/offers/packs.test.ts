/*
 * Plays through the shop pages that sell packs: the hot sale, the newcomer's gift, the day and
 * week offers, the daily picks and the packs with chosen contents. Each test enters a game whose
 * server is a simulated peer, presses buttons by their label, and compares the tiles, red dots and
 * balances with what is expected. `game.peer.controls` delays, refuses or replaces replies, and
 * `game.run` lets game time pass, so the order of a rule, a press and a run decides which case is
 * tested. Moving the peer's day makes limits and goods start afresh.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { Armoury } from '#peer/equipment/Armoury';
import { pb } from '#protocol/pb';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { endGame } from '../play/Game';
import { reopened } from '../play/reopened';
import { closeRewards, enterWithActivities, owned } from '../shop/play';
import { requestsTo } from '../social/play';
import { buy, dot, openShop, shelf } from './play';

const { STORE_FIRST_TYPE: Tab, ACTIVITY_TYPE: T } = pb;
const { PROP_ID_GEM: gem, PROP_ID_PURPLE_DIAMOND: purple } = pb.PROP_ID;

afterEach(endGame);

it('the hot sale is fetched again after a failure, has goods for nothing, gems and money, and leaves at its end', async () => {
  const game = await enterWithActivities();
  const asked = requestsTo(game);
  // The refusal hits the first fetch, so the page starts empty. Going to the gem page and back has
  // to fetch the goods again.
  game.peer.controls.on(pb.GetMultiPackInfoReq, { code: pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM });
  const shop = await game.open('ShopView', Tab.STORE_FIRST_TYPE_HOT_SALE);
  await game.run(1);
  // The dot shows although no goods have arrived, so it doesn't depend on the page's own list.
  expect([await shelf(game), await dot(Dot.RED_DOT_TYPE_ACTIVITY_HOT_SALE)]).toEqual([[], 1]);
  for (const tab of [Tab.STORE_FIRST_TYPE_GEM, Tab.STORE_FIRST_TYPE_HOT_SALE]) {
    shop.onBottomClick(tab);
    await game.run(1);
  }

  // A second press before the reply takes nothing. A press on another pack sends a request of its own.
  game.peer.controls.on(pb.GetMultiPackFreeRewardReq, { delay: 4000 });
  await game.tap('180');
  await game.run(0.6);
  await game.tap('180');
  await game.tap('免费');
  await game.run(5);
  await closeRewards(game);
  // Two requests for three presses: one for the pack at 180 and one for the free pack.
  expect(asked.filter(name => name.includes('FreeReward'))).toHaveLength(2);
  await buy(game, '12 元');
  // The limit shows what is left of the total: one purchase turns 3 into 2/3.
  expect((await shelf(game)).slice(0, 2)).toEqual(['热卖福利 限购：1/2 180', '锻造热卖包 限购：2/3 12 元']);
  // From 20,000 gems, 180 were paid and 120 came out of the packs, which gives 19,940. A doubled
  // press would have cost another 180.
  expect([owned(game, gem), game.player.count(gem), await dot(Dot.RED_DOT_TYPE_ACTIVITY_HOT_SALE)]).toEqual([19_940, 19_940, 0]);

  await game.close();
  // The sale ends 10 s from now, so it is still on when the shop opens and over after the run of
  // 12 s. Only its page may go, not the shop.
  game.player.activities.end(T.ACTIVITY_TYPE_HOT_SALE, 10);
  await game.run(1);
  await openShop(game, Tab.STORE_FIRST_TYPE_HOT_SALE);
  expect(game.sees('限时热卖')).toBe(true);
  await game.run(12);
  expect([game.sees('限时热卖'), game.isOpen('ShopView')]).toEqual([false, true]);
});

it('every seller reports in its order, and purple gems buy everything but themselves', async () => {
  const game = await enterWithActivities();
  const { AnalyticsService } = await import('#platform/analytics/AnalyticsService');
  const { PayModule } = await import('#shop/purchase/PayModule');
  const report = vi.spyOn(AnalyticsService.Instance, 'onClickBuyActivityPayReport');
  const handOff = vi.spyOn(PayModule.Instance, 'onReplacePay');
  await openShop(game, Tab.STORE_FIRST_TYPE_PURPLE_DIAMOND);
  await buy(game, '68 元');
  await buy(game, '6 元');
  // Purple gems themselves are sold for money alone, so the hand-over to the payment with purple
  // gems must not have happened.
  expect([owned(game, purple), handOff.mock.calls.length]).toEqual([740, 0]);

  // Each row gives the page, the price to press, the activity type in the report, whether the
  // report precedes the hand-over to payment, and the tile after the purchase.
  for (const [tab, price, type, isBefore, sold] of [
    [Tab.STORE_FIRST_TYPE_HOT_SALE, '12 元', T.ACTIVITY_TYPE_HOT_SALE, true, '锻造热卖包 限购：2/3 12 元'],
    [Tab.STORE_FIRST_TYPE_NEWBIE_GIFT, '30 元', T.ACTIVITY_TYPE_NEWER_PACK, true, '成长礼包 限购：1/2 30 元'],
    [Tab.STORE_FIRST_TYPE_SPECIAL_OFFER_GIFT, '12 元', T.ACTIVITY_TYPE_DAILY_PROMOTION_PACK, false, '每日矿石包 限购：1/2 12 元'],
    [Tab.STORE_FIRST_TYPE_DAILY_PICK, '6 元', T.ACTIVITY_TYPE_DAILY_PICKS_PACK, false, '精选小礼 售罄'],
  ] as const) {
    await game.close();
    await openShop(game, tab);
    // Closes the first window without paying: the button has to work again.
    await game.tap(price);
    await game.tapBeside();
    await game.run(1);
    await game.tap(price);
    await game.tap('使用紫钻');
    await closeRewards(game);
    expect(await shelf(game)).toContain(sold);
    // Vitest numbers the calls of all mocks with one shared counter, so comparing the last number
    // of each spy tells which was called first.
    expect([report.mock.lastCall?.[0], report.mock.invocationCallOrder.at(-1)! < handOff.mock.invocationCallOrder.at(-1)!]).toEqual([
      type,
      isBefore,
    ]);
  }
  // 74 yuan bought 740 purple gems, 10 for each yuan. The four packs cost 12 + 30 + 12 + 6 = 60
  // yuan, so 600 are spent and 140 remain. One bought pick is enough to take the button for buying
  // all away.
  expect([owned(game, purple), game.sees('一键购买')]).toEqual([140, false]);
  expect(await reopened(game)).toEqual([]);
});

it("a late reply for the weekly page doesn't replace the daily one, and midnight brings the free pack back", async () => {
  const game = await enterWithActivities();
  await openShop(game, Tab.STORE_FIRST_TYPE_SPECIAL_OFFER_GIFT);
  // Holds back the weekly reply until the daily page is showing again. The run of 4 s then lets it
  // arrive there.
  game.peer.controls.on(pb.GetMultiPackInfoReq, { delay: 3000 });
  await game.tap('每周礼包');
  await game.tap('每日礼包');
  await game.run(4);
  await buy(game, '免费');
  // A sold-out tile moves to the end of the shelf, which is why the last one is read.
  expect([(await shelf(game)).at(-1), await dot(Dot.RED_DOT_TYPE_SPECIAL_OFFER_TAB)]).toEqual(['每日福利 售罄', 1]);
  await game.tap('每周礼包');
  await buy(game, '68 元');
  expect([game.sees('每周特惠'), await shelf(game)]).toEqual([true, expect.arrayContaining(['每周升星包 限购：1/2 68 元'])]);
  // Leaves 20 s until midnight, and the run of 25 s crosses it with the page open.
  game.peer.nextDay(20);
  await game.run(25);
  expect(await dot(Dot.RED_DOT_TYPE_SPECIAL_OFFER_DAY_TAB)).toBe(1);
  expect(await reopened(game)).toEqual([]);
});

it('the day’s offers are fetched again at the next showing if no reply has brought their packs', async () => {
  const game = await enterWithActivities();
  game.peer.controls.on(pb.GetMultiPackInfoReq, { code: pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM });
  await openShop(game, Tab.STORE_FIRST_TYPE_SPECIAL_OFFER_GIFT);
  const { SpecialOfferMainView } = await import('#activities/packs/offers/SpecialOfferMainView');
  const { SpecialOfferGiftDayModule } = await import('#activities/packs/offers/SpecialOfferGiftModules');
  // The spy is set after the refused fetch, so it counts only what the two showings below ask for.
  const ask = vi.spyOn(SpecialOfferGiftDayModule.Instance, 'getActivityDetailReq');
  for (let showing = 0; showing < 2; showing++) {
    game.shown(SpecialOfferMainView)[0].show(Tab.STORE_FIRST_TYPE_SPECIAL_OFFER_GIFT);
    await game.run(1);
  }
  // The first showing fetches the packs and the second finds them there.
  expect(ask).toHaveBeenCalledOnce();
});

it('a newcomer takes the gift; goods are loaded anew for another activity id, not for another stage', async () => {
  const game = await enterWithActivities({ as: 'new' });
  expect(await dot(Dot.RED_DOT_TYPE_NEWBIE_TAB)).toBe(1);
  await openShop(game, Tab.STORE_FIRST_TYPE_NEWBIE_GIFT);
  await buy(game, '免费');
  expect(await dot(Dot.RED_DOT_TYPE_NEWBIE_TAB)).toBe(0);

  const { NewbieGiftModule } = await import('#activities/packs/offers/NewbieGiftModule');
  const module = NewbieGiftModule.Instance;
  // Applies a stage as the server would report it, and counts the goods listed afterwards.
  const listed = async (StageID: number) => {
    await game.finish(module.applyInfo(new pb.MultiPackInfo({ StageID })));
    return module.offers.rows.length;
  };
  const run = game.player.activities.get({ ActivityType: T.ACTIVITY_TYPE_NEWER_PACK });
  // Stage 7 has no goods of its own. The 5 rows are those loaded when the page opened, and a
  // change of stage alone doesn't drop them.
  expect(await listed(7)).toBe(5);
  module.initData(new pb.ActivityInfo({ ...run, ActivityID: 999 }));
  // The other activity id discards the rows, and no goods exist for 999, not even at stage 1.
  expect(await listed(1)).toBe(0);
  module.initData(run);
  // Going back to the first id discards the list again. Now stage 7 really is looked up and gives
  // 0. An empty list is looked up once more at the next stage, so stage 1 gives 5.
  expect([await listed(7), await listed(1)]).toEqual([0, 5]);
});

it('the daily picks are bought all at once, and the next day has other ones', async () => {
  const game = await enterWithActivities();
  // Presses the shop's own button instead of using `openShop`, so the shop itself has to pick the
  // page of the daily picks.
  await game.tap('商店');
  await game.read('原价54元');
  await buy(game, '免费');
  await game.tap('一键购买');
  await game.tap('模拟支付');
  await closeRewards(game);
  expect(await shelf(game)).toEqual(['今日赠礼 售罄', '精选小礼 售罄', '精选好礼 售罄', '精选豪礼 售罄']);
  // The free gift and the three picks brought 550 gems on top of 20,000.
  expect([owned(game, gem), game.sees('一键购买'), await dot(Dot.RED_DOT_TYPE_DAILY_PICK_TAB)]).toEqual([20_550, false, 0]);
  await game.close();
  // The day changes while the shop is closed, so opening it has to bring both the new goods and
  // the button for buying all.
  game.peer.nextDay();
  await openShop(game, Tab.STORE_FIRST_TYPE_DAILY_PICK);
  expect([game.sees('一键购买'), await dot(Dot.RED_DOT_TYPE_DAILY_PICK_TAB)]).toEqual([true, 1]);
  // The peer would refuse yesterday's goods.
  await buy(game, '18 元');
  expect((await shelf(game)).at(-1)).toBe('精选好礼 售罄');
  expect(await reopened(game)).toEqual([]);
});

it('a pack is filled slot by slot, also in two sittings, and the next stage comes by itself', async () => {
  const game = await enterWithActivities();
  const stones = pb.PROP_ID.PROP_ID_AWAKE_STONE;
  const before = owned(game, stones);
  await openShop(game, Tab.STORE_FIRST_TYPE_CUSTOM_SELECT);
  // Without a full choice the press only brings the hint, and the 200 gems stay.
  await game.tap('200');
  await game.read('请先选好所有奖励', 1);
  // Taps the second slot of the second pack, but editing begins at the first slot that is empty.
  await game.tap('slot', 2);
  // The wood goes into the first slot of the second pack. Cancelling and closing the shop must not
  // lose it.
  await game.tap('木材');
  await game.tap('取消');
  await game.close();
  await openShop(game, Tab.STORE_FIRST_TYPE_CUSTOM_SELECT);
  await game.tap('slot', 1);
  // One choice completes the pack, because the wood of the first sitting still fills the other
  // slot.
  await game.tap('觉醒石');
  await game.tap('确定');
  await buy(game, '200');
  // 20,000 gems less the price of 200 leave 19,800, and the stones chosen in the second sitting
  // are handed out.
  expect([owned(game, stones) - before, owned(game, gem), (await shelf(game))[1]]).toEqual([4, 19_800, '自选福利 限购：1/2 200']);

  // Slots are counted across the packs: 0 belongs to the first, 1 and 2 to the second, and 3
  // begins the third.
  await game.tap('slot', 3);
  await game.tap('精炼石');
  await game.tap('木材');
  await game.tap('确定');
  await buy(game, '30 元');
  expect(await shelf(game)).toContain('自选成长包 限购：2/3 30 元');
  // The dot stays as long as the free pack, the one with slot 0, is unclaimed.
  expect(await dot(Dot.RED_DOT_TYPE_CUSTOM_GIFT_PACK)).toBe(1);
  await game.tap('slot', 0);
  await game.tap('木材');
  await game.tap('确定');
  await buy(game, '免费');
  expect([game.sees('免费'), await dot(Dot.RED_DOT_TYPE_CUSTOM_GIFT_PACK)]).toEqual([false, 0]);

  game.peer.nextDay();
  // The second change of day leaves 20 s until midnight, so the next stage begins during the run,
  // without the page being opened again.
  game.peer.nextDay(20);
  await game.run(30);
  expect([(await shelf(game))[0], await dot(Dot.RED_DOT_TYPE_CUSTOM_GIFT_PACK)]).toEqual(['自选福利 限购：1/1 免费', 1]);
  expect(await reopened(game)).toEqual([]);
});

it.each([
  ['comes late', { delay: 3000 }, 4],
  ['is refused', { delay: 1000, code: pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM }, 0],
])('a pack is bought with what it shows, or not at all: the choice %s', async (_, rule, expected) => {
  const game = await enterWithActivities();
  const stones = pb.PROP_ID.PROP_ID_AWAKE_STONE;
  const before = game.player.count(stones);
  await openShop(game, Tab.STORE_FIRST_TYPE_CUSTOM_SELECT);
  await game.tap('slot', 1);
  await game.tap('木材');
  await game.tap('升星石');
  await game.tap('确定');
  await game.tap('slot', 2);
  await game.tap('觉醒石');
  // The rule is set after the first choice has been confirmed, so it hits only the change of the
  // second slot to 觉醒石.
  game.peer.controls.on(pb.ChooseCustomGiftPackRewardReq, rule);
  await game.tap('确定');
  // Pressed while the reply to the choice is still outstanding. Buying now must not hand out the
  // earlier choice.
  await game.tap('200');
  await game.run(6);
  // The late reply leads to the purchase: 4 stones for 200 gems. The refused one leads to none, so
  // stones and gems stay as they were.
  expect([game.player.count(stones) - before, owned(game, gem)]).toEqual([expected, expected ? 19_800 : 20_000]);
});

it('a stage whose end has passed is fetched every 3 s at most, and only while its page shows', async () => {
  const game = await enterWithActivities();
  const asked = requestsTo(game);
  const count = () => asked.filter(name => name.includes('GetCustomGiftPackInfo')).length;
  // The end time in this reply lies far in the past, so after each reply the page has reason to
  // ask again.
  game.peer.controls.on(pb.GetCustomGiftPackInfoReq, { reply: { CustomGiftPackInfo: { StageID: 1, NextRefreshTime: 5 } } }, 100);
  const shop = await game.open('ShopView', Tab.STORE_FIRST_TYPE_CUSTOM_SELECT);
  await game.run(7);
  expect(count()).toBe(4);
  shop.onBottomClick(Tab.STORE_FIRST_TYPE_GEM);
  await game.run(10);
  // 10 s on another page add no request, so the count stays at 4.
  expect(count()).toBe(4);
});

it('the day offers count down to midnight, and are there again after it, also months later', async () => {
  const game = await enterWithActivities();
  // Sixty changes of day put the game about two months on before the countdown is looked at.
  for (let day = 0; day < 60; day++) game.peer.nextDay(-1);
  await game.run(30);
  game.peer.nextDay(40);
  await game.run(15);
  await openShop(game, Tab.STORE_FIRST_TYPE_SPECIAL_OFFER_GIFT);
  await buy(game, '免费');
  // Less than 40 s are left, so the countdown, which shows hours and minutes, reads zero. Waiting
  // for 23:59 then carries the test over midnight.
  expect(game.sees('剩余00时00分')).toBe(true);
  await game.read('剩余23时59分');
  await buy(game, '免费');
  // The free packs of the two days brought 20 gems together, so the second really was a new one.
  expect(owned(game, gem)).toBe(20_020);
});

it('a pack shows the piece of equipment that the server has announced, and gives one of its kind', async () => {
  const game = await enterWithActivities();
  const asked = requestsTo(game);
  await openShop(game, Tab.STORE_FIRST_TYPE_NEWBIE_GIFT);
  const { NewbieGiftModule } = await import('#activities/packs/offers/NewbieGiftModule');
  const shown = NewbieGiftModule.Instance.offers.rows.find(({ row }) => row.Index === 4)?.propDatas ?? [];
  // The second reward, with a count of 1, is the piece of equipment. It is shown without a
  // separate preview request.
  expect([shown.map(prop => prop.getPropCount()), asked.includes('GetLootRewardPreviewReq')]).toEqual([[300, 1, 10, 60], false]);
  await buy(game, '30 元');
  // A map keeps the order of insertion, so the last piece is the one just received.
  const { PropID, quality } = [...game.player.part(Armoury).pieces.values()].at(-1)!;
  expect([PropID, quality]).toEqual([shown[1].getPropID(), pb.PROP_QUALITY.PROP_QUALITY_GOLD]);
});
