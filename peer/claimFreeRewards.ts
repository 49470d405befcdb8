/*
 * Sends the requests that a player would send to collect gifts, and keeps just those that leave no
 * item count lower than before. Nearly all go through `take`, which turns a refusal into
 * `undefined`, so a gift that is missing or already taken doesn't stop the rest. Tables and
 * running activities supply the ids to try, and loops over days or repeated purchases end at the
 * first refusal. Order matters: sign-ins, packs, stores and milestones come before the tasks that
 * they advance, and stage rewards come after the tasks of their activity.
 */
import { allFestivals } from '#activities/collection/festivals';
import type { KnownMessageClass, Plain, Request } from '#protocol/message';
import { pb } from '#protocol/pb';
import { activateAll } from './handlers/handbook';
import { claimMilestones } from './handlers/ranks';
import { CHEST_TASK_ID } from './handlers/recharge';
import type { Player } from './Player';
import { ensure } from './refuse';
import { Inventory } from './rules/Inventory';
import { hasPacks } from './rules/packOffers';
import { rows } from './tables';

const { ACTIVITY_TYPE: T, PACK_PAY_TYPE, RED_DOT_TYPE: Dot } = pb;

type ReplyTo<Q> = Q extends Request<infer R> ? Partial<R> : never;
/** Handles a request. If it is refused or `check` throws a refusal, its changes are undone and the result is the code. */
type CarryOut = (request: object, check: () => void) => object | number;

/** Indexes to try for packs and days. No activity has more than 30. */
const numbers = Array.from({ length: 30 }, (_, i) => i + 1);

const isFree = (pack: { PackPayType: pb.PACK_PAY_TYPE }): boolean => pack.PackPayType === PACK_PAY_TYPE.PACK_PAY_TYPE_FREE;
const hasNoPrice = (goods: { Cost: readonly pb.Cost[] }): boolean => !goods.Cost.length;

/**
 * Claims a settled player's free daily rewards, so that the remaining red dots point at something useful. Rewards that cost items are left.
 */
export function claimFreeRewards(player: Player, carryOut: CarryOut, transact: (action: () => void) => void): void {
  // Sends one request and returns its reply, or `undefined` if it was refused. Replies are objects
  // and so always truthy, which lets `every` use the result as its signal to go on.
  const take = <Q extends object>(type: KnownMessageClass<Q>, fields?: Plain<Q>): ReplyTo<Q> | undefined => {
    // This must be a copy made before the request runs, because the check compares it with the
    // counts afterwards.
    const before = [...player.part(Inventory).counts];
    // Compares net counts by item: going from 5 to 8 passes, and going from 5 to 3 undoes the
    // request. Items that the player gains for the first time aren't in `before` and can't fail.
    const costsNothing = () => ensure(before.every(([id, count]) => player.count(id) >= count));
    const answer = carryOut(new type(fields), costsNothing);
    return typeof answer === 'number' ? undefined : (answer as ReplyTo<Q>);
  };
  // Repeats the same request until it is refused, at most 30 times. If an offer can be taken three
  // times, the fourth attempt ends the loop.
  const takeAll = <Q extends object>(type: KnownMessageClass<Q>, fields?: Plain<Q>) => numbers.every(() => take(type, fields));
  const idsOf = (board: { Tasks?: readonly pb.DayTaskInfo[] } | undefined) => board?.Tasks?.map(({ TaskID }) => TaskID) ?? [];
  const runs = player.activities.running();
  const runsOf = (...types: pb.ACTIVITY_TYPE[]) => runs.filter(({ ActivityType }) => types.includes(ActivityType));
  // Finds running activities by their presence in a config table, for kinds that aren't selected
  // by activity type. The set removes duplicates, as a table can have several rows for one
  // activity.
  const runsIn = (table: 'HolidaySign' | 'HolidayTaskAct' | 'UniversalFund') => {
    const ids = new Set(rows(table).map(({ ActivityID }) => ActivityID));
    return runs.filter(({ ActivityID }) => ids.has(ActivityID));
  };

  take(pb.GetDailySignRewardReq);
  // Days are tried in ascending order, and the first refused day ends the attempt.
  numbers.every(Day => take(pb.GetNoviceSignRewardReq, { Day }));
  for (const { ActivityID } of runsOf(T.ACTIVITY_TYPE_SIGN_COIN, T.ACTIVITY_TYPE_SIGN_HERO))
    take(pb.SignRewardActRewardReq, { ActivityID });
  for (const { ActivityID } of runsIn('HolidaySign')) numbers.every(Day => take(pb.GetHolidaySignRewardReq, { ActivityID, Day }));
  for (const { ScheduleID } of runsOf(T.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_TOTAL))
    take(pb.GetAccumulatedRechargeActivityRewardReq, { ScheduleID, TaskID: CHEST_TASK_ID });

  for (const { Index } of rows('HavocTempleActivityPack').filter(isFree)) take(pb.GetHavocTemplePackFreeRewardReq, { Index, BuyTimes: 1 });
  for (const { Index } of rows('ThreeKingdomsPack').filter(isFree)) take(pb.GetThreeKingdomsPackFreeRewardReq, { Index, BuyTimes: 1 });
  for (const { ActivityType, ScheduleID } of runs.filter(({ ActivityType }) => hasPacks(ActivityType))) {
    // Asks for the list of packs first, since their indexes are known only from the reply. A
    // refusal gives an empty list, so nothing is claimed for that activity.
    const packs = take(pb.GetMultiPackInfoReq, { ScheduleID, ActivityType })?.MultiPackInfo?.ItemInfos ?? [];
    for (const { index: Index } of packs) take(pb.GetMultiPackFreeRewardReq, { ScheduleID, ActivityType, Index, BuyNum: 1 });
  }
  for (const { ActivityID, Index } of rows('MultiStageGiftPack').filter(isFree))
    takeAll(pb.GetMultiStageGiftPackFreeRewardReq, { ActivityID, Index });
  for (const { ExchangeID } of rows('DailyStore').filter(hasNoPrice)) takeAll(pb.StoreExchangeReq, { ExchangeID, Num: 1, IsAD: true });
  for (const { ExchangeID, ActivityID } of rows('UniversalStore').filter(hasNoPrice))
    takeAll(pb.UniversalStoreExchangeReq, { ExchangeID, ActivityID, Num: 1, IsAD: true });

  // These two change the player directly instead of sending requests, so the check on item counts
  // in `take` doesn't apply to them.
  transact(() => activateAll(player));
  transact(() => claimMilestones(player));

  // Tasks last, since the claims above count for them.
  for (const { ActivityType } of runsOf(...allFestivals.map(({ members }) => members.task)))
    take(pb.UniversalTaskRewardReq, { ActivityType });
  for (const { ActivityID } of runsIn('HolidayTaskAct')) {
    // The inner request runs first and supplies the task ids for the outer one. The stage reward
    // has to follow, because it depends on tasks that are claimed here.
    take(pb.HolidayTaskActRewardReq, { ActivityID, TaskIDList: idsOf(take(pb.GetHolidayTaskActInfoReq, { ActivityID })) });
    take(pb.HolidayTaskActStageRewardReq, { ActivityID });
  }
  for (const { ActivityID } of runsIn('UniversalFund')) take(pb.UniversalFundRewardReq, { ActivityID });
  take(pb.NewServerTaskActRewardReq, { TaskIDList: idsOf(take(pb.GetNewServerTaskActInfoReq)) });
  take(pb.NewServerTaskActStageRewardReq);
  take(pb.GetAdventureTreasureActivityRewardReq);
  take(pb.GetHavocTempleTaskRewardReq);
  take(pb.GetHavocTempleFundActivityRewardReq);
  take(pb.GetThreeKingdomsTaskRewardReq);
  take(pb.GetThreeKingdomsFundActivityRewardReq);
  // These red dots only ask the player to look at a page.
  take(pb.SetMarkInfoReq, { MarkInfo: { Type: pb.MARK_TYPE.MARK_TYPE_AUTH_POP, Num: 1 } });
  for (const RedDotType of [Dot.RED_DOT_TYPE_USER_TITLE, Dot.RED_DOT_TYPE_PERMANENT_CARD, Dot.RED_DOT_TYPE_DISCOUNT_MONTH_CARD])
    take(pb.ClearRedDotInfoReq, { RedDotType });
}
