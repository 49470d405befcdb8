/*
 * Keeps a list of bonuses from the config row and adds them to units as dynamic attributes. Adding
 * stores the returned ids under the unit's id, and cleaning takes exactly those ids off again, so
 * other dynamic attributes of the unit stay untouched.
 */
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import { pb } from '#protocol/pb';
import { BaseSkill } from './BaseSkill';

/** Grants attribute bonuses to given units. It is never cast as an attack. */
export class InspireSkill extends BaseSkill {
  protected override aiType = pb.SKILL_AI_TYPE.SKILL_AI_TYPE_INSPIRE;
  private bonuses: readonly pb.AttrInfo[] = [];
  /** Ids of the granted bonuses by unit id, for their removal. */
  private readonly granted = new Map<number, number[]>();

  /**
   * A missing row leaves the bonus list empty, which turns onAddInspireAttr into a no-op.
   */
  initSkillData(attribute: BattleUnitAttribute, row: pb.UnitSkillInspireRow | null | undefined, skillIndex: number, resID: number): void {
    this.attribute = attribute;
    this.bonuses = row?.AttrInfos ?? [];
    this.skillIndex = skillIndex;
    this.skillResID = resID;
  }

  onAddInspireAttr(unit: HeroUnit | null): void {
    // A unit that already has an entry is skipped, so repeated calls do not stack the bonuses.
    if (!unit?.Attribute || this.bonuses.length === 0 || this.granted.has(unit.UnitID)) return;
    const { Attribute } = unit;
    // Bonuses that are not valid for this hero are dropped first: of three with one invalid, two
    // are added and two ids are stored.
    const ids = this.bonuses
      .filter(bonus => AttributeUtility.isValidForHero(bonus, Attribute))
      .map(({ AttrType, Value }) => Attribute.addDynamicAttribute(AttrType, Value));
    this.granted.set(unit.UnitID, ids);
  }
  onCleanInspireAttr(unit: BattleUnit): void {
    const ids = this.granted.get(unit.UnitID);
    if (!ids || !unit.Attribute) return;
    for (const id of ids) unit.Attribute.removeDynamicAttribute(id);
    this.granted.delete(unit.UnitID);
  }
}
