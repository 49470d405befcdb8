/*
 * Holds the text that says in how many days goods unlock.
 */
import type { Texts } from '../texts';

export default {
  shop_limit_item_svr_day: '再过{0}天解锁',
} satisfies Texts;
