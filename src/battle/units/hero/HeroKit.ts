import type { HeroData } from '#heroes/team/HeroData';
import type { HeroSkillSpotData } from '#heroes/team/model/HeroSkillData';
import type { BattleUnitAttribute } from '../fighting/BattleUnitAttribute';
import type { SkillSet } from '../fighting/SkillSet';

/** Turns a hero's record into attributes, skills and passives, on whichever side he fights. */
export class HeroKit {
  private readonly attribute: BattleUnitAttribute;
  private readonly skills: SkillSet;
  /** The skill spots by index. They are copies, since a record changes its own in place. */
  private readonly spots = new Map<number, { skillID: number; level: number; passiveID: number }>();

  constructor(attribute: BattleUnitAttribute, skills: SkillSet) {
    this.attribute = attribute;
    this.skills = skills;
  }

  /** Takes the record's attributes. Those that it no longer has become 0. */
  takeValues({ AttributeData: values }: HeroData): void {
    if (!values) return;
    for (const type of new Set([...values.AttrMap.keys(), ...this.attribute.AttrMap.keys()])) {
      this.attribute.setAttrItemValue(type, values.getAttrItemValue(type));
    }
  }

  /** Takes the record's skills. Those that stay keep their cool-downs. */
  takeSkills(hero: HeroData): void {
    this.spots.clear();
    for (const spot of hero.HeroAwakeSkillData.getCurSkillSpotData().values()) this.addSkillSpot(spot);
    for (const spot of hero.HeroSkillData.getCurSkillSpotData().values()) this.addSkillSpot(spot);
    for (const [index, { skillID }] of this.spots) if (skillID) this.skills.learn(skillID, index);
    this.addHeroAllPassiveSkill(hero);
  }
  /** The first spot at an index keeps it, unless another skill of a higher level comes. */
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
