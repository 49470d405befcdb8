/*
 * Turns the packs into the rows of the offer tables, one table per activity. `common` gives the
 * columns they share, and `byPayType` or `byStage` adds those that differ. Each pack for money,
 * and each day of the daily picks as a whole, also gets a row in `PurchaseList`, the table to
 * which the `PurchaseID` columns refer. Schedules and shop entrances for the activities close the
 * list.
 */
import { entrances } from '#content/activities/entrances';
import { scheduleOf } from '#content/activities/schedules';
import { purchase } from '#content/shop/goods';
import { itemsIn, moreRows, table } from '#content/table';
import { pb } from '#protocol/pb';
import * as packs from '../packs';

const { ACTIVITY_TYPE: T, PACK_PAY_TYPE: Pay } = pb;

const common = (ActivityID: number, { Index, PurchaseID, limit }: packs.PlacedPack) => ({
  ActivityID,
  Index,
  PurchaseID,
  AvailableNum: limit,
});
/**
 * A cost in items wins over a price in yuan; a pack with neither is free.
 */
const payment = ({ yuan, cost }: packs.Pack) =>
  cost ? { PackPayType: Pay.PACK_PAY_TYPE_COST, Cost: [cost] } : { PackPayType: yuan ? Pay.PACK_PAY_TYPE_CASH : Pay.PACK_PAY_TYPE_FREE };

const byPayType = (type: number, list: readonly packs.PlacedPack[]) =>
  list.map(pack => ({ ...common(type, pack), ...payment(pack), Loots: pack.loots }));
/**
 * Writes no pay type and no cost, so a pack with `cost` would lose its price here. Use `byPayType`
 * for such packs.
 */
const byStage = (type: number, list: readonly packs.PlacedPack[]) =>
  list.map(pack => ({ ...common(type, pack), StageID: pack.StageID, Loots: pack.loots }));

const sold = { refs: { PurchaseID: 'PurchaseList.PurchaseID' } } as const;
const filled = { refs: { ...sold.refs, ...itemsIn('Loots') } } as const;

/**
 * One row per day, the set reducing twelve packs to three stages. `OriginPrice` is in hundredths
 * of a yuan: 600 + 1800 + 3000 = 5400 for a day, with the free pack counting as 0. The price
 * actually charged is `allPicksYuan`.
 */
const buyAll = [...new Set(packs.dailyPicks.map(pack => pack.StageID))].map(StageID => ({
  ActivityID: T.ACTIVITY_TYPE_DAILY_PICKS_PACK,
  StageID,
  PurchaseID: packs.stageGoodsID(packs.firstPickID, StageID),
  OriginPrice: packs.dailyPicks.filter(pack => pack.StageID === StageID).reduce((cents, { yuan = 0 }) => cents + 100 * yuan, 0),
}));

/**
 * The third argument of `purchase` has to match the endings of the goods names in texts.ts, such
 * as `offer_2303`; the three whole days share `all_picks`. Custom packs use `sold` because their
 * rows have no `Loots`.
 */
export default [
  table('HotSalePack', byPayType(T.ACTIVITY_TYPE_HOT_SALE, packs.hotSale), filled),
  table('PurpleDiamondPack', byPayType(T.ACTIVITY_TYPE_PURPLE_DIAMOND_PACK, packs.purpleGems), filled),
  table('NewBieGift', byStage(T.ACTIVITY_TYPE_NEWER_PACK, packs.newbieGifts), filled),
  table('SpecialOfferDayGift', byStage(T.ACTIVITY_TYPE_DAILY_PROMOTION_PACK, packs.dayGifts), filled),
  table('SpecialOfferWeekGift', byStage(T.ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK, packs.weekGifts), filled),
  table('DailyPicks', byStage(T.ACTIVITY_TYPE_DAILY_PICKS_PACK, packs.dailyPicks), filled),
  table('DailyPicksBuyAll', buyAll, sold),
  table(
    'CustomGiftPackage',
    packs.customPacks.map(pack => ({ ...common(T.ACTIVITY_TYPE_CUSTOM_GIFT_PACK, pack), ...payment(pack), StageID: pack.StageID })),
    sold,
  ),
  moreRows('PurchaseList', [
    ...packs.paidPacks.map(({ PurchaseID, yuan = 0 }) => purchase(PurchaseID, yuan, `offer_${PurchaseID}`)),
    ...buyAll.map(({ PurchaseID }) => purchase(PurchaseID, packs.allPicksYuan, 'all_picks')),
  ]),
  table(
    'ActivityCyclicitySchedule',
    [T.ACTIVITY_TYPE_DAILY_PICKS_PACK, T.ACTIVITY_TYPE_DAILY_PROMOTION_PACK, T.ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK].map(type => ({
      ScheduleInfo: { ScheduleID: scheduleOf(type) },
    })),
  ),
  entrances(
    [T.ACTIVITY_TYPE_DAILY_PICKS_PACK, 'SHOP', 1],
    [T.ACTIVITY_TYPE_NEWER_PACK, 'NEW_SRV', 3],
    [T.ACTIVITY_TYPE_DAILY_PROMOTION_PACK, 'SHOP', 10],
    [T.ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK, 'SHOP', 11],
    [T.ACTIVITY_TYPE_HOT_SALE, 'SHOP', 20],
    [T.ACTIVITY_TYPE_CUSTOM_GIFT_PACK, 'SHOP', 30],
    [T.ACTIVITY_TYPE_PURPLE_DIAMOND_PACK, 'SHOP', 95],
  ),
];
