/*
 * Expands one short tuple per store into the rows of two tables: a tab for the store and a shelf
 * of goods. `shelf` gives each store the same nine kinds of offer in the same order, varied by
 * currency, hero and special item, and then adds what `trades` holds for that store. Each row also
 * carries the activity number that `exchangeStores` knows for the store, so the goods and their
 * activity stay linked through the store's second type.
 */
import { clipOf, goods } from '#content/items/items';
import { itemsIn, type Row, table } from '#content/table';
import { heroes, tasks, type WorldHero } from '#content/world';
import { pb } from '#protocol/pb';
import { exchangeStores } from '#shop/exchange/exchangeStores';
import { amount } from '../goods';

const { PROP_ID: P, BLACK_MARKET_FIRST_TYPE: F, BLACK_MARKET_SECOND_TYPE: S, EXCHANGE_STORE_LIMIT_TYPE: L } = pb;

/**
 * A store: its type, the type of its button, its currency, the hero whose clips it sells, and its special item. A button can have two
 * stores.
 */
type Store = readonly [pb.BLACK_MARKET_SECOND_TYPE, pb.BLACK_MARKET_FIRST_TYPE, currency: number, hero: WorldHero, special: number];

/**
 * The second type must differ in each entry, because the tab table declares it unique and `trades`
 * is looked up by it. The first type may repeat, as with the two PVP stores, which share a button.
 */
const stores: readonly Store[] = [
  [
    S.BLACK_MARKET_SECOND_TYPE_PVP_NORMAL,
    F.BLACK_MARKET_FIRST_TYPE_PVP,
    P.PROP_ID_Reputation,
    heroes.berserker,
    P.PROP_ID_NORMAL_ARENA_ATTACK_COUPON,
  ],
  [
    S.BLACK_MARKET_SECOND_TYPE_PVP_PEAK,
    F.BLACK_MARKET_FIRST_TYPE_PVP,
    goods.peakMedal.id,
    heroes.dragonKing,
    P.PROP_ID_EXCLUSIVE_CHEST_COIN,
  ],
  [
    S.BLACK_MARKET_SECOND_TYPE_SYS_TOWER,
    F.BLACK_MARKET_FIRST_TYPE_SYS,
    P.PROP_ID_PRESTIGE,
    heroes.stormSage,
    P.PROP_ID_DAEMON_SUMMON_TICKET_PURPLE,
  ],
  [
    S.BLACK_MARKET_SECOND_TYPE_SYS_DRAGON,
    F.BLACK_MARKET_FIRST_TYPE_SYS,
    goods.dragonScale.id,
    heroes.dragonKing,
    P.PROP_ID_REFINE_LUCKY_STONE,
  ],
  [S.BLACK_MARKET_SECOND_TYPE_ACT_COMMON, F.BLACK_MARKET_FIRST_TYPE_ACT, P.PROP_ID_GEM, heroes.rogue, P.PROP_ID_HERO_FEATURE_HOLY_STONE],
  [
    S.BLACK_MARKET_SECOND_TYPE_PUBUP,
    F.BLACK_MARKET_FIRST_TYPE_PUBUP,
    P.PROP_ID_HERO_PUB_UP_POINT,
    heroes.frostQueen,
    P.PROP_ID_HERO_PUB_UP_TICKET,
  ],
  [S.BLACK_MARKET_SECOND_TYPE_GUILD, F.BLACK_MARKET_FIRST_TYPE_GUILD, P.PROP_ID_GUILD_COIN, heroes.priest, P.PROP_ID_BLESSING_STONE],
  [
    S.BLACK_MARKET_SECOND_TYPE_DRAGON_BOAT,
    F.BLACK_MARKET_FIRST_TYPE_HOLIDAY,
    goods.dragonBoatCoin.id,
    heroes.berserker,
    P.PROP_ID_SUMMER_MELON_LOTTERY,
  ],
  [
    S.BLACK_MARKET_SECOND_TYPE_ENERGY_FOREST,
    F.BLACK_MARKET_FIRST_TYPE_HOLIDAY,
    P.PROP_ID_ENERGY_FOREST_ROPE,
    heroes.archer,
    P.PROP_ID_ENERGY_FOREST_LOTTERY,
  ],
  [
    S.BLACK_MARKET_SECOND_TYPE_MAGIC_LOTTERY,
    F.BLACK_MARKET_FIRST_TYPE_LOTTERY,
    P.PROP_ID_MAGIC_LOTTERY_STORE,
    heroes.stormSage,
    P.PROP_ID_MAGIC_LOTTERY_LOTTERY,
  ],
  [
    S.BLACK_MARKET_SECOND_TYPE_CRAZY_LOTTERY,
    F.BLACK_MARKET_FIRST_TYPE_LOTTERY,
    P.PROP_ID_CRAZY_LOTTERY_STORE,
    heroes.mage,
    P.PROP_ID_CRAZY_LOTTERY_LOTTERY,
  ],
  [
    S.BLACK_MARKET_SECOND_TYPE_LUCKY_TURNTABLE,
    F.BLACK_MARKET_FIRST_TYPE_HAPPY_DAY,
    P.PROP_ID_LUCKY_TURNTABLE_STORE,
    heroes.rogue,
    P.PROP_ID_LUCKY_TURNTABLE_LOTTERY,
  ],
  [S.BLACK_MARKET_SECOND_TYPE_QIXI, F.BLACK_MARKET_FIRST_TYPE_HAPPY_DAY, P.PROP_ID_QIXI_STORE, heroes.moonGoddess, P.PROP_ID_QIXI_LOTTERY],
];

/**
 * A trade carries its own price item, so it isn't bound to the store's currency: the peak arena
 * store takes one laurel for five clips, though its usual goods cost medals.
 */
type Amount = ReturnType<typeof amount>;
/** Extra goods, from what else a store's mode yields. They come after the usual ones. */
const trades: Readonly<Record<number, readonly (readonly [price: Amount, goods: Amount])[] | undefined>> = {
  [S.BLACK_MARKET_SECOND_TYPE_PVP_PEAK]: [[amount(goods.peakLaurel.id, 1), amount(clipOf(heroes.moonGoddess), 5)]],
  // Holy stones are sold here, since holy heroes have no tower of their own.
  [S.BLACK_MARKET_SECOND_TYPE_SYS_TOWER]: [[amount(P.PROP_ID_PRESTIGE, 100), amount(P.PROP_ID_HERO_FEATURE_HOLY_STONE, 10)]],
  [S.BLACK_MARKET_SECOND_TYPE_SYS_DRAGON]: [
    [amount(goods.dragonFang.id, 5), amount(P.PROP_ID_COLOR_MINE, 10)],
    [amount(goods.dragonHeart.id, 3), amount(P.PROP_ID_DAEMON_SUMMON_TICKET_ORANGE, 1)],
  ],
  [S.BLACK_MARKET_SECOND_TYPE_GUILD]: [
    [amount(goods.titanRune.id, 5), amount(P.PROP_ID_EXCLUSIVE_CHEST_COIN, 100)],
    [amount(goods.titanCore.id, 1), amount(P.PROP_ID_REFINE_LUCKY_STONE, 2)],
  ],
};

/**
 * A few columns alone also fit this type, which lets the limit helpers in `shelf` return just
 * their part of a row.
 */
type Goods = Row<'UniversalStore'>;

/** A store's goods. `Discount` is only the label on the card: 8 means 80 % of the usual price. */
function shelf([StoreSecondType, , currency, hero, special]: Store): Goods[] {
  // A price of 0 leaves `Cost` empty, which makes the daily 300 coins free. Otherwise the price is
  // paid in the store's own currency.
  const sold = (id: number, count: number, price: number, limit: Goods) => ({
    Loot: [amount(id, count)],
    Cost: price ? [amount(currency, price)] : [],
    ...limit,
  });
  // The limit counts purchases within its period, so `daily(3)` allows three pub tickets a day.
  const daily = (Limit: number): Goods => ({ Limit, LimitType: L.EXCHANGE_STORE_LIMIT_TYPE_DAY });
  const weekly = (Limit: number): Goods => ({ Limit, LimitType: L.EXCHANGE_STORE_LIMIT_TYPE_WEEK });
  const monthly = (Limit: number): Goods => ({ Limit, LimitType: L.EXCHANGE_STORE_LIMIT_TYPE_MONTH });
  const once: Goods = { Limit: 1, LimitType: L.EXCHANGE_STORE_LIMIT_TYPE_ALLTIME };
  // The 0 goes with the type for no limit, so it means any number of purchases, not none.
  const unlimited: Goods = { Limit: 0, LimitType: L.EXCHANGE_STORE_LIMIT_TYPE_NONE };
  // The last lock depends on the store: guild level 5 for the guild store, a main task for the
  // others. The column differs as well as the value, so spreading this into a row sets just one of
  // the two conditions.
  const lateLock = StoreSecondType === S.BLACK_MARKET_SECOND_TYPE_GUILD ? { GuildLevel: 5 } : { MainTaskID: tasks.beatWolfLord.id };
  // A row's place in this list becomes its `ExchangeID`, so inserting goods in the middle
  // renumbers all that follow. Clips cost 40 times the hero's quality: for a hero of quality 5
  // that is 200 each, ten times a week.
  const rows = [
    sold(P.PROP_ID_COIN, 300, 0, daily(1)),
    { ...sold(clipOf(hero), 1, 40 * hero.quality, weekly(10)), Discount: 8 },
    sold(special, 1, 80, weekly(5)),
    sold(goods.pubTicket.id, 1, 50, daily(3)),
    sold(P.PROP_ID_STAR_STONE, 5, 100, weekly(10)),
    sold(P.PROP_ID_AWAKE_STONE, 5, 150, monthly(20)),
    sold(P.PROP_ID_COIN, 200, 10, unlimited),
    { ...sold(goods.expPotion.id, 1, 120, weekly(2)), IsShowLockCondition: true, SrvStartDays: 7 },
    { ...sold(goods.heroChest.id, 1, 1500, once), IsShowLockCondition: true, ...lateLock },
    ...(trades[StoreSecondType] ?? []).map(([price, loot]) => ({ Loot: [loot], Cost: [price], ...weekly(10) })),
  ];
  // The peer gives an activity the number of its type.
  const ActivityID = exchangeStores.get(StoreSecondType)?.activityType;
  // Numbering starts again at 1 in each store, so goods are identified by `StoreSecondType` and
  // `ExchangeID` together. The guild store's two trades follow the nine usual goods as 10 and 11.
  // `ActivityID` is undefined for a store that `exchangeStores` doesn't list.
  return rows.map((row, i) => ({ ActivityID, ExchangeID: i + 1, StoreSecondType, ...row }));
}

/**
 * The tabs use the first three fields of each tuple, and the currency must be an item of
 * `PropList`.
 */
export default [
  table(
    'UniversalStoreTab',
    stores.map(([SecondType, FirstType, ShopPropId]) => ({ FirstType, SecondType, ShopPropId })),
    { unique: 'SecondType', refs: { ShopPropId: 'PropList.PropID' }, texts: { SecondType: 'universal_store_' } },
  ),
  table('UniversalStore', stores.flatMap(shelf), { refs: itemsIn('Loot') }),
];
