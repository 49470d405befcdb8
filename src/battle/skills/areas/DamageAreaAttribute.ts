import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import type { pb } from '#protocol/pb';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import { SkillFactory } from '../SkillFactory';

/** An area shares its creator's attributes. */
export class DamageAreaAttribute extends BattleUnitAttribute {
  /** Milliseconds. */
  lifeDuration = 0;
  resIDs: readonly number[] = [];
  /** The places for an owner who places the area himself, like a guild's boss. */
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
