/*
 * Tests the limited packs that the game offers on certain occasions, such as a defeat or a lack of
 * wood. A test triggers the occasion through the client's activity module, and the peer's answer
 * fills the package list, from which the pop-up, its pager and the icon are shown. The tests then
 * buy packs, let them run out or lose replies, and check that list and screen still agree. Packs
 * are told apart on screen by their percentage.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { OfferedPacks } from '#peer/handlers/limitedPacks';
import { pb } from '#protocol/pb';
import { endGame, type Game } from '../play/Game';
import { closeRewards, enterWithActivities, owned, payCash } from '../shop/play';

const { ACT_MANUAL_TRIGGER_EVENT: On, PROP_ID } = pb;
const TYPE = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE;

afterEach(endGame);

const trigger = (game: Game, occasion: pb.ACT_MANUAL_TRIGGER_EVENT) =>
  game.finish(game.client.services.ActivityModule.triggerActivity(TYPE, occasion));
const packs = (game: Game) => game.client.services.LimitPackageModule.Data.packageList;

async function offer(game: Game, occasion: pb.ACT_MANUAL_TRIGGER_EVENT): Promise<void> {
  // Triggers the occasion twice on purpose: the repeat must not add a second pack, which the tests
  // see in the length of the list.
  await trigger(game, occasion);
  await trigger(game, occasion);
  await game.run(2);
}

it('a defeat brings a pack, which is bought once and takes its icon along', async () => {
  const game = await enterWithActivities();
  await offer(game, On.ACT_MANUAL_BOOS_TEAM_KILL_ALL);
  await game.read('1000%');
  const gems = owned(game, PROP_ID.PROP_ID_GEM);
  await game.tap('buyBtn');
  await payCash(game);
  await closeRewards(game);
  // The only pack is sold out, so both the pop-up and the icon go.
  expect([owned(game, PROP_ID.PROP_ID_GEM) - gems, game.isOpen('LimitPackagePopup'), game.sees('限时礼包')]).toEqual([300, false, false]);
  await offer(game, On.ACT_MANUAL_BOOS_TEAM_KILL_ALL);
  // The same occasion doesn't bring a pack back once it has been bought.
  expect(packs(game)).toEqual([]);
});

it('a pack can be bought though all replies to its offer were lost', async () => {
  const game = await enterWithActivities();
  game.expectFault(/time ?out/i);
  // The peer handles the trigger but its replies get lost, so the pack exists on the server while
  // the client has heard nothing from them.
  game.peer.controls.on(pb.TriggerActivityReq, { loseReply: true }, 3);
  await trigger(game, On.ACT_MANUAL_BOOS_TEAM_KILL_ALL);
  await game.run(3);
  expect(game.isOpen('LimitPackagePopup')).toBe(false);
  // The icon is there all the same, and pressing it shows the pack.
  await game.tap('限时礼包');
  await game.read('1000%');
});

it('a second pack waits for the first to close, and one of two purchases leaves it on sale', async () => {
  const game = await enterWithActivities();
  await offer(game, On.ACT_MANUAL_BOOS_TEAM_KILL_ALL);
  await offer(game, On.ACT_MANUAL_WOOD_RESOURCE_NOT_ENOUGH);
  // The pack at 500% is already offered but must stay hidden behind the open pop-up.
  expect(game.sees('500%')).toBe(false);
  await game.tapBeside();
  await game.read('500%', 3);
  await game.run(1);
  await game.tap('buyBtn');
  await payCash(game);
  await closeRewards(game);
  await game.run(4);
  // The second pack allows more than one purchase, so it stays in the list with one bought, beside
  // the untouched first.
  expect(packs(game).map(pack => pack.buyTimes)).toEqual([0, 1]);
  await game.close();
  await game.tap('限时礼包');
  await game.read('1000%');
  await game.tap('rightBtn');
  await game.read('500%');
});

it('the pager returns to its first page when a pack is gone, and reports that page', async () => {
  const game = await enterWithActivities();
  for (const occasion of [On.ACT_MANUAL_BOOS_TEAM_KILL_ALL, On.ACT_MANUAL_WOOD_RESOURCE_NOT_ENOUGH]) {
    await offer(game, occasion);
    await game.close();
  }
  const [{ AnalyticsService }, { EventManager }, { EventEnum }] = await Promise.all([
    import('#platform/analytics/AnalyticsService'),
    import('#framework/bus/EventManager'),
    import('#framework/lists/EventEnum'),
  ]);
  const reported = vi.spyOn(AnalyticsService.Instance, 'onShowActivityReport');
  await game.tap('限时礼包');
  await game.tap('rightBtn');
  // Raised while the second page shows, this makes the pager go back to the first.
  EventManager.Instance.emit(EventEnum.LIMIT_PACKAGE_UNABLE, 0);
  const [first] = packs(game);
  // One report comes from opening the pop-up and one from the return to the first page. Turning to
  // the second page by button reports nothing.
  expect(reported.mock.calls.map(call => call.at(-1))).toEqual([first.groupID, first.groupID]);
  await game.read(`${first.discount}%`, 1);
});

it('a pack that runs out unsold beside another is reported once, and followed by a last offer', async () => {
  const game = await enterWithActivities();
  await offer(game, On.ACT_MANUAL_BOOS_TEAM_KILL_ALL);
  await game.close();
  // Brings the end of the first pack to 20 s from now on the peer. The second pack is offered
  // later and keeps its own end.
  for (const pack of game.player.part(OfferedPacks).byGroup.values()) pack.EndTime = game.player.now + 20;
  await offer(game, On.ACT_MANUAL_WOOD_RESOURCE_NOT_ENOUGH);
  await game.close();
  // The spy starts after both offers, so it sees only what the client triggers by itself.
  const asked = vi.spyOn(game.client.services.ActivityModule, 'triggerActivity');
  const [{ LeftTime }] = packs(game);
  await game.run(LeftTime + 10);
  // Exactly one call, although the other pack is still running: the end of the first must not be
  // reported again at each tick.
  expect(asked.mock.calls).toEqual([[TYPE, On.ACT_MANUAL_GIFT_OFFOLINE_NOT_BUY]]);
  await game.read('1200%', 1);
});

it('without packs the pop-up closes and says so', async () => {
  const game = await enterWithActivities();
  const { GameViewCtrl } = await import('#ui/views/GameViewCtrl');
  const closed = vi.fn();
  // With nothing to show, the callback still has to run, or whoever waits for the pop-up to close
  // would wait for ever.
  await game.finish(GameViewCtrl.Instance.showLimitPackagePopup(0, closed));
  await game.run(1);
  expect([closed.mock.calls.length, game.isOpen('LimitPackagePopup')]).toEqual([1, false]);
});

it("a pack's countdown runs while the player looks at it", async () => {
  const game = await enterWithActivities();
  await offer(game, On.ACT_MANUAL_BOOS_TEAM_KILL_ALL);
  await game.read('1000%');
  const [before] = game.texts('timeTxt');
  await game.run(3);
  // Compares the two texts as strings, which works as long as both have the same number of digits.
  expect(game.texts('timeTxt')[0] < before).toBe(true);
});
