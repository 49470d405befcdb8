import { clipOf } from '#content/items/items';
import { coins, gems, item, meat, starStones, tickets } from '#content/items/loots';
import { titles } from '#content/social/titles';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';

const { MONTH_CARD_TYPE: Card, PRIVILEGE_TYPE: P } = pb;

export const CARD_DAYS = 30;

/** The month cards. Each has three purchase ids, from `id` on: at the list price, renewed, and during a discount. Prices are yuan. */
export const monthCards = [
  {
    Type: Card.MONTH_CARD_TYPE_NORMAL_MONTH,
    name: '超值月卡',
    id: 2601,
    price: { list: 30, renewal: 27, discount: 18 },
    ActLoots: [gems(300)],
    DayLoots: [gems(60), coins(2000)],
  },
  {
    Type: Card.MONTH_CARD_TYPE_SUPREME_MONTH,
    name: '至尊月卡',
    id: 2604,
    price: { list: 98, renewal: 88, discount: 68 },
    ActLoots: [gems(980)],
    DayLoots: [gems(180), tickets(1), starStones(10)],
  },
];

export const permanentCard = {
  id: 2611,
  yuan: 198,
  DayLoots: [gems(100), tickets(1), coins(5000), meat(500)],
  title: titles.patron.id,
  privileges: [
    ['广告奖励', '免看直接领取', { PrivilegeType: P.PRIVILEGE_TYPE_NO_AD, Value: 1 }],
    ['每日野外宝箱', '+3个', { PrivilegeType: P.PRIVILEGE_TYPE_FUNCTION_CHEST_EXTRA_NUM, Value: 3 }],
    ['每日自动招募', '100次', { PrivilegeType: P.PRIVILEGE_TYPE_PUB_AUTO_RECRUIT, Value: 100 }],
    ['金币招募英雄', '9折', { PrivilegeType: P.PRIVILEGE_TYPE_HERO_RECRUIT_COIN_REDUCE, Value: 9000 }],
  ] as const,
};

/** The piggy bank. Every `EachCost` spent saves one `StoreLoot`, up to `holds`. */
export const piggyBank = {
  EachCost: tickets(1),
  StoreLoot: gems(20),
  stages: [
    { id: 2621, yuan: 6, holds: 300 },
    { id: 2622, yuan: 30, holds: 1200 },
    { id: 2623, yuan: 68, holds: 2400 },
  ],
};

/** The free pack of the group purchase. */
export const groupGift = gems(30);
/** Purchases by all players that each stage needs. */
export const groupStages = [10, 20, 40];
/** The packs of the group purchase. `sold` is the number that players of all servers have bought when the activity begins. */
export const groupPacks = [
  {
    id: 2651,
    name: '同心礼包',
    yuan: 6,
    limit: 1,
    sold: 30,
    Loots: [gems(60), tickets(2), coins(5000)],
    stages: [gems(30), tickets(1), tickets(3)],
  },
  {
    id: 2652,
    name: '众志礼包',
    yuan: 30,
    limit: 2,
    sold: 19,
    Loots: [gems(300), tickets(8), starStones(40)],
    stages: [gems(100), starStones(40), item(clipOf(heroes.mage), 10)],
  },
  {
    id: 2653,
    name: '盛世礼包',
    yuan: 128,
    limit: 3,
    sold: 6,
    Loots: [gems(1280), tickets(30), starStones(150), coins(50_000)],
    stages: [gems(400), tickets(15), item(clipOf(heroes.stormSage), 20)],
  },
];

/** The rewards of each day of the daily savings. */
export const savingDays = [1, 2, 3, 4, 5, 6, 7].map(day => [
  gems(40 + 20 * day),
  tickets(1 + Math.floor(day / 2)),
  day % 2 ? starStones(10 * day) : coins(3000 * day),
  ...(day % 3 === 1 ? [item(clipOf(heroes.rogue), 5 * day)] : []),
]);
