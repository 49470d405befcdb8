/*
 * Checks how buffs are gained, refused, stacked and ended, and what they do to attributes, damage
 * and HP. Skills and buffs are built as data while the file loads and are known by their ids from
 * then on. A test takes a hero and a foe from the dojo, gives or casts by id, lets game time run,
 * and reads the units or the results that the dojo has gathered. The expected numbers rest on
 * units with 1000 attack and 10,000 HP, so a hit of 100 percent deals 1000.
 */
import { describe, expect, it, vi } from 'vitest';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import {
  CONTROL,
  change,
  element,
  give,
  healsEachSecond,
  held,
  hit,
  hurtsEachSecond,
  ms,
  on,
  rate,
  self,
  shield,
  state,
  foe as target,
} from '#content/skills/parts';
import { book, buffOf, dojo, fixDice, skillOf, useDojo, type Values } from './dojo';

useDojo();

/**
 * Rates count in ten-thousandths, so this one can't fail.
 */
const SURE = 10_000;
const blow = skillOf([hit(target, 100)], {}, 'NORMAL');
const hpOf = (unit: BattleUnit): number => unit.Attribute.getHp();
const copies = (unit: BattleUnit, id: number): number => unit.getBuffAry().filter(buff => buff.getBuffID() === id).length;
const damages = (): number[] => dojo.results.map(({ Damage }) => Damage);

describe('a new buff', () => {
  const frost = buffOf([change('MSPD_PERCENT', -40)], { seconds: 4, kind: 'control', element: 'FROZEN', chance: 40 });

  // A thousand points of strength above the resistance multiply chance, duration and value by 1.25.
  it.each<[string, Values, Values, number, number | undefined]>([
    ['fails its chance', {}, {}, 0.4, undefined],
    ['succeeds by the strength of its element, and lasts longer', { FROZEN_DMG_VALUE: 1000 }, {}, 0.49, 5000],
    ['is resisted', {}, { ANTI_FROZEN_DMG_VALUE: 1000 }, 0.3, undefined],
    ['is shortened by both toughnesses', {}, { TOUGHNESS_ONE: 5000, TOUGHNESS_TWO: 5000 }, 0, 1000],
    ['is shortened to a fifth at most, before the element lengthens it', { FROZEN_DMG_VALUE: 1000 }, { TOUGHNESS_ONE: SURE }, 0, 1000],
    ['is lengthened by negative toughness', {}, { TOUGHNESS_TWO: -5000 }, 0, 6000],
  ])('%s', async (_, ofHero, ofFoe, dice, duration) => {
    const { hero, foe } = await dojo.pair(ofHero, ofFoe);
    // A roll must lie below the chance: 0.4 fails against 40 percent, while 0.49 passes once
    // strength has raised that to 50. The toughnesses multiply, so two halves leave 4000 × 0.5 ×
    // 0.5 = 1000 ms. Full toughness leaves a fifth, 800 ms, which the element then lengthens to
    // 1000. In the other order the limit would apply to 5000 ms.
    fixDice(dice);
    expect(dojo.give(foe, frost, hero)?.getDuration()).toBe(duration);
  });

  it('changes an attribute by as much as its element says, and gives it back', async () => {
    const { hero, foe } = await dojo.pair({ FROZEN_DMG_VALUE: 1000 });
    const dice = fixDice(0);
    dojo.give(foe, frost, hero);
    // Only the roll for the buff is fixed; the seconds that follow use real chance again.
    dice.mockRestore();
    await dojo.game.run(4.8);
    // The 40 percent become 50 by the element, so a speed of 200 drops to 100. The duration grows
    // from 4 to 5 seconds, which is why the buff still holds at 4.8 and is gone at 5.1.
    expect(foe.getMoveSpeed()).toBe(100);
    await dojo.game.run(0.3);
    expect(foe.getMoveSpeed()).toBe(200);
  });

  const harm = buffOf([change('ATK_PERCENT', -10)], { seconds: 4, kind: 'harm' });
  const hold = buffOf(held('STUN'), { seconds: 4, kind: 'control' });
  const boon = buffOf([change('ATK_PERCENT', 10)], { seconds: 4, stacks: 2 });

  it.each([
    ['debuffs', buffOf([state('IMMUNITY_DEBUFF')]), [boon]],
    ['controls', buffOf([state('IMMUNITY_BUFF', { BuffSubTypeList: [CONTROL] })]), [harm, boon]],
  ])('is refused by a unit that is immune to %s, as long as the immunity lasts', async (_, immunity, taken) => {
    const { foe } = await dojo.pair();
    dojo.give(foe, immunity);
    // The three are given in turn, and only those that the foe accepts stay in the list. Immunity
    // to debuffs turns away both the harm and the control, immunity to controls only the latter.
    expect([harm, hold, boon].filter(id => dojo.give(foe, id))).toEqual(taken);
    // This takes away the immunity too, so the stun that was refused a moment ago must now be
    // accepted.
    foe.removeAllBuff();
    expect(dojo.give(foe, hold)).toBeTruthy();
  });

  it('replaces the oldest of a full stack once that has run for a twentieth of its time', async () => {
    const { hero } = await dojo.pair();
    const oldest = dojo.give(hero, boon);
    const second = dojo.give(hero, boon);
    await dojo.game.run(0.14);
    // A twentieth of 4 seconds is 0.2. At 0.14 the full stack refuses a third copy; at 0.24 the
    // oldest copy gives way to it.
    expect(dojo.give(hero, boon)).toBeNull();
    await dojo.game.run(0.1);
    const third = dojo.give(hero, boon);
    // Index 0 would be the oldest. Its absence shows which copy was replaced, and the attack of
    // 1200 shows that its 10 percent were given back.
    expect(hero.getBuffAry().map(buff => [oldest, second, third].indexOf(buff))).toEqual([1, 2]);
    expect(hero.Attribute.getAtk()).toBe(1200);
  });
});

describe('a buff over time', () => {
  const poison = buffOf([hurtsEachSecond(20)], { seconds: 3.5, kind: 'harm', element: 'POISON' });
  const curse = buffOf([hurtsEachSecond(20)], {});
  const mending = buffOf([healsEachSecond(20)], { seconds: 2.5 });
  const ward = buffOf([shield(3)]);

  // The damage is 200 × 1.5 (strength) × 1.5 (crit) × 1.25 (poison's increase); the 3.5 seconds become 4.375.
  it('deals damage that is worked out once, though a shield absorbs single ticks', async () => {
    // The foe evades all blows, yet the ticks land: evasion has no say in them.
    const { hero, foe } = await dojo.pair({ CRIT_RATE: SURE, POISON_DMG_VALUE: 1000, POISON_DMG_INCR_RATE: 2500 }, { EVA_RATE: SURE });
    const { UnitLabelEffect } = await import('#battle/display/UnitLabelEffect');
    const criticalNumbers = vi.spyOn(UnitLabelEffect.Instance, 'onPlayCritDamageNumberAnimation');
    dojo.give(foe, ward);
    dojo.give(foe, poison, hero);
    // The hero leaves before the first tick. The damage must have been settled when the buff was
    // given, for its source can't be asked any more.
    dojo.sandbox.onHeroUnitOffTeam(hero.Attribute.getHeroData());
    await dojo.game.run(6);
    // The ward absorbs 300 of the first 562 and is used up, so the other three ticks of the 4.375
    // seconds land whole.
    expect(dojo.results).toMatchObject([{ Damage: 262, IsShield: true }, ...Array(3).fill({ Damage: 562, IsShield: false })]);
    expect(criticalNumbers).toHaveBeenCalledTimes(4);
    expect(foe.getBuffAry()).toEqual([]);
  });

  it('heals until it ends', async () => {
    const { hero } = await dojo.pair({ HEALING_EXTRA_RATE: 5000 });
    hero.Attribute.setHp(1000);
    dojo.give(hero, mending);
    await dojo.game.run(4);
    // Each tick heals 20 percent of 1000 attack, raised by half to 300. Two ticks fit into 2.5
    // seconds: 1000 + 600.
    expect(hpOf(hero)).toBe(1600);
  });

  it('spares the dead if it is permanent, and reports no second kill after a revival', async () => {
    const { hero, foe } = await dojo.pair();
    dojo.give(hero, curse, foe);
    hero.Attribute.setHp(100);
    // The first tick kills, as 100 HP can't bear 200 damage. The next two seconds add no result,
    // because the buff stays on the dead hero without striking.
    await dojo.game.run(3.2);
    hero.revive(0);
    await dojo.game.run(1.1);
    expect(dojo.results.map(({ IsStruckDown }) => IsStruckDown)).toEqual([true, false]);
  });

  it('ticks and ends later by the length of a pause', async () => {
    const { hero, foe } = await dojo.pair();
    dojo.give(foe, poison, hero);
    await dojo.game.run(1.5);
    dojo.view.pause();
    await dojo.game.run(20);
    dojo.view.resume();
    // The pause began 1.5 seconds into the buff, so this is second 1.8 of its time and only the
    // tick of second 1 has come. Ticks 2 and 3 follow by 3.3, and the end at 3.5. Without the
    // shift, the 20 seconds would have used up the whole buff.
    await dojo.game.run(0.3);
    expect(damages()).toEqual([200]);
    await dojo.game.run(1.5);
    expect([damages().length, foe.hasBuff(poison)]).toEqual([3, true]);
    await dojo.game.run(0.3);
    expect(foe.hasBuff(poison)).toBe(false);
  });
});

describe('protection from damage', () => {
  // Tiny changes that serve as signs: which of them a unit holds tells which skill was cast.
  const marks = { broken: buffOf([change('HIT_RATE', 1)]), whole: buffOf([change('HIT_RATE', 2)]) };
  const marking = (id: number) => skillOf([give(self, id)]);
  // The first skill is for a shield that breaks, the second for one that lasts until its 2 seconds
  // are over. Each shield holds 600 points.
  const ward = buffOf([shield(6, { SkillIDList: [marking(marks.broken), marking(marks.whole)] })], { seconds: 2, stacks: 0 });
  const piercing = skillOf([on(target, { Hitting: { CoefDamage: rate(10), RealDamageCoef: rate(30) } })]);

  it('shields absorb damage in turn, and each casts one skill if it breaks, another if it lasts', async () => {
    const { hero, foe } = await dojo.pair();
    dojo.give(foe, ward);
    dojo.give(foe, ward);
    expect(dojo.cast(hero, foe, blow)[0]).toMatchObject({ InitialDamage: 1000, Damage: 0, IsShield: true });
    // The blow of 1000 breaks the first shield and takes 400 from the second, which keeps 200.
    expect([foe.getShieldHp(), foe.hasBuff(marks.broken), foe.hasBuff(marks.whole)]).toEqual([200, true, false]);
    // The ordinary 100 points go into the shield, and the 300 points of real damage pass it by.
    // The shield still has 100 left, so it doesn't break here and can run out below.
    expect(dojo.cast(hero, foe, piercing)[0].Damage).toBe(300);
    await dojo.game.run(2.1);
    expect([foe.getShieldHp(), foe.hasBuff(marks.whole)]).toEqual([0, true]);
  });

  const plainWard = buffOf([shield(6)]);
  // Keeps at least 1 percent of the HP, which is 100 of 10,000.
  const undying = buffOf([state('UNDYING', { HpPercent: rate(1) })], { seconds: 2 });
  const watch = buffOf([state('PASSIVE_UNDYING', { BuffIDList: [undying, marks.whole] })]);
  const oath = book().passive('UNDYING', [undying, marks.whole], { CD: ms(60) });
  const beheading = skillOf([on(target, { Hitting: { BeheadConfigID: book().behead(50, 1000) } })]);
  // Two ways to the same rescue, so both run through the same test.
  const lastStands: [string, (unit: BattleUnit) => unknown][] = [
    ['a passive', unit => unit.Attribute.addPassiveSkill(oath)],
    ['a state', unit => dojo.give(unit, watch)],
  ];

  it.each(lastStands)('%s against death works after the shields, limits the blow that triggers it, and works once', async (_, arm) => {
    const { hero, foe } = await dojo.pair();
    arm(foe);
    dojo.give(foe, plainWard);
    foe.Attribute.setHp(700);
    dojo.cast(hero, foe, blow);
    // The shield takes 600 of 1000, and the remaining 400 leave 300 of 700 HP. That isn't deadly,
    // so the rescue must not be spent yet.
    expect([hpOf(foe), foe.hasBuff(undying)]).toEqual([300, false]);
    // Of the deadly blow only 200 count, down to the floor of 100 HP. The blow after it takes
    // nothing while the buff lasts.
    expect(dojo.cast(hero, foe, blow)[0]).toMatchObject({ InitialDamage: 1000, Damage: 200, IsUndying: true });
    dojo.cast(hero, foe, blow);
    expect([hpOf(foe), foe.hasBuff(marks.whole)]).toEqual([100, true]);
    await dojo.game.run(2.1);
    // After 2.1 seconds the protection is over and the rescue is spent, so the next blow kills.
    expect(dojo.cast(hero, foe, blow)[0].IsStruckDown).toBe(true);
  });

  it('nothing saves from a beheading', async () => {
    const { hero, foe } = await dojo.pair();
    foe.Attribute.setHp(700);
    // Given in advance, this would stop an ordinary blow at 100 HP.
    dojo.give(foe, undying);
    expect(dojo.cast(hero, foe, beheading)[0].IsStruckDown).toBe(true);
  });
});

describe('states', () => {
  const fury = buffOf([change('ATK_PERCENT', 10), change('HP_PERCENT', 10)], { stacks: 0 });
  const wounded = buffOf([state('LOST_HP', { HpPercent: rate(20), BuffIDList: [fury] })], {});

  it('each fifth of the HP that is lost gives a buff, and healing takes it back, also if the buff changes the HP', async () => {
    const { hero } = await dojo.pair();
    dojo.give(hero, wounded);
    hero.Attribute.setHp(3000);
    // 70 percent are lost, which holds three whole fifths. Each copy raises attack and maximum HP
    // by 10 percent of the base, and the higher maximum must not change the count again.
    expect([copies(hero, fury), hero.Attribute.getAtk(), hero.Attribute.getMaxHp()]).toEqual([3, 1300, 13_000]);
    hero.otaHiVau(13_000);
    // Healed to the full, he loses all copies. The maximum falls back to 10,000, and his HP have
    // to follow it down.
    expect([copies(hero, fury), hero.Attribute.getAtk(), hpOf(hero)]).toEqual([0, 1000, 10_000]);
  });

  const ember = buffOf([change('HIT_RATE', 1)], { seconds: 10, kind: 'harm', element: 'FIRE', stacks: 3 });
  const kindle = skillOf([give(target, ember)]);
  const ignition = buffOf([
    state('ELEMENTAL_TRIGGER', { SkillIDList: [skillOf([hit(target, 50)])], ElementalTypeList: [element('FIRE')], Count: 3 }),
  ]);

  it('every third stack of an element triggers a skill, and used stacks make room at once', async () => {
    const { hero, foe } = await dojo.pair();
    dojo.give(hero, ignition);
    // No time passes between these casts, so a full stack of three would normally refuse a fourth
    // copy. The fourth and later embers get in only because stacks that have been counted for the
    // trigger may be replaced at once.
    const lost = Array.from({ length: 6 }, () => dojo.cast(hero, foe, kindle).reduce((sum, { Damage }) => sum + Damage, 0));
    expect(lost).toEqual([0, 0, 500, 0, 0, 500]);
    expect(copies(foe, ember)).toBe(3);
  });

  const stun = buffOf(held('STUN'), { seconds: 3, kind: 'control' });
  const silence = buffOf([state('SILENCE')], { seconds: 3 });

  it.each([
    ['stunned', stun],
    ['silenced', silence],
  ])('a monster that was %s fights on afterwards', async (_, id) => {
    const { hero } = await dojo.pair();
    const foe = dojo.dummy(50);
    dojo.give(foe, id);
    // Switched on only after the buff is in place, so that the monster can't strike first.
    dojo.switches.MonsterNotAttack = false;
    foe.setSearchSurround(true);
    await dojo.game.run(2.9);
    expect(hpOf(hero)).toBe(10_000);
    await dojo.game.run(1.5);
    // Exactly one blow of 1000 within the 1.4 seconds after the buff has ended: the monster
    // attacks again without any new order.
    expect(hpOf(hero)).toBe(9000);
  });
});
