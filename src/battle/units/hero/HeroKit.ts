import type { HeroData } from '#heroes/team/HeroData';
import type { HeroSkillSpotData } from '#heroes/team/model/HeroSkillData';
import type { BattleUnitAttribute } from '../fighting/BattleUnitAttribute';
import type { SkillSet } from '../fighting/SkillSet';

/** Applies a hero's record to the attributes and skills of a unit on either side. */
export class HeroKit {
  private readonly attribute: BattleUnitAttribute;
  private readonly skills: SkillSet;
  /** Skill spots by index, copied since the record changes its own. */
  private readonly spots = new Map<number, { skillID: number; level: number; passiveID: number }>();

  constructor(attribute: BattleUnitAttribute, skills: SkillSet) {
    this.attribute = attribute;
    this.skills = skills;
  }

  /** Copies the record's attributes. Attributes that the record doesn't have become 0. */
  takeValues({ AttributeData: values }: HeroData): void {
    if (!values) return;
    for (const type of new Set([...values.AttrMap.keys(), ...this.attribute.AttrMap.keys()])) {
      this.attribute.setAttrItemValue(type, values.getAttrItemValue(type));
    }
  }

  /** Applies the record's skills. Unchanged skills keep their cool-downs. */
  takeSkills(hero: HeroData): void {
    this.spots.clear();
    for (const spot of hero.HeroAwakeSkillData.getCurSkillSpotData().values()) this.addSkillSpot(spot);
    for (const spot of hero.HeroSkillData.getCurSkillSpotData().values()) this.addSkillSpot(spot);
    for (const [index, { skillID }] of this.spots) if (skillID) this.skills.learn(skillID, index);
    this.addHeroAllPassiveSkill(hero);
  }
  /** Adds a skill spot. If the index is taken, the skill with the higher level wins. */
  private addSkillSpot(spot: HeroSkillSpotData): void {
    const held = this.spots.get(spot.getSkillIndex());
    if (held && (held.skillID === spot.getSkillID() || held.level >= spot.getSkillLevel())) return;
    this.spots.set(spot.getSkillIndex(), { skillID: spot.getSkillID(), level: spot.getSkillLevel(), passiveID: spot.getPassiveSkillID() });
  }
  private addHeroAllPassiveSkill(hero: HeroData): void {
    const { attribute } = this;
    const wanted = [...[...this.spots.values()].map(spot => spot.passiveID), ...(hero.getPassiveSkillIDs() ?? [])];
    for (const id of attribute.PassiveSkillMap.keys()) if (!wanted.includes(id)) attribute.removePassiveSkill(id);
    for (const id of wanted) attribute.addPassiveSkill(id);
  }
}
