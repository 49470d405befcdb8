import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import type { pb } from '#protocol/pb';
import { CommonAtkSkill } from './CommonAtkSkill';

const WARNING = { round: 1001, rectangle: 1002, sector: 1003 } as const;

/** Shows where it will land, and then lands there, even if everybody has stepped out meanwhile. */
export class ChargeAtkSkill extends CommonAtkSkill {
  private charge!: pb.UnitSkillChargeRow;

  initChargeSkillData(attribute: BattleUnitAttribute, row: pb.UnitSkillListRow, skillIndex: number, charge: pb.UnitSkillChargeRow): void {
    this.initSkillData(attribute, row, skillIndex);
    this.charge = charge;
  }

  /** Seconds. */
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
