/*
 * Plays purchases of the month cards and the permanent card on a real client against a simulated
 * peer, and checks that the page and the peer's records agree. A test enters a game, opens the
 * welfare page at a card's tab, pays through `buy`, and closes the rewards before it reads the
 * page again. Gems are compared as a start count plus what was bought, once through `owned` and
 * once on the peer's player. Tests that come back days later end the running game first and go on
 * with the game that `comeBack` returns.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { monthCards } from '#content/cards/offers';
import { titles } from '#content/social/titles';
import { mailsOf } from '#peer/rules/Mailbox';
import { createOrder, markPaid } from '#peer/rules/purchases';
import { ownsTitle } from '#peer/rules/Titles';
import { pb } from '#protocol/pb';
import { endGame, type Game } from '../play/Game';
import { reopened } from '../play/reopened';
import { closeRewards, enterWithActivities, owned } from '../shop/play';
import { comeBack, isLit } from '../signin/play';
import { buy, GEM } from './play';

const { ACTIVITY_TYPE: T } = pb;

afterEach(endGame);

/**
 * Matches only the end of the title, so the same count serves the month card and the permanent
 * card, and other mail is left out.
 */
const dailyMails = (game: Game): number => mailsOf(game.player).filter(mail => mail.Title.endsWith('卡每日奖励')).length;

it('sells a month card at its discount, renews it, and mails every day of the term', async () => {
  const game = await enterWithActivities();
  const gems = owned(game, GEM);
  await game.open('WelfareCenterMainView', T.ACTIVITY_TYPE_MONTH_CARD);
  for (const text of ['18 元', '30 元', '6折', '限时特惠']) await game.read(text);
  expect(isLit(game, pb.RED_DOT_TYPE.RED_DOT_TYPE_DISCOUNT_MONTH_CARD)).toBe(false);

  await buy(game, 'monthlyCard/payBtn');
  await closeRewards(game);
  await game.read('剩余29天');
  expect(game.sees('18 元')).toBe(false);
  await buy(game, '续费');
  await closeRewards(game);
  // A renewal adds its 30 days to the 29 that are left, which gives 59. It doesn't start the term
  // anew.
  await game.read('剩余59天');
  // The first purchase costs 18, which is 60% of 30, and the renewal costs 27.
  expect(game.client.services.PayModule.Data.getPayAmount()).toBe(18 + 27);
  // Each of the two purchases brings 300 gems at once, but the day's mail comes only once, though
  // the card was bought twice that day.
  expect([owned(game, GEM), game.player.count(GEM), dailyMails(game)]).toEqual([gems + 600, gems + 600, 1]);

  await endGame();
  const later = await comeBack(game, 3);
  // One mail from the day of purchase and one for each of the three days away.
  expect(dailyMails(later)).toBe(4);
  await endGame();
  const expired = await comeBack(later, 70);
  // These 70 days are longer than what was left of the term, so the mails stop before the absence
  // ends.
  expect(dailyMails(expired)).toBe(56);
  await expired.open('WelfareCenterMainView', T.ACTIVITY_TYPE_MONTH_CARD);
  // A card that has run out is offered for 27 again, not for the 18 of the first purchase, and no
  // longer as a renewal.
  await expired.read('27 元');
  expect(expired.sees('续费')).toBe(false);
});

it('shows a month card as bought as soon as its delivery is known, however late', async () => {
  const game = await enterWithActivities();
  const gems = owned(game, GEM);
  await game.open('WelfareCenterMainView', T.ACTIVITY_TYPE_MONTH_CARD);
  // Four replies about the delivery get lost, so the client has to learn of it by a later one. The
  // next read therefore gets a longer limit.
  game.peer.controls.on(pb.DeliverPurchaseOrderReq, { loseReply: true }, 4);
  await buy(game, 'monthlyCard/payBtn');
  await game.read('剩余29天', 40);
  await closeRewards(game);
  // However often the delivery was asked for, the gems arrive once, and no order stays in the
  // client's list.
  expect([owned(game, GEM), game.player.count(GEM), game.client.services.PayModule.Data.OrderList]).toEqual([gems + 300, gems + 300, []]);
});

it("shows a month card as bought though its store had reported a failure, even after the device's clock was set back", async () => {
  const game = await enterWithActivities();
  await game.open('WelfareCenterMainView', T.ACTIVITY_TYPE_MONTH_CARD);
  await game.read('18 元');
  vi.setSystemTime(Date.now() - 3_600_000);
  // Moves the peer's clock forward by the hour that the device lost, so that only the device is
  // wrong about the time.
  game.peer.controls.clockOffset += 3_600_000;
  const atDiscount = monthCards[0].id + 2;
  // The order is made and paid on the peer alone. The client took no part in it, so the open page
  // can change only by what it hears from the peer.
  game.peer.act(() => markPaid(game.player, createOrder(game.player, atDiscount)));
  await game.read('剩余29天', 20);
});

it('goes back to the list price when the discount ends on the open page', async () => {
  const game = await enterWithActivities();
  // The discount runs out 8 seconds from now, and the run of 12 below passes that moment while the
  // page stays open.
  game.player.activities.end(T.ACTIVITY_TYPE_DISCOUNT_MONTH_CARD, 8);
  await game.open('WelfareCenterMainView', T.ACTIVITY_TYPE_MONTH_CARD);
  await game.read('68 元');
  await game.run(12);
  await game.read('98 元');
  // Keeps the texts that are still on screen, so a failure names the leftover.
  expect(['68 元', '限时特惠', '7折'].filter(text => game.sees(text))).toEqual([]);
});

it('the badge of the discount goes out with it', async () => {
  const game = await enterWithActivities();
  const dot = pb.RED_DOT_TYPE.RED_DOT_TYPE_DISCOUNT_MONTH_CARD;
  game.player.setRedDot(dot, 1);
  // The client must have lit the badge before the discount ends, or the last check would pass
  // without showing anything.
  await game.until(() => isLit(game, dot));
  game.player.activities.end(T.ACTIVITY_TYPE_DISCOUNT_MONTH_CARD, 4);
  await game.run(8);
  expect(isLit(game, dot)).toBe(false);
});

it('sells the permanent card once, with its privileges and its title', async () => {
  const game = await enterWithActivities();
  // Asks the client anew at each call: undefined before the purchase, true after it.
  const skipsAdverts = () => game.client.services.PrivilegeModule.tryActivePrivilege(pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_NO_AD);
  expect(skipsAdverts()).toBeUndefined();
  await game.open('WelfareCenterMainView', T.ACTIVITY_TYPE_PERMANENT_CARD);
  await buy(game, '198 元');
  await closeRewards(game);
  await game.read('已激活');
  expect({
    isOnSale: game.sees('198 元'),
    skipsAdverts: skipsAdverts(),
    ownsTitle: ownsTitle(game.player, titles.patron.id),
    mails: dailyMails(game),
  }).toEqual({ isOnSale: false, skipsAdverts: true, ownsTitle: true, mails: 1 });
  expect(owned(game, GEM)).toBe(game.player.count(GEM));
  expect(await reopened(game)).toEqual([]);
});
