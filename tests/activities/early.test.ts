/** What the server pushes while a player logs in. */
import { afterEach, describe, expect, it } from 'vitest';
import type { Player } from '#peer/Player';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';
import { isLit } from '../signin/play';

const { ACTIVITY_TYPE_DAILY_SIGN: sign, ACTIVITY_TYPE_DAILY_PROMOTION_PACK: dailyPacks } = pb.ACTIVITY_TYPE;

afterEach(endGame);

type Asked = typeof pb.GameLoginReq | typeof pb.GetActivityInfoListReq;

/** Logs in, and calls `announce` so many milliseconds after each request of the type reached the server. Returns the game and their number. */
async function enter(type: Asked, after: number, announce: (player: Player) => void, replyDelay = 0): Promise<[Game, () => number]> {
  // The count goes on past nine, though the announcements stop there. `enter` hands out a function
  // instead of the number because further requests may come after it has returned.
  let requests = 0;
  const game = await Game.enter({
    before(player, peer) {
      peer.controls.latency = 150;
      peer.controls.on(type, { delay: replyDelay });
      const { answer } = peer;
      // The timer starts when the request arrives, and the peer then answers as usual. With
      // `after` 50 and no reply delay, the announcement comes about 50 ms behind the reply; with
      // 100 and 400 it comes about 300 ms ahead of it. The limit of nine keeps the two sides from
      // going on forever if an announcement makes the client ask again.
      peer.answer = (asked, ...rest) => {
        if (asked === type && requests++ < 9) setTimeout(() => peer.act(() => announce(player)), after);
        // `answer` was taken off the peer, so `call` has to give it its `this` again.
        return answer.call(peer, asked, ...rest);
      };
    },
  });
  return [game, () => requests];
}
/**
 * Pairs the schedule ID that the client holds with the one that the server runs. The first is
 * undefined if the client has no such activity, and a comparison with the second then fails.
 */
const scheduleOf = (game: Game, type: pb.ACTIVITY_TYPE) => [
  game.client.services.ActivityModule.Data.getActivityDataByActivityType(type)?.scheduleID,
  game.player.activities.get({ ActivityType: type }).ScheduleID,
];

it('an activity that begins while the game is being built is live once the list has come', async () => {
  const [game] = await enter(pb.GameLoginReq, 20, player => player.activities.start(sign));
  await game.run(6);
  const [shown, running] = scheduleOf(game, sign);
  expect(shown).toBe(running);
});

it('payment that is closed while the game is being built, and a ban, count', async () => {
  const BanType = pb.BAN_ACC_REASON_TYPE.BAN_ACC_REASON_TYPE_BANNED_PROHIBITION;
  const [game] = await enter(pb.GameLoginReq, 20, player => {
    player.push(pb.BroadcastPaySwitch, { IsPayClose: true });
    player.push(pb.BroadcastBanUser, { BanUserInfo: { BanType, ExpireTime: player.now + 999 } });
  });
  await game.run(6);
  const { Data } = game.client.services.PlayerModule;
  expect([Data.getIsPayClose(), Data.isBanShutup()]).toEqual([true, true]);
});

it('a new run keeps its red dot, though the list still has the former run', async () => {
  const { RED_DOT_TYPE_ENERGY_FORST_PACK: dot } = pb.RED_DOT_TYPE;
  // The client may ask for the list again. Without this flag, a second request would start yet
  // another run and light the dot anew, which would hide the loss of the first one.
  let isOver = false;
  const [game] = await enter(pb.GetActivityInfoListReq, 50, player => {
    if (isOver) return;
    isOver = true;
    player.activities.start(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_ENERGY_FOREST_PACK);
    player.setRedDot(dot, 2);
  });
  await game.run(10);
  expect(isLit(game, dot)).toBe(true);
});

describe.each([
  ['before the list', 100, 400],
  ['right after the list', 50, 0],
  ['while the listed activities come', 500, 0],
])('announced %s', (_, after, replyDelay) => {
  it('the packs that midnight renews stay', async () => {
    // The day moves on at the first announcement, while it is still day 1. Later requests for the
    // list just repeat the renewals of the same midnight.
    const midnight = (player: Player) => {
      if (player.day === 1) player.server.peer.nextDay();
      player.activities.announceRenewals();
    };
    const [game] = await enter(pb.GetActivityInfoListReq, after, midnight, replyDelay);
    await game.run(10);
    const [shown, running] = scheduleOf(game, dailyPacks);
    expect(shown).toBe(running);
  });

  it('a new run replaces the former one, though the server announces one at each list', async () => {
    const [game, lists] = await enter(pb.GetActivityInfoListReq, after, player => player.activities.start(sign), replyDelay);
    await game.run(10);
    const [shown, running] = scheduleOf(game, sign);
    // Two requests for the list mean two new runs. The client has to end with the second, and has
    // to stop asking although a run was announced after that list as well.
    expect([shown, lists()]).toEqual([running, 2]);
  });
});
