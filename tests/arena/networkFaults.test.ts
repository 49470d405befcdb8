/*
 * Plays normal arena fights while requests or replies go missing, come late, or meet a closed
 * connection. The tests set a rule on the peer's controls before the tap that sends the request,
 * then compare what the peer has booked with what the client shows. That way a fight that was paid
 * for, counted or abandoned can't be charged, sent or asked about a second time unnoticed.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { standingOf } from '#peer/arena/standings';
import type { Player } from '#peer/Player';
import { Inventory } from '#peer/rules/Inventory';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { endGame } from '../play/Game';
import { causeFault, type NetworkFault, networkFaults } from '../play/networkFaults';
import { enterArena } from './play';

afterEach(endGame);

const { PROP_ID_NORMAL_ARENA_ATTACK_COUPON: COUPON, PROP_ID_GEM: GEM } = pb.PROP_ID;
const SETTLED_SEASON = 5;
const WEAKEST = 3;
const standing = (player: Player) => standingOf(player.server, SETTLED_SEASON, player);

test.each(Object.keys(networkFaults) as NetworkFault[])(
  'starts and wins a fight while the connection is %s after both requests',
  async fault => {
    const play = await enterArena();
    const { game } = play;
    const before = standing(game.player).points;
    const kinds = ['StartAttackArenaTargetReq', 'CompleteAttackArenaTargetReq'];
    // One call covers both requests, so it has to come before the first tap. The record it returns
    // is filled in while the fight runs and is compared at the end.
    const handled = causeFault(game, fault, kinds);
    await game.tap('免费挑战', WEAKEST);
    await game.until(() => game.isOpen('ArenaBattleStartView'), 'the fight', 70);
    await play.fightBegins();
    play.weaken('foes');
    await play.resultShows('win');
    expect(standing(game.player).points).toBeGreaterThan(before);
    await play.backToHub();
    await game.read(String(standing(game.player).points));
    expect(handled).toEqual({ done: new Set(kinds), twice: [] });
  },
  patience(2),
);

test('a player whose last coupon went with a lost reply can still begin the fight that it paid for', async () => {
  const play = await enterArena({
    before(player) {
      player.counter('free arena attacks', 'day').value = 5;
      // Adding the difference sets an exact stock whatever the player began with: 4 coupons get 1
      // - 4 = -3 and end at 1, and 50 gems get -50 and end at 0.
      for (const id of [COUPON, GEM]) player.part(Inventory).add(id, (id === COUPON ? 1 : 0) - player.count(id));
    },
  });
  const { game } = play;
  game.peer.controls.on(pb.StartAttackArenaTargetReq, { loseReply: true }, 3);
  await game.tap('attackBtn', WEAKEST);
  await game.read('网络不稳');
  // The peer has taken the coupon and the client knows it, although the replies to the attack were
  // lost.
  expect([game.player.count(COUPON), play.services.PropModule.getConsumePropCount(COUPON)]).toEqual([0, 0]);
  // This is another target than the first one, and nothing is left to pay with, so the fight can
  // begin only on the coupon already spent.
  await game.tap('attackBtn', 0);
  await play.fightBegins();
  expect([game.player.count(COUPON), game.player.count(GEM)]).toEqual([0, 0]);
});

test('a fight begins though the reply comes late and the hub is closed at that moment', async () => {
  const { game, fightBegins } = await enterArena();
  const { ArenaBattleModule } = await import('#modes/arena/ArenaBattleModule');
  game.peer.controls.on(pb.StartAttackArenaTargetReq, { delay: 6000 });
  await game.tap('免费挑战', WEAKEST);
  // The module is set once the late answer has arrived, which makes this the moment to close the
  // hub.
  await game.until(() => ArenaBattleModule.Instance.currentModule, 'the answer', 10);
  game.client.player.tap(game.all('ArenaMainView/closeBtn')[0]);
  await fightBegins();
});

test('an attack pressed while offline is dropped, not sent after the reconnect', async () => {
  const play = await enterArena();
  const { game } = play;
  const { controls } = game.peer;
  game.expectFault(/time ?out|closed|network/i);
  // Refusing connects before the drop keeps the client from reconnecting before the attack is
  // pressed.
  controls.refusedConnects = Infinity;
  game.peer.dropAll();
  await game.run(0.1);
  await game.tap('免费挑战', WEAKEST);
  await game.run(6);
  controls.refusedConnects = 0;
  for (const button of game.all('NetworkConfirmPopupView/btnOK')) game.client.player.tap(button);
  await game.until(() => game.client.services.GameNetService.isOpen(), 'the connection');
  await game.run(3);
  await game.tap('freeRefreshBtn');
  await game.run(1);
  const attacks: unknown[] = [];
  const { answer } = game.peer;
  game.peer.answer = (type, ...rest) => {
    if (type === pb.StartAttackArenaTargetReq) attacks.push(type);
    // The method was taken off its object, so call has to give it the peer as this again.
    return answer.call(game.peer, type, ...rest);
  };
  await game.tap('免费挑战', 0);
  await play.fightBegins();
  expect(attacks).toHaveLength(1);
});

test("a player who has left an unsettled fight isn't asked about it again after a reconnect", async () => {
  const play = await enterArena();
  const { game } = play;
  const { NetworkManager } = await import('#net/NetworkManager');
  game.expectFault(/time ?out|closed|dropped|network/i);
  await game.tap('免费挑战', WEAKEST);
  await play.fightBegins();
  game.peer.controls.on(pb.CompleteAttackArenaTargetReq, { mute: true }, 4);
  await play.quit();
  await game.run(30);
  await play.quit();
  // The client is made to believe that the connection is closed, which brings up the prompt. The
  // real check is restored before the way out is tapped, since leaving needs the true state.
  const isOpen = vi.spyOn(NetworkManager.Instance, 'isOpen').mockReturnValue(false);
  await game.until(() => game.isOpen('NetworkConfirmPopupView'), 'the way out', 100);
  isOpen.mockRestore();
  await game.run(1);
  await game.tap('NetworkConfirmPopupView/退出');
  await play.playing(pb.MAP_TYPE.MAP_TYPE_WORLD);
  game.peer.dropAll();
  await game.run(20);
  expect(game.isOpen('NetworkConfirmPopupView')).toBe(false);
});
