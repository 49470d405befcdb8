import type { ConfigRow } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';

const { ATTR_TYPE: A } = pb;

type Row = ConfigRow<'GoddessUpgrade'>;

/** The table's columns for a stage's bonuses, in display order. */
export const STAGE_COLUMNS = new Map<pb.ATTR_TYPE, keyof Row & `Stage${string}`>([
  [A.ATTR_TYPE_ATK_VALUE, 'StageAtkValue'],
  [A.ATTR_TYPE_HP_VALUE, 'StageHpValue'],
  [A.ATTR_TYPE_ATK_PERCENT, 'StageAtkValuePercent'],
  [A.ATTR_TYPE_HP_PERCENT, 'StageHpValuePercent'],
  [A.ATTR_TYPE_DMG_INCR_RATE, 'StageDmgIncrRate'],
  [A.ATTR_TYPE_DMG_REDU_RATE, 'StageDmgReduRate'],
]);

/** The goddess's bonuses at one stage and level, with the costs of the next upgrade. */
export class GoddessUpgradeData {
  private readonly row: Row;

  constructor(row: Row) {
    this.row = row;
  }

  getGoddessLevel(): number {
    return this.row.GoddessLevel;
  }
  /** The stage to which the level belongs. */
  getGoddessStageLevel(): number {
    return this.row.GoddessStage;
  }
  /** The team level that this level of the goddess requires. */
  getTeamLevel(): number {
    return this.row.TeamLevel;
  }
  getHpValue(): number {
    return this.row.HpValue;
  }
  getAtkValue(): number {
    return this.row.AtkValue;
  }
  getStageHpValue(): number {
    return this.row.StageHpValue;
  }
  getStageAtkValue(): number {
    return this.row.StageAtkValue;
  }
  getStageHpPercent(): number {
    return this.row.StageHpValuePercent;
  }
  getStageAtkPercent(): number {
    return this.row.StageAtkValuePercent;
  }
  getStageDmgReduRate(): number {
    return this.row.StageDmgReduRate;
  }
  getStageDmgIncrRate(): number {
    return this.row.StageDmgIncrRate;
  }
  /** The costs of the upgrade from this level to the next one. */
  getLevelUpgradeCosts(): readonly pb.Cost[] {
    return this.row.LevelUpgradeCosts;
  }
  /** The stage's bonus for an attribute; 0 for none. */
  getStageAttrValueByType(type: pb.ATTR_TYPE): number {
    const column = STAGE_COLUMNS.get(type);
    return column ? this.row[column] : 0;
  }
  /** The level's own bonus, which only attack and HP have. */
  getBaseAttrValueByType(type: pb.ATTR_TYPE): number {
    if (type === A.ATTR_TYPE_ATK_VALUE) return this.getAtkValue();
    return type === A.ATTR_TYPE_HP_VALUE ? this.getHpValue() : 0;
  }
}
