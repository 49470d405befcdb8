/*
 * Rewards a player for days on which the payments reach a daily target. The totals are derived
 * afresh from the payment history for every request, and a counter per run and reward day
 * remembers what was claimed. The info reply, the reward claim and the list of unclaimed loot read
 * these totals by position, so the n-th qualifying day unlocks the reward of day n.
 */
import { pb } from '#protocol/pb';
import { midnight } from '../calendar';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { availability } from '../rules/attendance';
import { Payments } from '../rules/purchases';
import { row, rows } from '../tables';

const { ACTIVITY_TYPE_DAILY_SAVING: ActivityType } = pb.ACTIVITY_TYPE;
const GroupID = 1;

const claimOf = (player: Player, run: pb.ActivityInfo, day: number) => player.counter(`daily saving ${run.ScheduleID} ${day}`);

/** Returns the payments in yuan of all days that reached the target, and of today. */
function paidByDay(player: Player, run: pb.ActivityInfo): number[] {
  const cents = new Map<number, number>();
  const today = midnight(player.now);
  for (const payment of player.part(Payments).paid) {
    const day = midnight(payment.time);
    if (payment.time >= run.StartTime && payment.time < run.EndTime) cents.set(day, (cents.get(day) ?? 0) + payment.cents);
  }
  if (!cents.has(today)) cents.set(today, 0);
  // Days below the target drop out, so a missed day doesn't use up a reward day. Today stays in,
  // so that its progress can be shown. With a target of 6, payments of 6, then 3, then 4 yuan
  // today give [6, 4], and today is day 2.
  return [...cents].filter(([day, sum]) => day === today || isEnough(sum / 100)).map(([, sum]) => Math.floor(sum / 100));
}
/**
 * The default covers `paid[Day - 1]` for reward days that have no total yet.
 */
const isEnough = (yuan = 0): boolean => yuan >= row('DailySavingConst').DailyPayment;

const daysOf = ({ ActivityID }: pb.ActivityInfo) =>
  rows('DailySaving').filter(one => one.ActivityID === ActivityID && one.GroupID === GroupID);
function unclaimedOf(player: Player, run: pb.ActivityInfo): pb.Loot[] {
  const paid = paidByDay(player, run);
  return daysOf(run).flatMap(({ Day, Loots }) => (isEnough(paid[Day - 1]) && !claimOf(player, run, Day).value ? Loots : []));
}

export default (handlers: Handlers): void => {
  handlers.activity(ActivityType, { runs: 'newcomer', days: 14, ResID: 5, unclaimed: { name: '每日储蓄', loots: unclaimedOf } });

  handlers.on(pb.GetDailySavingActivityInfoReq, (_, { player }) => {
    const run = player.activities.get({ ActivityType });
    const days = daysOf(run);
    // More days can qualify than there are reward rows, so the surplus is cut off.
    const DayInfos = paidByDay(player, run)
      .slice(0, days.length)
      .map((PayAmount, i) => ({
        Day: i + 1,
        PayAmount,
        Available: availability(claimOf(player, run, i + 1).value > 0, isEnough(PayAmount)),
      }));
    return { AccumulateRechargeInfo: { GroupID, DayInfos } };
  });
  handlers.on(pb.GetDailySavingActivityRewardReq, ({ Day }, { player }) => {
    const run = player.activities.get({ ActivityType });
    const { Loots } = row('DailySaving', { ActivityID: run.ActivityID, GroupID, Day });
    ensure(isEnough(paidByDay(player, run)[Day - 1]));
    claimOf(player, run, Day).claim();
    return { Rewards: [player.give(Loots)] };
  });
};
