/** Activities, seasons and tasks that end or begin again while the game is open. */
import { afterEach, expect, it, vi } from 'vitest';
import { festivals } from '#activities/collection/festivals';
import { mailsOf } from '#peer/rules/Mailbox';
import { pb } from '#protocol/pb';
import { leaveTitanWith } from '../bosses/play';
import { endGame, type Game } from '../play/Game';
import { lit } from '../play/reopened';
import { enterWithActivities } from '../shop/play';

afterEach(endGame);

const { ACTIVITY_TYPE: T, AVAILABLE_TYPE: State } = pb;
const { dragonBoat } = festivals;

/** Lets days pass. The client follows with its next heartbeat. */
async function passDays(game: Game, days: number): Promise<void> {
  // Only the server's clock moves, by 86,400,000 ms a day. The offset is added to, so that several
  // calls in one test pile up.
  game.peer.controls.clockOffset += days * 86_400_000;
  await game.run(20);
}

it("a festival's fund isn't sold any more between the festival's end and its close", async () => {
  const game = await enterWithActivities();
  const { now } = game.player;
  // The fund ends after 5 s but closes only after 600 s. The run of 8 s below lands between the
  // two, where the page can still be opened but a purchase must be refused.
  game.player.activities.start(dragonBoat.members.fund, { EndTime: now + 5, CloseTime: now + 600 });
  await game.run(8);
  await game.open('ActivityDragonBoatBussinessMainView', 0);
  await game.run(1);
  await game.tap('payGetRewardBtn');
  await game.read('活动已结束');
  expect(game.isOpen('FundPayView')).toBe(false);
});

it("an open page's countdown is right again after a sleep of which the browser told nothing", async () => {
  const game = await enterWithActivities();
  await game.open('ShopView', pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_DAILY_PICK);
  await game.read('剩余11时59分');
  // One hour passes on the server while the client's own timers know nothing of it, so the
  // countdown has to drop from 11:59 to 10:59 by the next sync alone.
  game.peer.controls.clockOffset += 3_600_000;
  await game.run(20);
  expect(game.texts('cdTimer')).toEqual([expect.stringContaining('剩余10时59分')]);
});

it('the multi-stage packs come back with their next run', async () => {
  const game = await enterWithActivities();
  const { Data } = game.client.services.MultiPackageModule;
  expect(Data.isEnd).toBe(false);
  await passDays(game, 6);
  expect(Data.isEnd).toBe(true);
  // The same client session has to take up the new run: the flag went from false to true with the
  // end, and must fall back without a new login.
  game.player.activities.start(T.ACTIVITY_TYPE_MULTI_STAGE_GIFT_PACK);
  await game.run(4);
  expect(Data.isEnd).toBe(false);
});

it('kill rewards that nobody has fetched come by mail with the next season, once', async () => {
  const game = await enterWithActivities({ before: player => leaveTitanWith(player) });
  const letters = () => mailsOf(game.player).filter(({ Title }) => Title.includes('击败'));
  expect(letters()).toEqual([]);
  await passDays(game, 9);
  // The extra 20 s give a second copy of the letter time to arrive, which the length of 1 would
  // then catch.
  await game.run(20);
  expect(letters()).toHaveLength(1);
});

it("the temple's lobby opens on a level of the present run", async () => {
  const game = await enterWithActivities();
  const { HavocTempleModule: temple } = game.client.services;
  // An index of 7 beyond the last level stands for progress left over from another run. The lobby
  // must fall back to the last level and still show exactly one button to fight.
  vi.spyOn(temple.Data.currentBattleData, 'getCurrentLevelIndex').mockReturnValue(temple.Data.maxLevelIndex + 7);
  await game.open('HavocTemplePlayMainView');
  await game.run(1);
  expect([game.texts('currentLevelIndexText'), game.all('fightBtn').length]).toEqual([[String(temple.Data.maxLevelIndex)], 1]);
});

it("a task that is reset during its claim isn't marked as done", async () => {
  const game = await enterWithActivities();
  // 100 kills fulfil the task, so that there is a reward to claim when the page opens.
  game.player.did(pb.TASK_TYPE.TASK_TYPE_KILL_MONSTER, { amount: 100 });
  await game.open('ActivityDragonBoatBussinessMainView', 1);
  await game.read('击败100只怪物');
  const { taskModules } = await import('#activities/business/tasks/EventTaskModule');
  const tasks = taskModules.of(dragonBoat.members.task).Data.getTaskItemDatas();
  // The reply to the claim describes every task as just reset: no progress and nothing to fetch. A
  // client that marks the task as done on any successful reply would contradict it.
  const TaskItems = tasks.map(({ row: { TaskID } }) => ({ TaskID, Progress: 0, Available: State.AVAILABLE_TYPE_UNABLE }));
  game.peer.controls.on(pb.UniversalTaskRewardReq, { reply: { TaskItems, Rewards: [] } });
  await game.tap('领取');
  await game.run(1);
  // The array was taken before the claim, so this reads the same task objects again and relies on
  // the reply being written into them.
  expect(tasks.filter(task => task.available !== State.AVAILABLE_TYPE_UNABLE)).toEqual([]);
});

/** Red dots that are lit once a day for each device, not for each login. */
const reminders = /FOLLOW_AWEME_DAILY|FANS_GROUP_DAILY|PIGGY_BANK_DAY/;

it.each([
  ['new', 7],
  ['settled', 7],
  ['settled', 13],
] as const)('%s: after %i nights with the game open no dot is lit that a new login would not show', async (as, nights) => {
  // Splits each description at spaces and colons and keeps the second piece, so that dots from two
  // logins compare by that piece alone.
  const litDots = async () => (await lit()).map(dot => dot.split(/[ :]+/)[1]!).filter(dot => !reminders.test(dot));
  const game = await enterWithActivities({ as });
  for (let night = 0; night < nights; night++) {
    game.peer.nextDay(8);
    await game.run(20);
  }
  const seen = await litDots();
  // The second login shares the server, the storage and the time of the first game, so a
  // difference in dots can only come from what the long session kept.
  const again = await enterWithActivities({ as, peer: game.peer, storage: game.storage, now: Date.now() });
  await again.run(10);
  const litAtLogin = await litDots();
  // Compares in one direction only. A dot that appears just at the new login is allowed, while one
  // that the old session still shows alone is stale.
  expect(seen.filter(dot => !litAtLogin.includes(dot))).toEqual([]);
});
