import { speeds } from '#content/formulas';
import { heroSkillSlots } from '#content/skills/kits';
import { table } from '#content/table';
import { elements, roles } from '#content/world';
import { everyHero } from '../growth';

export default table(
  'HeroList',
  everyHero.map(hero => ({
    UnitID: hero.id,
    ResID: hero.id,
    QualityType: hero.quality,
    AttributeType: roles[hero.role].attribute,
    PositionType: [roles[hero.role].id],
    FeatureType: [elements[hero.element].id],
    ...heroSkillSlots(hero.id),
    AssistSwitch: hero.quality >= 3 ? 1 : 0,
    // An element's only hero can always awaken. Otherwise the element's stones would be of no use.
    ElementAwakeSwitch: hero.quality >= 3 || everyHero.filter(other => other.element === hero.element).length === 1 ? 1 : 0,
    RespawnCD: 15,
    Mspd: speeds.hero,
    SearchRange: 400,
    EnmityRange: 450,
    ActiveRange: 600,
    // Matters only if the attacker stands beyond the search range.
    CounterattackRange: 600,
    MaterialRange: 200,
    GatherRange: 40,
    LoggingAtk: 1,
    MiningAtk: 1,
  })),
  {
    unique: 'UnitID',
    texts: { UnitID: 'hero_name_' },
    refs: {
      'HeroSkills.SkillID': 'UnitSkillList.SkillID',
      'HeroSkills.PassiveSkillID': 'UnitPassiveSkillList.ID',
      'HeroAwakeSkills.SkillID': 'UnitSkillList.SkillID',
      'HeroAwakeSkills.PassiveSkillID': 'UnitPassiveSkillList.ID',
    },
  },
);
