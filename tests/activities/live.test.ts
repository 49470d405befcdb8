/*
 * Follows activities through a session: the login, the end of a run, the start of the next, and
 * the change of day. The tests act on the server's side through `game.player` or `game.peer`, let
 * time pass, and then look at what the client holds. Waiting is done with `game.until` where the
 * moment of a change isn't fixed, and with `game.run` where a set time is enough.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { Inventory } from '#peer/rules/Inventory';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';

const { ACTIVITY_TYPE_STARTER_PACK: first, ACTIVITY_TYPE_NOVICE_SIGN: sign, ACTIVITY_TYPE_VIP: vip } = pb.ACTIVITY_TYPE;
const { ACTIVITY_TYPE_ADD_TO_DESKTOP: desktop, ACTIVITY_TYPE_SERVER_100: overseas } = pb.ACTIVITY_TYPE;

afterEach(endGame);

const isLive = (game: Game, type: pb.ACTIVITY_TYPE) =>
  game.client.services.ActivityModule.Data.getActivityDataByActivityType(type) !== null;

it('modules learn of the login in their order; one that fails, at once or later, harms only itself', async () => {
  const heard: number[] = [];
  // The game is started without a login, so that the spies are in place before `enterAs` makes the
  // modules hear of it.
  const game = await Game.start();
  await import('#app/ModuleMap');
  const { activityModuleOf } = await import('#activities/core/activityModules');
  // The spies are set in the reverse of the expected order, so the order heard can't come from
  // this loop. `overseas` is watched too, and its absence from the result shows that its module
  // isn't told.
  for (const type of [desktop, overseas, vip, sign, first])
    vi.spyOn(activityModuleOf(type)!, 'onLoginSuccess').mockImplementation(() => {
      // Noted before the failure, so that a module that throws still counts as told.
      heard.push(type);
      if (type === first) throw new Error('planted');
      // One module throws at once and another returns a promise that rejects later. The modules
      // behind each of them must be told all the same.
      return type === vip && Promise.reject(new Error('planted'));
    });
  game.expectFault(/planted/);
  await game.enterAs('settled');
  await game.until(() => isLive(game, sign));
  expect(heard).toEqual([first, sign, vip, desktop]);
});

it('the peer can end an activity and start it again', async () => {
  const game = await Game.enter();
  await game.until(() => isLive(game, sign));
  game.player.activities.end(sign);
  await game.until(() => !isLive(game, sign), 'its end', 5);
  game.player.activities.start(sign);
  await game.until(() => isLive(game, sign), 'its start', 5);
});

it("points of a festival's last run are gone for a player who sees the next begin", async () => {
  const fund = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_FUND_QIXI;
  const score = pb.PROP_ID.PROP_ID_QIXI_SCORE;
  // Adds the difference to the present stock, so the player has 110 whatever he began with: with
  // 30 in stock, 80 are added.
  const game = await Game.enter({ before: player => player.part(Inventory).add(score, 110 - player.count(score)) });
  const shown = () => game.client.services.PropModule.getConsumePropCount(score);
  await game.until(() => isLive(game, fund));
  expect(shown()).toBe(110);
  game.player.activities.start(fund);
  await game.run(2);
  expect([shown(), game.player.count(score)]).toEqual([0, 0]);
});

it('an activity leaves at its end though its next run is hidden from this version of the client', async () => {
  const game = await Game.enter();
  await game.until(() => isLive(game, sign));
  const { Data } = game.client.services.ActivityModule;
  const live = Data.getActivityDataByActivityType(sign)!;
  // Read before the next run starts, so that the last check asks for the former schedule even if
  // `live` takes on new values.
  const formerID = live.scheduleID;
  // The activity now says that it doesn't suit this client, which keeps the next run from taking
  // its place. It must go at its end without a successor.
  vi.spyOn(live, 'isVersionMatch').mockReturnValue(false);
  game.player.activities.start(sign, { EndTime: game.player.now + 5 });
  await game.until(() => !isLive(game, sign), 'its end', 10);
  expect(Data.getActivityDataByScheduleID(formerID)).toBeNull();
});

it('the client sees each new day to which the peer moves on', async () => {
  const game = await Game.enter();
  const { EventManager } = await import('#framework/bus/EventManager');
  const { EventEnum } = await import('#framework/lists/EventEnum');
  const crossed = vi.fn();
  EventManager.Instance.on(EventEnum.SERVER_TIME_ON_CROSS_DAY, crossed);
  // 25 s of play go past the 20 given to `nextDay`. After the first pass there is one event and
  // day 2, after the second two events and day 3, so no crossing is missed or told twice.
  for (const day of [1, 2]) {
    game.peer.nextDay(20);
    await game.run(25);
    expect([crossed.mock.calls.length, game.player.day]).toEqual([day, day + 1]);
  }
});
