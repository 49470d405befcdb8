/*
 * Handles three kinds of sign-in: days claimed one by one, rounds whose due days are claimed
 * together, and a daily sign-in that moves on with each free claim. The first two belong to runs
 * of activities. They compare the days attended, which come from attend, with what was claimed,
 * which is stored under the run's ScheduleID and so begins anew with each run. The daily sign-in
 * keeps one state for the player and needs no attendance. A login day first counts attendance for
 * the running sign-ins and then updates the red dots.
 */
import { allFestivals } from '#activities/collection/festivals';
import { memberNames } from '#content/festivals/texts';
import { pb } from '#protocol/pb';
import { periodNumber } from '../calendar';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { attend, availability } from '../rules/attendance';
import type { ActivityPlan } from '../rules/Timetable';
import type { Unclaimed } from '../rules/unclaimed';
import { rows } from '../tables';

const { ACTIVITY_TYPE: T, RED_DOT_TYPE: Dot, TASK_TYPE, ERR_CODE } = pb;

// --- sign-ins with a reward for each day, claimed one by one

class SignedDays {
  /**
   * Holds the Day numbers of the rows, not their positions in the table.
   */
  readonly claimed = new Set<number>();
}
type DayRows = readonly { readonly Day: number; readonly Loot: readonly pb.Loot[] }[];

/**
 * The table holds the days of several activities, so each one has to pick out its own.
 */
const themedRows = (ActivityID: number): DayRows => rows('HolidaySign').filter(day => day.ActivityID === ActivityID);

function daysOf(player: Player, run: pb.ActivityInfo, days: DayRows) {
  const { claimed } = player.part(SignedDays, run.ScheduleID);
  const attended = attend(player, run);
  // With 3 days attended and day 1 claimed, days 2 and 3 are ready to claim, while day 4 isn't
  // reached yet.
  return days.map(({ Day }) => ({ Day, Available: availability(claimed.has(Day), Day <= attended) }));
}
/**
 * Gathers the loot of the days that are reached but not claimed. daysOf returns one entry for each
 * row in the same order, so the index finds the row of the entry.
 */
const unclaimedDays = (player: Player, run: pb.ActivityInfo, days: DayRows): pb.Loot[] =>
  daysOf(player, run, days).flatMap(({ Available }, i) => (Available === pb.AVAILABLE_TYPE.AVAILABLE_TYPE_ABLE ? days[i].Loot : []));

function claimDay(player: Player, run: pb.ActivityInfo, days: DayRows, Day: number) {
  // A Day that has no row is refused here, before anything is looked up or recorded for it.
  const { Loot } = days.find(day => day.Day === Day) ?? refuse(ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  const { claimed } = player.part(SignedDays, run.ScheduleID);
  ensure(!claimed.has(Day), ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
  ensure(Day <= attend(player, run), ERR_CODE.ERR_NOT_CONDITION);
  claimed.add(Day);
  return { Rewards: [player.give(Loot)] };
}

// --- sign-ins in rounds, where one claim gives all rewards that are due

class RewardedLogins {
  /** Number of rewarded days, in all rounds. */
  days = 0;
}
/**
 * Links each activity type that works in rounds to its table and its red dot. roundOf refuses
 * other types, and the login code goes through this map to set the dots.
 */
const roundSignIns = new Map<pb.ACTIVITY_TYPE, { table: 'SignActCoin' | 'SignActHero'; dot: pb.RED_DOT_TYPE }>([
  [T.ACTIVITY_TYPE_SIGN_COIN, { table: 'SignActCoin', dot: Dot.RED_DOT_TYPE_SIGN_REWARD_ACT_COIN }],
  [T.ACTIVITY_TYPE_SIGN_HERO, { table: 'SignActHero', dot: Dot.RED_DOT_TYPE_SIGN_REWARD_ACT_HERO }],
]);

/** Returns the round of the first unclaimed day, or else of the last claimed day. */
function roundOf(player: Player, run: pb.ActivityInfo) {
  const { table, dot } = roundSignIns.get(run.ActivityType) ?? refuse(ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  const rewarded = player.part(RewardedLogins, run.ScheduleID);
  // Attended days beyond the end of the table add nothing, as the slice stops at the last row.
  const counted = rows(table).slice(0, attend(player, run));
  // The number of rewarded days is also the index of the first unclaimed row. With rounds of 7
  // days, 8 days attended and 5 rewarded, index 5 is in round 1. After 7 rewarded days, index 7 is
  // in round 2. When everything is claimed, the minimum falls back to the last attended day. The
  // lookup needs at least one attended day.
  const { Round } = counted[Math.min(rewarded.days, counted.length - 1)];
  const inRound = (day: { Round: number }): boolean => day.Round === Round;
  // In the example above, LoginDays is 7 and days 6 and 7 are due. Day 8 belongs to the next round
  // and becomes due only once these two are claimed.
  return { Round, dot, rewarded, LoginDays: counted.filter(inRound).length, due: counted.slice(rewarded.days).filter(inRound) };
}

/**
 * Unlike roundOf, this isn't bound to one round: it takes the rewards of all days attended but not
 * yet rewarded.
 */
function unclaimedRounds(player: Player, run: pb.ActivityInfo): pb.Loot[] {
  const { table } = roundSignIns.get(run.ActivityType)!;
  return rows(table)
    .slice(player.part(RewardedLogins, run.ScheduleID).days, attend(player, run))
    .flatMap(({ Rewards }) => Rewards);
}

// --- daily sign-in. It advances only when the player signs in, so missed days lose nothing.

class DailySigns {
  /**
   * Number of free claims so far. It isn't reset at the end of the table; todayOf wraps it around
   * instead.
   */
  signed = 0;
  /**
   * Number of the day of the last free claim, as periodNumber counts days.
   */
  lastDay = 0;
}

function todayOf(player: Player) {
  const signs = player.part(DailySigns);
  const isSigned = signs.lastDay === periodNumber('day', player.now);
  const days = rows('DailySign');
  const hasPaid = player.progress({ TaskType: TASK_TYPE.TASK_TYPE_PURCHASE_TIMES }, 'day') > 0;
  // A claim has already raised `signed`, so one is taken off for the rest of that day to stay on
  // the same row. With 30 rows and 30 claims, the next day shows row 0 again; after claiming it,
  // (31 - 1) % 30 is still row 0.
  const day = days[(signs.signed - Number(isSigned)) % days.length];
  return { signs, isSigned, hasPaid, day, again: player.counter('sign in again', 'day') };
}

export default (handlers: Handlers): void => {
  // Takes the rows as a function, so that a table is read when the loot is asked for and not when
  // the plans are set up.
  const ofDays = (name: string, days: () => DayRows): Unclaimed => ({ name, loots: (player, run) => unclaimedDays(player, run, days()) });
  const plans: readonly [pb.ACTIVITY_TYPE, ActivityPlan][] = [
    [T.ACTIVITY_TYPE_NOVICE_SIGN, { runs: 'newcomer', days: 14, ResID: 2, unclaimed: ofDays('七日签到', () => rows('NoviceSign')) }],
    [T.ACTIVITY_TYPE_SIGN_COIN, { runs: 'newcomer', days: 14, unclaimed: { name: '金币签到', loots: unclaimedRounds } }],
    [T.ACTIVITY_TYPE_SIGN_HERO, { runs: 'newcomer', days: 24, unclaimed: { name: '英雄签到', loots: unclaimedRounds } }],
    ...allFestivals.map((festival): [pb.ACTIVITY_TYPE, ActivityPlan] => {
      const { sign } = festival.members;
      // The same number serves as the activity type of the plan and as the ActivityID that selects
      // the rows.
      return [sign, { runs: 'event', days: 10, unclaimed: ofDays(memberNames(festival).sign, () => themedRows(sign)) }];
    }),
  ];
  for (const [type, plan] of plans) handlers.activity(type, plan);
  // Stays out of the plans because those also decide which activities count attendance on a login
  // day.
  handlers.activity(T.ACTIVITY_TYPE_DAILY_SIGN, { runs: 'permanent' });

  const light = (player: Player): void => {
    for (const [ActivityType, { dot }] of roundSignIns) {
      const run = player.activities.find({ ActivityType });
      // Without a running activity the dot is cleared.
      player.setRedDot(dot, run && roundOf(player, run).due.length ? 1 : 0);
    }
  };
  handlers.onDeed(({ type }, player) => {
    if (type !== TASK_TYPE.TASK_TYPE_LOGIN_DAY) return;
    // Counts the day for every running sign-in of the plans, even if the player doesn't open its
    // page.
    for (const run of player.activities.running()) if (plans.some(([counted]) => counted === run.ActivityType)) attend(player, run);
    light(player);
  });
  handlers.onLogin((_, player) => light(player));

  const novice = (player: Player) => player.activities.get({ ActivityType: T.ACTIVITY_TYPE_NOVICE_SIGN });
  handlers.on(pb.GetNoviceSignInfoReq, (_, { player }) => {
    const days = daysOf(player, novice(player), rows('NoviceSign'));
    // Once all days are claimed, the client gets an empty list instead of the completed days.
    const isOver = days.every(({ Available }) => Available === pb.AVAILABLE_TYPE.AVAILABLE_TYPE_COMPLETE);
    return { NoviceSignInfo: { NoviceSignItemInfos: isOver ? [] : days } };
  });
  handlers.on(pb.GetNoviceSignRewardReq, ({ Day }, { player }) => claimDay(player, novice(player), rows('NoviceSign'), Day));

  handlers.on(pb.GetHolidaySignInfoReq, ({ ActivityID }, { player }) => ({
    HolidaySignInfo: { HolidaySignItemInfos: daysOf(player, player.activities.get({ ActivityID }), themedRows(ActivityID)) },
  }));
  handlers.on(pb.GetHolidaySignRewardReq, ({ ActivityID, Day }, { player }) =>
    claimDay(player, player.activities.get({ ActivityID }), themedRows(ActivityID), Day),
  );

  handlers.on(pb.GetSignRewardActInfoReq, ({ ActivityID }, { player }) => {
    const { Round, LoginDays, due } = roundOf(player, player.activities.get({ ActivityID }));
    // LoginDays covers both claimed and due days of the round, so the difference is what was
    // claimed: 7 days with 2 due give 5.
    return { CurRound: Round, LoginDays, RewardedDay: LoginDays - due.length };
  });
  handlers.on(pb.SignRewardActRewardReq, ({ ActivityID }, { player }) => {
    const { rewarded, due, dot } = roundOf(player, player.activities.get({ ActivityID }));
    ensure(due.length, ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
    // A plain sum is enough because the due days follow directly on the rewarded ones. Skipping a
    // day would shift the index that roundOf uses.
    rewarded.days += due.length;
    player.setRedDot(dot, 0);
    return { Rewards: [player.give(due.flatMap(day => day.Rewards))] };
  });

  handlers.on(pb.GetDailySignInfoReq, (_, { player }) => {
    const { day, isSigned, hasPaid, again } = todayOf(player);
    const FreeAvailable = availability(isSigned, true);
    // The second claim counts as reached only if the player has bought something today.
    const AgainAvailable = availability(again.value > 0, hasPaid);
    return { DailySignInfo: { GroupID: day.GroupID, Day: day.Day, FreeAvailable, AgainAvailable } };
  });
  handlers.on(pb.GetDailySignRewardReq, ({ IsAgain }, { player }) => {
    const { signs, day, isSigned, hasPaid, again } = todayOf(player);
    if (IsAgain) {
      // The second claim repeats the reward of the day just signed, so the free claim has to come
      // first.
      ensure(isSigned && hasPaid, ERR_CODE.ERR_NOT_CONDITION);
      again.claim();
    } else {
      ensure(!isSigned, ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
      signs.signed++;
      signs.lastDay = periodNumber('day', player.now);
    }
    // The row was chosen before `signed` grew, so the reward belongs to the day that the client
    // was shown.
    return { Rewards: [player.give(day.FreeLoot)] };
  });
};
