/*
 * Plays the two passes of the welfare centre, the adventure treasure and hero supply, through
 * claiming, buying and ending. Time is moved in three ways: `run` lets seconds pass, `comeBack`
 * returns on a later day, and the peer's clock offset jumps close to an end. Since the client must
 * follow such changes with its pages open, the tests read the page again after each and compare
 * the stock with the peer's.
 */
import { afterEach, expect, it } from 'vitest';
import { saleOf } from '#peer/rules/purchases';
import { pb } from '#protocol/pb';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { endGame, type Game } from '../play/Game';
import { closeRewards, enterWithActivities, owned } from '../shop/play';
import { choosePage, claim, comeBack, isLit } from '../signin/play';
import { openFromMore } from '../social/play';
import { buy, dueRewards, expectSameStock } from './play';

const { ACTIVITY_TYPE: T, PROP_ID } = pb;

afterEach(endGame);

/**
 * Goes to the page by its activity type instead of through the menus. The extra second lets the
 * visit take effect, such as putting out the dot of hero supply.
 */
async function openPage(game: Game, type: pb.ACTIVITY_TYPE): Promise<void> {
  await game.open('WelfareCenterMainView', type);
  await game.run(1);
}

it('the treasure is claimed, unlocked, bought up to its top and emptied', async () => {
  const game = await enterWithActivities();
  expect(isLit(game, Dot.RED_DOT_TYPE_ADVENTURE_TREASURE_TAB)).toBe(true);
  await game.tap('福利');
  await choosePage(game, T.ACTIVITY_TYPE_ADVENTURE_TREASURE);
  await game.read('60/100');
  await claim(game, '一键领取');
  expect([isLit(game, Dot.RED_DOT_TYPE_ADVENTURE_TREASURE_TAB), await dueRewards(game)]).toEqual([false, []]);
  // With nothing due the button still answers, but only with a message.
  await game.tap('一键领取');
  await game.read('暂无可领取的奖励');

  await game.tap('解锁高级宝藏');
  await buy(game);
  await game.read('高级宝藏已解锁');
  // The peer no longer offers these goods once they are bought, so asking for their sale throws.
  expect(() => saleOf(game.player, 2201)).toThrow();
  await game.tap('购买等级');
  await game.read('升至8级，可领取以下奖励');
  await game.tap('descBtn');
  await game.read('已是最少购买数量');
  // The smallest purchase, one level, leads to level 8, so the treasure stands at 7. The maximum
  // adds 13 levels and reaches 20, which costs 13 * 50 = 650 gems.
  await game.tap('最大');
  await game.tap('addBtn');
  await game.read('已达可购买上限');
  await game.read(String(13 * 50));
  const gems = owned(game, PROP_ID.PROP_ID_GEM);
  await game.tap('buyBtn');
  await closeRewards(game);
  expect(gems - owned(game, PROP_ID.PROP_ID_GEM)).toBe(13 * 50);
  await game.read('100/100');
  await claim(game, '一键领取');
  // At the top level with everything claimed, neither claiming nor buying levels is offered any
  // more.
  expect([game.sees('一键领取'), game.sees('购买等级')]).toEqual([false, false]);
  expectSameStock(game);
});

it("a day's task raises the treasure while its page is open", async () => {
  const game = await enterWithActivities();
  await openPage(game, T.ACTIVITY_TYPE_ADVENTURE_TREASURE);
  await game.tap('taskBtn');
  await game.tap('领取');
  await game.run(3);
  expect(owned(game, PROP_ID.PROP_ID_ADVENTURE_BADGE)).toBe(470);
  const { AdventureTreasureMainView } = await import('#activities/packs/treasure/AdventureTreasureMainView');
  // Closes whatever lies above the task board as well, however many windows that is, until the
  // treasure's page is in front again.
  while (game.isOpen('TasksBoardView')) await game.close();
  await game.run(1);
  // The first test reads 60/100 after the same entry, so this task is worth 10.
  expect(game.shown(AdventureTreasureMainView)[0].expLabel.string).toBe('70/100');
});

it('hero supply lights its dot once a day until bought, pays the days that have passed, and leaves at its end', async () => {
  let game = await enterWithActivities();
  expect(isLit(game, Dot.RED_DOT_TYPE_HERO_SUPPLY_TAB)).toBe(true);
  await openPage(game, T.ACTIVITY_TYPE_HERO_SUPPLY);
  expect(isLit(game, Dot.RED_DOT_TYPE_HERO_SUPPLY_TAB)).toBe(false);
  await game.tap('第1天');
  await game.read('立即可领');
  await buy(game);
  // Before the purchase the dot only invites a visit, and opening the page put it out. Now it
  // stands for a reward that is due.
  expect(isLit(game, Dot.RED_DOT_TYPE_HERO_SUPPLY_TAB)).toBe(true);
  await claim(game, 'payBtn');
  expect(game.all('greenLightObj')).toHaveLength(2);
  await game.tap('payBtn');
  await game.read('奖励已领取');

  // Coming back yields a new game, so the variable must be replaced; the old one is no longer the
  // running client.
  game = await comeBack(game, 3);
  expect(isLit(game, Dot.RED_DOT_TYPE_HERO_SUPPLY_TAB)).toBe(true);
  // Leaves the activity 30 seconds, enough to open the page and claim. The later run of 30 seconds
  // then passes the end for certain.
  game.player.activities.end(T.ACTIVITY_TYPE_HERO_SUPPLY, 30);
  await game.run(2);
  await openPage(game, T.ACTIVITY_TYPE_HERO_SUPPLY);
  await claim(game, '第4天');
  // The first day left 2 lights. Claiming on day 4 pays days 2, 3 and 4 together, which makes 5.
  expect(game.all('greenLightObj')).toHaveLength(5);
  expectSameStock(game);
  await game.run(30);
  expect(game.sees('开通立得')).toBe(false);
});

/** Opens the page of the treasure a minute before its end. */
async function openLateTreasure(): Promise<Game> {
  // The clock offset is in milliseconds and the times are in seconds. With an end at 10000 and the
  // present at 4000, the clock moves on by 5940 seconds, or 5940000 milliseconds, and 60 seconds
  // remain.
  const game = await enterWithActivities({
    before(player, peer) {
      const { EndTime } = player.activities.get({ ActivityType: T.ACTIVITY_TYPE_ADVENTURE_TREASURE });
      peer.controls.clockOffset += 1000 * (EndTime - 60 - player.now);
    },
  });
  await openPage(game, T.ACTIVITY_TYPE_ADVENTURE_TREASURE);
  return game;
}

it('a treasure that ends while its page is open pays by mail what was reached, and begins anew', async () => {
  const game = await openLateTreasure();
  await game.tap('解锁高级宝藏');
  await buy(game);
  await game.read('高级宝藏已解锁');
  // 80 seconds outlast the 60 that remain. The next treasure starts locked, so the unlock offer
  // returns although the last one was bought.
  await game.run(80);
  await game.read('解锁高级宝藏');
  expect(await dueRewards(game)).toEqual([]);
  const before = owned(game, PROP_ID.PROP_ID_STAR_STONE);
  await game.close();
  await openFromMore(game, '邮件');
  await game.tap('重要邮件');
  await game.tap('冒险宝藏奖励');
  await game.tap('领取');
  await closeRewards(game);
  expect(owned(game, PROP_ID.PROP_ID_STAR_STONE)).toBeGreaterThan(before);
  expectSameStock(game);
});

it.each([
  { offer: '购买等级', buyButton: 'buyBtn' },
  { offer: '解锁高级宝藏', buyButton: 'payBtn' },
])('$offer sells nothing of the next treasure in a window that has stood open since the last', async ({ offer, buyButton }) => {
  const game = await openLateTreasure();
  await game.tap(offer);
  const gems = owned(game, PROP_ID.PROP_ID_GEM);
  // The window was opened for the old treasure and stays open across its end, so its button must
  // not buy anything for the new one.
  await game.run(80);
  await game.tap(buyButton);
  await game.read('活动已结束', 1);
  expect([owned(game, PROP_ID.PROP_ID_GEM), game.sees('模拟支付')]).toEqual([gems, false]);
  await game.tap(offer);
  await game.tap(buyButton);
  // Opened afresh, the same offer sells again. Levels cost gems at once while the unlocking leads
  // to a payment window, so either sign counts as the sale.
  await game.until(() => game.sees('模拟支付') || owned(game, PROP_ID.PROP_ID_GEM) < gems, 'the sale', 3);
});
