/*
 * Follows skills from the choice of their targets to the last trace that they leave on the map.
 * The first groups cast by hand through the dojo and check ranges, bullets and areas; the later
 * ones set a fighter beside a hero and let him choose, approach and strike by himself. Results are
 * read from the dojo's list, and the number of units on the map tells whether bullets and areas
 * have gone. Skills are written as data while the file loads, before any unit exists that uses
 * them.
 */
import { describe, expect, it } from 'vitest';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { areas } from '#content/battle/looks/areas';
import { bullets } from '#content/battle/looks/bullets';
import { effects } from '#content/battle/looks/effects';
import { write } from '#content/skills/Book';
import {
  aroundFoe,
  aroundSelf,
  atPoints,
  attribute,
  besideFoe,
  type bulletKind,
  change,
  create,
  direction,
  fan,
  give,
  ground,
  groundRing,
  hit,
  lane,
  type Name,
  on,
  repeated,
  self,
  state,
  type Target,
  foe as target,
  touched,
} from '#content/skills/parts';
import { monsters } from '#content/world';
import { pb } from '#protocol/pb';
import { book, buffOf, dojo, skillOf, useDojo } from './dojo';

useDojo();

/**
 * Leaves out results without damage, such as those of skills that only give something.
 */
const hurt = () => dojo.results.filter(({ Damage }) => Damage > 0);
const skillsCast = () => dojo.results.map(({ Skill }) => Skill?.getSkillID());
const unitCount = (): number => dojo.view.getUnitList().length;
const { SKILL_TARGET_PRIORITY: PRIORITY } = pb;

describe('whom an effect finds', () => {
  /** Offsets from the hero, who aims at "ahead". */
  const places = { ahead: [200, 0], beyond: [310, 0], slant: [270, 250], above: [0, 270], behind: [-120, 0] } as const;
  // The distances from the hero are 120 behind, 200 ahead, 270 above, 310 beyond and about 368 on
  // the slant, and this is the order in which most of the finds are listed. The circle of 270
  // includes the one above, but the ellipse of 260 is flatter and doesn't reach him. The slant
  // lies about 43 degrees off the aim, inside half of the fan's 100.
  const cases: [string, Target, (keyof typeof places)[]][] = [
    ['a circle, the nearest first', aroundSelf(270), ['behind', 'ahead', 'above']],
    ['so many at most', aroundSelf(500, 2), ['behind', 'ahead']],
    ['the farthest', { ...aroundSelf(270, 1), TargetPriority: PRIORITY.SKILL_TARGET_PRIORITY_FARTHEST }, ['above']],
    ['the weakest', { ...aroundSelf(500, 1), TargetPriority: PRIORITY.SKILL_TARGET_PRIORITY_LESS_HP }, ['slant']],
    ['an ellipse', ground(260), ['behind', 'ahead']],
    ['a ring', groundRing(600, 45), ['above', 'beyond', 'slant']],
    ['a lane', lane(400, 100), ['ahead', 'beyond']],
    ['a fan', fan(400, 100), ['ahead', 'beyond', 'slant']],
    ['around the target', aroundFoe(120), ['ahead', 'beyond']],
    ['around the target, without it', besideFoe(120, 3), ['beyond']],
  ];

  it.each(cases.map(([name, range, found]) => [name, skillOf([hit(range, 1)]), found] as const))('%s', async (_, skill, found) => {
    // The place ahead is left out because the foe of the pair stands there. He isn't in the map of
    // names, so the lookup below falls back to "ahead" for him.
    const others = Object.entries(places).slice(1);
    // The dummy on the slant has little HP, which makes him the weakest; for the other ranges this
    // doesn't matter.
    const names = new Map<BattleUnit, string>(
      others.map(([name, [x, y]]) => [dojo.dummy(x, y, name === 'slant' ? { HP_VALUE: 99 } : {}), name]),
    );
    const { hero, foe } = await dojo.pair();
    expect(dojo.cast(hero, foe, skill).map(({ TargetUnit }) => names.get(TargetUnit) ?? 'ahead')).toEqual(found);
  });
});

describe('bullets', () => {
  // `most` limits how many units one bullet may touch. The flight of 400 carries it past the foe
  // at 200 and the dummy at 310.
  const shot = (kind: Name<typeof bulletKind>, look: { id: number }, most = 1, more = {}, count = 1) =>
    skillOf([create(target, book().bullet(kind, look, [hit(touched(most), 100)], { MaxMoveDistance: 400, ...more }, count))]);
  const arrow = shot('STRAIGHT_LINE', bullets.arrow);
  // The last column is the number of units hit when two stand in line: one for bullets that stop
  // at the first, two for those that go through.
  const kinds = [
    ['a straight one', arrow, 1],
    [
      'a single one of a spread',
      shot('STRAIGHT_LINE', bullets.arrow, 1, {
        DirectionType: direction('EQUAL_DEGREE'),
        Degree: 90,
        EqualDegreeType: pb.BULLET_EQUAL_DEGREE_TYPE.BULLET_EQUAL_DEGREE_TYPE_TARGET_CENTER,
      }),
      1,
    ],
    ['a tracking one', shot('TRACKING', bullets.fireball), 1],
    ['a thrown one', shot('PARABOLIC', bullets.stone), 1],
    ['an instant one', shot('INSTANT', bullets.light), 1],
    ['a piercing one', shot('PIERCING', bullets.piercingArrow, 5), 2],
    ['one that comes back', shot('CYCLE', bullets.dagger, 5), 2],
    ['a beam', shot('LASER', bullets.laser, 5), 2],
  ] as const;

  it.each(kinds)('%s hits each unit once, as its creator, and goes', async (_, skill, hits) => {
    dojo.dummy(310);
    const { hero, foe } = await dojo.pair();
    // Counted before the cast, so that a bullet left on the map would show as one unit too many.
    const units = unitCount();
    dojo.cast(hero, foe, skill);
    await dojo.game.run(3.5);
    // The damage must be credited to the hero, not to the bullet that carried it. A bullet that
    // comes back passes both units twice but may hurt each only once.
    expect(hurt().map(({ SourceUnit, Damage }) => [SourceUnit === hero, Damage])).toEqual(Array(hits).fill([true, 1000]));
    expect([foe.Attribute.getHp(), unitCount()]).toEqual([9000, units]);
  });

  it.each(kinds)('%s goes when its target does', async (_, skill) => {
    const { hero, foe } = await dojo.pair();
    dojo.cast(hero, foe, skill);
    // The target vanishes while the bullet is under way. Only the hero may remain, whatever the
    // bullet was heading for.
    dojo.sandbox.releaseUnit(foe);
    await dojo.game.run(3.5);
    expect(unitCount()).toBe(1);
  });

  it('fly on during a pause, and hit nobody', async () => {
    const { hero, foe } = await dojo.pair();
    dojo.cast(hero, foe, arrow);
    // Gives the arrow time to appear, but not to arrive.
    await dojo.game.run(0.05);
    const bullet = dojo.view.getUnitList().find(unit => unit.isBullet())!;
    dojo.view.pause();
    await dojo.game.run(0.35);
    // Proves that the arrow has passed the foe during the pause; otherwise the missing hit would
    // say nothing.
    expect(bullet.node.x).toBeGreaterThan(foe.node.x);
    await dojo.game.run(2);
    dojo.view.resume();
    await dojo.game.run(1);
    expect([hurt(), bullet.isRelease]).toEqual([[], true]);
  });
});

describe('areas', () => {
  // Four strikes, one second apart, of 100 damage each.
  const area = (kind: 'POINTING' | 'FOLLOW', where: Target) =>
    skillOf([create(where, book().area(kind, areas.firePool, repeated(4, 1, hit(ground(100), 10))))]);
  const pool = area('POINTING', target);
  const aura = area('FOLLOW', self);

  it('one on the ground strikes as often as it says, also across a pause', async () => {
    const { hero, foe } = await dojo.pair();
    dojo.cast(hero, foe, pool);
    await dojo.game.run(1.5);
    dojo.view.pause();
    await dojo.game.run(10);
    // Two strikes came within the first 1.5 seconds, and the ten seconds of the pause add none.
    // The other two follow after it, which makes 400 in all.
    expect(hurt()).toHaveLength(2);
    dojo.view.resume();
    await dojo.game.run(4);
    expect([foe.Attribute.getHp(), unitCount()]).toEqual([9600, 2]);
  });

  it('one that follows strikes where its owner is', async () => {
    const { hero, foe } = await dojo.pair();
    dojo.cast(hero, foe, aura);
    await dojo.game.run(1.5);
    // Until now the area struck around the hero, too far from the foe. From 70 away the two
    // remaining strikes reach him, hence 9800 and not 9600.
    hero.teleportToLocalPos(foe.node.x - 70, foe.node.y);
    await dojo.game.run(4);
    expect([foe.Attribute.getHp(), unitCount()]).toEqual([9800, 2]);
  });

  it("the wolf lord's orbs strike on their rings, and not at his feet where they are made", async () => {
    const { hero } = await dojo.pair();
    const wolf = dojo.sandbox.spawn(monsters.wolfLord.id, 40, 0, { DisableMove: true, Atk: 100 });
    await dojo.game.run(0.2);
    // Starts the rotating skills directly instead of waiting for the wolf to choose them.
    for (const skill of wolf.Attribute.AtkSkillAry) if (skill.IsCircleRotationSkill()) skill.playCircleRotation();
    // The hero stands only 40 from the wolf, so orbs that could hurt where they are made would
    // have hit him already.
    expect(hurt().length).toBe(0);

    hero.teleportToLocalPos(hero.node.x, hero.node.y + 200);
    await dojo.game.run(7);
    expect(hurt().length).toBeGreaterThan(0);
    // Hero, foe and wolf: no orb is left among the units.
    expect(unitCount()).toBe(3);
  });
});

const banner = skillOf([], { kind: 'INSPIRE' });
// The bonus isn't part of the skill's own row; this second row ties it to the skill by its id.
write('UnitSkillInspire', { SkillID: banner, AttrInfos: [{ AttrType: attribute('ATK_VALUE'), Value: 200 }] });

it('an inspire skill grants its bonus once, and takes it back', async () => {
  const { hero } = await dojo.pair();
  const skill = dojo.game.client.services.SkillFactory.createSkill(hero.Attribute, banner, 1);
  if (!skill?.IsInspireSkill()) throw new Error('expected an inspire skill');
  skill.onAddInspireAttr(hero);
  // The second call must change nothing. Otherwise attack would be 1400 here, or the single
  // removal below would leave a part of the bonus.
  skill.onAddInspireAttr(hero);
  expect(hero.Attribute.getAtk()).toBe(1200);
  skill.onCleanInspireAttr(hero);
  expect(hero.Attribute.getAtk()).toBe(1000);
});

describe('a fighter by himself', () => {
  /** Puts a fighter with the golem's clips and these skills beside a hero. */
  async function fight(SkillIDs: number[], seconds: number, x = 80) {
    const { hero, foe } = await dojo.pair();
    // With the foe gone, the results hold only what the fighter does. His attack of 100 makes a
    // full hit worth 100 HP.
    dojo.sandbox.releaseUnit(foe);
    dojo.switches.MonsterNotAttack = false;
    const fighter = dojo.sandbox.spawn(monsters.golem.id, x, 0, { SkillIDs, Atk: 100 });
    await dojo.game.run(seconds);
    return { hero, fighter };
  }
  const attack = (options: Parameters<typeof skillOf>[1], effects = [hit(target, 100)]) =>
    skillOf(effects, { reach: 100, clip: 1, ...options });
  const plain = attack({ coolDown: 0.1 });
  const strong = attack({ coolDown: 30 });
  const late = attack({ coolDown: 30, after: 2 });
  const added = attack({ coolDown: 30, clip: 0 });
  const teaching = buffOf([state('CHANGE_SKILL', { SkillIDList: [0, added] })]);

  it('casts the last skill that is ready, but first one that a buff has added', async () => {
    const { fighter } = await fight([plain, strong, late], 5);
    // At first `late` has to wait 2 seconds, so `strong`, the last one that is ready, goes first.
    // Its long cooldown then leaves `plain`, until `late` becomes ready and takes precedence.
    expect([...new Set(skillsCast())]).toEqual([strong, plain, late]);
    dojo.give(fighter, teaching);
    await dojo.game.run(4);
    // The three skills with long cooldowns come once each. The added one is cast although `plain`
    // is ready nearly all the time.
    expect(skillsCast().filter(id => id !== plain)).toEqual([strong, late, added]);
    // Index 3 follows the fighter's own three skills, so the added one displaces none of them.
    expect(dojo.results.find(({ Skill }) => Skill?.getSkillID() === added)?.Skill?.getSkillIndex()).toBe(3);
  });

  const exposed = buffOf([change('DMG_REDU_RATE', -50)]);
  // The buff between the two hits lowers the damage reduction by half, so the second hit deals
  // 150. Had all effects been worked out before being applied, both would deal 100.
  const combination = attack({ coolDown: 30 }, [hit(target, 100), give(target, exposed), hit(target, 100)]);

  it('walks into reach, and settles the effects in their order as one cast', async () => {
    // From 240 away with a reach of 100, he must walk before he can cast.
    await fight([combination], 3, 240);
    expect(hurt().map(({ Damage }) => Damage)).toEqual([100, 150]);
  });

  const slam = skillOf([hit(aroundFoe(60), 100)], { kind: 'CHARGE', warning: 1.5, reach: 100, coolDown: 30, clip: 2 });

  it.each([
    [0, 9900],
    [250, 10_000],
  ])('a charge lands where it was aimed: a hero who steps %i aside has %i HP', async (step, hp) => {
    const { hero } = await fight([slam], 1);
    // The warning of 1.5 seconds is still running, so the hero moves between the aiming and the
    // blow. A charge that followed him would hit in both cases.
    expect(hurt()).toEqual([]);
    hero.teleportToLocalPos(hero.node.x, hero.node.y + step);
    await dojo.game.run(2);
    expect(hero.Attribute.getHp()).toBe(hp);
  });

  const waves = book();
  // Both waves share one charge, which strikes half a second after its warning begins.
  const wave = { SkillID: waves.id, ChargeSkillID: waves.helper([hit(aroundSelf(80), 100)], { kind: 'CHARGE', warning: 0.5 }) };
  write('UnitSkillMultipleCharge', { ...wave, Count: 1, Position: atPoints('CURRENT', [0, 0]), EffectResIDs: [effects.iceSpikes.id] });
  // A wave with a count of 0 places no charge and only takes up time. The skill must count as
  // finished after it as well.
  write('UnitSkillMultipleCharge', { ...wave, Count: 0, Delay: 1500 });
  waves.skill([], { kind: 'MULTIPLE_CHARGE', reach: 100, coolDown: 3, clip: 1 });

  it('waves of charges come again, also when the last wave shows nothing', async () => {
    await fight([waves.id], 7);
    // One hit for each cast. If the empty wave kept the skill busy, there would be only the first.
    expect(hurt()).toHaveLength(2);
  });

  it("loses his warnings when he dies, and what they announced doesn't come", async () => {
    const { AnimationEx } = await import('#battle/animation/AnimationEx');
    const ofWaves = ['1001', `AdditionalEffect_${effects.iceSpikes.id}`];
    // Nodes that have been put away may still hang in the tree, so only active ones count.
    const shown = () =>
      dojo.view.node.getComponentsInChildren(AnimationEx).filter(({ node }) => node.active && ofWaves.includes(node.name)).length;
    const { fighter } = await fight([waves.id], 0);
    // Waits for the warning itself, since the moment at which the fighter begins isn't fixed.
    await dojo.game.until(() => shown() > 0, 'a warning', 3);
    // The amount is all the HP he has, so he dies while the warning is still on the map.
    fighter.oreMagVue(fighter.Attribute.getHp());
    expect(shown()).toBe(0);
    // Longer than the half second of the warning, so a blow that was still pending would land now.
    await dojo.game.run(1);
    expect([shown(), hurt()]).toEqual([0, []]);
  });

  // Lasts far longer than the test. If it is gone at the end, the volley has removed it and not
  // its own time.
  const mark = buffOf([change('HIT_RATE', 1)], { seconds: 60 });
  const orb = book().bullet('TRACKING', bullets.spark, [hit(touched(), 100)]);
  // Each round shoots one orb and gives the mark anew, 0.3 seconds after the round before.
  const volley = (rounds: number) =>
    attack({ kind: 'CONTINUOUS_BULLET', coolDown: 30 }, [repeated(rounds, 0.3, on(target, { CreatureUnits: [orb], BuffIDs: [mark] }))]);

  it.each([1, 4].map(rounds => [rounds, volley(rounds)]))(
    'a volley of %i marks its target until the last bullet has gone',
    async (rounds, skill) => {
      const { hero } = await fight([skill], 0);
      await dojo.game.until(() => hero.hasBuff(mark), 'the mark', 2);
      await dojo.game.run(3);
      // As many hits as rounds show that the mark wasn't lifted by cutting the volley short.
      expect([hurt().length, hero.hasBuff(mark)]).toEqual([rounds, false]);
    },
  );
});
