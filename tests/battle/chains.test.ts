/*
 * Checks which events set off a chain, a buff state that answers with a skill of its own. All
 * chains here trigger the same reaction, so counting its results shows how often a chain has
 * fired. The table pairs a skill that must leave the chain alone with one that must trigger it,
 * and the last two tests cover chains that wait or repeat.
 */
import { describe, expect, it } from 'vitest';
import { bullets } from '#content/battle/looks/bullets';
import { create, element, give, heal, hit, hurtsEachSecond, on, self, spot, state, foe as target, touched } from '#content/skills/parts';
import { book, buffOf, dojo, fixDice, skillOf, useDojo, type Values } from './dojo';

useDojo();

const SURE = 10_000;
/** The skill that every chain of this file triggers. */
const reaction = skillOf([heal(self, 1)]);
const reactions = (): number => dojo.results.filter(({ Skill }) => Skill?.getSkillID() === reaction).length;

/**
 * Fills in slot ONE and the element fire for all kinds alike, whichever of these a kind looks at.
 * `more` comes last and so can replace the defaults.
 */
const chain = (kind: Parameters<typeof state>[0], more: Parameters<typeof state>[1] = {}): number =>
  buffOf([state(kind, { SkillIDList: [reaction], SkillSpotTypeList: [spot('ONE')], ElementalTypeList: [element('FIRE')], ...more })], {});
const ofSpot = (slot: 'ONE' | 'TWO', ...effects: Parameters<typeof skillOf>[0]): number => skillOf(effects, {}, slot);
/**
 * Both burnings sit in slot ONE, so only the element tells them apart. In 1.5 seconds there is
 * time for a single tick.
 */
const burning = (kind: 'FIRE' | 'POISON'): number =>
  ofSpot('ONE', give(target, buffOf([hurtsEachSecond(1)], { seconds: 1.5, element: kind })));
/** A skill that shoots the icicle, the only bullet that can trigger chains. */
const shot = (slot: 'ONE' | 'TWO'): number => ofSpot(slot, create(target, book().bullet('TRACKING', bullets.icicle, [hit(touched(), 1)])));

const blow = ofSpot('ONE', hit(target, 100));
const otherBlow = ofSpot('TWO', hit(target, 100));
const deadly = ofSpot('TWO', hit(target, 100_000));
const beheading = ofSpot('TWO', on(target, { Hitting: { CoefDamage: 1, BeheadConfigID: book().behead(200, 5000) } }));

interface Case {
  holder: 'hero' | 'foe';
  /** Two skills that the hero casts: only the second triggers the chain. */
  casts: [number, number];
  hero?: Values;
  foe?: Values;
}
/**
 * The first skill of a pair misses the condition by its slot, its element or its outcome, for
 * example a blow that wounds but doesn't kill. That rules out a chain that answers to just any
 * cast.
 */
const cases: [Parameters<typeof state>[0], Case][] = [
  ['BE_HIT_SKILL', { holder: 'foe', casts: [otherBlow, blow] }],
  ['EVA_CHAIN_SKILL', { holder: 'foe', casts: [otherBlow, blow], foe: { EVA_RATE: SURE } }],
  ['CRIT_CHAIN_SKILL', { holder: 'hero', casts: [otherBlow, blow], hero: { CRIT_RATE: SURE } }],
  ['HEALING_CHAIN_SKILL', { holder: 'hero', casts: [blow, ofSpot('ONE', heal(target, 10))] }],
  ['BEHEAD_CHAIN_SKILL', { holder: 'hero', casts: [blow, beheading] }],
  ['STRUCK_DOWN_CHAIN_SKILL', { holder: 'hero', casts: [blow, deadly] }],
  ['DOT_CHAIN_SKILL', { holder: 'hero', casts: [burning('POISON'), burning('FIRE')] }],
  ['BUFF_CHAIN_SKILL', { holder: 'hero', casts: [burning('POISON'), burning('FIRE')] }],
  ['BULLET_CHAIN_SKILL', { holder: 'hero', casts: [shot('TWO'), shot('ONE')] }],
];

describe('a chain', () => {
  it.each(cases.map(([kind, row]) => [kind, chain(kind), row] as const))('%s is triggered only by its own event', async (_, buff, row) => {
    const units = await dojo.pair(row.hero, row.foe);
    dojo.give(units[row.holder], buff);
    // Keeps chance out of the counts; a rate of `SURE` still succeeds at this roll.
    fixDice(0.5);
    const counts: number[] = [];
    for (const skill of row.casts) {
      dojo.cast(units.hero, units.foe, skill);
      // Long enough for a bullet to arrive and for a burning to tick and end before the count is
      // taken.
      await dojo.game.run(1.8);
      counts.push(reactions());
    }
    // The counts are running totals: nothing after the first skill, and a single reaction after
    // the second.
    expect(counts).toEqual([0, 1]);
  });

  const delayed = chain('BE_HIT_SKILL', { Delay: 1000 });
  it('with a delay fires even after its buff was removed', async () => {
    const { hero, foe } = await dojo.pair();
    const buff = dojo.give(foe, delayed)!;
    dojo.cast(hero, foe, blow);
    // The buff goes right after the blow. The reaction that is already due after one second must
    // not depend on it: none at 0.8 seconds, one at 1.2.
    foe.removeBuff(buff.getBuffIndex());
    await dojo.game.run(0.8);
    expect(reactions()).toBe(0);
    await dojo.game.run(0.4);
    expect(reactions()).toBe(1);
  });

  const continuous = chain('CONTINUOUS_CHAIN_SKILL', { Times: 3, Interval: 500 });
  it('that is continuous fires three times, and ignores triggers meanwhile', async () => {
    const { hero } = await dojo.pair();
    dojo.give(hero, continuous);
    const skill = dojo.game.client.services.SkillFactory.createAtkSkill(hero.Attribute, blow, 1)!;
    const counts: number[] = [];
    // The second trigger comes at 0.75 seconds, in the middle of the first series, and is ignored:
    // the total is 3, not 6. The third comes when that series is over and starts a new one.
    for (const seconds of [0.75, 3, 3]) {
      // Reports the skill as executed without casting it, so nothing but the chain can produce
      // results.
      hero.onUnitExecuteSkill(skill);
      await dojo.game.run(seconds);
      counts.push(reactions());
    }
    expect(counts).toEqual([1, 3, 6]);
  });
});
