/** What the main screen promises while the server has closed payment. */
import { afterEach, expect, it } from 'vitest';
import { setPaymentClosed } from '#peer/rules/purchases';
import { pb } from '#protocol/pb';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { endGame, Game } from '../play/Game';
import { enterWithActivities } from '../shop/play';
import { isLit } from '../signin/play';
import { requestsTo } from '../social/play';

afterEach(endGame);

/** Dots behind pages that closed payment hides: a festival's pack, a fund, a shop's tab, and tasks to which only a hidden page leads. */
const hidden = [
  Dot.RED_DOT_TYPE_ENERGY_FORST_PACK,
  Dot.RED_DOT_TYPE_THREE_KINGDOMS_FUND,
  Dot.RED_DOT_TYPE_MULTI_PACKAGE,
  Dot.RED_DOT_TYPE_RED_DOT_TYPE_ACCUMULATE_RECHARGE,
  Dot.RED_DOT_TYPE_SPECIAL_OFFER_DAY_TAB,
  Dot.RED_DOT_TYPE_DRAGON_BOAT_TASK,
];
/**
 * Dots that must stay lit while payment is closed. Without them, a client that put out every dot
 * would pass.
 */
const free = [
  Dot.RED_DOT_TYPE_ENERGY_FORST_TASK,
  Dot.RED_DOT_TYPE_QIXI_PACK,
  Dot.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_PLAY_DAY,
  Dot.RED_DOT_TYPE_MAIL,
];
/**
 * Comparing whole arrays lets a failure show by its position which dot is wrong.
 */
const areLit = (game: Game, dots: readonly number[]) => dots.map(dot => isLit(game, dot));
const all = (dots: readonly number[], lit: boolean) => dots.map(() => lit);

it('no red dot stands for what is hidden, whoever lights it', async () => {
  // Payment is closed before the player enters, so the client starts in this state and sees no
  // switch.
  const game = await Game.enter({ before: player => setPaymentClosed(player) });
  await game.run(8);
  const { RED_DOT_TYPE_ENERGY_FORST_PACK: pack, RED_DOT_TYPE_DISCOUNT_MONTH_CARD: card } = pb.RED_DOT_TYPE;
  // Lights dots after entering as well, so that the rule is also tested on changes that arrive
  // during play.
  game.player.setRedDot(pack, 2);
  // Only the month card's page puts this one out.
  game.player.setRedDot(card, 1);
  await game.run(1);
  expect(areLit(game, [...hidden, card])).toEqual(all([...hidden, card], false));
  expect(areLit(game, free)).toEqual(all(free, true));
});

it('a switch during play puts out only those dots, and brings them back, since the server never hears that they were seen', async () => {
  const game = await enterWithActivities();
  const { activityModuleOf } = await import('#activities/core/activityModules');
  const { PlayerUtils } = await import('#player/PlayerUtils');
  const { activityDataList } = game.client.services.ActivityModule.Data;
  const sellers = activityDataList.filter(({ activityType }) => PlayerUtils.isPaidActivity(activityType));
  // Adds the dots of every paid activity in the running game to the fixed list. Activity types
  // without a module contribute none.
  const sellersDots = sellers.flatMap(({ activityType }) => activityModuleOf(activityType)?.dots ?? []);
  // All dots must be lit at first, or finding the hidden ones dark later would prove nothing.
  expect(areLit(game, [...hidden, ...free])).toEqual(all([...hidden, ...free], true));
  const requests = requestsTo(game);
  game.peer.act(() => setPaymentClosed(game.player));
  await game.run(0.1);
  // The first pass checks 0.1 seconds after the switch, the second 8 seconds later, so the dots
  // must go out promptly and also stay out.
  for (const seconds of [0, 8]) {
    await game.run(seconds);
    expect(areLit(game, [...hidden, ...sellersDots])).toEqual(all([...hidden, ...sellersDots], false));
    expect(areLit(game, free)).toEqual(all(free, true));
  }
  game.peer.act(() => setPaymentClosed(game.player, false));
  await game.run(8);
  // Nothing lights the dots again here, so they can only return if their state was kept while they
  // were hidden.
  expect(areLit(game, [...hidden, ...free])).toEqual(all([...hidden, ...free], true));
  expect(requests).not.toContain('ClearRedDotInfoReq');
});
