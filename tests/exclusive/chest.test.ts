/*
 * Takes the chest of exclusive equipment through activation, upgrades and opening, and checks that
 * the client offers the right step and books the contents once. `enterChest` writes the chest's
 * state on the peer before the game begins and then asks for the window. After that `offered`
 * tells from the visible buttons what the client takes to be next, and `expectSameGoods` compares
 * the stocks of both sides. Several tests lose or delay replies, or close the window early,
 * because neither may cost or give anything twice.
 */
import { afterEach, expect, it } from 'vitest';
import { allRelics, clipOfRelic } from '#content/exclusive/relics';
import { storyTeamLevel } from '#content/formulas';
import { UpgradeChest } from '#peer/handlers/upgradeChest';
import type { Player } from '#peer/Player';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { guildOfPlayer, withoutGuild } from '#tests/guild/seats';
import { owned } from '#tests/items/play';
import { endGame, Game } from '#tests/play/Game';
import { exclusiveOf, expectPiecesInStep } from './play';

afterEach(endGame);

const COIN = pb.PROP_ID.PROP_ID_EXCLUSIVE_CHEST_COIN;
/**
 * The coin has to stay first: `clipsOnPeer` leaves out the first entry to count clips alone.
 */
const goods = [COIN, ...allRelics.map(clipOfRelic)];
const clipsOnPeer = (game: Game): number => goods.slice(1).reduce((sum, id) => sum + game.player.count(id), 0);
const expectSameGoods = (game: Game) => expect(goods.map(id => owned(game, id))).toEqual(goods.map(id => game.player.count(id)));
/**
 * The names come in the order of this list, whatever their place on the screen, and the expected
 * lists keep to it.
 */
const offered = (game: Game): string[] =>
  ['activeBtn', 'freeLevelUpBtn', 'levelUpBtn', 'openChestBtn'].filter(name => game.all(name).length);

/**
 * The state is written before the caller's `before` runs, so that one can still change it. The
 * window isn't expected to be open at the end, since some tests count on its staying closed.
 */
async function enterChest(state: Partial<UpgradeChest> = {}, before?: (player: Player) => void): Promise<Game> {
  const game = await Game.enter({
    before(player) {
      Object.assign(player.part(UpgradeChest), state);
      before?.(player);
    },
  });
  await game.finish(exclusiveOf(game).openChestView());
  await game.run(1.5);
  return game;
}

it('goes from activation over free and paid upgrades to the opening, and begins anew', async () => {
  const game = await enterChest();
  const coin = game.player.count(COIN);
  const clips = clipsOnPeer(game);
  await game.tap('chestLevelBtn');
  await game.read('下一等级：3');
  await game.close();
  await game.tap('激活宝箱');
  // Three upgrades are free, and while one is left neither paying nor opening is offered.
  for (let i = 0; i < 3; i++) {
    expect(offered(game)).toEqual(['freeLevelUpBtn']);
    await game.tap('免费升级');
  }
  expect(offered(game)).toEqual(['levelUpBtn', 'openChestBtn']);
  await game.tap('luckDetailBtn');
  expect(game.texts('itemParent')).toContainEqual(expect.stringMatching(/^英雄专属:\d+\.\d\d%$/));
  await game.close();
  // The peer books the upgrade though its reply is lost, and the client asks again within the ten
  // seconds. A second booking would show as more than 130 coins spent.
  game.peer.controls.on(pb.UpgradeExclusiveEquipmentUpgradeChestReq, { loseReply: true });
  await game.tap('levelUpBtn');
  await game.run(10);
  expect(coin - game.player.count(COIN)).toBe(130);

  // Read before the opening, as the chest begins anew afterwards. The clips gained are this stage
  // plus one, for example 3 at stage 2.
  const { stage } = game.player.part(UpgradeChest);
  await game.tap('开启宝箱');
  // The reward doesn't appear with the tap but some time later, so `read` has to wait for it.
  expect(game.isOpen('RewardDisplayView')).toBe(false);
  await game.read('恭喜获得');
  await game.run(2);
  await game.close();
  await game.run(1);
  expect([offered(game), game.all('maskNode'), clipsOnPeer(game) - clips]).toEqual([['activeBtn'], [], stage + 1]);
  expectSameGoods(game);
  // The clips may have changed the pieces, so the client fetches them before they are compared.
  await game.finish(exclusiveOf(game).getExclusiveEquipPropDatas());
  expectPiecesInStep(game);
});

it('looks activated though all replies were lost', async () => {
  const game = await enterChest();
  await game.read('尚未激活');
  // Three lost replies use up all tries, so the client has to learn of the activation in another
  // way than by the reply.
  game.peer.controls.on(pb.ActiveExclusiveEquipmentUpgradeChestReq, { loseReply: true }, 3);
  await game.tap('激活宝箱');
  await game.run(30);
  expect([offered(game), game.sees('尚未激活')]).toEqual([['freeLevelUpBtn'], false]);
});

// At stage 5 only the opening is left; the note on the highest quality goes when the upgrades are
// used up too. With one paid upgrade left and luck at 3, the chance shown is 100%.
it.each([
  { state: { stage: 5 }, buttons: ['openChestBtn'], notes: ['已是最高品质'] },
  { state: { stage: 5, freeUpgrades: 3, paidUpgrades: 3 }, buttons: ['openChestBtn'], notes: [] },
  { state: { freeUpgrades: 3, paidUpgrades: 2, luck: 3 }, buttons: ['levelUpBtn', 'openChestBtn'], notes: ['升级成功率 100%'] },
])('offers what is left: $state', async ({ state, buttons, notes }) => {
  const game = await enterChest({ isActive: true, ...state });
  expect([offered(game), game.texts().filter(text => /最高品质|成功率/.test(text))]).toEqual([buttons, notes]);
});

it.each(['closed before the reply', 'closed halfway', 'without its animation'])('gives the contents once: %s', async how => {
  const game = await enterChest({ isActive: true, stage: 5 });
  const { GameUIManager, ViewForms } = game.client.services;
  const { EventManager, EventEnum } = game.client;
  let bookings = 0;
  // Listens before the chest is opened and counts how often rewards are booked; each of the three
  // ways must end at 1.
  EventManager.Instance.on(EventEnum.PROP_REWARDS_CHANGED, () => bookings++, game);
  if (how === 'without its animation') {
    const { SkeletonPlayer } = await import('#engine/animation/skeletonPlayer');
    // Without a skeleton the animation can't play, and the failure is announced as expected. The
    // reward must come nevertheless.
    game.all('normalSpine')[0].need(SkeletonPlayer).skeleton = null;
    game.expectFault(/animation "chest_/);
  }
  // The window closes 0.3 seconds after the press. With this delay the reply comes after that;
  // without it, the closing falls into what follows the reply.
  if (how === 'closed before the reply') game.peer.controls.on(pb.OpenExclusiveEquipmentUpgradeChestReq, { delay: 1500 });
  await game.press('开启宝箱');
  await game.run(0.3);
  if (how.startsWith('closed')) void GameUIManager.closeView(ViewForms.ExclusiveEquipmentChestView);
  await game.read('恭喜获得');
  await game.run(3);
  await game.close();
  expect([bookings, game.all('maskNode')]).toEqual([1, []]);
  expectSameGoods(game);
});

it('refreshes a chest whose state is another on the server', async () => {
  const game = await enterChest();
  // Changed on the peer alone after the window was opened, so the client still offers the
  // activation. The refusal has to make it fetch the true state.
  game.player.part(UpgradeChest).isActive = true;
  await game.tap('激活宝箱');
  await game.read('数据异常');
  expect(offered(game)).toEqual(['freeLevelUpBtn']);
});

it("opens once another member's donation has raised the guild far enough", async () => {
  const game = await enterChest({}, player => void (guildOfPlayer(player).level = 2));
  expect(game.isOpen('ExclusiveEquipmentChestView')).toBe(false);
  // The guild rises on the peer without word to the client, so the second opening has to find the
  // new level by itself.
  guildOfPlayer(game.player).level = 3;
  await game.finish(exclusiveOf(game).openChestView());
  expect(game.isOpen('ExclusiveEquipmentChestView')).toBe(true);
});

it('is closed below its team level, and to a player without a guild', async () => {
  // The window does open without a guild; it is the activation that is refused, and the peer must
  // stay untouched.
  const game = await enterChest({}, withoutGuild);
  await game.tap('激活宝箱');
  await game.read('该功能暂未开放');
  expect(game.player.part(UpgradeChest).isActive).toBe(false);
  await game.close();

  // Both sides get the level just below the limit, so that they agree on it.
  game.client.services.TeamModule.Data.TeamLevel.Value = game.player.part(Team).level = storyTeamLevel - 1;
  await game.finish(exclusiveOf(game).openChestView());
  expect(game.isOpen('ExclusiveEquipmentChestView')).toBe(false);
});
