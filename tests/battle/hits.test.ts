/*
 * Casts single skills between two prepared units and compares the exact figures of the settlement.
 * The skills and buffs are built at the top of the file or of a group, then each test makes a pair
 * with chosen attributes, casts, and reads the returned records and the state of both units. The
 * first group covers the damage and healing formula, the second attributes that trigger something
 * extra, and the third the order of events around a hit. Where chance matters, the die is fixed or
 * the rate is set so high that the roll can't change the outcome.
 */
import { describe, expect, it, vi } from 'vitest';
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { areas } from '#content/battle/looks/areas';
import {
  aroundSelf,
  change,
  create,
  dispel,
  everySpot,
  heal,
  hit,
  hurtsEachSecond,
  on,
  repeated,
  self,
  shield,
  state,
  foe as target,
} from '#content/skills/parts';
import { pb } from '#protocol/pb';
import { book, briefly, buffOf, dojo, fixDice, skillOf, useDojo, type Values } from './dojo';

useDojo();

const P = pb.HP_PROPORTION_TYPE;
/**
 * Rates are in ten-thousandths, so this is 100 %.
 */
const SURE = 10_000;
/**
 * Puts the skill in the spot NORMAL, so that attributes for that spot and the elements count. A
 * skill from skillOf without a spot gets neither.
 */
const hitting = (Hitting: Partial<pb.SkillHittingConfig>) => skillOf([on(target, { Hitting })], {}, 'NORMAL');
/**
 * The plain blow: 10000 / 10000 of the attack, which is 1000 damage between units without special
 * attributes.
 */
const blow = hitting({ CoefDamage: 10_000 });
const mend = skillOf([heal(target, 100)]);
/**
 * Shares of HP have a finer scale than the rates: 10,000,000 stands for a tenth, so 10000 HP give
 * 1000. There is no CoefDamage unless a case adds it.
 */
const tenth = (HpProportionType: pb.HP_PROPORTION_TYPE, more = {}) => hitting({ HpProportion: 10_000_000, HpProportionType, ...more });
/**
 * An ordinary hit for 1000 plus a tenth of the attack as real damage, 1100 in all, unless the
 * beheading replaces it. That needs HP below 30 % of the maximum and below 250 % of the attack,
 * both strictly: 2499 of 10000 falls, but neither 2500 of 10000 nor 1500 of 5000, which is exactly
 * 30 %.
 */
const beheading = hitting({ CoefDamage: 10_000, RealDamageCoef: 1000, BeheadConfigID: book().behead(30, 250) });

interface Case {
  skill?: number;
  /**
   * Attributes. Without them both sides have 1000 attack and 10000 HP. A crit deals 150 %, a block takes 30 % and at most 80 %, blood steal
   * is 10 %.
   */
  hero?: Values;
  foe?: Values;
  /**
   * HP at the moment of the cast. Left out, the unit starts at its full HP.
   */
  heroHp?: number;
  foeHp?: number;
  /**
   * The roll, from 0 up to 1. Cases without it use rates whose outcome is the same for any roll.
   */
  dice?: number;
  /**
   * Only the fields named here are compared, so a case states just what it is about.
   */
  gives: Partial<BattleResult>;
}

/**
 * Fractions are dropped: 1.2345 × 1000 + 7 = 1241.5 becomes 1241. A chance succeeds when the roll
 * is below it: evasion 4000 less hit rate 1000 is 0.3, so a roll of 0.3 hits and 0.299 evades.
 * Evasion stops at 0.8, which is why 50000 still lets a roll of 0.8 hit. A crit of 1.5 less 0.9
 * would be 0.6 but is held at 1, and a block of 120 % is held at 80 %, leaving 200 of 1001.
 */
const cases: Record<string, Case> = {
  'a share of the attack and a fixed part': { skill: hitting({ CoefDamage: 12_345, FixedDamage: 7 }), gives: { Damage: 1241 } },

  'evasion less hit rate, under the die': { hero: { HIT_RATE: 1000 }, foe: { EVA_RATE: 4000 }, dice: 0.3, gives: { IsEva: false } },
  'evasion less hit rate, over the die': {
    hero: { HIT_RATE: 1000, BLOOD_STEAL_RATE: SURE },
    foe: { EVA_RATE: 4000 },
    dice: 0.299,
    gives: { IsEva: true, Damage: 0, InitialDamage: 0, IsBloodSteal: false },
  },
  'a fifth of the blows hit whatever the evasion': { foe: { EVA_RATE: 50_000 }, dice: 0.8, gives: { Damage: 1000 } },

  'a crit with both bonuses': {
    hero: { CRIT_RATE: SURE, CRIT_DMG_RATE: 5000 },
    foe: { ANTI_CRIT_DMG_RATE: 2500 },
    gives: { Damage: 1750 },
  },
  'a crit never lowers': { hero: { CRIT_RATE: SURE }, foe: { ANTI_CRIT_DMG_RATE: 9000 }, gives: { Damage: 1000, IsCrit: true } },
  'a crit resisted': { hero: { CRIT_RATE: SURE }, foe: { ANTI_CRIT_RATE: SURE }, gives: { Damage: 1000, IsCrit: false } },
  'a block with both values': {
    hero: { ANTI_BLOCK_VALUE: 500 },
    foe: { BLOCK_RATE: SURE, BLOCK_VALUE: 2500 },
    gives: { Damage: 500, IsBlock: true },
  },
  'a block at its limit': { skill: hitting({ FixedDamage: 1001 }), foe: { BLOCK_RATE: SURE, BLOCK_VALUE: 9000 }, gives: { Damage: 200 } },
  // 1000 × (1 + 0.5 − 0.25) × 1.5
  'increase and reduction add, the final rate multiplies': {
    hero: { DMG_INCR_RATE: 5000, FINAL_DMG_RATE: 5000 },
    foe: { DMG_REDU_RATE: 2500 },
    gives: { Damage: 1875 },
  },
  'more reduction than damage heals nobody': { foe: { DMG_REDU_RATE: 15_000 }, gives: { Damage: 0 } },
  'the terms of arenas count only there': { hero: { ARENA_ALL_DMG_ADD_RATE: 5000, MPOWER: 5000 }, gives: { Damage: 1000 } },

  // Fire: (250 / 1000 + 0.25) × 1000 = 500, × 1.25 for a strength of 700 less 200, × 1.5 = 937. The spot's 50 % is for the blow alone.
  "an element's part comes before the spot's increase": {
    hero: {
      FIRE_ATK_VALUE: 250,
      SKILL_NORMAL_FIRE_ATK_RATE: 2500,
      FIRE_DMG_VALUE: 700,
      FIRE_DMG_INCR_RATE: 5000,
      SKILL_NORMAL_DMG_INCR_RATE: 5000,
      SKILL_ONE_DMG_INCR_RATE: 90_000,
    },
    foe: { ANTI_FIRE_DMG_VALUE: 200 },
    gives: { Damage: 1500 + 937, ElementalDamageMap: new Map([[pb.ELEMENTAL_TYPE.ELEMENTAL_TYPE_FIRE, 937]]) },
  },
  "resistance takes half of an element's part at most": {
    hero: { DARK_ATK_VALUE: 400 },
    foe: { ANTI_DARK_DMG_VALUE: 5000 },
    gives: { Damage: 1000 + 200 },
  },
  'a skill without a spot has no elements': { skill: skillOf([hit(target, 100)]), hero: { FIRE_ATK_VALUE: 500 }, gives: { Damage: 1000 } },
  // 1000 × 1.5 (crit) × 1.5 (high crit). The poison's 150 has only the crit.
  'a high crit': {
    hero: { CRIT_RATE: SURE, HIGH_CRIT_SKILL_NORMAL_RATE: SURE, POISON_ATK_VALUE: 100 },
    gives: { Damage: 2250 + 150, IsHightCrit: true },
  },

  'a tenth of the maximum HP': { skill: tenth(P.HP_PROPORTION_TYPE_MAX), foeHp: 7000, gives: { Damage: 1000 } },
  'a tenth of the HP that is left': { skill: tenth(P.HP_PROPORTION_TYPE_CURRENT), foeHp: 7000, gives: { Damage: 700 } },
  'a tenth of the HP that is lost': { skill: tenth(P.HP_PROPORTION_TYPE_REMAIN), foeHp: 7000, gives: { Damage: 300 } },
  "a tenth of the attacker's maximum HP": {
    skill: tenth(P.HP_PROPORTION_TYPE_SELF_MAX),
    hero: { HP_VALUE: 8000 },
    heroHp: 6000,
    gives: { Damage: 800 },
  },
  "a tenth of the attacker's current HP": { skill: tenth(P.HP_PROPORTION_TYPE_SELF_CURRENT), heroHp: 6000, gives: { Damage: 600 } },
  "a tenth of the attacker's lost HP": { skill: tenth(P.HP_PROPORTION_TYPE_SELF_REMAIN), heroHp: 6000, gives: { Damage: 400 } },
  'a share of HP is limited by the attack, then reduced': {
    skill: tenth(P.HP_PROPORTION_TYPE_MAX, { HpProportionAtkLimit: 4000 }),
    foe: { HP_PROPORTION_DMG_REDU_RATE: 2500 },
    gives: { Damage: 300 },
  },
  'a skill without damage of its own never crits': {
    skill: tenth(P.HP_PROPORTION_TYPE_MAX, { RealDamageCoef: 2000 }),
    hero: { CRIT_RATE: SURE, DMG_INCR_RATE: 5000 },
    gives: { Damage: 1200, RealDamage: 200, HpProportionDamage: 1000, IsCrit: false },
  },
  // 1000 × 1.5 × 0.5 × 1.25 × 1.5 × 1.25 (spot) = 1757; frost 351; real damage 200; share of the HP 1000. Stolen: a quarter of 3308.
  'all steps in one blow': {
    skill: tenth(P.HP_PROPORTION_TYPE_MAX, { CoefDamage: 10_000, RealDamageCoef: 2000 }),
    hero: {
      CRIT_RATE: SURE,
      DMG_INCR_RATE: 2500,
      FINAL_DMG_RATE: 5000,
      FROZEN_ATK_VALUE: 250,
      SKILL_NORMAL_DMG_INCR_RATE: 2500,
      BLOOD_STEAL_RATE: SURE,
      BLOOD_STEAL_VALUE: 2000,
    },
    foe: { BLOCK_RATE: SURE, BLOCK_VALUE: 2000, ANTI_BLOOD_STEAL_VALUE: 500 },
    heroHp: 5000,
    gives: { Damage: 3308, InitialDamage: 3308, BloodSteal: 827 },
  },

  'a beheading takes the HP that is left, without any other part': {
    skill: beheading,
    hero: { CRIT_RATE: SURE },
    foeHp: 2499,
    gives: { Damage: 2499, IsBehead: true, IsStruckDown: true, IsCrit: false, RealDamage: 0 },
  },
  'too much HP for the attack to behead': { skill: beheading, foeHp: 2500, gives: { Damage: 1100, IsBehead: false } },
  'too great a share of HP to behead': { skill: beheading, foe: { HP_VALUE: 5000 }, foeHp: 1500, gives: { Damage: 1100, IsBehead: false } },

  // 1000 × 1.75 (crit) × 1.5 (the target's bonus) × 1.25 (the healer's bonus)
  'a heal crits whatever its target resists': {
    skill: mend,
    hero: { CRIT_RATE: SURE, CRIT_DMG_RATE: 2500, HEALING_EXTRA_RATE: 2500 },
    foe: { ANTI_CRIT_RATE: SURE, BE_HEALING_EXTRA_RATE: 5000, EVA_RATE: SURE },
    foeHp: 1000,
    gives: { Healing: 3281, IsCrit: true },
  },
  'a heal at full HP reports its full amount': { skill: mend, gives: { Healing: 1000 } },
};

describe('one hit', () => {
  // The attributes stay together in values because the names hero and foe are needed for the units
  // themselves.
  it.each(Object.entries(cases))('%s', async (_, { skill = blow, heroHp, foeHp, dice, gives, ...values }) => {
    const { hero, foe } = await dojo.pair(values.hero, values.foe);
    if (heroHp) hero.Attribute.setHp(heroHp);
    if (foeHp) foe.Attribute.setHp(foeHp);
    // Read after the HP have been set, since the checks below compare the state just before the
    // cast with the state after it.
    const ownHp = hero.Attribute.getHp();
    const otherHp = foe.Attribute.getHp();
    // Fixed only now, so that the making of the pair doesn't run on the chosen roll.
    if (dice) fixDice(dice);
    const [result, ...more] = dojo.cast(hero, foe, skill);
    expect(result).toMatchObject(gives);
    // A single hit has to give exactly one record. A second one would mean that something was
    // triggered or settled twice.
    expect(more).toEqual([]);
    // The record and the real change of HP have to agree. Only healing can run into the maximum:
    // at 10000 of 10000 HP the record says 1000, but the HP stay at 10000.
    expect(foe.Attribute.getHp()).toBe(Math.min(otherHp - result.Damage + result.Healing, foe.Attribute.getMaxHp()));
    // There is no maximum here, so a case that steals blood must start with enough HP lost. In the
    // long case, 10 % + 20 % - 5 % = 25 % of 3308 gives 827, on top of 5000.
    expect(hero.Attribute.getHp()).toBe(ownHp + result.BloodSteal);
  });

  // Both sides get the same attributes, so differences come from the roles alone. For the
  // attacking hero, 0.5 (all) + 0.5 (attacker) - 0.25 (all) - 0.25 (defender) gives 1.5. For the
  // defender, 0.5 - 0.25 - 0.5 gives 0.75. Healing is 1 + 0.25 for the hero and another 0.25 more
  // for the defender.
  const ofBoth: Values = {
    ARENA_ALL_DMG_ADD_RATE: 5000,
    ARENA_ALL_DMG_REDU_RATE: 2500,
    ARENA_ATTACKER_DMG_ADD_RATE: 5000,
    ARENA_DEFENDER_DMG_REDU_RATE: 2500,
    ARENA_ATTACKER_DMG_REDU_RATE: 5000,
    ARENA_ALL_HEALING_EXTRA_RATE: 2500,
    ARENA_DEFENDER_HEALING_EXTRA_RATE: 2500,
    MPOWER: 10_000,
  };
  // The hero's increase is 1.5, the defender's 0.75; their healing 1.25 and 1.5. Might doubles the damage.
  it.each([
    { kind: pb.ARENA_TYPE.ARENA_TYPE_NORMAL, damage: [3000 * 1.25, 1500 * 0.5], healing: [1250 * 0.5, 1500] },
    { kind: pb.ARENA_TYPE.ARENA_TYPE_PEAK, damage: [3000, 1500 * 2], healing: [1250, 1500 * 0.25] },
  ])('deals and heals differently in an arena of kind $kind', async ({ kind, damage, healing }) => {
    const { hero, foe } = await dojo.pair(ofBoth, ofBoth);
    // The constants multiply the result of the attributes. In the normal arena the attacker's
    // damage gets 1 + 0.5 - 0.25 = 1.25, the defender's 1 - 0.5 = 0.5, and the attacker's healing
    // 0.5. The peak arena has its own set, where the defender's damage doubles and his healing
    // drops to a quarter. Both sets are in place for both kinds, so reading the wrong one shows.
    dojo.changeConstants({
      ArenaAttackerFinalDmgAddRate: 5000,
      ArenaDefenderFinalDmgReduRate: 2500,
      ArenaAttackerFinalDmgReduRate: 5000,
      ArenaAttackerHealthCoefDelta: -5000,
      ArenaDefenderHealthCoefDelta: 0,
      PeakArenaAttackerFinalDmgReduRate: 0,
      PeakArenaAttackerHealthCoefDelta: 0,
      PeakArenaDefenderFinalDmgReduRate: 0,
      PeakArenaDefenderFinalDmgAddRate: 10_000,
      PeakArenaDefenderHealthCoefDelta: -7500,
    });
    briefly(vi.spyOn(dojo.sandbox, 'MapType', 'get').mockReturnValue(pb.MAP_TYPE.MAP_TYPE_ARENA));
    dojo.sandbox.getArenaType = () => kind;
    // The hero comes first in both lists, as in the expected figures.
    expect([...dojo.cast(hero, foe, blow), ...dojo.cast(foe, hero, blow)].map(({ Damage }) => Damage)).toEqual(damage);
    expect([...dojo.cast(hero, hero, mend), ...dojo.cast(foe, foe, mend)].map(({ Healing }) => Healing)).toEqual(healing);
  });

  it('steals no blood from allies', async () => {
    const { foe } = await dojo.pair({}, { BLOOD_STEAL_RATE: SURE });
    // The blow still does its full 1000 damage to a unit of the same side. Only the stealing is
    // left out, although its rate is 100 %.
    expect(dojo.cast(foe, dojo.dummy(300), blow)).toMatchObject([{ Damage: 1000, IsBloodSteal: false }]);
  });
});

describe('special attributes', () => {
  // One word and one number per record keep a story readable: healing counts as negative, so a
  // heal of 1000 by the foe reads "foe -1000".
  const summary = (results: readonly Readonly<BattleResult>[]) =>
    results.map(({ SourceUnit, Damage, Healing }) => `${SourceUnit.isHero() ? 'hero' : 'foe'} ${Damage - Healing}`);

  // An enchant gives only the chance, which has a basic strength of its own. A value adds to that strength.
  it.each<[string, Values, Values, string[], number]>([
    ['an evasion heals', {}, { EVA_RATE: SURE, EVA_HEALING_RATE: SURE }, ['hero 0', 'foe -1000'], 3],
    ['a block strikes back', {}, { BLOCK_RATE: SURE, BLOCK_ATTACK_RATE: SURE }, ['hero 700', 'foe 1000'], 3],
    ['real damage follows', { REAL_DMG_RATE: SURE }, { DMG_REDU_RATE: 5000 }, ['hero 500', 'hero 500'], 2],
    ['a shorter cool-down', { REAL_DMG_RATE: SURE, REAL_DMG_VALUE: 2500, REAL_DMG_CD_REDU_RATE: 5000 }, {}, ['hero 1000', 'hero 750'], 1],
  ])('%s, and then cools down', async (_, ofHero, ofFoe, story, seconds) => {
    const { hero, foe } = await dojo.pair(ofHero, ofFoe);
    const strike = () => {
      // A roll of 0 lets every chance above nothing succeed, so a missing second record can only
      // come from the cool-down. The die is released before time runs on.
      const dice = fixDice(0);
      const results = dojo.cast(hero, foe, blow);
      dice.mockRestore();
      return summary(results);
    };
    expect(strike()).toEqual(story);
    // With a cool-down of three seconds, the second strike falls at 2.8 and gets only the plain
    // blow, the third at 3.1 and gets everything. The third also shows that a strike during the
    // cool-down doesn't start it anew.
    await dojo.game.run(seconds - 0.2);
    expect(strike()).toEqual(story.slice(0, 1));
    await dojo.game.run(0.3);
    expect(strike()).toEqual(story);
  });

  // The same hit of 100 % in three spots, so differences between the skills can come from the spot
  // alone.
  const bySpot = (['NORMAL', 'ONE', 'TWO'] as const).map(slot => [slot, skillOf([hit(target, 100)], {}, slot)] as const);
  it.each(bySpot)('the high crit and the shield of the skill spot %s count for that spot alone', async slot => {
    const { hero, foe } = await dojo.pair({
      CRIT_RATE: SURE,
      BLOOD_STEAL_RATE: SURE,
      [`HIGH_CRIT_SKILL_${slot}_RATE`]: SURE,
      [`HIGH_CRIT_SKILL_${slot}_VALUE`]: slot === 'NORMAL' ? 5000 : 10_000,
      [`BLOOD_STEAL_SHIELD_SKILL_${slot}_RATE`]: SURE,
      [`BLOOD_STEAL_SHIELD_SKILL_${slot}_VALUE`]: 20_000,
    });
    const damages = bySpot.map(([, skill]) => dojo.cast(hero, foe, skill)[0].Damage);
    expect(damages).toEqual(bySpot.map(([other]) => (other === slot ? 3000 : 1500)));
    // All three blows steal a tenth, but only the one in the matching spot makes a shield: 300 ×
    // 20000 / 10000 = 600. The other two add nothing.
    expect(hero.getShieldHp()).toBe(600);
  });

  it.each(bySpot)('a blow of the skill spot %s freezes both figures for a moment if it is TWO, the great skill', async (slot, skill) => {
    const { hero, foe } = await dojo.pair();
    const isStill = () => [hero, foe].map(unit => unit.getUnitController().tint.sprite!['_isStill']);
    dojo.cast(hero, foe, skill);
    expect(isStill()).toEqual([slot === 'TWO', slot === 'TWO']);
    await dojo.game.run(0.2);
    expect(isStill()).toEqual([false, false]);
  });

  it.each([
    [30_000, 300],
    [900_000, 2000],
  ])('stolen blood × %i / 10000 becomes a shield of %i, at most a fifth of the HP', async (value, hp) => {
    // The blow steals 100. Times 3 that is a shield of 300. Times 90 it would be 9000, so the
    // limit of a fifth of 10000 HP leaves 2000.
    const values = { BLOOD_STEAL_RATE: SURE, BLOOD_STEAL_SHIELD_SKILL_NORMAL_RATE: SURE, BLOOD_STEAL_SHIELD_SKILL_NORMAL_VALUE: value };
    const { hero, foe } = await dojo.pair(values);
    dojo.cast(hero, foe, blow);
    expect(hero.getShieldHp()).toBe(hp);
  });
});

describe('an effect', () => {
  const guard = buffOf([change('DMG_REDU_RATE', 50)]);
  const trait = buffOf([change('ATK_PERCENT', 10)], {});
  const weakness = buffOf([change('DMG_REDU_RATE', -25)], { seconds: 10 });
  const burning = buffOf([hurtsEachSecond(1)], { seconds: 10, kind: 'harm', element: 'FIRE' });
  const rows = book();
  const pool = rows.area('POINTING', areas.firePool, repeated(2, 1, hit(aroundSelf(10, 0), 1)));
  // Joins everything that can hang on one hit, so a single cast shows the order: the bonus against
  // burning targets, the hit, the dispelling, the new buff and the area.
  const all = skillOf([
    hit(target, 100, {
      ExtraAttrIDs: [rows.bonusAgainst('FIRE', 'DMG_INCR_RATE', 25)],
      ExtraEffects: [dispel('BUFF')],
      BuffIDs: [weakness],
      CreatureUnits: [pool],
    }),
  ]);
  const poolAlone = skillOf([create(target, pool)]);

  it('adds its bonus to the hit alone, dispels after it, and then gives its buffs', async () => {
    const { hero, foe } = await dojo.pair();
    for (const id of [guard, trait, burning]) dojo.give(foe, id);
    // 1 + 0.25 (bonus) - 0.5 (guard) = 0.75. The guard still counts, so the dispelling comes
    // later. The weakness doesn't count yet, or the damage would be 1000.
    expect(dojo.cast(hero, foe, all)).toMatchObject([{ Damage: 750 }]);
    expect(foe.getBuffAry().map(buff => buff.getBuffID())).toEqual([trait, burning, weakness]);
    // The bonus must not stay on the attacker. The next cast, at a unit that isn't burning,
    // therefore does the plain 1000.
    expect(hero.Attribute.getDmgIncrRate()).toBe(0);
    expect(dojo.cast(hero, dojo.dummy(300), all)).toMatchObject([{ Damage: 1000 }]);
  });

  it('gives no buff to a target that it kills, but creates its areas also at the dead', async () => {
    // With 1000 HP, the first blow kills exactly.
    const { hero, foe } = await dojo.pair({}, { HP_VALUE: 1000 });
    const units = dojo.view.getUnitList().length;
    expect(dojo.cast(hero, foe, all)).toMatchObject([{ IsStruckDown: true }]);
    expect(foe.getBuffAry()).toEqual([]);
    expect(dojo.cast(hero, foe, poolAlone)).toEqual([]);
    // One pool for each of the two casts, the second of which was aimed at a unit already dead and
    // left no record of a hit.
    expect(dojo.view.getUnitList()).toHaveLength(units + 2);
  });

  // Each gives a skill of 1 %, worth 10, so that the two can be told apart by sign: the victor's
  // heal reads -10 and the revenge of the fallen 10.
  const revenge = buffOf([state('DEATH_SKILL', { SkillIDList: [skillOf([hit(target, 1)])] })], {});
  const triumph = buffOf([state('STRUCK_DOWN_CHAIN_SKILL', { SkillIDList: [skillOf([heal(self, 1)])] })], {});

  it('reports a kill to the map, the fallen and the defeat before the skills that the kill triggers', async () => {
    const { hero, foe } = await dojo.pair({ HP_VALUE: 500 });
    dojo.give(hero, revenge);
    dojo.give(foe, triumph);
    const steps: string[] = [];
    const note = (step: string) => () => void steps.push(step);
    // The mocks replace the real methods, so the steps are only noted and the defeat has no
    // further consequences for the sandbox.
    briefly(vi.spyOn(dojo.sandbox, 'onPreReceiveBattleResult').mockImplementation(note('open')));
    briefly(vi.spyOn(dojo.sandbox, 'onReceiveBattleResult').mockImplementation(({ Damage, Healing }) => note(`map ${Damage - Healing}`)()));
    briefly(vi.spyOn(dojo.sandbox, 'onTeamDefeated').mockImplementation(note('defeat')));
    vi.spyOn(hero, 'onCompleteStruckDown').mockImplementation(note('fallen'));
    dojo.cast(foe, hero, blow);
    // The kill is reported in full before the first triggered skill opens its own record. Of
    // these, the victor's heal comes before the revenge of the fallen.
    expect(steps).toEqual(['open', 'map 1000', 'fallen', 'defeat', 'open', 'map -10', 'open', 'map 10']);
  });

  // The retort has a spot of its own so that it sets off the thorns of the other side in turn.
  // With thorns on both sides, the chain has no natural end.
  const retort = skillOf([hit(target, 1)], {}, 'NORMAL');
  const thorns = buffOf([state('BE_HIT_SKILL', { SkillIDList: [retort], SkillSpotTypeList: everySpot })]);

  it('ends a chain of skills that trigger each other at the fiftieth record', async () => {
    const { hero, foe } = await dojo.pair();
    dojo.give(hero, thorns);
    dojo.give(foe, thorns);
    // Has to be announced before the cast that causes the fault.
    dojo.game.expectFault(/Multiple trigger skill/);
    expect(dojo.cast(hero, foe, blow)).toHaveLength(50);
    hero.removeAllBuff();
    // Once the hero has no thorns, the chain ends by itself: his blow and one retort. This also
    // shows that the stopped chain doesn't hinder later casts.
    expect(dojo.cast(hero, foe, blow)).toHaveLength(2);
  });

  const sweep = skillOf([hit(aroundSelf(400), 100, { ExtraAttrIDs: [book().bonusAgainst('FIRE', 'DMG_INCR_RATE', 25)] })]);
  const ward = buffOf([shield(1)]);

  it('loses only the hit whose hook throws', async () => {
    const second = dojo.dummy(300);
    const { hero, foe } = await dojo.pair();
    dojo.give(foe, burning);
    dojo.give(second, ward);
    // Throws once only, and for the first target alone. The unit beside him and all later casts
    // run through the real method.
    vi.spyOn(foe, 'beforeDealWithDamage').mockImplementationOnce(() => {
      throw new Error('a broken hook');
    });
    dojo.game.expectFault(/a broken hook/);
    dojo.cast(hero, foe, sweep);
    // The hit on the foe is lost whole. The other target loses 900 of the 1000, because the ward
    // of 1 % takes 100 and is gone once used up.
    expect([foe.Attribute.getHp(), second.Attribute.getHp(), second.hasBuff(ward)]).toEqual([10_000, 9100, false]);
    // The foe is still burning, so a bonus left behind by the broken hit would make this 1250.
    expect(dojo.cast(hero, foe, blow)).toMatchObject([{ Damage: 1000 }]);
  });
});
