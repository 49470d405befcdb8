/*
 * Names the offers for the player: the paid packs by purchase id, taken from packs.ts, and the
 * activities by their type.
 */
import { pb } from '#protocol/pb';
import { enumFamily, family, type Texts } from '../texts';
import { paidPacks } from './packs';

/**
 * Names are keyed by purchase id, so packs of the same name on different days each get an entry,
 * such as 2352 and 2362.
 */
export default {
  ...family('purchase_goods_name_offer_', Object.fromEntries(paidPacks.map(({ PurchaseID, name = '' }) => [PurchaseID, name]))),
  purchase_goods_name_all_picks: '每日精选全套',
  ...enumFamily('activity_free_', pb.ACTIVITY_TYPE, {
    ACTIVITY_TYPE_HOT_SALE: '热卖福利',
    ACTIVITY_TYPE_NEWER_PACK: '新手见面礼',
    ACTIVITY_TYPE_DAILY_PROMOTION_PACK: '每日福利',
    ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK: '每周福利',
    ACTIVITY_TYPE_DAILY_PICKS_PACK: '今日赠礼',
    ACTIVITY_TYPE_CUSTOM_GIFT_PACK: '自选福利',
  }),
  ...enumFamily('activity_tittle_', pb.ACTIVITY_TYPE, {
    ACTIVITY_TYPE_DAILY_PROMOTION_PACK: '每日特惠',
    ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK: '每周特惠',
  }),
  day_gift_name: '每日礼包',
  week_gift_name: '每周礼包',
  shop_orign_price: '原价{0}元',
  daemon_draw_refresh_time: '{0}后刷新',
  custom_select_package_no_full_tip: '请先选好所有奖励',
} satisfies Texts;
