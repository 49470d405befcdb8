/** What a broken connection has lost, requests as well as pushes, is made up for after the reconnect. */
import { afterEach, expect, it, vi } from 'vitest';
import { newSeat, Title } from '#peer/guild/Guild';
import { guildsOf } from '#peer/guild/Guilds';
import { createOrder, markPaid } from '#peer/rules/purchases';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { withoutGuild } from '../guild/seats';
import { endGame, Game } from '../play/Game';
import { closeRewards, enterWithActivities, owned } from '../shop/play';

afterEach(endGame);

const { ACTIVITY_TYPE: T, RED_DOT_TYPE: Dot, PROP_ID } = pb;

/**
 * A type without data counts as not live, whether its activity has ended or the list has never
 * arrived.
 */
const isLive = (game: Game, type: pb.ACTIVITY_TYPE): boolean =>
  !!game.client.services.ActivityModule.Data.getActivityDataByActivityType(type);

it('activities whose list never came at the login come with the next reconnect', async () => {
  // Nine unanswered requests are meant to outlast the client's attempts during the 60 s, so that
  // it is left without a list.
  const game = await Game.enter({ before: (_, { controls }) => controls.on(pb.GetActivityInfoListReq, { mute: true }, 9) });
  await game.run(60);
  expect(isLive(game, T.ACTIVITY_TYPE_VIP)).toBe(false);
  // The muting has to go before the line drops, or the fetch after the reconnect would get no
  // answer either.
  game.peer.controls.reset();
  game.peer.dropAll();
  await game.until(() => isLive(game, T.ACTIVITY_TYPE_VIP), 'the activities', 20);
});

it('what is pushed while the client is offline is known after the reconnect, and nothing pops up', async () => {
  const game = await enterWithActivities();
  const { player, peer } = game;
  const { services } = game.client;
  // Fetched while the line is still up, because the order below is made when the client can ask
  // for nothing.
  const { PuchaseID } = (await game.finish((await import('#shop/store/ShopModule')).ShopModule.Instance.getDiamondGoods()))![0];
  // Two refused attempts keep the client away long enough for the changes below to be made without
  // a session, which the check for 0 sessions confirms.
  peer.controls.refusedConnects = 2;
  peer.dropAll();
  await game.run(0.2);
  expect(peer.sessions.size).toBe(0);
  const run = player.activities.start(T.ACTIVITY_TYPE_LIMIT_PACKAGE);
  player.activities.end(T.ACTIVITY_TYPE_DAILY_SAVING, 0);
  player.setRedDot(Dot.RED_DOT_TYPE_DRAGON_NEST, 3);
  // Read before the payment, so that the last checks can tell a server that paid nothing from a
  // client that missed the payment.
  const gems = owned(game, PROP_ID.PROP_ID_GEM);
  peer.act(() => markPaid(player, createOrder(player, PuchaseID)));

  await game.until(() => peer.sessions.size, 'the line', 10);
  await game.run(20);
  await closeRewards(game);
  expect(game.isOpen('LimitPackageView')).toBe(false);
  // Looks for the schedule of this very run, so that an older run of the same type can't satisfy
  // the check.
  expect(services.ActivityModule.Data.activityInfoMap.has(run.ScheduleID)).toBe(true);
  expect(isLive(game, T.ACTIVITY_TYPE_DAILY_SAVING)).toBe(false);
  expect(services.RedDotModule.getRedDotCount(Dot.RED_DOT_TYPE_DRAGON_NEST)).toBe(3);
  expect(player.count(PROP_ID.PROP_ID_GEM)).toBeGreaterThan(gems);
  expect(owned(game, PROP_ID.PROP_ID_GEM)).toBe(player.count(PROP_ID.PROP_ID_GEM));
});

it('a player who was away for 100 s gets a new connection at once, and one who was away for a minute keeps his', async () => {
  const game = await Game.enter();
  for (const [seconds, keeps] of [
    [60, true],
    [100, false],
  ] as const) {
    // Takes the session of the moment anew in each round, as the second round would have nothing
    // to compare with if the first had replaced it.
    const [line] = game.peer.sessions;
    game.client.application.hide();
    // Moves the clock without firing timers, as when the system suspends the app. The client can
    // learn of the absence only from the time it reads on its return.
    vi.setSystemTime(Date.now() + 1000 * seconds);
    game.client.application.show();
    await game.run(2);
    // There must be one session in both cases. Only its identity tells whether the old line was
    // kept or replaced.
    expect([game.peer.sessions.size, game.peer.sessions.has(line)]).toEqual([1, keeps]);
  }
});

it('background requests succeed though every reply takes 7 s, and show no error', async () => {
  const game = await Game.enter({
    before(player, { controls }) {
      // The server knows of 5, but its first four replies about the training are withheld, so the
      // client reaches that number only by asking again.
      player.part(Team).training.normal = 5;
      controls.on(pb.GetTeamTrainingInfoReq, { mute: true }, 4);
    },
  });
  const { player, peer } = game;
  const { RedDotModule, TrainingModule, GameViewCtrl } = game.client.services;
  const toasts = vi.spyOn(GameViewCtrl, 'showToast');
  const { TeleportModule } = await import('#world/teleport/TeleportModule');
  const teleports = [...TeleportModule.Instance.teleportDataMap.values()].flatMap(ofMap => [...ofMap.values()]);
  await game.run(3);
  const open = teleports.filter(({ Unlock }) => Unlock);
  // Locks the teleports on the client alone. Only a refetch that succeeds can unlock them again,
  // which makes its success visible.
  for (const teleport of open) teleport.Unlock = false;
  peer.dropAll();
  await game.run(0.1);
  // Set while the line is down, so the push is lost and the dot has to come from the slow request
  // after the reconnect.
  player.setRedDot(Dot.RED_DOT_TYPE_DRAGON_NEST, 3);
  // 3,500 ms count for each direction, which makes 7 s from question to reply.
  peer.controls.latency = 3500;
  // Not awaited, because the time it waits for passes only while the game runs.
  void TrainingModule.reddotCheck();
  await game.run(20);
  void TeleportModule.Instance.initFunctionInfos();
  await game.run(60);
  expect(RedDotModule.getRedDotCount(Dot.RED_DOT_TYPE_DRAGON_NEST)).toBe(3);
  // The first part guards the second: with no unlocked teleport at the start, the empty list would
  // prove nothing.
  expect([open.length > 0, open.filter(({ Unlock }) => !Unlock)]).toEqual([true, []]);
  expect([TrainingModule.Data.CurIndexNormal, toasts.mock.calls]).toEqual([5, []]);
});

it("a reconnect refetches one by one: the day first, then the open window; a lost reply doesn't block the next", async () => {
  const game = await Game.enter();
  await game.run(10);
  await game.open('MailView');
  const { controls } = game.peer;
  const asked: { what: string; at: number }[] = [];
  // Bound before the spy takes its place, since the replacement would otherwise call itself
  // without end.
  const take = controls.take.bind(controls);
  vi.spyOn(controls, 'take').mockImplementation(what => {
    asked.push({ what, at: Date.now() });
    return take(what);
  });
  // Three replies about the red dots are lost, yet the questions that follow in the queue must
  // still be asked, down to the last one awaited below.
  controls.on(pb.GetRedDotInfoListReq, { mute: true }, 3);
  controls.latency = 400;
  game.peer.dropAll();
  await game.until(() => asked.some(({ what }) => what === 'GetIMInfoReq'), 'the last question', 40);
  expect(asked.slice(0, 2).map(({ what }) => what)).toEqual(['HeartBeatReq', 'GetMailInfoListReq']);
  // Counts for each question how many fall within 400 ms of it, itself included. Questions at 0,
  // 400 and 800 give 1 each, as the bound is strict, while a burst of five gives 5. Two are
  // allowed, so one other question may overlap.
  const crowd = Math.max(...asked.map(({ at }) => asked.filter(other => Math.abs(other.at - at) < 400).length));
  expect(crowd).toBeLessThanOrEqual(2);
});

it('the shop adds activities that come after it was opened, and the activity centre opens with them', async () => {
  const game = await Game.start();
  // Set between the start and the login, so that the list is 4 s late and the shop opens without
  // it.
  game.peer.controls.on(pb.GetActivityInfoListReq, { delay: 4000 });
  await game.enterAs('settled');
  const shop = await game.open('ShopView');
  // Counts the buttons of both groups as they are before the list arrives. The shop stays open
  // from here on, so more buttons later mean that it has rebuilt itself.
  const early = shop.multBtnParent.content.children.length + shop.singleBtnParent.children.length;
  await game.until(() => isLive(game, T.ACTIVITY_TYPE_VIP), 'the last activity');
  await game.run(2);
  expect(shop.multBtnParent.content.children.length).toBeGreaterThan(early);
  await game.close();
  await game.open('ActivityCenterMainView');
  await game.run(1);
  expect(game.isOpen('ActivityCenterMainView')).toBe(true);
});

it('a player who joins or leaves a guild while offline learns of it after the reconnect', async () => {
  const game = await Game.enter({ before: withoutGuild });
  const { player, peer } = game;
  const { Data } = game.client.services.GuildModule;
  // Read from the server's side of the chat: the client must enter and leave the guild's room too,
  // not only change its own flag.
  const rooms = () => [...peer.chat.connections].flatMap(line => [...line.rooms]).filter(room => room.startsWith('guild'));
  const guild = guildsOf(player.server)[2];
  await game.run(3);
  expect([Data.IsJoinedGuild, rooms()]).toEqual([false, []]);
  // Writes the seat straight into the guild's data, and the line drops before the client has had
  // time to run, so only the refetch can tell it.
  guild.seats.push({ ...newSeat(player.roleID, player.now, Title.member), coins: 0 });
  peer.dropAll();
  await game.run(8);
  expect([Data.IsJoinedGuild, rooms()]).toEqual([true, [`guild_${guild.id}`]]);
  // The seat was added last, so taking the last one removes this player and nobody else.
  guild.seats.pop();
  peer.dropAll();
  await game.run(8);
  expect([Data.IsJoinedGuild, rooms()]).toEqual([false, []]);
});
