/** The passive skills of exclusive equipment. Each level is a skill of its own. */

import { effects } from '#content/battle/looks/effects';
import { topStage } from '#content/exclusive/relics';
import { Book } from '../Book';
import { aroundFoe, change, everySpot, foe, heal, hit, ms, rate, self, shield, spot, state } from '../parts';
import type { Scale } from './heroKit';

/**
 * One level of a power: the passive skill's id and the text that describes it to the player.
 */
interface RelicSkill {
  readonly id: number;
  readonly text: string;
}

const marked = (percent: number): string => `<color=#24703a>${percent}%</color>`;

/**
 * Makes a passive that casts another skill when one of the given spots strikes. The chance becomes
 * a rate, so 30 percent is written as 3000, while the delay is already in milliseconds.
 */
const chained = (book: Book, SkillID: number, percent: number, look: { id: number }, spots = [spot('NORMAL')]): number =>
  book.trait(
    state('CHAIN_SKILL', {
      SkillIDList: [SkillID],
      SkillSpotTypeList: spots,
      Probability: rate(percent),
      Delay: 200,
      SecondResIDs: [look.id],
    }),
  );

/**
 * The order of the keys fixes the ids, ten for each power: `haste` starts at 9100 and `ward` at
 * 9110. Add new powers at the end. Scaled numbers go through `of` in both the effect and the text,
 * but durations, cool-downs and the chance of `sparks` are typed twice and must be changed
 * together.
 */
const powers = {
  haste: (book, of) => ({
    id: book.passive('AUTO_BUFF', [book.buff([change('ASPD_PERCENT', of(12))], { seconds: 5, shows: effects.hasted })], { CD: ms(15) }),
    text: `出手时攻速提高${marked(of(12))}，持续5秒；每15秒一次。`,
  }),
  ward: (book, of) => ({
    id: book.passive('AUTO_BUFF', [book.buff([shield(of(6))], { seconds: 6, shows: effects.shielded })], { CD: ms(15) }),
    text: `出手时获得${marked(of(6))}最大生命的护盾，持续6秒；每15秒一次。`,
  }),
  feast: (book, of) => ({
    id: book.trait(state('STRUCK_DOWN_CHAIN_SKILL', { SkillIDList: [book.helper([heal(self, of(60))], { coolDown: 1 })] })),
    text: `击倒敌人时恢复${marked(of(60))}攻击的生命。`,
  }),
  keen: (book, of) => ({
    id: book.trait(change('CRIT_RATE', of(4)), change('CRIT_DMG_RATE', of(10))),
    text: `战斗中暴击率提高${marked(of(4))}，暴击伤害提高${marked(of(10))}。`,
  }),
  sparks: (book, of) => ({
    id: chained(book, book.helper([hit(aroundFoe(100, 3), of(40))], { coolDown: 2 }), 30, effects.hitFire),
    text: `普攻有30%概率迸出火星，对至多3名敌人造成${marked(of(40))}攻击的伤害；间隔2秒。`,
  }),
  // The chance is 100 percent, so only the helper's cool-down of 4 seconds limits it.
  thunder: (book, of) => ({
    id: chained(book, book.helper([hit(foe, of(100))], { coolDown: 4 }), 100, effects.smitten, everySpot),
    text: `命中时降下天罚，对目标追加${marked(of(100))}攻击的伤害；间隔4秒。`,
  }),
} satisfies Record<string, (book: Book, of: Scale) => RelicSkill>;
export type RelicPower = keyof typeof powers;

/**
 * Each stage adds half of the base value: 12 percent becomes 18 at stage 1 and 24 at stage 2. The
 * base values are even, so the texts show whole numbers. `topStage` can't exceed 9, or the ids
 * would run into the next power's.
 */
const levels = new Map<string, readonly RelicSkill[]>(
  Object.entries(powers).map(([name, make], i) => [
    name,
    Array.from({ length: topStage + 1 }, (_, stage) => make(new Book(9100 + 10 * i + stage), percent => percent * (1 + stage / 2))),
  ]),
);

/** The skills of a power, one for each stage of the piece. */
export const levelsOfPower = (power: RelicPower): readonly RelicSkill[] => levels.get(power) ?? [];
export const allRelicSkills: readonly RelicSkill[] = [...levels.values()].flat();
