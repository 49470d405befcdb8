import { heroes, type Role, type WorldHero } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';

const { ATTR_TYPE } = pb;

export const everyHero = Object.values<WorldHero>(heroes);
export const upTo = (last: number): number[] => Array.from({ length: last }, (_, i) => i + 1);

/** The attributes that talents raise, with the text of each and the value of one talent, of 10000. */
export const talentAttributes = {
  attack: { AttrType: ATTR_TYPE.ATTR_TYPE_ATK_PERCENT, name: '攻击', Value: 300 },
  hp: { AttrType: ATTR_TYPE.ATTR_TYPE_HP_PERCENT, name: '生命', Value: 300 },
  crit: { AttrType: ATTR_TYPE.ATTR_TYPE_CRIT_RATE, name: '暴击率', Value: 200 },
  critDamage: { AttrType: ATTR_TYPE.ATTR_TYPE_CRIT_DMG_RATE, name: '暴击伤害', Value: 800 },
  dodge: { AttrType: ATTR_TYPE.ATTR_TYPE_EVA_RATE, name: '闪避率', Value: 200 },
  block: { AttrType: ATTR_TYPE.ATTR_TYPE_BLOCK_RATE, name: '格挡率', Value: 600 },
  hit: { AttrType: ATTR_TYPE.ATTR_TYPE_HIT_RATE, name: '命中率', Value: 300 },
  damage: { AttrType: ATTR_TYPE.ATTR_TYPE_DMG_INCR_RATE, name: '伤害加成', Value: 200 },
  armour: { AttrType: ATTR_TYPE.ATTR_TYPE_DMG_REDU_RATE, name: '伤害减免', Value: 200 },
  healing: { AttrType: ATTR_TYPE.ATTR_TYPE_HEALING_EXTRA_RATE, name: '治疗效果', Value: 400 },
} as const;
type TalentName = keyof typeof talentAttributes;

/** The order of a role's talents, which repeats. */
const talentOrder: Record<Role, readonly TalentName[]> = {
  tank: ['hp', 'armour', 'attack', 'block'],
  fighter: ['attack', 'hp', 'damage', 'armour'],
  assassin: ['crit', 'attack', 'critDamage', 'dodge'],
  shooter: ['attack', 'crit', 'hit', 'critDamage'],
  mage: ['attack', 'damage', 'hp', 'crit'],
  support: ['healing', 'hp', 'attack', 'armour'],
};

export function talentAttribute(name: TalentName, times = 1) {
  return { AttrType: talentAttributes[name].AttrType, Value: talentAttributes[name].Value * times };
}
export const nthTalentAttribute = ({ role }: WorldHero, n: number, times = 1) =>
  talentAttribute(talentOrder[role][n % talentOrder[role].length], times);

/** The columns of a talent. Its text is chosen by the attribute. */
export function talent(hero: WorldHero, n: number, times: number) {
  const attribute = nthTalentAttribute(hero, n, times);
  return { UnitID: hero.id, LanguageKey: attribute.AttrType, LanguageParams: [`${attribute.Value / 100}%`], AttrInfos: [attribute] };
}

/** The rows of all heroes' breaks, one for each range between two of the tops. The nth break needs the team's nth break. */
export function heroBreaks(tops: readonly number[], costs: (hero: WorldHero, index: number) => Plain<pb.Cost>[]) {
  return everyHero.flatMap(hero =>
    upTo(tops.length - 1).map(index => ({
      HeroUnitID: hero.id,
      BreakIndex: index,
      BreakRange: { Min: tops[index - 1], Max: tops[index] },
      BreakCosts: costs(hero, index),
      TeamLevelBreakLimit: index,
    })),
  );
}
