import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { pb } from '#protocol/pb';
import type { SkillTargetData } from '../data/SkillTargetData';
import { CommonAtkSkill } from './CommonAtkSkill';

// Skills of bullets, damage areas, attributes and teams. No fighter casts them as an attack.

export class BulletAtkSkill extends CommonAtkSkill {}

export class DamageAreaAtkSkill extends CommonAtkSkill {
  /** Only damage areas can find targets with this skill. They are on the side of their source unit. */
  override getTargetCategory(caster: BattleUnit, range: SkillTargetData): pb.UNIT_CATEGORY {
    return caster.isDamageArea() ? super.getTargetCategory(caster, range) : pb.UNIT_CATEGORY.UNIT_CATEGORY_INIT;
  }
}

export class SpecialSkill extends CommonAtkSkill {}

/** A skill without an owner. */
export class TeamSkill extends CommonAtkSkill {
  initTeamSkillData(row: pb.UnitSkillListRow): void {
    this.readRow(row, () => 0);
  }
}
