/*
 * Turns the pack lists into table rows and registers a purchase for everything that costs money.
 * Table rows and purchases come from the same entries, so their ids agree.
 */
import { purchase } from '#content/shop/goods';
import { itemsIn, moreRows, table } from '#content/table';
import { pb } from '#protocol/pb';
import { firstPack, limitedPacks, stagedPacks } from '../packs';

const { PACK_PAY_TYPE_CASH, PACK_PAY_TYPE_FREE } = pb.PACK_PAY_TYPE;
const refs = itemsIn('Loots');

/**
 * For pack 8001 the second stage costs 6 yuan and becomes `Index` 2 with purchase 2851. The free
 * third stage gets purchase 0.
 */
const stages = stagedPacks.flatMap(({ ActivityID, firstPurchaseID, stages }) =>
  stages.map(([yuan, Loots, AvailableNum = 1], i) => ({
    yuan,
    row: {
      ActivityID,
      Index: i + 1,
      PackPayType: yuan ? PACK_PAY_TYPE_CASH : PACK_PAY_TYPE_FREE,
      PurchaseID: yuan ? firstPurchaseID + i : 0,
      AvailableNum,
      Loots,
    },
  })),
);

/**
 * Free stages are filtered out of the purchases, as they have no purchase id to register.
 */
export default [
  table(
    'LimitPackage',
    limitedPacks.map(({ row }) => row),
    { unique: 'GroupID', refs },
  ),
  table(
    'MultiStageGiftPack',
    stages.map(({ row }) => row),
    { refs },
  ),
  table(
    'MultiStageGiftPackRes',
    stagedPacks.map(({ ActivityID }, i) => ({ ActivityID, TitleID: i + 1, BKID: i + 1 })),
  ),
  moreRows('PurchaseList', [
    purchase(firstPack.PurchaseID, firstPack.yuan, 'first_pay'),
    ...limitedPacks.map(({ yuan, row }) => purchase(row.PurchaseID, yuan, 'limit_package')),
    ...stages.filter(({ yuan }) => yuan).map(({ yuan, row }) => purchase(row.PurchaseID, yuan, 'multi_package', row.Index)),
  ]),
];
