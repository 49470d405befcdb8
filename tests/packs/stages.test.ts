/*
 * Plays through the packs whose stages must be taken one after another, some free and some paid.
 * Most tests tap the cards on the screen, while a few call the pack's module directly to create
 * overlaps that tapping can't. They disturb claims with lost or late replies, refreshes and closed
 * windows, then compare the client's stage index and gems with the expected state. `curIndex` is
 * the next stage to take: 1 at the start, 2 after the first claim.
 */
import { afterEach, expect, it } from 'vitest';
import { stagedPacks } from '#content/limited/packs';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { endGame, type Game } from '../play/Game';
import { closeRewards, enterWithActivities, owned, payCash } from '../shop/play';
import { isLit } from '../signin/play';

const { PROP_ID_GEM } = pb.PROP_ID;

afterEach(endGame);

type Card = Awaited<ReturnType<typeof cardOf>>;
/**
 * Looks a card up by its label among those shown now. The window slides after a claim, so the
 * tests ask again for each stage instead of keeping a card. The `!` hides an undefined result,
 * which then fails where the card is used.
 */
async function cardOf(game: Game, stage: number) {
  const { MultiPackageItemGridViewCell } = await import('#activities/packs/stages/MultiPackageItemGridViewCell');
  return game.shown(MultiPackageItemGridViewCell).find(card => card.indexLabel.string === `Lv ${stage}`)!;
}

it('stages are taken in order, the window slides up to the last six, and at the end pager and icon go', async () => {
  const game = await enterWithActivities();
  expect(isLit(game, RedDotEnum.RED_DOT_TYPE_MULTI_PACKAGE)).toBe(true);
  await game.tap('连环礼包');
  await game.run(1);
  // Stage 3 is out of turn at the start, so the tap has to bring a message instead of a purchase.
  await game.tap((await cardOf(game, 3)).buyNode.node);
  await game.read('请先领取前面的礼包');
  for (const { stages } of stagedPacks) {
    for (const [i, [yuan, , times = 1]] of stages.entries()) {
      // A stage with `times` above 1 is bought that often before the next one opens, and its label
      // stays first meanwhile.
      for (let n = 0; n < times; n++) {
        // With 10 stages the first label runs from Lv 1 to Lv 5 and stays there, as 5 to 10 are
        // the last six. The formula needs packs of at least six stages.
        expect(game.texts().find(text => text.startsWith('Lv '))).toBe(`Lv ${Math.min(i + 1, stages.length - 5)}`);
        await game.tap((await cardOf(game, i + 1)).buyNode.node);
        if (yuan) await payCash(game);
        await closeRewards(game);
        await game.run(1);
      }
    }
  }
  expect([game.sees('连环礼包'), owned(game, PROP_ID_GEM)]).toEqual([false, game.player.count(PROP_ID_GEM)]);
});

it('the entry makes room for others when the last pack ends, and comes back with the next', async () => {
  const game = await enterWithActivities();
  // A function, because the screen has to be read anew at each check. '金猪' is seen just while
  // '连环礼包' is gone.
  const entries = () => ['连环礼包', '金猪'].map(name => game.sees(name));
  expect(entries()).toEqual([true, false]);
  const type = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_MULTI_STAGE_GIFT_PACK;
  game.player.activities.end(type, 4);
  await game.run(8);
  expect(entries()).toEqual([false, true]);
  game.player.activities.start(type);
  await game.run(4);
  expect(entries()).toEqual([true, false]);
});

it('a claim that no card shows loses nothing, and a second request is refused', async () => {
  const game = await enterWithActivities();
  const gems = owned(game, PROP_ID_GEM);
  const [pack] = game.client.services.MultiPackageModule.Data.activityList;
  // Both requests start before either is answered. One counts: the index goes from 1 to 2 and the
  // gems grow by 20, not by 40.
  await game.finish(Promise.all([pack.reqClaim(), pack.reqClaim()]));
  expect([pack.curIndex, owned(game, PROP_ID_GEM) - gems]).toEqual([2, 20]);
});

// The first case leaves at once, while the reply is held back; the second waits until the card
// shows its claimed mark.
it.each([
  ['before the reply', () => true],
  ['while its card is still celebrating', (card: Card) => card.claimedNode.active],
])('a player who leaves %s sees what a free stage has brought', async (_, isTimeToGo) => {
  const game = await enterWithActivities();
  await game.tap('连环礼包');
  await game.run(1);
  game.peer.controls.on(pb.GetMultiStageGiftPackFreeRewardReq, { delay: 1500 });
  const card = await cardOf(game, 1);
  await game.tap(card.buyNode.node);
  await game.until(() => isTimeToGo(card));
  // Makes sure that the gain wasn't shown before the window closes, or the case would prove
  // nothing.
  expect(game.sees('恭喜获得')).toBe(false);
  await game.close();
  await closeRewards(game);
  expect([game.isOpen('MultiPackageView'), owned(game, PROP_ID_GEM)]).toEqual([false, game.player.count(PROP_ID_GEM)]);
});

it.each([1, 3])('goes on to the next stage when the reply to a claim was lost %i times', async times => {
  const game = await enterWithActivities();
  await game.tap('连环礼包');
  await game.run(1);
  game.peer.controls.on(pb.GetMultiStageGiftPackFreeRewardReq, { loseReply: true }, times);
  await game.tap((await cardOf(game, 1)).buyNode.node);
  await game.run(30);
  const [pack] = game.client.services.MultiPackageModule.Data.activityList;
  expect([pack.curIndex, owned(game, PROP_ID_GEM)]).toEqual([2, game.player.count(PROP_ID_GEM)]);
  await closeRewards(game);
  await game.run(1);
  // Beyond the numbers, the screen must have moved on: card 1 is gone and card 2 has no lock.
  expect([game.sees('Lv 1'), (await cardOf(game, 2)).lockNode.active]).toEqual([false, false]);
});

it('counts a claim once if its reply comes after the packs were refreshed', async () => {
  const game = await enterWithActivities();
  await game.tap('连环礼包');
  await game.run(1);
  game.peer.controls.on(pb.GetMultiStageGiftPackFreeRewardReq, { loseReply: true });
  await game.tap((await cardOf(game, 1)).buyNode.node);
  const { MultiPackageModule: packs } = game.client.services;
  // The refresh already reports stage 2 as the next while the claim is still unanswered. If the
  // late reply moved the index again, it would be 3.
  await game.finish(packs.getActivityDetail());
  await game.read('恭喜获得', 10);
  expect([packs.Data.activityList[0].curIndex, owned(game, PROP_ID_GEM)]).toEqual([2, game.player.count(PROP_ID_GEM)]);
});

it('the next stage can be taken when the packs are refreshed while the last gain is still shown', async () => {
  const game = await enterWithActivities();
  await game.tap('连环礼包');
  await game.run(1);
  const { MultiPackageModule: packs } = game.client.services;
  // The flags say whether stages 1, 2 and 3 cost money; `entries` counts from 0, hence the `+ 1`.
  for (const [stage, isPaid] of [false, true, false].entries()) {
    await game.tap((await cardOf(game, stage + 1)).buyNode.node);
    if (isPaid) await payCash(game);
    await game.read('恭喜获得', 5);
    // Must happen before the rewards are closed: the refresh is meant to meet a gain that is still
    // on the screen.
    await game.finish(packs.getActivityDetail());
    await closeRewards(game);
    await game.run(1);
  }
  expect(packs.Data.activityList[0].curIndex).toBe(4);
});
