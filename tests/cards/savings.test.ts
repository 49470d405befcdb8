/*
 * Plays the offers that pay out in stages: the piggy bank, the group pack and the daily saving. A
 * test opens an offer by its icon or its page, pays with `buy`, takes the reward with `claim`, and
 * watches the red dots go on and off on the way. Some steps go around the screen and act on the
 * peer or on a client module, where a tap could not bring about the case. Gems are compared
 * between `owned` and the peer's player at the end of the longer tests.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { piggyBank } from '#content/cards/offers';
import { markPaid } from '#peer/rules/purchases';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { endGame, type Game } from '../play/Game';
import { reopened } from '../play/reopened';
import { closeRewards, enterWithActivities, owned } from '../shop/play';
import { comeBack, isLit } from '../signin/play';
import { buy, GEM, tapIcon } from './play';

const { ACTIVITY_TYPE: T, RED_DOT_TYPE: Dot } = pb;

afterEach(endGame);

/**
 * `nth` picks one of several buttons that match. The rewards are closed here, so the next tap
 * meets the page again.
 */
async function claim(game: Game, button: string, nth?: number): Promise<void> {
  await game.tap(button, nth);
  await closeRewards(game);
}

it('empties the piggy bank early after a question, and a full one at once, up to the last', async () => {
  const game = await enterWithActivities();
  const gems = owned(game, GEM);
  // Reports tickets as consumed to the peer's tasks, which fills the bank without a purchase in
  // the shop.
  const spend = (tickets: number) =>
    game.player.did(pb.TASK_TYPE.TASK_TYPE_CONSUME_PROP, { id: piggyBank.EachCost.PropID, amount: tickets });
  const pay = async (price: string): Promise<void> => {
    await buy(game, price);
    await closeRewards(game);
  };
  expect(isLit(game, RedDotEnum.RED_DOT_TYPE_PIGGY_BANK)).toBe(true);
  await tapIcon(game, '金猪');
  await game.read('180/300');
  expect(game.sees('图鉴')).toBe(false);
  // Opening the page is enough to put the dot out. Nothing has been bought yet.
  expect(isLit(game, RedDotEnum.RED_DOT_TYPE_PIGGY_BANK)).toBe(false);

  await pay('6 元');
  await game.tap('领取奖励');
  // The bank holds 180 of 300, so the client asks before it is emptied early. Cancelling must
  // leave the reward there to be claimed by the second try.
  await game.tap('取消');
  await game.tap('领取奖励');
  await claim(game, '确认');
  await game.read('0/1200');

  for (const [price, full] of [
    ['30 元', '1200/1200'],
    ['68 元', '2400/2400'],
  ]) {
    // The page is closed while the tickets are spent, and shows the new amount when it is opened
    // again. Spending 500 is enough to fill the stage of 1200 as well as that of 2400.
    await game.close();
    spend(500);
    await tapIcon(game, '金猪');
    await game.read(full);
    await pay(price);
    // A full bank pays out without the question, so no confirmation is tapped here.
    await claim(game, '领取奖励');
  }
  // 180 + 1200 + 2400 = 3780. The first stage, emptied early, pays the 180 that it held and not
  // its limit of 300.
  expect([owned(game, GEM), game.player.count(GEM)]).toEqual([gems + 3780, gems + 3780]);
  const { PiggyBankView } = await import('#activities/packs/piggyBank/PiggyBankView');
  // After the last stage there is nothing left to buy.
  expect(game.shown(PiggyBankView)[0].buyBtn.interactable).toBe(false);
  expect(await reopened(game)).toEqual([]);
});

it("a piggy bank paid in an app's store can be emptied once its goods are there, though its page was refreshed before", async () => {
  const game = await enterWithActivities();
  vi.spyOn(await import('#launch/quickSdk/quickSdkStart'), 'isQuickSdkInApp').mockReturnValue(true);
  const { GameUIManager, PayModule } = game.client.services;
  // Replaces the store by a call that does nothing. The test reads the order's id and the callback
  // from its arguments and plays the store's part itself.
  const store = vi.spyOn(PayModule, 'quickpay').mockReturnValue();
  await tapIcon(game, '金猪');
  await game.tap('6 元');
  const [orderID, , answer] = store.mock.lastCall!;
  // The store reports success before the peer knows of any payment, and the page already offers
  // the reward.
  answer(true);
  await game.read('领取奖励');
  // Asking the peer again brings the price back, since the order isn't paid there yet.
  await game.finish(GameUIManager.askAgain());
  await game.read('6 元');
  // Now the peer learns of the payment, and the open page must offer the reward again by itself.
  markPaid(game.player, orderID);
  await game.read('领取奖励');
});

it('opens the stages of a group pack to buyers only, and puts a finished pack last', async () => {
  const game = await enterWithActivities();
  const { ActivityGroupBuyPackGridViewCell: Cell } = await import('#activities/packs/groupBuy/groupBuyCells');
  // The highest cell on screen, whatever order the cells are found in. The class is a parameter
  // because the second game looks its cells up with its own import of it.
  const top = (now: Game, type: typeof Cell) => now.shown(type).toSorted((a, b) => b.node.position.y - a.node.position.y)[0];
  await tapIcon(game, '拼团');
  await game.read('同心礼包');
  const { fillContent, fillTransform } = top(game, Cell).progressList;
  // The bar is filled to 275 of 330, five sixths of its width.
  expect([Math.round(fillTransform.width), fillContent.width]).toEqual([275, 330]);

  expect(isLit(game, Dot.RED_DOT_TYPE_GROUP_GIFT_PACK)).toBe(true);
  await claim(game, 'freeBonus');
  expect(isLit(game, Dot.RED_DOT_TYPE_GROUP_GIFT_PACK)).toBe(false);
  // The free bonus needs no purchase, but a stage's bonus does: the tap only brings up the notice
  // that the pack must be bought first.
  await game.tap('stageBonus', 0);
  await game.read('购买该礼包后才能领取');
  await game.run(0.5);
  await game.tapBeside();

  await buy(game, '6 元');
  await closeRewards(game);
  for (const text of ['已售罄', '31']) await game.read(text);
  // The purchase opens the first stage, so the dot that went out with the free bonus lights up
  // again.
  expect(isLit(game, Dot.RED_DOT_TYPE_GROUP_GIFT_PACK)).toBe(true);
  await claim(game, 'stageBonus', 0);
  expect(isLit(game, Dot.RED_DOT_TYPE_GROUP_GIFT_PACK)).toBe(false);

  await endGame();
  const later = await comeBack(game, 2);
  expect(isLit(later, Dot.RED_DOT_TYPE_GROUP_GIFT_PACK)).toBe(true);
  await tapIcon(later, '拼团');
  await later.read('45');
  // After two days the number stands at 45 and the third stage can be claimed, which finishes this
  // pack.
  await claim(later, 'stageBonus', 2);
  // The page is opened afresh before the order of the packs is read. The finished pack was on top
  // until now, and the other one must have taken its place.
  await later.close();
  await tapIcon(later, '拼团');
  await later.read('同心礼包');
  const cells = await import('#activities/packs/groupBuy/groupBuyCells');
  expect(top(later, cells.ActivityGroupBuyPackGridViewCell).nameLabel.string).toBe('众志礼包');
  expect(owned(later, GEM)).toBe(later.player.count(GEM));
  expect(await reopened(later)).toEqual([]);
});

it('a group pack that is sold once counts once, though it was ordered and paid twice', async () => {
  const game = await enterWithActivities();
  await tapIcon(game, '拼团');
  await game.read('同心礼包');
  const { ActivityGroupBuyPackModule: GroupBuy } = await import('#activities/packs/groupBuy/ActivityGroupBuyPackModule');
  const [pack] = GroupBuy.Instance.Data.packItemList;
  // Both orders are placed through the module before either is paid, so the limit of one purchase
  // can't stop the second order in advance.
  for (let order = 0; order < 2; order++) await game.finish(GroupBuy.Instance.requestBuyPack(pack));
  for (let order = 0; order < 2; order++) await game.tap('模拟支付');
  await game.run(2);
  await closeRewards(game);
  // Two payments use up the limit once and raise the number by one, to the same 31 as a single
  // purchase.
  expect([game.sees('限购：0/1'), game.sees('31')]).toEqual([true, true]);
});

it('counts one saving day for a day of payments, and opens the next one on the next day', async () => {
  // Looks the schedule up in the game it is given, so it serves the game of the next day too.
  const openPage = (now: Game) =>
    now.open('ActivityCenterMainView', now.player.activities.get({ ActivityType: T.ACTIVITY_TYPE_DAILY_SAVING }).ScheduleID);
  const game = await enterWithActivities();
  await tapIcon(game, '拼团');
  // The payment is made for a group pack, and still counts towards the saving day.
  await buy(game, '30 元');
  await closeRewards(game);
  await game.close();

  await openPage(game);
  // 30 is five times the 6 that a day asks for, yet it counts as one day of seven.
  for (const text of ['30/6', '已达成 1/7 天']) await game.read(text);
  expect([game.sees('去充值'), isLit(game, RedDotEnum.RED_DOT_TYPE_DAILY_SAVING_TAB)]).toEqual([false, true]);
  await game.tap('claimBtn');
  await game.run(1);
  expect([game.sees('累计1天'), isLit(game, RedDotEnum.RED_DOT_TYPE_DAILY_SAVING_TAB)]).toEqual([false, false]);
  expect(owned(game, GEM)).toBe(game.player.count(GEM));

  await endGame();
  const later = await comeBack(game, 1);
  await openPage(later);
  // The next day starts from zero. What was paid beyond the 6 isn't carried over.
  await later.read('0/6');
  await later.tap('去充值');
  await later.until(() => later.isOpen('ShopView'), 'the shop');
});
