/*
 * Fights and wins one arena battle for each kind of bad line. The same fault is set up twice per
 * fight, just before the tap that starts it and just before the foes are weakened, so that the
 * start request and the completion request both meet it. The win must then show in the peer's
 * standings and on the arena's page.
 */
import { afterEach, expect, test } from 'vitest';
import { standingOf } from '#peer/arena/standings';
import type { Player } from '#peer/Player';
import type { MessageClass } from '#protocol/message';
import { pb } from '#protocol/pb';
import { endGame, type Game } from '../play/Game';
import { enterArena } from './play';

afterEach(endGame);

const SETTLED_SEASON = 5;
const WEAKEST = 3;
const standing = (player: Player) => standingOf(player.server, SETTLED_SEASON, player);

/** The line breaks as the server has acted, and stays away. The player answers what he is asked. */
const cutFor =
  (seconds: number) =>
  (game: Game, request: MessageClass): void => {
    const { controls } = game.peer;
    const pressOk = (): void => {
      for (const button of game.all('NetworkConfirmPopupView/btnOK')) game.client.player.tap(button);
    };
    controls.on(request, { drop: true, loseReply: true });
    controls.refusedConnects = Infinity;
    // Connects are refused until this timer fires. With 8 seconds, they are accepted again from
    // 8000 ms on, and the prompts are confirmed at 8500 ms, when a retry can get through.
    setTimeout(() => (controls.refusedConnects = 0), seconds * 1000);
    setTimeout(pressOk, seconds * 1000 + 500);
  };

test.each<[string, (game: Game, request: MessageClass) => void]>([
  ['away for 8 s', cutFor(8)],
  ['away for 40 s', cutFor(40)],
  [
    'deaf for 15 s',
    ({ peer: { controls } }) => {
      // This fault and the latency below ignore the request type that spoil passes, because they
      // affect the whole line from that moment.
      controls.silent = true;
      setTimeout(() => (controls.silent = false), 15_000);
    },
  ],
  ['slow by 1.2 s', ({ peer: { controls } }) => void (controls.latency = 600)],
])(
  'a fight is begun and won with a line that is %s at both ends',
  async (_, spoil) => {
    const play = await enterArena();
    const { game } = play;
    const before = standing(game.player).points;
    spoil(game, pb.StartAttackArenaTargetReq);
    await game.tap('免费挑战', WEAKEST);
    await game.until(() => game.isOpen('ArenaBattleStartView'), 'the fight', 70);
    await play.fightBegins();
    spoil(game, pb.CompleteAttackArenaTargetReq);
    play.weaken('foes');
    await play.resultShows('win');
    expect(standing(game.player).points).toBeGreaterThan(before);
    await play.backToHub();
    await game.read(String(standing(game.player).points));
  },
  120_000,
);
