import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import type { pb } from '#protocol/pb';
import { CommonAtkSkill } from './CommonAtkSkill';

const WARNING = { round: 1001, rectangle: 1002, sector: 1003 } as const;

/** Shows a warning on the ground and then strikes there, even if all targets have left the area. */
export class ChargeAtkSkill extends CommonAtkSkill {
  private charge!: pb.UnitSkillChargeRow;

  initChargeSkillData(attribute: BattleUnitAttribute, row: pb.UnitSkillListRow, skillIndex: number, charge: pb.UnitSkillChargeRow): void {
    this.initSkillData(attribute, row, skillIndex);
    this.charge = charge;
  }

  /** Duration of the warning, in seconds. */
  get chargeDuration(): number {
    return this.charge.ChargeDuration / 1000;
  }
  get tipResID(): number {
    return this.charge.TipResID;
  }
  /** The resource id of the warning. */
  get resID(): number {
    const range = this.firstEffect?.getSkillTargetData();
    if (range?.isRectangle()) return WARNING.rectangle;
    return range?.isSector() ? WARNING.sector : WARNING.round;
  }

  override isNeedPreDealRangePos(): boolean {
    return true;
  }
  override isNeedDealRangePos(): boolean {
    return true;
  }
}
