/*
 * Registers six pack activities, each with its timetable, and answers the info and free-reward
 * requests that they share. The requests find the right offer through its activity type. A
 * separate sale covers all paid daily picks in one purchase.
 */
import { pb } from '#protocol/pb';
import { dayCount } from '../calendar';
import type { Handlers } from '../Handlers';
import { ensure } from '../refuse';
import { answersOf, enterMultiPack, type PackOffer, Stall } from '../rules/packOffers';
import type { ActivityPlan } from '../rules/Timetable';
import { rows } from '../tables';

const { ACTIVITY_TYPE: T, RED_DOT_TYPE: Dot, ERR_CODE } = pb;

const renewedEvery = (renews: ActivityPlan['renews']): ActivityPlan => ({ runs: 'permanent', renews });

/**
 * Kept apart from the list below because the sale of all picks builds its stall from the same
 * offer.
 */
const dailyPicks: PackOffer = {
  type: T.ACTIVITY_TYPE_DAILY_PICKS_PACK,
  rows: () => rows('DailyPicks'),
  turn: (player, run) => dayCount(run.StartTime, player.now),
};
const offers: readonly (readonly [PackOffer, ActivityPlan])[] = [
  [
    { type: T.ACTIVITY_TYPE_HOT_SALE, rows: () => rows('HotSalePack'), zeroIsUnlimited: true, dot: Dot.RED_DOT_TYPE_ACTIVITY_HOT_SALE },
    { runs: 'event' },
  ],
  [{ type: T.ACTIVITY_TYPE_PURPLE_DIAMOND_PACK, rows: () => rows('PurpleDiamondPack'), zeroIsUnlimited: true }, { runs: 'permanent' }],
  [
    { type: T.ACTIVITY_TYPE_NEWER_PACK, rows: () => rows('NewBieGift') },
    { runs: 'newcomer', ResID: 3 },
  ],
  [{ type: T.ACTIVITY_TYPE_DAILY_PROMOTION_PACK, rows: () => rows('SpecialOfferDayGift'), lasts: 'day' }, renewedEvery('day')],
  [{ type: T.ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK, rows: () => rows('SpecialOfferWeekGift'), lasts: 'week' }, renewedEvery('week')],
  [dailyPicks, renewedEvery('day')],
];

export default (handlers: Handlers): void => {
  for (const [offer, plan] of offers) {
    handlers.activity(offer.type, plan);
    enterMultiPack(handlers, offer);
  }
  handlers.on(pb.GetMultiPackInfoReq, ({ ScheduleID, ActivityType }, { player }) => ({
    MultiPackInfo: { ScheduleID, ...answersOf(ActivityType).info(player, player.activities.get({ ScheduleID, ActivityType })) },
  }));
  handlers.on(pb.GetMultiPackFreeRewardReq, (request, { player }) => {
    const { ScheduleID, ActivityType } = request;
    return { Rewards: answersOf(ActivityType).claim(player, player.activities.get({ ScheduleID, ActivityType }), request) };
  });

  handlers.sell((player, id) => {
    const all = rows('DailyPicksBuyAll').find(({ PurchaseID }) => PurchaseID === id);
    if (!all) return undefined;
    const stall = new Stall(dailyPicks, player);
    // Packs without a purchase id are left out of the joint sale.
    const paid = stall.packs.filter(pack => pack.PurchaseID);
    ensure(all.StageID === stall.stage, ERR_CODE.ERR_CODE_ACTIVITY_NOT_OPEN);
    // One paid pack that has already been bought blocks the whole purchase, so no pack is sold
    // twice this way.
    ensure(!paid.some(pack => stall.counter(pack).value), ERR_CODE.ERR_CODE_LIMIT_REACHED);
    // All sales are prepared before the first one is given. If one is refused here, the player
    // hasn't received part of the purchase.
    const sales = paid.map(pack => stall.sale(pack));
    return () => ({ Reward: sales.map(give => give()) });
  });
};
