/*
 * Gives each type of fund a module class and registers it under its activity type. Other code
 * calls `funds.of(type)` and works with the common type `Fund`, so it needs no knowledge of the
 * separate classes.
 */
import { Members } from '#activities/core/Members';
import { pb } from '#protocol/pb';
import { type Fund, FundActivityModule } from './FundActivityModule';

const T = pb.ACTIVITY_TYPE;

/**
 * The classes have no body, since all behaviour comes from the base class. Each one calls
 * `FundActivityModule` anew and passes itself as `T`, so each extends a base class of its own
 * rather than a shared one.
 */
export class FundTowerActivityModule extends FundActivityModule<FundTowerActivityModule>() {}
export class FundHeroActivityModule extends FundActivityModule<FundHeroActivityModule>() {}
export class FundChapterActivityModule extends FundActivityModule<FundChapterActivityModule>() {}
export class GrowthFundActivityModule extends FundActivityModule<GrowthFundActivityModule>() {}
export class FundArenaActivityModule extends FundActivityModule<FundArenaActivityModule>() {}
export class FundRefineActivityModule extends FundActivityModule<FundRefineActivityModule>() {}
export class FundDragonBoatActivityModule extends FundActivityModule<FundDragonBoatActivityModule>() {}
export class FundEnergyForestActivityModule extends FundActivityModule<FundEnergyForestActivityModule>() {}
export class FundUpPubActivityModule extends FundActivityModule<FundUpPubActivityModule>() {}
export class FundMagicLotteryActivityModule extends FundActivityModule<FundMagicLotteryActivityModule>() {}
export class FundCrazyLotteryActivityModule extends FundActivityModule<FundCrazyLotteryActivityModule>() {}
export class FundLuckyTurnTableActivityModule extends FundActivityModule<FundLuckyTurnTableActivityModule>() {}
export class FundQiXiActivityModule extends FundActivityModule<FundQiXiActivityModule>() {}

/**
 * `FundHelpTool` looks up a module here for each fund in `FundInstance` that isn't marked
 * `ignore`. A new fund therefore needs three things: a class above, an entry below and its
 * settings in `FundInstance`.
 */
export const funds = new Members<Fund>();
// Registers the class itself, not an instance. The key must be the type under which the fund
// stands in `FundInstance`, because the module finds its settings by the activity type.
funds.enter(T.ACTIVITY_TYPE_FUND_TOWER, FundTowerActivityModule);
funds.enter(T.ACTIVITY_TYPE_FUND_HERO_PUB, FundHeroActivityModule);
funds.enter(T.ACTIVITY_TYPE_FUND_CHAPTER, FundChapterActivityModule);
funds.enter(T.ACTIVITY_TYPE_GROWTH_FUND, GrowthFundActivityModule);
funds.enter(T.ACTIVITY_TYPE_FUND_ARENA, FundArenaActivityModule);
funds.enter(T.ACTIVITY_TYPE_FUND_REFINE, FundRefineActivityModule);
funds.enter(T.ACTIVITY_TYPE_FUND_DRAGON_BOAT, FundDragonBoatActivityModule);
funds.enter(T.ACTIVITY_TYPE_FUND_ENERGY_FOREST, FundEnergyForestActivityModule);
funds.enter(T.ACTIVITY_TYPE_FUND_PUBUP, FundUpPubActivityModule);
funds.enter(T.ACTIVITY_TYPE_FUND_MAGIC_LOTTERY, FundMagicLotteryActivityModule);
funds.enter(T.ACTIVITY_TYPE_FUND_CRAZY_LOTTERY, FundCrazyLotteryActivityModule);
funds.enter(T.ACTIVITY_TYPE_FUND_LUCKY_TURNTABLE, FundLuckyTurnTableActivityModule);
funds.enter(T.ACTIVITY_TYPE_FUND_QIXI, FundQiXiActivityModule);
