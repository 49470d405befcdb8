import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import type { pb } from '#protocol/pb';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import { SkillFactory } from '../SkillFactory';

/** Attributes of a damage area. The values are its creator's. */
export class DamageAreaAttribute extends BattleUnitAttribute {
  /** Life time in milliseconds. */
  lifeDuration = 0;
  resIDs: readonly number[] = [];
  /** Layout for creators that position the area themselves, such as guild bosses. */
  skillPosition: pb.SkillPositionConfig | null = null;
  private atkSkill: CommonAtkSkill | null = null;

  initAreaAttributeData(creator: BattleUnit, row: pb.DamageAreaAttributeRow): void {
    this.AttrMap = creator.Attribute.AttrMap;
    this.lifeDuration = row.LifeDuration;
    this.resIDs = row.ResIDs;
    this.skillPosition = row.Position;
    this.atkSkill = SkillFactory.Instance.createAtkSkill(this, row.SkillID, 1);
  }

  getAtkSkill(): CommonAtkSkill | null {
    return this.atkSkill;
  }
}
