/*
 * Keeps the goddess's present stage and level, finds the matching step in the upgrade table and
 * sets the level-up red dot. initStageMap must run before init, because init looks the present
 * step up in the map. The step found there is kept and supplies the cost for getCanLevelUp and the
 * red dot. The red dot is checked again after each init with level data and when a prop in that
 * cost changes.
 */
import { BaseData } from '#framework/base/BaseData';
import { ConfigModule } from '#framework/config/ConfigModule';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { CostManager } from '#items/loot/CostManager';
import { PropModule } from '#items/props/PropModule';
import type { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GoddessUpgradeData } from './GoddessUpgradeData';

type Step = GoddessUpgradeData | undefined;

/** The goddess's stage and level. */
export class GoddessLevelData extends BaseData {
  private unlockTeamLevel = 0;
  private currentStage = 0;
  private currentLevel = 0;
  private maxStage = 0;
  private maxLevel = 0;
  private power = 0;
  private currentUpGradeData: Step;
  private readonly stageMap = new Map<number, GoddessUpgradeData[]>();

  initStageMap(): void {
    // The table is read once; later calls keep the steps already built.
    if (this.stageMap.size) return;
    for (const row of ConfigModule.getConfigAry('GoddessUpgrade') ?? []) {
      this.stageMap.set(row.GoddessStage, [...(this.stageMap.get(row.GoddessStage) ?? []), new GoddessUpgradeData(row)]);
      // Overwritten by each row, so the last row sets both. This relies on the table being sorted
      // by stage and then level. maxLevel is therefore the last level of the last stage, not the
      // highest of each stage.
      this.maxStage = row.GoddessStage;
      this.maxLevel = row.GoddessLevel;
    }
  }
  init(levelInfo: pb.GoddessLevelInfo | null | undefined, power: number): void {
    // Without level data the earlier stage, level and power stay as they are.
    if (!levelInfo) return;
    this.currentStage = levelInfo.GoddessStage;
    this.currentLevel = levelInfo.GoddessLevel;
    this.currentUpGradeData = this.getGoddessUpgradeData(this.currentStage, this.currentLevel);
    this.power = power;
    this.checkRedPoint();
  }

  getGoddessUpgradeData(stage: number, level: number): Step {
    return this.stageMap.get(stage)?.find(step => step.getGoddessLevel() === level);
  }
  /**
   * Finds a step and the one after it, crossing into the next stage where needed. If stage 2 ends
   * at level 10, then level 9 is followed by level 10, and level 10 by the first step of stage 3.
   * At the last step of the last stage next is undefined, which callers take as the top. The whole
   * result is undefined for an unknown stage.
   */
  getCurrentAndNextGoddessUpgradeData(stage: number, level: number): [current: Step, next: Step] | undefined {
    const steps = this.stageMap.get(stage);
    const current = this.getGoddessUpgradeData(stage, level);
    return steps && [current, (current && steps.at(steps.indexOf(current) + 1)) ?? this.stageMap.get(stage + 1)?.at(0)];
  }
  /** Whether the next upgrade exists and the player can pay for it. Doesn't check the team's level. */
  getCanLevelUp(): boolean {
    const costs = this.currentUpGradeData?.getLevelUpgradeCosts();
    // With a top of stage 5, level 10, stage 4 level 10 passes by its stage and stage 5 level 9 by
    // its level. Only when neither is below the top is the upgrade ruled out.
    const isBelowTop = this.currentLevel < this.maxLevel || this.currentStage < this.maxStage;
    return isBelowTop && !!costs && PropModule.Instance.isCostsEnough(costs);
  }
  /** Whether the team's level allows the player to upgrade the goddess at all. */
  IsLevelUpUnlocked(): boolean {
    // The limit is 0 until setUnlockTeamLevel is called.
    return this.unlockTeamLevel <= services.TeamModule.Data.TeamLevel.Value;
  }

  onConsumeChanged(propID: number): void {
    // The costs belong to the present step and pay for leaving it, so other props can't change the
    // red dot.
    if (CostManager.Instance.isPropIdInCosts(propID, this.currentUpGradeData?.getLevelUpgradeCosts())) this.checkRedPoint();
  }
  checkRedPoint(): void {
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_GODDESS_LEVEL_UP, Number(this.getCanLevelUp()));
  }

  /** For example "2阶8级". */
  get title(): string {
    return Formatter.formatText(languages.goddess_stage_level, this.currentStage, this.currentLevel);
  }
  getUnlockTeamLevel(): number {
    return this.unlockTeamLevel;
  }
  setUnlockTeamLevel(level: number): void {
    this.unlockTeamLevel = level;
  }
  getCurrentStage(): number {
    return this.currentStage;
  }
  getCurrentLevel(): number {
    return this.currentLevel;
  }
  getMaxStage(): number {
    return this.maxStage;
  }
  getMaxLevel(): number {
    return this.maxLevel;
  }
  getPower(): number {
    return this.power;
  }
}
