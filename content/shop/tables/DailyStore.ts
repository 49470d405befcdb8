import { goods } from '#content/items/items';
import { itemsIn, type Row, table } from '#content/table';
import { tasks } from '#content/world';
import { pb } from '#protocol/pb';
import { amount } from '../goods';

const { PROP_ID: P, AD_SCENE } = pb;
type Goods = Row<'DailyStore'>;

const free = (id: number, count: number, Limit: number, FreeByAdNum: number, ADScene: pb.AD_SCENE): Goods => ({
  Loot: [amount(id, count)],
  Limit,
  FreeByAdNum,
  ADScene,
});
const sold = (id: number, count: number, gems: number, Limit: number, more: Goods = {}): Goods => ({
  Loot: [amount(id, count)],
  Cost: [amount(P.PROP_ID_GEM, gems)],
  Limit,
  ...more,
});

const list = [
  free(P.PROP_ID_GEM, 20, 3, 2, AD_SCENE.AD_SCENE_DALIYSTORE_FREE_EXTRA),
  free(P.PROP_ID_COIN, 500, 2, 1, AD_SCENE.AD_SCENE_DALIYSTORE_GOODS),
  sold(goods.pubTicket.id, 1, 30, 5, { Discount: 6 }),
  sold(P.PROP_ID_COIN, 1000, 50, 10),
  sold(P.PROP_ID_MEAT, 200, 20, 10),
  sold(P.PROP_ID_WOOD, 200, 20, 10),
  sold(P.PROP_ID_MINE, 100, 30, 10),
  sold(goods.minorExpPotion.id, 1, 40, 2, { Discount: 8 }),
  sold(P.PROP_ID_STAR_STONE, 5, 100, 4),
  sold(goods.renameCard.id, 1, 200, 1),
  sold(P.PROP_ID_NORMAL_ARENA_ATTACK_COUPON, 1, 20, 5),
  sold(P.PROP_ID_AWAKE_STONE, 5, 150, 4, { MainTaskID: tasks.beatWolfLord.id - 2 }),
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
