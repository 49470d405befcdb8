import { AttributeData } from '#battle/units/attributes/AttributeData';
import { heroStrength, speeds } from '#content/formulas';
import { heroSkillSlots } from '#content/skills/kits';
import type { SkillSlot } from '#content/skills/kits/heroes';
import { roles, type WorldHero } from '#content/world';
import type { HeroData } from '#heroes/team/HeroData';
import { pb } from '#protocol/pb';

export interface Training {
  level?: number;
  awakening?: number;
  /** In place of what the level gives. */
  values?: readonly (readonly [pb.ATTR_TYPE, number])[];
}

const A = pb.ATTR_TYPE;

const spots = (slots: readonly SkillSlot[], level: number) => ({
  getCurSkillSpotData: () =>
    [...new Map(slots.filter(slot => slot.HeroLevel <= level).map(slot => [slot.SkillIndex, slot])).values()].map(slot => ({
      getSkillID: () => slot.SkillID,
      getSkillIndex: () => slot.SkillIndex,
      getSkillLevel: () => slot.SkillLevel,
      getPassiveSkillID: () => slot.PassiveSkillID,
    })),
});

/** A hero whom the server doesn't know: bare, with the skills of his level. */
export function trained(hero: WorldHero, { level = 1, awakening = 0, values = [] }: Training = {}): HeroData {
  const { attack, hp } = heroStrength(hero, level);
  const attributes = new AttributeData();
  const bare = [
    [A.ATTR_TYPE_ATK_VALUE, attack],
    [A.ATTR_TYPE_HP_VALUE, hp],
    [A.ATTR_TYPE_ASPD_VALUE, 100],
    [A.ATTR_TYPE_MSPD_VALUE, speeds.hero],
  ] as const;
  for (const [type, value] of [...bare, ...values]) attributes.setAttrItemValue(type, value);
  const { HeroSkills, HeroAwakeSkills } = heroSkillSlots(hero.id);
  return {
    UnitID: hero.id,
    ResID: hero.id,
    Level: level,
    Star: 0,
    AwakeLevel: awakening,
    AssistHeroID: 0,
    AttrType: roles[hero.role].attribute,
    AttributeData: attributes,
    HeroConfig: new pb.HeroListRow({ SearchRange: 400, EnmityRange: 520, ActiveRange: 900, CounterattackRange: 500, RespawnCD: 30 }),
    HeroSkillData: spots(HeroSkills, level),
    HeroAwakeSkillData: spots(HeroAwakeSkills, awakening),
    getPassiveSkillIDs: () => [],
    getBuffIDs: () => [],
  };
}
