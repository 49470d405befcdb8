/*
 * Claims something on each page of a table, then reopens the page and expects `reopened` to report
 * nothing. This catches pages that go on showing a claimed reward until they are opened again. The
 * pages run one after another in the same game.
 */
import { afterEach, expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { openShop } from '../offers/play';
import { endGame, type Game } from '../play/Game';
import { leaveAll, reopened } from '../play/reopened';
import { closeRewards, enterWithActivities } from '../shop/play';

const { ACTIVITY_TYPE: T, STORE_FIRST_TYPE: Tab, BLACK_MARKET_FIRST_TYPE: Market } = pb;

afterEach(endGame);

/** For each page the function that opens it, then what is pressed there. */
const pages: Record<string, [open: (game: Game) => Promise<unknown>, ...presses: (string | ((game: Game) => Promise<unknown>))[]]> = {
  "the newcomer's gift": [game => openShop(game, Tab.STORE_FIRST_TYPE_NEWBIE_GIFT), '免费'],
  'the offers of the day': [game => openShop(game, Tab.STORE_FIRST_TYPE_SPECIAL_OFFER_GIFT), '免费'],
  'the black market': [game => game.open('BlackMarketView', { showType: Market.BLACK_MARKET_FIRST_TYPE_RANDOM }), '免费'],
  'group packs': [game => game.open('GroupBuyPackView'), 'freeBonus'],
  'the piggy bank': [game => game.open('PiggyBankView'), 'buyBtn', '模拟支付', closeRewards, '领取奖励', '确认'],
  'the sign-in of the day': [game => game.open('WelfareCenterMainView', T.ACTIVITY_TYPE_DAILY_SIGN), 'signBtn'],
  "a festival's days": [
    game => game.open('DragonBoatHolidayView', T.ACTIVITY_TYPE_DRAGON_BOAT_HAPPY_DAY),
    game => game.tapBeside(),
    '领取',
  ],
};

it('what is claimed is gone from its page at once', async () => {
  const game = await enterWithActivities();
  const old: Record<string, string[]> = {};
  for (const [page, [open, ...presses]] of Object.entries(pages)) {
    await open(game);
    await game.run(1);
    // A string is the label to press, and a function is a step of its own, such as closing the
    // reward window.
    for (const press of presses) await (typeof press === 'string' ? game.tap(press) : press(game));
    await closeRewards(game);
    old[page] = await reopened(game);
    // Leaves the page, so that the next one opens without windows above it.
    await leaveAll(game);
  }
  // All results are compared together, so a failure names each faulty page and not just the first.
  expect(old).toEqual(Object.fromEntries(Object.keys(pages).map(page => [page, []])));
});
