import { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';

/** Attributes of a trigger-skill unit. The values are its creator's. */
export class TriggerSkillAttribute extends BattleUnitAttribute {
  AtkSkill: CommonAtkSkill | null = null;
  SkillResIDs: readonly number[] = [];
  DelaySeconds = 0;

  initTriggerAttributeData(attrMap: BattleUnitAttribute['AttrMap'], resIDs: readonly number[]): void {
    this.AttrMap = attrMap;
    this.SkillResIDs = resIDs;
  }
}
