import { GameTime } from '#framework/clock/GameTime';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { CostManager } from '#items/loot/CostManager';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import { pb } from '#protocol/pb';
import { FAILURES, lostLevels, ONE_HUNDRED, type RefineRateData, rateOf } from './outcomes';

const failureText = (type: pb.REFINE_RESULT_TYPE): string =>
  lostLevels(type) ? Formatter.formatText(languages.refine_downgrade_level_desc, lostLevels(type)) : languages.refine_relegation_level_desc;

/** The time during which a grid can't be refined after a bad failure. */
export class RefineOverloadData {
  AccelerationCost: readonly pb.Cost[] = [];
  AccelerationCostPropData: readonly BasePropData[] = [];
  EndTime = 0;

  /** The remaining seconds. */
  get OverloadTime(): number {
    return Math.max(0, this.EndTime - GameTime.getGameTime());
  }
  parse({ OverloadTime, AccelerationCost }: pb.RefineOverloadInfo): void {
    this.AccelerationCost = AccelerationCost;
    this.AccelerationCostPropData = CostManager.Instance.createPropDataListWithCostListConfig(AccelerationCost);
    // 0 if there is no overload. With the present time instead, setting the clock back would start one.
    this.EndTime = OverloadTime ? GameTime.getGameTime() + OverloadTime : 0;
  }
}

/**
 * One level of a grid, with the cost and the chances of reaching it. Bonuses are in percent, `RefineRateInfos` in hundredths of a percent.
 */
export class RefineGridData {
  RefineLevel = 0;
  Pos: pb.EQUIPMENT_POS = pb.EQUIPMENT_POS.EQUIPMENT_POS_INIT;
  /** The team level that this level of the grid requires. */
  TeamLevel = 0;
  /** Bonus to the base attributes of the worn piece. */
  MainEquipmentAddition = 0;
  /** Bonus to the first affix of the worn piece. */
  FirstEntryAddition = 0;
  MaxLevel = 0;
  IsOpenLuckyRefine = false;
  RefineQuality: pb.REFINE_QUALITY_TYPE = pb.REFINE_QUALITY_TYPE.REFINE_QUALITY_TYPE_GRAY;
  readonly OverloadInfo = new RefineOverloadData();
  Cost: readonly pb.Cost[] = [];
  /** `Cost` as item records. */
  RefineCost: readonly BasePropData[] = [];
  RefineRateInfos: readonly RefineRateData[] = [];

  /** The chance of success, in percent. */
  get SuccessRate(): number {
    return this.getSuccRate();
  }

  parse(info: pb.RefineLevelInfo | null | undefined): void {
    if (!info) return;
    this.RefineLevel = info.RefineLevel;
    this.Pos = info.Pos;
    this.TeamLevel = info.TeamLevel;
    this.MainEquipmentAddition = info.MainEquipmentAddition / ONE_HUNDRED;
    this.FirstEntryAddition = info.FirstEntryAddition / ONE_HUNDRED;
    this.MaxLevel = info.MaxLevel;
    this.IsOpenLuckyRefine = info.IsOpenLuckyRefine;
    this.RefineQuality = info.RefineQuality;
    this.Cost = info.Cost;
    this.RefineCost = CostManager.Instance.createPropDataListWithCostListConfig(info.Cost);
    this.parseOverrloadInfo(info.OverloadInfo);
    this.parseRefineRateInfos(info.RefineRateInfos);
  }
  parseOverrloadInfo(info: pb.RefineOverloadInfo | null | undefined): void {
    if (info) this.OverloadInfo.parse(info);
  }
  parseRefineRateInfos(rates: readonly RefineRateData[]): void {
    this.RefineRateInfos = rates;
  }

  getSuccRate(): number {
    return this.getRateByResultType(pb.REFINE_RESULT_TYPE.REFINE_RESULT_TYPE_SUCCESS);
  }
  /** The chance of a result, in percent. */
  getRateByResultType(type: pb.REFINE_RESULT_TYPE): number {
    return rateOf(this.RefineRateInfos, type) / ONE_HUNDRED;
  }
  /** The first item of which the player has too few; undefined if the player can pay. */
  getNeedPropItem(): BasePropData | undefined {
    return this.RefineCost.find(cost => PropModule.Instance.getConsumePropCount(cost.getPropID()) < cost.getPropCount());
  }
  /** The effect of the worst possible failure; empty if the attempt can't fail. */
  getWorstFailedResult(): string {
    const worst = FAILURES.findLast(type => this.RefineRateInfos.some(({ ResultType }) => ResultType === type));
    return worst ? failureText(worst) : '';
  }
  /** The effects of all possible failures. */
  getFailedResult(): string {
    return this.RefineRateInfos.flatMap(({ ResultType }) => (FAILURES.includes(ResultType) ? failureText(ResultType) : [])).join(
      languages.common_separator,
    );
  }
}
