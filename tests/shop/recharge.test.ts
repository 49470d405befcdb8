/*
 * Checks the recharge and spending pages of the activity centre: claims, badges, separate
 * schedules, the change of day and the end of a schedule. Payments are booked directly on the
 * peer's player, without the shop, and the pages are then opened by schedule and read. Where a
 * test depends on time, it moves the peer's day or ends an activity while the window is open.
 */
import { afterEach, expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { endGame, type Game } from '../play/Game';
import { reopened } from '../play/reopened';
import { requestsTo } from '../social/play';
import { closeRewards, enterWithActivities } from './play';

const { ACTIVITY_TYPE: A, TASK_TYPE } = pb;

afterEach(endGame);

/**
 * The task counts in hundredths, so 68 yuan are booked as 6800.
 */
const pay = (game: Game, yuan: number): void => game.player.did(TASK_TYPE.TASK_TYPE_PURCHASE_AMOUNT, { amount: yuan * 100 });
/**
 * The centre is opened by schedule and not by kind, since one kind can run under several
 * schedules.
 */
const scheduleOf = (game: Game, which: Partial<pb.ActivityInfo>): number => game.player.activities.get(which).ScheduleID;

async function openPage(game: Game, which: Partial<pb.ActivityInfo>): Promise<void> {
  await game.open('ActivityCenterMainView', scheduleOf(game, which));
  await game.run(1);
}

it('a reward is claimed, sinks to the end, and the badge of its page goes', async () => {
  const game = await enterWithActivities();
  const { ActivityCenterItemView } = await import('#activities/centre/ActivityCenterMainView');
  const badges = () => game.shown(ActivityCenterItemView).filter(button => button.redDotItemView.node.active).length;
  pay(game, 68);
  await openPage(game, { ActivityType: A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY });
  await game.read('已达成 1/5 天');
  const before = badges();
  await game.tap('claimBtn');
  await closeRewards(game);
  // One badge fewer and no claim button left. The first text with a slash is now '1/2', the
  // progress of an unclaimed reward, so the claimed one no longer leads the list.
  expect([badges(), game.all('claimBtn').length, game.texts('listView').find(text => text.includes('/'))]).toEqual([before - 1, 0, '1/2']);
  expect(await reopened(game)).toEqual([]);
});

it('two schedules of one kind count separately', async () => {
  const game = await enterWithActivities();
  // Starts a second schedule beside the one already running. The 30 paid complete a day for this
  // one but leave 7502 at none, so a shared count would show on one of the two pages.
  game.player.activities.start(A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY, { ActivityID: 7501 });
  pay(game, 30);
  await openPage(game, { ActivityID: 7502 });
  await game.read('已达成 0/5 天');
  await game.close();
  await openPage(game, { ActivityID: 7501 });
  await game.read('已达成 1/5 天');
});

it.each(['the open page', 'one that another covers meanwhile'])('a daily count starts again at midnight, on %s', async page => {
  const game = await enterWithActivities();
  pay(game, 68);
  const ActivityType = A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY_ACCUMULATE;
  await openPage(game, { ActivityType });
  // 68 yuan reach two of the rewards, so there is something that midnight can take away.
  expect(game.all('claimBtn')).toHaveLength(2);
  const { ActivityCenterItemView, ActivityCenterMainView } = await import('#activities/centre/ActivityCenterMainView');
  const [hub] = game.shown(ActivityCenterMainView);
  // The buttons are kept by entry, so the page's own one is found by its activity type. It is
  // needed to avoid it when covering the page and to return to it later.
  const ownButton = [...hub['buttons']].find(([entry]) => entry.activityType === ActivityType)![1];
  const isCovered = page !== 'the open page';
  if (isCovered) await game.tap(game.shown(ActivityCenterItemView).find(button => button !== ownButton)!.clickBtn);
  // Recording starts after the page has loaded, so that only requests caused by the new day are
  // counted.
  const requests = requestsTo(game);
  // The run that follows is longer than the 20 given here, so the day changes while the window is
  // open.
  game.peer.nextDay(20);
  await game.run(30);
  if (isCovered) await game.tap(ownButton.clickBtn);
  expect([game.all('claimBtn').length, game.sees('0/30')]).toEqual([0, true]);
  // The page that covers this one sends the request, too.
  expect(requests.filter(name => name === 'GetAccumulatedRechargeActivityInfosReq')).toHaveLength(isCovered ? 2 : 1);
});

it('the page of a schedule that ends gives way to another', async () => {
  const game = await enterWithActivities();
  const ActivityType = A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_CONSUME;
  // The end is set to 8 and the page opens after 2, so it is first seen alive and then vanishes
  // under the player.
  game.player.activities.end(ActivityType, 8);
  await game.run(2);
  await openPage(game, { ActivityType });
  await game.read('累计消耗钻石');
  await game.until(() => !game.sees('累计消耗钻石'));
  await game.run(1);
  // Only the page goes; the window around it has to stay open.
  expect(game.isOpen('ActivityCenterMainView')).toBe(true);
});
