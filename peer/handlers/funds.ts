/*
 * Runs the funds, in which a player's progress unlocks levels with free rewards and further
 * rewards for payers. A fund has one or more rounds, and each round keeps its claims and its paid
 * flag in a Climb. The state of a fund is worked out anew from the progress count and these climbs
 * for each request, red dot and purchase. Claims raise the numbers in the climb, which in time
 * moves the player on to the next round.
 */
import { allFestivals } from '#activities/collection/festivals';
import { type FundPlan, funds, levelParams, roundNumber } from '#content/funds/funds';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { passedFloors } from '../modes/towers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { removePoints } from '../rules/Inventory';
import { Climb } from '../rules/ladders';
import { rows } from '../tables';
import { Story } from './tasks';

const { ERR_CODE, TASK_TYPE } = pb;

/**
 * Story tasks and tower floors have their own counts. Other deeds are looked up as task progress,
 * narrowed to one item if the plan names it.
 */
function countOf(player: Player, { counts: [deed, itemID] }: FundPlan): number {
  if (deed === 'STORY_TASK') return player.part(Story).claimedCount;
  if (deed === 'TOWER_FLOOR') return passedFloors(player, 0);
  return player.progress({ TaskType: TASK_TYPE[`TASK_TYPE_${deed}`], TaskParams: itemID ? [itemID] : [] });
}

/** Returns the player's state in a fund's first unfinished round, or in the last round. */
function fundState(player: Player, plan: FundPlan, { ScheduleID }: pb.ActivityInfo) {
  // The key joins the schedule and the round, so another run of the same fund starts with fresh
  // climbs.
  const climbOf = (index: number): Climb => player.part(Climb, `${ScheduleID} ${index}`);
  // A round is finished when the payers' rewards of all its levels are claimed. Claiming the free
  // ones alone doesn't open the next round.
  const open = plan.rounds.findIndex((levels, index) => climbOf(index).paid < levels.length);
  const index = open < 0 ? plan.rounds.length - 1 : open;
  const count = countOf(player, plan) + (player.isSettled ? (plan.headStart ?? 0) : 0);
  // The reached number counts the targets met: with targets of 5, 10 and 20, a count of 12 gives
  // 2.
  return {
    plan,
    count,
    climb: climbOf(index),
    round: roundNumber(plan, index),
    reached: plan.rounds[index].filter(target => target <= count).length,
  };
}

function fundOf(player: Player, ActivityID: number) {
  const run = player.activities.get({ ActivityID });
  return fundState(player, funds.find(({ type }) => type === run.ActivityType) ?? refuse(ERR_CODE.ERR_CODE_ACTIVITY_NOT_OPEN), run);
}

/**
 * Gives one pair per level, free rewards first and then those for payers. The table's row order is
 * the order of the levels.
 */
const levelsOf = (ActivityID: number, round: number) =>
  rows('UniversalFund').flatMap(row =>
    row.ActivityID === ActivityID && row.Round === round ? [[row.FreeRewards, row.PayRewards] as const] : [],
  );
/** Claims all rewards that are due, including those of following rounds. */
function takeAll(player: Player, plan: FundPlan, run: pb.ActivityInfo): pb.Loot[] {
  const { climb, round, reached } = fundState(player, plan, run);
  // Each call works out the state again after the last claim, so it moves to the next round once
  // one is finished. It ends when the current round has nothing due.
  return climb.hasDue(reached) ? [...climb.take(levelsOf(run.ActivityID, round), reached), ...takeAll(player, plan, run)] : [];
}

function lightDots(player: Player, plans: readonly FundPlan[]): void {
  // Deeds are frequent and often concern no fund, so this avoids going through the running
  // activities for nothing.
  if (!plans.length) return;
  for (const run of player.activities.running()) {
    const plan = plans.find(({ type }) => type === run.ActivityType);
    if (!plan) continue;
    const { climb, reached } = fundState(player, plan, run);
    // Also sets the dot to 0 when nothing is due, which turns it off after a claim.
    player.setRedDot(plan.dot, Number(climb.hasDue(reached)));
  }
}

/**
 * True if an action can change the fund's progress. A fund about an item changes with all actions that concern the item. Floors and the
 * story aren't counted by actions, and a new fund counts levels that the player already has, so these are checked whenever the player gains
 * any items.
 */
function isAffectedBy({ counts: [deed, itemID] }: FundPlan, type: pb.TASK_TYPE, id: number): boolean {
  if (itemID) return id === itemID;
  if (deed === 'STORY_TASK' || deed === 'TOWER_FLOOR') return type === TASK_TYPE.TASK_TYPE_GAIN_PROP_COUNT;
  return type === TASK_TYPE[`TASK_TYPE_${deed}`] || (deed === 'TEAM_LEVEL' && type === TASK_TYPE.TASK_TYPE_GAIN_PROP_COUNT);
}

export default (handlers: Handlers): void => {
  for (const plan of funds) {
    const { type, runs, days } = plan;
    // A fund that belongs to a festival has that festival's score item, which is removed when the
    // fund is cleared. Other funds have no score, and their clear step does nothing.
    const score = allFestivals.find(({ members }) => members.fund === type)?.score;
    const unclaimed = { name: plan.name[1], loots: (player: Player, run: pb.ActivityInfo) => takeAll(player, plan, run) };
    handlers.activity(type, { runs, days, ResID: 5, unclaimed, clear: player => score && removePoints(player, score) });
  }
  handlers.onLogin((_, player) => lightDots(player, funds));
  handlers.onDeed(({ type, id }, player) =>
    lightDots(
      player,
      funds.filter(plan => isAffectedBy(plan, type, id)),
    ),
  );

  handlers.on(pb.GetUniversalFundInfoReq, ({ ActivityID }, { player }) => {
    const { plan, climb, count, round, reached } = fundOf(player, ActivityID);
    lightDots(player, [plan]);
    return {
      IsPayed: climb.isPay,
      FreeRewardedLevel: climb.free,
      PayRewardedLevel: climb.paid,
      CurCompleteLevel: reached,
      CurRound: round,
      IsRoundFund: round > 0,
      LevelProgress: levelParams(plan, count),
    };
  });
  handlers.on(pb.UniversalFundRewardReq, ({ ActivityID }, { player }) => {
    const { climb, round, reached } = fundOf(player, ActivityID);
    // Claims within the current round only, unlike takeAll. Further rounds need further requests.
    // The reply below reads the climb afterwards, so it has the new numbers.
    const reward = climb.claim(player, levelsOf(ActivityID, round), reached);
    return { Rewards: [reward], FreeRewardedLevel: climb.free, PayRewardedLevel: climb.paid };
  });
  handlers.sell((player, PurchaseID) => {
    const sale = rows('UniversalFundPurchase').find(row => row.PurchaseID === PurchaseID);
    if (!sale) return undefined;
    const { climb, round } = fundOf(player, sale.ActivityID);
    // Each round is sold separately. The purchase must be for the round the player is in, and that
    // round must not be paid yet.
    ensure(round === sale.Round && !climb.isPay, ERR_CODE.ERR_CODE_LIMIT_REACHED);
    // Keeps the climb that was checked, so the paid flag goes to that same round.
    return () => {
      climb.isPay = true;
      return {};
    };
  });
};
