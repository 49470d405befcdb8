/*
 * Describes each shop tab in one table: the prefab of its page, the activities that keep it
 * visible, its red dots and how analytics treats it. Loading the module also registers the tabs'
 * activities under the shop's entrance, and that set is derived from the table, so it needs no
 * separate upkeep. A second table assigns red dots to the finer store types.
 */
import { hubPages } from '#activities/core/entrances';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';

const { STORE_FIRST_TYPE: Tab, STORE_SECOND_TYPE: Second, ACTIVITY_TYPE: A } = pb;

interface ShopTab {
  readonly page: string;
  /** The tab is shown while one of these activities is running. */
  readonly activities: readonly pb.ACTIVITY_TYPE[];
  /**
   * Left out for tabs that have no red dot of their own, so readers must handle undefined.
   */
  readonly redDots?: readonly number[];
  /** True if analytics reports the tab under its activity. */
  readonly isReported?: boolean;
}

/**
 * The gem tab has an empty activity list, so a search for a running activity finds none for it.
 */
export const shopTabs: ReadonlyMap<pb.STORE_FIRST_TYPE, ShopTab> = new Map<pb.STORE_FIRST_TYPE, ShopTab>([
  [Tab.STORE_FIRST_TYPE_GEM, { page: 'System/Shop/Prefabs/Diamond/DiamondShopView', activities: [] }],
  [
    Tab.STORE_FIRST_TYPE_DAILY_PICK,
    {
      page: 'Activity/DailyPick/Prefabs/DailyPickView',
      activities: [A.ACTIVITY_TYPE_DAILY_PICKS_PACK],
      redDots: [RedDotEnum.RED_DOT_TYPE_DAILY_PICK_TAB],
      isReported: true,
    },
  ],
  [
    Tab.STORE_FIRST_TYPE_NEWBIE_GIFT,
    {
      page: 'Activity/NewbieGift/Prefabs/NewbieMainView',
      activities: [A.ACTIVITY_TYPE_NEWER_PACK],
      redDots: [RedDotEnum.RED_DOT_TYPE_NEWBIE_TAB],
      isReported: true,
    },
  ],
  [
    Tab.STORE_FIRST_TYPE_SPECIAL_OFFER_GIFT,
    {
      page: 'Activity/SpecialOffer/Prefabs/SpecialOfferMainView',
      activities: [A.ACTIVITY_TYPE_DAILY_PROMOTION_PACK, A.ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK],
      redDots: [RedDotEnum.RED_DOT_TYPE_SPECIAL_OFFER_TAB],
    },
  ],
  [Tab.STORE_FIRST_TYPE_VIP, { page: 'Activity/Vip/Prefabs/VipMainView', activities: [A.ACTIVITY_TYPE_VIP], isReported: true }],
  [
    Tab.STORE_FIRST_TYPE_HOT_SALE,
    {
      page: 'Activity/HotSalePackage/Prefabs/HotSalePackageMainView',
      activities: [A.ACTIVITY_TYPE_HOT_SALE],
      redDots: [RedDotEnum.RED_DOT_TYPE_ACTIVITY_HOT_SALE],
      isReported: true,
    },
  ],
  [
    Tab.STORE_FIRST_TYPE_CUSTOM_SELECT,
    {
      page: 'Activity/CustomSelectPackage/Prefabs/CustomSelectPackageView',
      activities: [A.ACTIVITY_TYPE_CUSTOM_GIFT_PACK],
      redDots: [RedDotEnum.RED_DOT_TYPE_CUSTOM_GIFT_PACK],
    },
  ],
  [
    Tab.STORE_FIRST_TYPE_PURPLE_DIAMOND,
    { page: 'Activity/PurpleGem/Prefabs/PurpleGemActivityView', activities: [A.ACTIVITY_TYPE_PURPLE_DIAMOND_PACK] },
  ],
]);
// Flattens the activity lists into one set. Gems add nothing, special offers add two types and the
// six other tabs add one each, so the eight tabs give eight types. An activity added to a tab
// above is included here automatically.
hubPages.set(pb.ACT_ENTER_TYPE.ACT_ENTER_TYPE_SHOP, {
  types: new Set([...shopTabs.values()].flatMap(({ activities }) => activities)),
  file: 'src/shop/store/shopTabs.ts',
});

/**
 * Special offers have separate dots for day and week here, while their tab above uses a single
 * one.
 */
export const secondTypeRedDots: ReadonlyMap<pb.STORE_SECOND_TYPE, number> = new Map<pb.STORE_SECOND_TYPE, number>([
  [Second.STORE_SECOND_DAILY_PICK, RedDotEnum.RED_DOT_TYPE_DAILY_PICK_TAB],
  [Second.STORE_SECOND_NEWBIE_GIFT, RedDotEnum.RED_DOT_TYPE_NEWBIE_TAB],
  [Second.STORE_SECOND_SPECIAL_OFFER_GIFT_DAY, RedDotEnum.RED_DOT_TYPE_SPECIAL_OFFER_DAY_TAB],
  [Second.STORE_SECOND_SPECIAL_OFFER_GIFT_WEEK, RedDotEnum.RED_DOT_TYPE_SPECIAL_OFFER_WEEK_TAB],
]);
