/*
 * Defines a module class for each exchange store and links it to its activity type. Loading the
 * code has a side effect: each pair in the map is entered as an activity module. Views then go
 * from a second type to a module in two steps, first through exchangeStores to the activity type
 * and then through the map to the class, whose Instance they get.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { pb } from '#protocol/pb';
import { ExchangeShopModule, type ExchangeStore } from './ExchangeShopModule';
import { exchangeStores, secondTypeOf } from './exchangeStores';

/**
 * Each of these classes calls ExchangeShopModule anew, so each extends a base class of its own
 * instead of a common one. The type argument is the class itself. Goods, refresh time and activity
 * data are held per module instance, so stores don't mix.
 */
export class ExchangeShopArenaModule extends ExchangeShopModule<ExchangeShopArenaModule>() {}
export class ExchangeShopPeakArenaModule extends ExchangeShopModule<ExchangeShopPeakArenaModule>() {}
export class ExchangeShopTowerModule extends ExchangeShopModule<ExchangeShopTowerModule>() {}
export class ExchangeShopDragonNestModule extends ExchangeShopModule<ExchangeShopDragonNestModule>() {}
export class ExchangeShopCommonActModule extends ExchangeShopModule<ExchangeShopCommonActModule>() {}
export class ExchangeShopDragonBoatModule extends ExchangeShopModule<ExchangeShopDragonBoatModule>() {}
export class ExchangeShopEnergyForestModule extends ExchangeShopModule<ExchangeShopEnergyForestModule>() {}
export class ExchangeShopPubModule extends ExchangeShopModule<ExchangeShopPubModule>() {}
export class ExchangeShopMagicLotteryModule extends ExchangeShopModule<ExchangeShopMagicLotteryModule>() {}
export class ExchangeShopCrazyLotteryModule extends ExchangeShopModule<ExchangeShopCrazyLotteryModule>() {}
export class ExchangeShopLuckyTurnTableModule extends ExchangeShopModule<ExchangeShopLuckyTurnTableModule>() {}
export class ExchangeShopGuildBaseModule extends ExchangeShopModule<ExchangeShopGuildBaseModule>() {}
export class ExchangeShopQiXiModule extends ExchangeShopModule<ExchangeShopQiXiModule>() {}

const A = pb.ACTIVITY_TYPE;

/**
 * The value type asks only for an Instance that is an ExchangeStore, which lets classes with
 * different type arguments share one map. A new store needs an entry here besides the one in
 * exchangeStores; otherwise its module isn't entered below and can't be found by second type.
 */
const activityModuleMap = new Map<pb.ACTIVITY_TYPE, { readonly Instance: ExchangeStore }>([
  [A.ACTIVITY_TYPE_UNIVERSAL_STORE_ARENA, ExchangeShopArenaModule],
  [A.ACTIVITY_TYPE_UNIVERSAL_STORE_PEAK_ARENA, ExchangeShopPeakArenaModule],
  [A.ACTIVITY_TYPE_UNIVERSAL_STORE_TOWER, ExchangeShopTowerModule],
  [A.ACTIVITY_TYPE_UNIVERSAL_STORE_DRAGON_NEST, ExchangeShopDragonNestModule],
  [A.ACTIVITY_TYPE_UNIVERSAL_STORE_COMMON_ACT, ExchangeShopCommonActModule],
  [A.ACTIVITY_TYPE_UNIVERSAL_STORE_DRAGON_BOAT, ExchangeShopDragonBoatModule],
  [A.ACTIVITY_TYPE_UNIVERSAL_STORE_ENERGY_FOREST, ExchangeShopEnergyForestModule],
  [A.ACTIVITY_TYPE_UNIVERSAL_STORE_PUBUP, ExchangeShopPubModule],
  [A.ACTIVITY_TYPE_UNIVERSAL_STORE_MAGIC_LOTTERY, ExchangeShopMagicLotteryModule],
  [A.ACTIVITY_TYPE_UNIVERSAL_STORE_CRAZY_LOTTERY, ExchangeShopCrazyLotteryModule],
  [A.ACTIVITY_TYPE_UNIVERSAL_STORE_LUCKY_TURNTABLE, ExchangeShopLuckyTurnTableModule],
  [A.ACTIVITY_TYPE_UNIVERSAL_STORE_GUILD, ExchangeShopGuildBaseModule],
  [A.ACTIVITY_TYPE_UNIVERSAL_STORE_QIXI, ExchangeShopQiXiModule],
]);
// Runs when this code is first imported, so the import must happen before anything relies on these
// modules being entered.
for (const [type, Module] of activityModuleMap) enterActivityModule(type, Module);

export const ExchangeShopsInit = {
  activityStoreSecondMap: exchangeStores,
  getSecondTypeByActivityType: secondTypeOf,
  // Returns undefined if either step fails, that is, if the second type has no store or the
  // store's activity type has no class here. Instance is read only at this point, not while the
  // map is built.
  getActivityModuleByStoreSecondType(secondType: pb.BLACK_MARKET_SECOND_TYPE): ExchangeStore | undefined {
    const store = exchangeStores.get(secondType);
    return store && activityModuleMap.get(store.activityType)?.Instance;
  },
};
