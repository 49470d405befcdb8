import { enterActivityModule } from '#activities/core/activityModules';
import { pb } from '#protocol/pb';
import { type Fund, FundActivityModule } from './FundActivityModule';

const T = pb.ACTIVITY_TYPE;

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

const classes = new Map<pb.ACTIVITY_TYPE, { readonly Instance: Fund }>([
  [T.ACTIVITY_TYPE_FUND_TOWER, FundTowerActivityModule],
  [T.ACTIVITY_TYPE_FUND_HERO_PUB, FundHeroActivityModule],
  [T.ACTIVITY_TYPE_FUND_CHAPTER, FundChapterActivityModule],
  [T.ACTIVITY_TYPE_GROWTH_FUND, GrowthFundActivityModule],
  [T.ACTIVITY_TYPE_FUND_ARENA, FundArenaActivityModule],
  [T.ACTIVITY_TYPE_FUND_REFINE, FundRefineActivityModule],
  [T.ACTIVITY_TYPE_FUND_DRAGON_BOAT, FundDragonBoatActivityModule],
  [T.ACTIVITY_TYPE_FUND_ENERGY_FOREST, FundEnergyForestActivityModule],
  [T.ACTIVITY_TYPE_FUND_PUBUP, FundUpPubActivityModule],
  [T.ACTIVITY_TYPE_FUND_MAGIC_LOTTERY, FundMagicLotteryActivityModule],
  [T.ACTIVITY_TYPE_FUND_CRAZY_LOTTERY, FundCrazyLotteryActivityModule],
  [T.ACTIVITY_TYPE_FUND_LUCKY_TURNTABLE, FundLuckyTurnTableActivityModule],
  [T.ACTIVITY_TYPE_FUND_QIXI, FundQiXiActivityModule],
]);
for (const [type, Module] of classes) enterActivityModule(type, Module);

export function fundOf(type: pb.ACTIVITY_TYPE): Fund {
  const Module = classes.get(type);
  if (!Module) throw new Error(`expected the type of a fund, got ${type}`);
  return Module.Instance;
}
