/*
 * Turns the offers into table rows: month cards, the permanent card, the group purchase and the
 * daily savings, along with their purchases and their entrances. Offers and purchases are tied by
 * id: the `refs` of the tables point to `PurchaseList`, whose rows are added near the end from the
 * same offers. An offer with a new purchase id therefore needs its row there too. The piggy bank
 * gets only purchases and an entrance here.
 */
import { entrances } from '#content/activities/entrances';
import { gems, item } from '#content/items/loots';
import { purchase } from '#content/shop/goods';
import { itemsIn, moreRows, table } from '#content/table';
import { pb } from '#protocol/pb';
import { groupGift, groupPacks, groupStages, monthCards, permanentCard, piggyBank, savingDays } from '../offers';

const { ACTIVITY_TYPE: T, PACK_PAY_TYPE: Pay } = pb;
/**
 * Each month card is sold in two activities, the regular one and the discounted one, and has a row
 * for either in both month card tables.
 */
const { ACTIVITY_TYPE_MONTH_CARD: regular, ACTIVITY_TYPE_DISCOUNT_MONTH_CARD: discounted, ACTIVITY_TYPE_GROUP_GIFT_PACK: group } = T;

const goods = 'PurchaseList.PurchaseID';
/** A price as a share of the list price, in thousandths. 900 reads "9折". */
const share = (price: number, list: number): number => Math.round((price / list) * 10) * 100;

/**
 * The offsets from `id` must keep the order in which `PurchaseList` below adds the prices: list,
 * renewal, discount. For the card with id 2601 these are 2601 at 30 yuan, 2602 at 27 and 2603 at
 * 18. The ids of two cards must thus lie at least 3 apart.
 */
function cardPrices({ Type, id, price }: (typeof monthCards)[number]) {
  // `SubscribeOriginalPrice` holds a purchase id, not an amount. `share` rounds to whole tenths:
  // 27 of 30 gives 900, and 88 of 98, about 0.898, gives 900 as well.
  const both = { Type, RenewPurchaseId: id + 1, SubscribeOriginalPrice: id, RenewDiscount: share(price.renewal, price.list) };
  const offer = { SubscribeDiscount: share(price.discount, price.list), LabelType: pb.MONTH_CARD_LABEL_TYPE.MONTH_CARD_LABEL_TYPE_NORMAL };
  return [
    { ActivityId: regular, PurchaseId: id, ...both },
    { ActivityId: discounted, PurchaseId: id + 2, ...both, ...offer },
  ];
}

/**
 * The free pack takes `Index` 1 in `GroupPack`, so paid packs start at 2, and `GroupPackStage` has
 * to use `pack + 2` to meet them. Its stages pair up by position with `groupStages`: the second
 * reward of a pack needs 20 purchases.
 */
export default [
  table(
    'MouthlyCard',
    monthCards.flatMap(({ Type, ActLoots, DayLoots }) =>
      [regular, discounted].map(ActivityId => ({ ActivityId, Type, ActLoots, DayLoots })),
    ),
    { refs: itemsIn('ActLoots', 'DayLoots'), texts: { Type: 'monthcard_name_' } },
  ),
  table('MouthlyCardPurchase', monthCards.flatMap(cardPrices), {
    refs: { PurchaseId: goods, RenewPurchaseId: goods, SubscribeOriginalPrice: goods },
  }),
  table(
    'PermanentCard',
    [
      {
        ActivityId: T.ACTIVITY_TYPE_PERMANENT_CARD,
        PurchaseId: permanentCard.id,
        ActLoots: [gems(permanentCard.yuan * 10), item(pb.PROP_ID.PROP_ID_VIP_EXP, permanentCard.yuan * 10)],
        DayLoots: permanentCard.DayLoots,
      },
    ],
    { refs: { PurchaseId: goods, ...itemsIn('ActLoots', 'DayLoots') } },
  ),
  table('PermanentCardConst', [{ IsShowExtraEntry: 1 }]),
  table('PermanentCardPrivilege', [
    ...permanentCard.privileges.map(([, , PrivilegeItem]) => ({ PrivilegeItem })),
    { PrivilegeItem: { PrivilegeType: pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_EXCLUSIVE_TITLE, Value: permanentCard.title } },
  ]),
  table(
    'GroupPack',
    [
      { PackPayType: Pay.PACK_PAY_TYPE_FREE, AvailableNum: 1, Loots: [groupGift] },
      ...groupPacks.map(({ id, limit, Loots }) => ({ PackPayType: Pay.PACK_PAY_TYPE_CASH, PurchaseID: id, AvailableNum: limit, Loots })),
    ].map((row, i) => ({ ActivityID: group, Index: i + 1, ...row })),
    { refs: { PurchaseID: goods, ...itemsIn('Loots') } },
  ),
  table(
    'GroupPackStage',
    groupPacks.flatMap(({ stages }, pack) =>
      stages.map((loot, i) => ({ ActivityID: group, Index: pack + 2, Stage: i + 1, NeedBuyCount: groupStages[i], Rewards: [loot] })),
    ),
    { refs: itemsIn('Rewards') },
  ),
  table(
    'DailySaving',
    savingDays.map((Loots, i) => ({ ActivityID: T.ACTIVITY_TYPE_DAILY_SAVING, GroupID: 1, Day: i + 1, Loots })),
    { refs: itemsIn('Loots') },
  ),
  table('DailySavingConst', [{ DailyPayment: 6 }]),
  moreRows('PurchaseList', [
    ...monthCards.flatMap(({ Type, id, price }) =>
      [price.list, price.renewal, price.discount].map((yuan, i) => purchase(id + i, yuan, `month_card_${Type}`)),
    ),
    purchase(permanentCard.id, permanentCard.yuan, 'permanent_card'),
    ...piggyBank.stages.map(({ id, yuan }) => purchase(id, yuan, 'piggy_bank')),
    ...groupPacks.map(({ id, yuan }) => purchase(id, yuan, String(id))),
  ]),
  entrances(
    [regular, 'WELFARE_CENTER', 2],
    [T.ACTIVITY_TYPE_PERMANENT_CARD, 'WELFARE_CENTER', 3],
    [discounted, 'NEW_SRV', 4],
    [T.ACTIVITY_TYPE_DAILY_SAVING, 'NEW_SRV', 8],
    [T.ACTIVITY_TYPE_PIGGY_BANK, 'LEFT_TOP', 7],
    [group, 'LEFT_TOP', 8],
  ),
];
