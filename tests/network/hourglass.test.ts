/*
 * Plays the real windows and map against a peer that is silent or slow, and checks when the
 * hourglass is on screen. It must turn for what the player waits for, a claim or a page, without
 * blocking further input, and stay away for requests made in the background.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { mailsOf } from '#peer/rules/Mailbox';
import { enterWorld } from '../map/world';
import { endGame, type Game } from '../play/Game';
import { closeRewards } from '../shop/play';
import { openFromMore } from '../social/play';

afterEach(endGame);

const FIELDS = 4;
const isTurning = (game: Game): boolean => game.all('Hourglass/glass').length > 0;

it('an hourglass turns while a claim waits for its reply, and the player can still open windows, claim more and walk', async () => {
  const { game, world, putAt, somewhereIn } = await enterWorld();
  await putAt(somewhereIn(FIELDS));
  await openFromMore(game, '邮件');
  const { controls } = game.peer;
  controls.silent = true;
  // Both claims are made during this silence, so both wait for their answers at the same time.
  setTimeout(() => (controls.silent = false), 30_000);
  await game.tap('维护补偿');
  await game.tap('领取');
  // The hourglass doesn't appear at once, only when the reply is still missing two seconds later.
  expect(isTurning(game)).toBe(false);
  await game.run(2);
  expect(isTurning(game)).toBe(true);
  await game.close();
  await game.tap('牧场的谢礼');
  await game.tap('领取');
  await game.close();
  await game.close();
  // Copies the numbers, because the node itself moves with the walk.
  const { x, y } = world.getTeamUnit()!.node;
  await game.walk(1, 0.4, 2);
  const walked = world.getTeamUnit()!.node;
  expect(Math.hypot(walked.x - x, walked.y - y)).toBeGreaterThan(100);
  expect(isTurning(game)).toBe(true);
  await game.until(() => !isTurning(game), 'both answers');
  await closeRewards(game);
  expect(mailsOf(game.player).flatMap(({ IsClaimed, Title }) => (IsClaimed ? Title : []))).toEqual(['牧场的谢礼', '维护补偿']);
});

it('requests that the player did not ask for show no hourglass', async () => {
  const { game } = await enterWorld();
  await game.run(5);
  game.peer.dropAll();
  // Slows the replies after the lost connection, so that an hourglass would have time to appear in
  // the 30 seconds checked below.
  game.peer.controls.latency = 1500;
  for (let t = 0; t < 60; t++) {
    await game.run(0.5);
    expect(isTurning(game)).toBe(false);
  }
});

it("an hourglass turns for a page that was slow to load, even after the device's clock was set back", async () => {
  const { game } = await enterWorld();
  // The requests after the login are over by then.
  await game.run(10);
  await openFromMore(game, '邮件');
  await game.close();
  vi.setSystemTime(Date.now() - 3_600_000);
  const { GameUIManager } = game.client.services;
  // Kept from before the spy, whose replacement calls it after a delay of 1.5 seconds.
  const { loadAssetByPath } = GameUIManager;
  vi.spyOn(GameUIManager, 'loadAssetByPath').mockImplementation(async path => {
    await new Promise(done => setTimeout(done, 1500));
    return loadAssetByPath.call(GameUIManager, path);
  });
  game.peer.controls.silent = true;
  await openFromMore(game, '排行');
  await game.until(() => isTurning(game), 'the hourglass', 10);
});
