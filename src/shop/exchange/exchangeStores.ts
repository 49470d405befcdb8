/*
 * Maps black market second types to what their exchange stores need: an activity type, a red dot,
 * an analytics page id and, for some, pictures and a text colour of their own. The table is filled
 * once at load through two helpers, one for stores with shared pictures and one for stores with
 * their own. `secondTypeOf` searches it backwards from an activity, and `skinOf` turns an entry
 * into a folder path.
 */
import { pb } from '#protocol/pb';

export interface ExchangeStoreEntry {
  readonly activityType: pb.ACTIVITY_TYPE;
  readonly redDot: pb.RED_DOT_TYPE;
  /** The page's id in analytics. */
  readonly pageId: number;
  /** True if the store's pictures are in a folder named after its activity. */
  readonly useSpecificRes?: boolean;
  /** Text colour of the purchase limit on the cards. */
  readonly color?: number;
}

const { ACTIVITY_TYPE: A, BLACK_MARKET_SECOND_TYPE: S, RED_DOT_TYPE: R } = pb;

const common = (activityType: pb.ACTIVITY_TYPE, redDot: pb.RED_DOT_TYPE, pageId: number): ExchangeStoreEntry => ({
  activityType,
  redDot,
  pageId,
});
/**
 * The page id is fixed at 41, which the common activity store also uses, so that id alone doesn't
 * tell these stores apart. Without `color`, the field is present but undefined.
 */
const own = (activityType: pb.ACTIVITY_TYPE, redDot: pb.RED_DOT_TYPE, color?: number): ExchangeStoreEntry => ({
  ...common(activityType, redDot, 41),
  useSpecificRes: true,
  color,
});
const brown = 0x663e2e;

/** The exchange stores by second type. */
export const exchangeStores: ReadonlyMap<number, ExchangeStoreEntry> = new Map<number, ExchangeStoreEntry>([
  [S.BLACK_MARKET_SECOND_TYPE_PVP_NORMAL, common(A.ACTIVITY_TYPE_UNIVERSAL_STORE_ARENA, R.RED_DOT_TYPE_UNIVERSAL_STORE_ARENA, 37)],
  [S.BLACK_MARKET_SECOND_TYPE_PVP_PEAK, common(A.ACTIVITY_TYPE_UNIVERSAL_STORE_PEAK_ARENA, R.RED_DOT_TYPE_UNIVERSAL_STORE_PEAK_ARENA, 36)],
  [S.BLACK_MARKET_SECOND_TYPE_SYS_TOWER, common(A.ACTIVITY_TYPE_UNIVERSAL_STORE_TOWER, R.RED_DOT_TYPE_UNIVERSAL_STORE_TOWER, 38)],
  [
    S.BLACK_MARKET_SECOND_TYPE_SYS_DRAGON,
    common(A.ACTIVITY_TYPE_UNIVERSAL_STORE_DRAGON_NEST, R.RED_DOT_TYPE_UNIVERSAL_STORE_DRAGON_NEST, 39),
  ],
  [
    S.BLACK_MARKET_SECOND_TYPE_ACT_COMMON,
    common(A.ACTIVITY_TYPE_UNIVERSAL_STORE_COMMON_ACT, R.RED_DOT_TYPE_UNIVERSAL_STORE_COMMON_ACT, 41),
  ],
  [
    S.BLACK_MARKET_SECOND_TYPE_DRAGON_BOAT,
    own(A.ACTIVITY_TYPE_UNIVERSAL_STORE_DRAGON_BOAT, R.RED_DOT_TYPE_UNIVERSAL_STORE_DRAGON_BOAT, 0x466845),
  ],
  [
    S.BLACK_MARKET_SECOND_TYPE_ENERGY_FOREST,
    own(A.ACTIVITY_TYPE_UNIVERSAL_STORE_ENERGY_FOREST, R.RED_DOT_TYPE_UNIVERSAL_STORE_ENERGY_FOREST, 0x683e30),
  ],
  [S.BLACK_MARKET_SECOND_TYPE_PUBUP, own(A.ACTIVITY_TYPE_UNIVERSAL_STORE_PUBUP, R.RED_DOT_TYPE_UNIVERSAL_STORE_PUBUP)],
  [S.BLACK_MARKET_SECOND_TYPE_MAGIC_LOTTERY, own(A.ACTIVITY_TYPE_UNIVERSAL_STORE_MAGIC_LOTTERY, R.RED_DOT_TYPE_MAGIC_LOTTERY_STORE)],
  [S.BLACK_MARKET_SECOND_TYPE_CRAZY_LOTTERY, own(A.ACTIVITY_TYPE_UNIVERSAL_STORE_CRAZY_LOTTERY, R.RED_DOT_TYPE_CRAZY_LOTTERY_STORE, brown)],
  [
    S.BLACK_MARKET_SECOND_TYPE_LUCKY_TURNTABLE,
    own(A.ACTIVITY_TYPE_UNIVERSAL_STORE_LUCKY_TURNTABLE, R.RED_DOT_TYPE_LUCKY_TURNTABLE_STORE, brown),
  ],
  [S.BLACK_MARKET_SECOND_TYPE_GUILD, own(A.ACTIVITY_TYPE_UNIVERSAL_STORE_GUILD, R.RED_DOT_TYPE_UNIVERSAL_STORE_GUILD, brown)],
  [S.BLACK_MARKET_SECOND_TYPE_QIXI, own(A.ACTIVITY_TYPE_UNIVERSAL_STORE_QIXI, R.RED_DOT_TYPE_QIXI_STORE, brown)],
]);

/**
 * The map is keyed the other way round, so this tries the second types in turn and the first match
 * wins. A type without a store gives undefined through `?.` and is passed over.
 */
export function secondTypeOf(activity: pb.ACTIVITY_TYPE): pb.BLACK_MARKET_SECOND_TYPE | undefined {
  return Object.values(S).find(type => exchangeStores.get(type)?.activityType === activity);
}

/** Returns the folder of a store's pictures. */
export function skinOf(secondType: number): string {
  const store = exchangeStores.get(secondType);
  // An unknown second type falls back to `common`, just like a store without its own pictures.
  return `System/ExchangeShop/Textures/${store?.useSpecificRes ? store.activityType : 'common'}`;
}
