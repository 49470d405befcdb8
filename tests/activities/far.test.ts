/** Activities of a player for whom each request takes 300 ms, or whose replies are lost. */
import { afterEach, expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { endGame, Game } from '../play/Game';
import { isLit } from '../signin/play';
import { requestsTo } from '../social/play';

const { ACTIVITY_TYPE_DAILY_SIGN: sign } = pb.ACTIVITY_TYPE;

afterEach(endGame);

/**
 * `spoil` gets the peer before the login, so its rules already hold for the first requests of the
 * session.
 */
const enterFar = (spoil?: (game: Game['peer']) => void): Promise<Game> =>
  Game.enter({
    before(_, peer) {
      peer.controls.latency = 150;
      spoil?.(peer);
    },
  });

it('all activities come within seconds, in the order of the list, though one reply is late', async () => {
  // This reply is held back for 2 s, while others need about 0.3 s. Activities that simply joined
  // as their replies came in would put this one out of order.
  const game = await enterFar(({ controls }) => controls.on(pb.GetMonthCardInfoReq, { delay: 2000 }));
  const { ActivityModule } = game.client.services;
  const { Data } = ActivityModule;
  await game.until(() => Data.isListed, 'the activities', 6);
  const live = Data.activityDataList.map(({ scheduleID }) => scheduleID);
  // The map's keys are cut down to the live activities, so one that was listed but isn't live
  // doesn't count as a break in the order.
  expect(live).toEqual([...Data.activityInfoMap.keys()].filter(id => live.includes(id)));
  expect(live.length).toBeGreaterThan(40);
  // After a delivery that may belong to any of them.
  await game.finish(ActivityModule.rereadRecords(), 4);
});

it('states that were lost with the connection are fetched again after the reconnect', async () => {
  const game = await enterFar();
  const { Data } = game.client.services.ActivityModule;
  const requests = requestsTo(game);
  // The request has just been seen, and its reply still needs its way back. Dropping the
  // connection now loses states that the client believes to be coming; waiting longer would let
  // them arrive.
  await game.until(() => requests.includes('GetUniversalFundInfoReq'), 'the funds');
  // With three connects refused, the client can't recover silently, and the player has to confirm
  // before it goes on.
  game.peer.controls.refusedConnects = 3;
  game.peer.dropAll();
  await game.read('确认', 10);
  await game.run(5);
  await game.tap('确认');
  await game.run(20);
  const funds = Data.activityDataList.filter(data => 'maxLevel' in data);
  expect(funds.length).toBeGreaterThan(10);
  // A fund whose state never came has no `maxLevel` yet. The types are listed instead of counted
  // so that a failure names the funds concerned.
  expect(funds.filter(fund => !fund.maxLevel).map(({ activityType }) => activityType)).toEqual([]);
});

it('what is sold stays away if payment is closed while the activities come, and comes once it opens', async () => {
  const game = await enterFar();
  const { Data } = game.client.services.ActivityModule;
  const { PlayerUtils } = await import('#player/PlayerUtils');
  const requests = requestsTo(game);
  await game.until(() => requests.includes('GetUniversalFundInfoReq'), 'the funds');
  // The switch falls into the middle of the loading, so activities that are still waiting for
  // their state must be held back as well as those already shown.
  game.peer.push(pb.BroadcastPaySwitch, { IsPayClose: true });
  await game.run(15);
  expect(Data.activityDataList.filter(({ activityType }) => PlayerUtils.isActivityPayClose(activityType))).toEqual([]);
  const free = Data.activityDataList.length;
  game.peer.push(pb.BroadcastPaySwitch, { IsPayClose: false });
  await game.run(15);
  // The margin of 30 shows that what was held back did come. The check above would also pass if
  // nothing on sale were ever listed.
  expect(Data.activityDataList.length).toBeGreaterThan(free + 30);
});

it("an event without rewards doesn't put out the red dot that it shares with the dragon boat festival", async () => {
  const game = await enterFar(({ controls }) => controls.on(pb.GetHolidayTaskActInfoReq, { reply: { Tasks: [], Stages: [] } }));
  await game.until(() => game.client.services.ActivityModule.Data.isListed);
  await game.run(2);
  expect([Dot.RED_DOT_TYPE_HOLIDAY, Dot.RED_DOT_TYPE_ACTIVITY_DRAGON_BOAT_HAPPY_DAY].map(dot => isLit(game, dot))).toEqual([false, true]);
});

it('two records of one type wait for each other, since their module holds the state of one', async () => {
  const game = await enterFar();
  const { Data } = game.client.services.ActivityModule;
  await game.until(() => Data.isListed);
  await game.run(2);
  const { scheduleID, closeTime } = Data.getActivityDataByActivityType(sign)!;
  // Both copies keep the type but get their own schedule: with ID 500 and close time 9000, they
  // have 501 and 9001, then 502 and 9002.
  const next = [1, 2].map(more => ({
    ...Data.activityInfoMap.get(scheduleID)!,
    ScheduleID: scheduleID + more,
    CloseTime: closeTime + more,
  }));
  const requests = requestsTo(game);
  const questions = () => requests.filter(name => name === 'GetDailySignInfoReq').length;
  game.peer.push(pb.BroadcastActivityInfo, { ActivityInfos: next });
  await game.run(0.4);
  // A round trip takes 300 ms, so after 0.4 s the first record is still waiting for its answer,
  // and the second may not have asked yet. After a full second both have asked, and the close time
  // tells that the later record is the one in place.
  expect(questions()).toBe(1);
  await game.run(0.6);
  expect([questions(), Data.getActivityDataByActivityType(sign)?.closeTime]).toEqual([2, closeTime + 2]);
});
