/*
 * Plays the fund screens of the client against the peer: tests enter with activities running, tap
 * labels and buttons, wait for texts, and then look at red dots, due rewards and stock. Progress
 * and endings are set straight on the peer's player, after which `run` gives the client time to
 * hear of them. Most checks pair what a screen shows with what the peer or the fund's own data
 * holds. The last test has no client and puts its requests to the peer directly.
 */
import { afterEach, expect, it } from 'vitest';
import { Caller } from '#peer/Caller';
import { Peer } from '#peer/Peer';
import { setPaymentClosed } from '#peer/rules/purchases';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { tapIcon } from '../cards/play';
import { endGame, type Game } from '../play/Game';
import { reopened } from '../play/reopened';
import { closeRewards, enterWithActivities, owned } from '../shop/play';
import { isLit } from '../signin/play';
import { buy, dueRewards, expectSameStock } from './play';

const { ACTIVITY_TYPE: T, RED_DOT_TYPE: Dot, PROP_ID, ERR_CODE, TASK_TYPE } = pb;

afterEach(endGame);

/**
 * The index chooses among the cards of the fund centre in their shown order, so callers depend on
 * that order: 0 is the growth fund and 1 the chapter fund.
 */
async function openCard(game: Game, nth: number): Promise<void> {
  await game.tap('clickNode', nth);
  await game.read('免费奖励');
  await game.run(1);
}
/**
 * One tap is enough for the whole ladder, because claiming any due reward claims the others too;
 * the tests check that nothing is due afterwards. At least one reward must be due, or the index
 * finds nothing and the helper throws.
 */
async function claimAll(game: Game): Promise<void> {
  await game.tap((await dueRewards(game))[0].node);
  await closeRewards(game);
}

it('a fund of rounds is claimed, bought and finished, and its next round is unbought with goods of its own', async () => {
  const game = await enterWithActivities();
  expect(isLit(game, RedDotEnum.RED_DOT_TYPE_FUND)).toBe(true);
  await tapIcon(game, '基金');
  await openCard(game, 1);
  await game.read('主线1-10');
  await claimAll(game);
  expect([isLit(game, Dot.RED_DOT_TYPE_UNIVERSAL_FUND_CHAPTER), await dueRewards(game)]).toEqual([false, []]);

  const { funds } = await import('#activities/packs/funds/FundModules');
  const fund = funds.of(T.ACTIVITY_TYPE_FUND_CHAPTER);
  // The goods and the promised gems have to be noted now, since claiming the last rewards moves
  // the same fund object on to its next round.
  const firstGoods = fund.ShopData?.PuchaseID;
  const promised = fund.Data.ladder.atOnce.get(PROP_ID.PROP_ID_GEM);
  await game.tap('解锁基金');
  await game.read('购买主线基金立即可领');
  await buy(game);
  // Buying takes the offer away and lights the badge again, because the paid rewards of the steps
  // already reached are now due.
  expect([game.sees('解锁基金'), isLit(game, Dot.RED_DOT_TYPE_UNIVERSAL_FUND_CHAPTER)]).toEqual([false, true]);
  const before = owned(game, PROP_ID.PROP_ID_GEM);
  await claimAll(game);
  // The gems are compared as a difference, so the player's earlier stock doesn't matter. What
  // arrives must equal what the ladder promised before the purchase.
  expect(owned(game, PROP_ID.PROP_ID_GEM) - before).toBe(promised);
  // Claiming the last rewards of a round closes the fund's screen and leaves the centre open
  // beneath it.
  expect([game.isOpen('FundView'), game.isOpen('FundEnterView')]).toEqual([false, true]);

  await openCard(game, 1);
  await game.read('主线3-7');
  expect(game.sees('解锁基金')).toBe(true);
  expect(fund.ShopData?.PuchaseID).not.toBe(firstGoods);
  // The new round already has free rewards waiting, as the player's progress carries over from the
  // round before.
  expect((await dueRewards(game)).length).toBeGreaterThan(0);
  expectSameStock(game);
  expect(await reopened(game)).toEqual([]);
});

it('the finished growth fund leaves the centre, and so does a fund that has ended', async () => {
  // The level is set before the client enters, so the growth fund's ladder is fully reached and a
  // single purchase and claim can finish it. `void` keeps the callback from returning the assigned
  // number.
  const game = await enterWithActivities({ before: player => void (player.part(Team).level = 70) });
  await tapIcon(game, '基金');
  await openCard(game, 0);
  await game.tap('解锁基金');
  await buy(game);
  await claimAll(game);
  game.player.activities.end(T.ACTIVITY_TYPE_FUND_TOWER);
  await game.run(6);
  const left = game.client.services.FundHelpTool.GetAvaliableFund().map(info => info.activityType);
  // The order counts here as well as the members. The growth fund is missing because it was
  // finished, the tower fund because it was ended.
  expect(left).toEqual([
    T.ACTIVITY_TYPE_FUND_HERO_PUB,
    T.ACTIVITY_TYPE_FUND_CHAPTER,
    T.ACTIVITY_TYPE_FUND_ARENA,
    T.ACTIVITY_TYPE_FUND_REFINE,
    T.ACTIVITY_TYPE_FUND_PUBUP,
  ]);
});

it('progress lights the badge; a refused claim and a failed fetch lose nothing', async () => {
  const game = await enterWithActivities();
  expect(isLit(game, Dot.RED_DOT_TYPE_UNIVERSAL_FUND_REFINE)).toBe(false);
  game.player.did(TASK_TYPE.TASK_TYPE_EQUIP_REFINE_TIMES, { amount: 2 });
  await game.run(1);
  expect(isLit(game, Dot.RED_DOT_TYPE_UNIVERSAL_FUND_REFINE)).toBe(true);
  await game.open('FundView', T.ACTIVITY_TYPE_FUND_REFINE);
  await game.read('精炼10次');
  // The refusal has to be used up by the tap that follows, because `claimAll` sends the same
  // request later and must succeed.
  game.peer.controls.on(pb.UniversalFundRewardReq, { code: ERR_CODE.ERR_CODE_SERVER_BUSY });
  await game.tap((await dueRewards(game))[0].node);
  await game.run(1);
  game.peer.controls.on(pb.GetUniversalFundInfoReq, { code: ERR_CODE.ERR_CODE_SERVER_BUSY }, 3);
  const { funds } = await import('#activities/packs/funds/FundModules');
  const fund = funds.of(T.ACTIVITY_TYPE_FUND_REFINE);
  // The fetch fails, and the fund must keep the data it had: `claimAll` would find no due reward
  // to tap if the failure had emptied the ladder.
  await game.finish(fund.getActivityDetail());
  await claimAll(game);
  expect(await dueRewards(game)).toEqual([]);

  // Each refresh scrolls the list back to the row that the player has reached.
  const { FundView } = await import('#activities/packs/funds/FundView');
  const [{ listView }] = game.shown(FundView);
  const place = listView.offsetY;
  listView.scrollToFraction(1);
  // Proves that the scroll really moved the list. Without this, the check after the refresh would
  // pass even if the refresh did nothing.
  expect(listView.offsetY).not.toBe(place);
  await game.finish(fund.getActivityDetail());
  expect(listView.offsetY).toBe(place);
  expectSameStock(game);
  expect(await reopened(game)).toEqual([]);
});

it("every fund's screen and pop-up have their pictures and texts", async () => {
  const game = await enterWithActivities();
  const { FundInstance } = await import('#activities/packs/funds/FundInstance');
  for (const { activityType, name } of FundInstance.Instance.fundList) {
    await game.open('FundView', activityType);
    await game.tap('解锁基金');
    await game.read(`${name}累计可得`);
    // Two windows are open by now, so the first close removes the pop-up and the second the fund's
    // screen.
    await game.close();
    await game.close();
  }
});

it('the pub leads to the fund of its pool while that runs', async () => {
  const game = await enterWithActivities();
  await game.open('PubMainView');
  await game.tap('基金');
  await game.read('使用限定招募券，再返招募券');
  await game.close();
  await game.close();
  game.player.activities.end(T.ACTIVITY_TYPE_FUND_PUBUP);
  await game.run(6);
  await game.open('PubMainView');
  // Waiting for a text of the pub makes sure that the screen is drawn before the absence of the
  // fund's button is judged.
  await game.read('幸运值');
  expect(game.sees('基金')).toBe(false);
});

it('a fund that stays while payment is closed sells nothing, and says why', async () => {
  const game = await enterWithActivities();
  setPaymentClosed(game.player);
  await game.run(1);
  await game.open('FundView', T.ACTIVITY_TYPE_FUND_PUBUP);
  await game.tap('解锁基金');
  // The index -1 picks the last pay button, the one in the pop-up, just as `buy` does.
  await game.tap('payBtn', -1);
  await game.read('该功能暂未开放', 1);
});

it('the peer refuses what is not due', async () => {
  const caller = new Caller(await Peer.open({ trafficKey: '0123456789abcdef' }), 'new');
  caller.player.did(pb.TASK_TYPE.TASK_TYPE_LEAVE_NEWBIE_MAP);
  // The replies are compared by position. The request for 21 levels gets the limit code, although
  // the player can't even pay for 1, so the peer checks the limit before the price.
  const codes = [
    caller.ask(pb.UniversalFundRewardReq, { ActivityID: T.ACTIVITY_TYPE_FUND_HERO_PUB }),
    caller.ask(pb.UniversalFundRewardReq, { ActivityID: T.ACTIVITY_TYPE_FUND_ARENA }),
    caller.ask(pb.GetAdventureTreasureActivityRewardReq, {}),
    caller.ask(pb.BuyAdventureTreasureActivityLevelReq, { DeltaLevel: 1 }),
    caller.ask(pb.BuyAdventureTreasureActivityLevelReq, { DeltaLevel: 21 }),
    caller.ask(pb.GetHeroSupplyInfoRewardReq, {}),
  ].map(reply => reply.Head?.Code);
  expect(codes).toEqual([
    ERR_CODE.ERR_CODE_ALREADY_CLAIMED,
    ERR_CODE.ERR_CODE_ACTIVITY_NOT_OPEN,
    ERR_CODE.ERR_CODE_ALREADY_CLAIMED,
    ERR_CODE.ERR_CODE_PROP_NOT_ENOUGH,
    ERR_CODE.ERR_CODE_LIMIT_REACHED,
    ERR_CODE.ERR_CODE_NOT_ALLOWED,
  ]);
});
