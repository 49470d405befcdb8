import { goods } from '#content/items/items';
import { itemsIn, type Row, table } from '#content/table';
import { tasks } from '#content/world';
import { pb } from '#protocol/pb';
import { amount } from '../goods';

const { PROP_ID: P, AD_SCENE } = pb;
type Goods = Row<'DailyStore'>;

/** Goods for gems. */
const sold = (id: number, count: number, { gems, ...row }: Goods & { gems: number }): Goods => ({
  Loot: [amount(id, count)],
  Cost: [amount(P.PROP_ID_GEM, gems)],
  ...row,
});

/**
 * `Limit` is how often the goods can be had each day. From claim number `FreeByAdNum` on, free goods require an advert. `Discount` is only
 * the label on the card: 6 means 60 % of the usual price.
 */
const list: readonly Goods[] = [
  { Loot: [amount(P.PROP_ID_GEM, 20)], Limit: 3, FreeByAdNum: 2, ADScene: AD_SCENE.AD_SCENE_DALIYSTORE_FREE_EXTRA },
  { Loot: [amount(P.PROP_ID_COIN, 500)], Limit: 2, FreeByAdNum: 1, ADScene: AD_SCENE.AD_SCENE_DALIYSTORE_GOODS },
  sold(goods.pubTicket.id, 1, { gems: 30, Limit: 5, Discount: 6 }),
  sold(P.PROP_ID_COIN, 1000, { gems: 50, Limit: 10 }),
  sold(P.PROP_ID_MEAT, 200, { gems: 20, Limit: 10 }),
  sold(P.PROP_ID_WOOD, 200, { gems: 20, Limit: 10 }),
  sold(P.PROP_ID_MINE, 100, { gems: 30, Limit: 10 }),
  sold(goods.minorExpPotion.id, 1, { gems: 40, Limit: 2, Discount: 8 }),
  sold(P.PROP_ID_STAR_STONE, 5, { gems: 100, Limit: 4 }),
  sold(goods.renameCard.id, 1, { gems: 200, Limit: 1 }),
  sold(P.PROP_ID_NORMAL_ARENA_ATTACK_COUPON, 1, { gems: 20, Limit: 5 }),
  sold(P.PROP_ID_AWAKE_STONE, 5, { gems: 150, Limit: 4, MainTaskID: tasks.beatCaptain.id }),
];

export default table(
  'DailyStore',
  list.map((row, i) => ({
    ExchangeID: i + 1,
    StoreSecondType: pb.STORE_SECOND_TYPE.STORE_SECOND_DAILY_DAILY,
    LimitType: pb.EXCHANGE_STORE_LIMIT_TYPE.EXCHANGE_STORE_LIMIT_TYPE_DAY,
    ...row,
  })),
  { refs: itemsIn('Loot') },
);
