import type { KnownMessageClass, Plain, Request } from '#protocol/message';
import { pb } from '#protocol/pb';
import { CHEST } from './handlers/recharge';
import type { Player } from './Player';
import { ensure } from './refuse';
import { Inventory } from './rules/Inventory';
import { rows } from './tables';

const Dot = pb.RED_DOT_TYPE;

type ReplyTo<Q> = Q extends Request<infer R> ? Partial<R> : never;
/** Does what is asked, and nothing where it is refused or the check fails: it then gives a number. */
type CarryOut = (request: object, check: () => void) => object | number;

/** No activity has more packs or days. */
const numbers = Array.from({ length: 30 }, (_, i) => i + 1);

/**
 * Takes for a settled player what the day gives away, so that the red dots which are left tell of something. He tries everything, and leaves
 * what would cost him something.
 */
export function spendMorning(player: Player, carryOut: CarryOut): void {
  const take = <Q extends object>(type: KnownMessageClass<Q>, fields?: Plain<Q>): ReplyTo<Q> | undefined => {
    const had = [...player.part(Inventory).counts];
    const costsNothing = () => ensure(had.every(([id, count]) => player.count(id) >= count));
    const answer = carryOut(new type(fields), costsNothing);
    return typeof answer === 'number' ? undefined : (answer as ReplyTo<Q>);
  };
  const takeAll = <Q extends object>(type: KnownMessageClass<Q>, fields?: Plain<Q>) => numbers.every(() => take(type, fields));
  const idsOf = (board: { Tasks?: readonly pb.DayTaskInfo[] } | undefined) => board?.Tasks?.map(({ TaskID }) => TaskID) ?? [];
  const runs = player.activities.running();

  take(pb.GetDailySignRewardReq);
  numbers.every(Day => take(pb.GetNoviceSignRewardReq, { Day }));
  for (const Index of numbers)
    for (const type of [pb.GetCustomGiftPackFreeRewardReq, pb.GetHavocTemplePackFreeRewardReq, pb.GetThreeKingdomsPackFreeRewardReq])
      take(type, { Index, BuyTimes: 1 });
  for (const { ActivityType, ActivityID, ScheduleID } of runs) {
    take(pb.SignRewardActRewardReq, { ActivityID });
    take(pb.GetAccumulatedRechargeActivityRewardReq, { ScheduleID, TaskID: CHEST });
    numbers.every(Day => take(pb.GetHolidaySignRewardReq, { ActivityID, Day }));
    if (take(pb.GetMultiPackInfoReq, { ScheduleID, ActivityType }))
      for (const Index of numbers) take(pb.GetMultiPackFreeRewardReq, { ScheduleID, ActivityType, Index, BuyNum: 1 });
  }
  for (const { ActivityID, Index } of rows('MultiStageGiftPack')) takeAll(pb.GetMultiStageGiftPackFreeRewardReq, { ActivityID, Index });
  for (const { ExchangeID } of rows('DailyStore')) takeAll(pb.StoreExchangeReq, { ExchangeID, Num: 1, IsAD: true });
  for (const { ExchangeID, ActivityID } of rows('UniversalStore'))
    takeAll(pb.UniversalStoreExchangeReq, { ExchangeID, ActivityID, Num: 1, IsAD: true });

  for (const group of rows('IllustratedGroup')) {
    take(pb.ActivateIllustratedGroupReq, group);
    take(pb.ActivateIllustratedGroupAttrReq, group);
  }
  for (const page of rows('IllustratedUnlock')) takeAll(pb.GetIllustratedProgressRewardReq, page);
  takeAll(pb.GetIllustratedTotalProgressRewardReq);
  for (const milestone of rows('UserRankAchievement')) take(pb.ClaimUserRankAchievementRewardReq, milestone);

  // Last, since all that he has taken counts for tasks.
  for (const { ActivityType, ActivityID } of runs) {
    take(pb.UniversalTaskRewardReq, { ActivityType });
    take(pb.HolidayTaskActRewardReq, { ActivityID, TaskIDList: idsOf(take(pb.GetHolidayTaskActInfoReq, { ActivityID })) });
    take(pb.HolidayTaskActStageRewardReq, { ActivityID });
    take(pb.UniversalFundRewardReq, { ActivityID });
  }
  take(pb.NewServerTaskActRewardReq, { TaskIDList: idsOf(take(pb.GetNewServerTaskActInfoReq)) });
  take(pb.NewServerTaskActStageRewardReq);
  take(pb.GetAdventureTreasureActivityRewardReq);
  take(pb.GetHavocTempleTaskRewardReq);
  take(pb.GetHavocTempleFundActivityRewardReq);
  take(pb.GetThreeKingdomsTaskRewardReq);
  take(pb.GetThreeKingdomsFundActivityRewardReq);
  // He has looked at his own page, his titles and the cards.
  take(pb.SetMarkInfoReq, { MarkInfo: { Type: pb.MARK_TYPE.MARK_TYPE_AUTH_POP, Num: 1 } });
  for (const RedDotType of [Dot.RED_DOT_TYPE_USER_TITLE, Dot.RED_DOT_TYPE_PERMANENT_CARD, Dot.RED_DOT_TYPE_DISCOUNT_MONTH_CARD])
    take(pb.ClearRedDotInfoReq, { RedDotType });
}
