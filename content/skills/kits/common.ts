/*
 * Creates the ailments, control effects and special-attribute skills that the hero kits share.
 * They are written once, when the module loads, and kits pass the resulting IDs in `BuffIDs`.
 * Their strength is fixed, so a skill's level doesn't change them.
 */
import { effects } from '#content/battle/looks/effects';
import { Book } from '../Book';
import { change, foe, heal, held, hit, hurtsEachSecond, on, self, shield, state } from '../parts';

/** The book of ailments. All skills share them, so that stacks from different sources add up. */
const book = new Book(1);

/**
 * Feeds the same `percent` and `seconds` to the row and to the text, so the two can't drift apart.
 */
const ailment = (
  of: 'POISON' | 'FIRE' | 'BLOOD',
  { percent, ...options }: { percent: number; seconds: number; stacks: number; shows: { id: number } },
) => ({
  id: book.buff([hurtsEachSecond(percent)], { ...options, kind: 'harm', element: of, chance: 100 }),
  text: `每秒受到${percent}%攻击的伤害，持续${options.seconds}秒`,
});

export const poison = ailment('POISON', { percent: 20, seconds: 5, stacks: 2, shows: effects.poisoned });
/**
 * One stack deals 3 × 10% = 30% of attack in total, and four stacks deal 40% each second.
 */
export const burn = ailment('FIRE', { percent: 10, seconds: 3, stacks: 4, shows: effects.burning });
export const bleed = ailment('BLOOD', { percent: 10, seconds: 4, stacks: 3, shows: effects.bleeding });

export const stun = book.buff(held('STUN'), { seconds: 1.5, kind: 'control', shows: effects.stunned });
export const freeze = book.buff(held('FREEZE'), { seconds: 2, kind: 'control', element: 'FROZEN', shows: effects.frozen });
export const silence = book.buff([state('SILENCE')], { seconds: 2, kind: 'control', element: 'DARK', shows: effects.silenced });

/**
 * Shared by `slow` and `chill`, which differ in duration and in the element that lets other skills
 * react to `chill`.
 */
const slowed = [change('MSPD_PERCENT', -40), change('ASPD_PERCENT', -20)];
export const slow = book.buff(slowed, { seconds: 4, kind: 'control', shows: effects.slowed });
export const chill = book.buff(slowed, { seconds: 2, kind: 'control', element: 'FROZEN', shows: effects.chilled });

/** The skills and the buff of the special attributes. The battle's settlement computes their strength. */
export const specials = {
  EvaHealingSkillID: new Book(2).skill([heal(self, 0)]),
  BlockAttackSkillID: new Book(3).skill([hit(foe, 0)]),
  RealDmgSkillID: new Book(4).skill([on(foe, { Hitting: { RealDamageCoef: 0 } })]),
  BloodStealShieldBuffID: book.buff([shield(1)], { seconds: 5, shows: effects.shielded }),
};
