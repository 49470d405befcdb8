import { goods } from '#content/items/items';
import { activityTexts } from '#content/shop/activityTexts';
import { amount } from '#content/shop/goods';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { periodNumber } from '../calendar';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import type { ActivityPlan } from '../rules/Timetable';

const { ACTIVITY_TYPE: A, TASK_TYPE: T, AVAILABLE_TYPE: State, REFRESH_TYPE, PROP_ID } = pb;

/** An activity with rewards for payments or spent items. */
interface Recharge extends ActivityPlan {
  ActivityType: pb.ACTIVITY_TYPE;
  ActivityID: number;
  /** The action to count. `unit` is the amount for one step of a task, such as 100 cents for a yuan. */
  counts: { type: pb.TASK_TYPE; id: number; unit: number };
  task: pb.TASK_TYPE;
  params?: number[];
  targets: number[];
  isDaily?: boolean;
  hasChest?: boolean;
}

const money = { type: T.TASK_TYPE_PURCHASE_AMOUNT, id: 0, unit: 100 };
const payingDays = (yuan: number, ResID: number, runs: Recharge['runs']): Recharge => ({
  ActivityType: A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY,
  ActivityID: 7500 + ResID,
  ResID,
  runs,
  counts: money,
  task: T.TASK_TYPE_PURCHASE_TOTAL_AMOUNT_DAY,
  params: [yuan],
  targets: [1, 2, 3, 4, 5],
});
const typeAndRuns = (ActivityType: pb.ACTIVITY_TYPE, runs: Recharge['runs']) => ({ ActivityType, ActivityID: ActivityType, runs });

const recharges: readonly Recharge[] = [
  payingDays(6, 1, 'newcomer'),
  payingDays(68, 2, 'event'),
  {
    ...typeAndRuns(A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_TOTAL, 'newcomer'),
    counts: money,
    task: T.TASK_TYPE_PURCHASE_TOTAL_AMOUNT,
    targets: [30, 98, 328, 648, 1000, 2000],
    hasChest: true,
  },
  {
    ...typeAndRuns(A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY_ACCUMULATE, 'event'),
    counts: money,
    task: T.TASK_TYPE_PURCHASE_TOTAL_AMOUNT,
    targets: [30, 68, 128, 328, 648],
    isDaily: true,
  },
  {
    ...typeAndRuns(A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_CONSUME, 'event'),
    counts: { type: T.TASK_TYPE_CONSUME_PROP, id: PROP_ID.PROP_ID_GEM, unit: 1 },
    task: T.TASK_TYPE_CONSUME_PROP,
    params: [PROP_ID.PROP_ID_GEM],
    targets: [500, 1500, 3000, 6000, 12_000],
  },
  {
    ...typeAndRuns(A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_GEN, 'event'),
    counts: { type: T.TASK_TYPE_OWN_GEM_COUNT_IN_GEM_STORE, id: 0, unit: 1 },
    task: T.TASK_TYPE_OWN_GEM_COUNT_IN_GEM_STORE,
    targets: [300, 980, 3280, 6480, 12_800],
  },
];

export const CHEST_TASK_ID = 100;
const lootsOf = (step: number) =>
  [
    amount(goods.pubTicket.id, 2 * step),
    amount(PROP_ID.PROP_ID_COIN, 2000 * step),
    amount(PROP_ID.PROP_ID_STAR_STONE, 5 * step),
    amount(goods.heroChest.id, Math.floor(step / 3)),
  ].filter(({ Value }) => Value > 0);

/** Counted amounts by day, for one run of the activity. */
class RechargeTally {
  readonly byDay = new Map<number, number>();
}
const today = (player: Player): number => periodNumber('day', player.now);

const runningRecharges = (player: Player) =>
  player.activities.running().flatMap(({ ActivityType, ActivityID, ScheduleID }) => {
    const plan = recharges.find(one => one.ActivityType === ActivityType && one.ActivityID === ActivityID);
    return plan ? [{ plan, ScheduleID }] : [];
  });

/** Returns the value that a run's targets are compared with. */
function progressOf(player: Player, { counts, task, params = [], isDaily }: Recharge, scheduleID: number): number {
  const { byDay } = player.part(RechargeTally, scheduleID);
  const amounts = (isDaily ? [byDay.get(today(player)) ?? 0] : [...byDay.values()]).map(sum => sum / counts.unit);
  if (task === T.TASK_TYPE_PURCHASE_TOTAL_AMOUNT_DAY) return amounts.filter(yuan => yuan >= params[0]).length;
  return Math.floor(amounts.reduce((sum, one) => sum + one, 0));
}

const claims = (player: Player, scheduleID: number, { TaskID, RefreshType }: { TaskID: number; RefreshType: pb.REFRESH_TYPE }) =>
  player.counter(`recharge ${scheduleID} ${TaskID}`, RefreshType === REFRESH_TYPE.REFRESH_TYPE_DAILY ? 'day' : 'ever');

function describeRecharge(player: Player, { plan, ScheduleID }: ReturnType<typeof runningRecharges>[number]) {
  const reached = progressOf(player, plan, ScheduleID);
  const RefreshType: pb.REFRESH_TYPE = plan.isDaily ? REFRESH_TYPE.REFRESH_TYPE_DAILY : REFRESH_TYPE.REFRESH_TYPE_NONE;
  const tasks = plan.targets.map((TargetValue, i) => ({
    TaskID: i + 1,
    TaskType: plan.task,
    TaskParams: plan.params,
    TargetValue,
    RefreshType,
    Loots: lootsOf(i + 1),
  }));
  if (plan.hasChest)
    tasks.push({
      TaskID: CHEST_TASK_ID,
      TaskType: T.TASK_TYPE_FREE_REWARD,
      TaskParams: [],
      TargetValue: 0,
      RefreshType: REFRESH_TYPE.REFRESH_TYPE_DAILY,
      Loots: [amount(PROP_ID.PROP_ID_GEM, 20)],
    });
  const TaskItems = tasks.map(task => {
    const open = reached >= task.TargetValue ? State.AVAILABLE_TYPE_ABLE : State.AVAILABLE_TYPE_UNABLE;
    const AvailableType = claims(player, ScheduleID, task).value ? State.AVAILABLE_TYPE_COMPLETE : open;
    return { ...task, TaskProgress: Math.min(reached, task.TargetValue), AvailableType };
  });
  const HasCanClaimRewards = TaskItems.some(({ AvailableType }) => AvailableType === State.AVAILABLE_TYPE_ABLE);
  return { ActivityType: plan.ActivityType, ScheduleID, RechargeDays: reached, TaskItems, HasCanClaimRewards };
}
const schedules = (player: Player) => runningRecharges(player).map(run => describeRecharge(player, run));

function scheduleOf(player: Player, scheduleID: number) {
  const run = runningRecharges(player).find(({ ScheduleID }) => ScheduleID === scheduleID);
  ensure(run, pb.ERR_CODE.ERR_CODE_ACTIVITY_NOT_OPEN);
  return describeRecharge(player, run);
}
/** Rewards that are mailed when the activity ends. Daily tasks are left out, since they expire every day. */
const unclaimedOf = (player: Player, plan: Recharge, { ScheduleID }: pb.ActivityInfo): Plain<pb.Loot>[] =>
  describeRecharge(player, { plan, ScheduleID }).TaskItems.flatMap(({ AvailableType, RefreshType, Loots }) =>
    AvailableType === State.AVAILABLE_TYPE_ABLE && RefreshType === REFRESH_TYPE.REFRESH_TYPE_NONE ? Loots : [],
  );
function showBadge(player: Player): void {
  player.setRedDot(
    pb.RED_DOT_TYPE.RED_DOT_TYPE_RED_DOT_TYPE_ACCUMULATE_RECHARGE,
    Number(schedules(player).some(one => one.HasCanClaimRewards)),
  );
}

export default (handlers: Handlers): void => {
  for (const plan of recharges) {
    const name = activityTexts[`accumulate_recharge_help_tittle_${plan.ActivityType}`];
    const loots = (player: Player, run: pb.ActivityInfo) => unclaimedOf(player, plan, run);
    handlers.activity(plan.ActivityType, { ...plan, unclaimed: { name, loots } });
  }
  // The red dot is shared by five activities, each of which may end.
  handlers.onTimePassed(showBadge);
  handlers.onDeed(({ type, id, amount: done }, player) => {
    const counts = (plan: Recharge): boolean => plan.counts.type === type && plan.counts.id === id;
    if (!recharges.some(counts)) return;
    for (const { ScheduleID } of runningRecharges(player).filter(({ plan }) => counts(plan))) {
      const { byDay } = player.part(RechargeTally, ScheduleID);
      byDay.set(today(player), (byDay.get(today(player)) ?? 0) + done);
    }
    showBadge(player);
  });

  handlers.on(pb.GetTotalAccumulatedRechargeActivityStatusInfosReq, (_, { player }) => ({
    AccumulatedRechargeStatusInfos: schedules(player),
  }));
  handlers.on(pb.GetAccumulatedRechargeActivityInfosReq, ({ ScheduleID }, { player }) => ({
    AccumulatedRechargeInfos: [scheduleOf(player, ScheduleID)],
  }));
  handlers.on(pb.GetAccumulatedRechargeActivityRewardReq, ({ ScheduleID, TaskID }, { player }) => {
    const task = scheduleOf(player, ScheduleID).TaskItems.find(one => one.TaskID === TaskID);
    ensure(task && task.AvailableType !== State.AVAILABLE_TYPE_UNABLE);
    claims(player, ScheduleID, task).claim();
    showBadge(player);
    return { Rewards: [player.give(task.Loots)], TaskItem: { ...task, AvailableType: State.AVAILABLE_TYPE_COMPLETE } };
  });
};
