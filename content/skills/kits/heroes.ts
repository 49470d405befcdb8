import { heroSkills } from '#content/formulas';
import type { Texts } from '#content/texts';
import { heroes } from '#content/world';
import { Book, write } from '../Book';
import { attribute, rate, spot } from '../parts';
import * as casters from './casters';
import * as fighters from './fighters';
import type { HeroKit } from './heroKit';

/** An entry of `HeroSkills` or `HeroAwakeSkills`. In the latter, `HeroLevel` is the level of awakening. */
export interface SkillSlot {
  SkillIndex: number;
  SkillID: number;
  SkillLevel: number;
  HeroLevel: number;
  PassiveSkillID: number;
}

export interface SkillSlots {
  HeroSkills: SkillSlot[];
  HeroAwakeSkills: SkillSlot[];
}

const skillID = (hero: number, index: number, level: number): number => hero * 100 + index * 10 + level;

/** The factor of a skill's strength at each of its four levels. The last level needs an awakening. */
const strengths = [1, 1.15, 1.3, 1.6];
const AWAKENED = 4;

const kits: Record<keyof typeof heroes, HeroKit> = {
  ...fighters,
  ...casters,
  dragonKing: fighters.dragonKing(
    skillID(heroes.dragonKing.id, 1, 1),
    strengths.map((_, step) => skillID(heroes.dragonKing.id, 2, step + 1)),
  ),
};

/**
 * The three skill nodes of the hero's window. `levels` are the hero levels for skill levels 1 to 3, then the awakening level for skill
 * level 4.
 */
const nodes = [
  { name: 'one', levels: [heroSkills.one.level, 20, 45, 5] },
  { name: 'two', levels: [heroSkills.two.level, 30, 55, 10] },
  { name: 'passive', levels: [heroSkills.passive.level, 25, 50, 15] },
] as const;

export const heroTexts: Texts = {};

function writeKit(hero: number, kit: HeroKit): SkillSlots {
  const attack = new Book(skillID(hero, 1, 1), { SkillSpotType: spot('NORMAL') });
  // The attack has no cool-down. Its clip sets the pace, so attack speed affects it and silence doesn't.
  attack.skill(kit.attack(attack), { reach: kit.reach });
  const slots: SkillSlots = {
    HeroSkills: [{ SkillIndex: 1, SkillID: attack.id, SkillLevel: 1, HeroLevel: 1, PassiveSkillID: 0 }],
    HeroAwakeSkills: [],
  };
  for (const [place, { name, levels }] of nodes.entries()) {
    const node = place + 1;
    [heroTexts[`hero_skill_title_${hero}_${node}_1`], heroTexts[`hero_skill_title_${hero}_${node}_${AWAKENED}`]] = kit[name].titles;
    for (const [step, HeroLevel] of levels.entries()) {
      const SkillLevel = step + 1;
      const SkillID = skillID(hero, node + 1, SkillLevel);
      const { text, PassiveSkillID } = writeLevel(kit, name, SkillID, Number(`6${hero}10${node}`), strengths[step]);
      heroTexts[`hero_skill_desc_${hero}_${node}_${SkillLevel}`] = text;
      slots[SkillLevel === AWAKENED ? 'HeroAwakeSkills' : 'HeroSkills'].push({
        SkillIndex: node + 1,
        SkillID,
        SkillLevel,
        HeroLevel,
        PassiveSkillID,
      });
    }
  }
  return slots;
}

function writeLevel(kit: HeroKit, name: 'one' | 'two' | 'passive', id: number, SkillIconID: number, strength: number) {
  const scale = (percent: number) => Math.round(percent * strength);
  if (name === 'passive') {
    const book = new Book(id, { SkillIconID });
    const passive = kit.passive.make(book, scale);
    // Every slot needs a skill for its icon. This kind is never cast.
    book.skill([], { kind: 'INSPIRE' });
    return { text: passive.text, PassiveSkillID: passive.id };
  }
  const book = new Book(id, { SkillIconID, SkillSpotType: spot(name === 'one' ? 'ONE' : 'TWO') });
  const { effects, options, text } = kit[name].make(book, scale);
  const coolDown = heroSkills[name].seconds;
  book.skill(effects, { reach: kit.reach, coolDown, ...options });
  return { text: `${text}冷却${coolDown}秒。`, PassiveSkillID: 0 };
}

export const slotsByHero = new Map(
  Object.entries(heroes).map(([key, { id }]) => [id as number, writeKit(id, kits[key as keyof typeof heroes])]),
);

write('UnitSkillInspire', {
  SkillID: skillID(heroes.moonGoddess.id, 4, AWAKENED),
  AttrInfos: [{ AttrType: attribute('ATK_PERCENT'), Value: rate(5) }],
});
