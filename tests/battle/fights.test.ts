/*
 * Plays whole battles in a simulated ring and checks their outcome, their length and what they
 * leave behind. A test enters a ring, places heroes and foes and lets game time run, either
 * through fightOut, which steps the game until a side has fallen, or through waits for a certain
 * moment. The ring's results gather the blows, which the tests filter by source, target or skill.
 * Counts of units, timers, effects and listeners taken before and after the fights show whether
 * all was cleared away.
 */
import { afterEach, expect, it, vi } from 'vitest';
import type { BattleObserver } from '#battle/skills/settlement/observer';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { heroStrength } from '#content/formulas';
import { rowsOf } from '#content/skills/Book';
import { heroSkillSlots, monsterSkills } from '#content/skills/kits';
import { heroes, monsters, type WorldHero, type WorldMonster } from '#content/world';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { endGame } from '../play/Game';
import { enterRing, type Ring } from './ring';

// Runs after a failed test, too, so the next test enters its ring with no game left running.
afterEach(endGame);

const A = pb.ATTR_TYPE;
const champions = [monsters.chief, monsters.slimeKing, monsters.captain, monsters.stoneKing, monsters.wolfLord];
const sum = (values: readonly number[]): number => values.reduce((a, b) => a + b, 0);

/** Lets two sides fight until one has fallen, or up to the limit. Returns the seconds that it took. */
async function fightOut({ game }: Ring, sides: readonly (readonly BattleUnit[])[], limit: number, onStep?: () => void): Promise<number> {
  const all = sides.flat();
  let seconds = 0;
  // The fight ends as soon as one side has nobody alive, and a side without units ends it at once.
  // The count rises by 0.25 a round, so a limit of 35 allows 140 rounds, and a fight that nobody
  // wins returns the limit itself.
  for (; seconds < limit && sides.every(side => side.some(unit => unit.isAlive())); seconds += 0.25) {
    await game.run(0.24);
    onStep?.();
    for (const { Attribute: attribute, UnitID } of all) {
      const hp = attribute.getHp();
      // Fractions, negative HP and HP above the maximum fail the test in the round in which they
      // appear, close to their cause, instead of blurring the final figures.
      if (!Number.isInteger(hp) || hp < 0 || hp > attribute.getMaxHp()) throw new Error(`unit ${UnitID} has ${hp} HP`);
    }
  }
  return seconds;
}

/** Puts a hero before a champion who is about his match: the hero needs some 25 seconds to win, the champion some 20. */
function duel(ring: Ring, hero: WorldHero, champion: WorldMonster, { level = 10, awakening = 0 } = {}) {
  // The foe is scaled to the hero, so the balance holds for any hero and level. With an attack of
  // 100 and 1400 HP, the champion gets 100 × 45 = 4500 HP and an attack of 1400 / 14 = 100. The
  // result has the shape of sides that fightOut takes, the hero's side first.
  const { attack, hp } = heroStrength(hero, level);
  const foe = ring.sandbox.spawn(champion.id, 200, 0, { Hp: attack * 45, Atk: Math.round(hp / 14) });
  return [[ring.join(hero, { level, awakening })], [foe]];
}

/**
 * Takes a snapshot that is compared as a whole with one taken earlier, so a single timer or
 * listener too many fails the test. Calling it moves the game on by three seconds. The first
 * snapshot has to be taken before any fighter enters, or its units would count as the normal
 * state.
 */
async function leftOver({ game, view }: Ring) {
  // The menu takes in the activities, with their listeners, a while after the login.
  await game.run(3);
  const { MapGameTime } = await import('#map/MapGameTime');
  const { UnitAdditionalEffect } = await import('#battle/display/UnitAdditionalEffect');
  const { EventManager } = await import('#framework/bus/EventManager');
  return {
    units: view.getUnitList().length,
    timers: MapGameTime.timerCount,
    effects: UnitAdditionalEffect.liveCount,
    listeners: EventManager.Instance.getEventTarget().size,
  };
}

/** Gathers the skills, buffs and units that act from now on. */
async function watchFiring(): Promise<Set<string>> {
  // The names have the form "skill 12", "buff 12" or "unit 12", so one set holds all three kinds
  // and ids that are equal across kinds don't mix. A unit counts as acting when it settles a
  // skill.
  const fired = new Set<string>();
  const observer: BattleObserver = {
    onSettleUnitSkill: (unit, skill) => fired.add(`skill ${skill.getSkillID()}`).add(`unit ${unit.UnitID}`),
    onSettleUnitBuff: (_, __, id) => fired.add(`buff ${id}`),
    onExecutePassiveSkill() {},
    onSettleAttrBloodStealShield() {},
    onReceiveBattleResult() {},
  };
  (await import('#framework/services')).replaceService('GMBattleInstance', observer);
  return fired;
}

it('every hero against every elite and boss: all skills fire, the figures add up and nothing stays behind', {
  timeout: patience(4),
}, async () => {
  const ring = await enterRing();
  const { game, sandbox, results } = ring;
  const fired = await watchFiring();
  const before = await leftOver(ring);

  for (const hero of Object.values(heroes)) {
    for (const champion of champions) {
      const sides = duel(ring, hero, champion);
      // Skills that run on timers of their own settle only their parts, so the current skill counts, too.
      await fightOut(ring, sides, 35, () => sides.flat().map(unit => fired.add(`skill ${unit.getCurSkill()?.getSkillID()}`)));
      // Blows on their way may still land before the field is cleared. The seven seconds after the
      // clearing let effects and timers run out, since leftOver would otherwise count what is
      // merely about to end.
      await game.run(1);
      sandbox.clear();
      await game.run(7);
      const names = `${hero.figure} against ${champion.figure}`;
      expect(
        sides.flat().flatMap(unit => unit.getBuffAry()),
        names,
      ).toEqual([]);
      expect(await leftOver(ring), names).toEqual(before);
    }
    // The statistics must hold the damage to bosses alone. Blows on champions for whom isBoss() is
    // false are left out of the sum, and so are those of a source with another UnitID than the
    // hero's.
    const onBosses = results.filter(({ SourceUnit, TargetUnit }) => SourceUnit.UnitID === hero.id && TargetUnit.isBoss());
    expect(sandbox.statistics.getHeroMap().get(hero.id)?.getTotalDamage(), hero.figure).toBe(sum(onBosses.map(({ Damage }) => Damage)));
  }

  // A beheading needs a foe near his end just when the rogue strikes, which no duel may bring by chance.
  const last = duel(ring, heroes.rogue, monsters.chief);
  const [[rogue], [prey]] = last;
  // The champion has 45 times the attack that duel read for the hero. With the same attack on the
  // rogue, 14 / 45, about 31 % of the HP, is left when the fight begins.
  prey.Attribute.setHp(rogue.Attribute.getAtk() * 14);
  await fightOut(ring, last, 35, () => last.flat().map(unit => fired.add(`skill ${unit.getCurSkill()?.getSkillID()}`)));

  const kits = [
    ...Object.values(heroes).flatMap(({ id }) =>
      heroSkillSlots(id).HeroSkills.flatMap(slot => (slot.SkillLevel === 1 ? slot.SkillID : [])),
    ),
    ...champions.flatMap(({ id }) => Object.values(monsterSkills(id)).flat()),
  ];
  // A row belongs to a kit by its own id or by that id without its last two digits: with skill
  // 1234 in a kit, 123401 belongs to it as well. A row without an id counts as 0.
  const isOfKit = (id = 0): boolean => kits.includes(id) || kits.includes(Math.floor(id / 100));
  // Lists what the tables promise, in the same words that watchFiring uses. Skill rows without
  // effects are passed over, as they have nothing to settle.
  const written = [
    ...rowsOf('UnitSkillList').flatMap(({ SkillID, Effect }) => (isOfKit(SkillID) && Effect?.length ? `skill ${SkillID}` : [])),
    ...rowsOf('UnitBuffList').flatMap(({ BuffID }) => (isOfKit(BuffID) ? `buff ${BuffID}` : [])),
    ...rowsOf('SummonAttribute').flatMap(({ UnitID }) => (isOfKit(UnitID) ? `unit ${UnitID}` : [])),
  ];
  // Guards the next check, which an empty or nearly empty list would pass without proving
  // anything.
  expect(written.length).toBeGreaterThan(100);
  expect(written.filter(name => !fired.has(name))).toEqual([]);
});

it.each([
  { skillLevel: 2, level: 30, awakening: 0 },
  { skillLevel: 3, level: 55, awakening: 0 },
  { skillLevel: 4, level: 55, awakening: 15 },
])(
  'every hero of level $level, awakened $awakening times, casts his skills of level $skillLevel',
  async ({ skillLevel, ...training }) => {
    const ring = await enterRing();
    const fired = await watchFiring();
    const before = await leftOver(ring);
    for (const hero of Object.values(heroes)) {
      const sides = duel(ring, hero, monsters.stoneKing, training);
      // Only the hero's current skill is noted here. The set also gathers "skill undefined"
      // between casts, which matches no real name.
      await fightOut(ring, sides, 14, () => fired.add(`skill ${sides[0][0].getCurSkill()?.getSkillID()}`));
      ring.sandbox.clear();
      await ring.game.run(7);
    }
    const slots = Object.values(heroes).flatMap(({ id }) => [...heroSkillSlots(id).HeroSkills, ...heroSkillSlots(id).HeroAwakeSkills]);
    // Slots with a passive skill are left out because the observer does nothing on
    // onExecutePassiveSkill. The count after this line requires two active skills per hero at each
    // level, so a lost slot can't shorten the list unnoticed.
    const skills = slots.flatMap(slot => (slot.SkillLevel === skillLevel && !slot.PassiveSkillID ? `skill ${slot.SkillID}` : []));
    expect(skills).toHaveLength(2 * Object.keys(heroes).length);
    expect(skills.filter(name => !fired.has(name))).toEqual([]);
    expect(await leftOver(ring)).toEqual(before);
  },
  patience(2),
);

it('a knight needs about six seconds and his steps for three slimes of the island', async () => {
  const ring = await enterRing();
  const slimes = [-60, 0, 60].map(y => ring.sandbox.spawn(monsters.islandSlime.id, 200, y));
  const knight = ring.join(heroes.knight);
  const seconds = await fightOut(ring, [[knight], slimes], 20);
  // Compares the unit itself, so the slimes' own blows don't count. Six blows for three slimes pin
  // the damage, while the bounds on the seconds also take in the walking.
  expect(ring.results.filter(({ SourceUnit }) => SourceUnit === knight)).toHaveLength(6);
  expect(seconds).toBeGreaterThan(5);
  expect(seconds).toBeLessThan(8);
});

it('a warning stands on the screen until the last of two blows has fallen', async () => {
  const ring = await enterRing();
  const { game, sandbox } = ring;
  // An attack of 1 against a million HP keeps the knight alive through the long waits. The second
  // king comes 0.8 seconds later, so that their charges can overlap and yet end one after the
  // other.
  const first = sandbox.spawn(monsters.stoneKing.id, 100, 0, { Atk: 1 });
  const knight = ring.join(heroes.knight, { values: [[A.ATTR_TYPE_HP_VALUE, 1_000_000]] });
  await game.run(0.8);
  const kings = [first, sandbox.spawn(monsters.stoneKing.id, -100, 0, { Atk: 1 })];
  // The brackets let TypeScript reach a private member.
  const threats = (): number => kings.filter(king => king.getUnitController()['_curChargeSkillAnimation']).length;
  const warns = (): boolean => knight.getUnitController().isBubbleActive();
  await game.until(() => threats() === 2, 'two charges at once', 60);
  knight.getUnitController().showBubble('快躲开', 2, 60_000);
  await game.until(() => threats() === 1, 'the first blow', 8);
  expect(warns()).toBe(true);
  await game.until(() => threats() === 0, 'the second blow', 8);
  expect(warns()).toBe(false);
});

it('heroes led out of the red stay out until the blow has fallen, though the stick is let go, and then fight on', async () => {
  const ring = await enterRing();
  const { game, sandbox } = ring;
  const king = sandbox.spawn(monsters.stoneKing.id, 100, 0, { Atk: 1 });
  const team = [-40, 0, 40].map(y => ring.join(heroes.knight, { values: [[A.ATTR_TYPE_HP_VALUE, 1_000_000]] }, 0, y));
  const isWarning = (): boolean => !!king.getUnitController()['_curChargeSkillAnimation'];
  // A set of targets, so a hero who is hit twice counts once. Ordinary blows of the king are left
  // out, as they may well reach the team.
  const struck = () => new Set(ring.results.filter(({ Skill }) => Skill?.IsChargeSkill()).map(({ TargetUnit }) => TargetUnit));
  await game.until(isWarning, 'a charge', 10);
  sandbox.onJoyStickMove({ x: -1, y: 0 });
  await game.run(1);
  // The stick is let go while the charge still runs. From here on the heroes have to stay away by
  // themselves, which is what the test is about.
  sandbox.onJoyStickStop();
  await game.until(() => !isWarning(), 'the blow', 2);
  await game.run(0.3);
  expect(struck().size).toBe(0);
  await game.until(() => team.every(hero => hero.isCombatState()), 'the fight', 2);
  // Shows that a charge does hit heroes who stay. Without this, the earlier count of 0 would also
  // pass if charges never hit anybody.
  await game.until(() => struck().size > 0, 'a blow at those who stand still', 30);
});

it('a hero who is struck again and again flashes in full each time, and goes home in full light', async () => {
  const { game, join } = await enterRing();
  const body = join(heroes.knight).getUnitController();
  await game.run(1);
  const glow = vi.spyOn(body.tint.sprite!.node.view, 'glow');
  const brightest: number[] = [];
  for (let blow = 0; blow < 3; blow++) {
    glow.mockClear();
    body.playHurtAnimation();
    await game.run(0.3);
    // The calls are cleared before each blow, so an earlier flash can't stand in for a later one.
    // If a blow caused no call at all, Math.max of nothing would give -Infinity and the comparison
    // would fail.
    brightest.push(Math.max(...glow.mock.calls.map(([red]) => red)));
  }
  expect(brightest).toEqual([256 * 255 + 1, 256 * 255 + 1, 256 * 255 + 1]);
  body.TransitionOutAnimation();
  await game.run(0.3);
  const white = 256 * 255 + 1;
  expect(glow).toHaveBeenCalledWith(white, white, white);
});

async function againstStoneKing(isEarnest: boolean) {
  const ring = await enterRing();
  const team = [heroes.knight, heroes.militia, heroes.archer, heroes.mage, heroes.priest].map((hero, i) => {
    const { attack, hp } = heroStrength(hero, 9);
    const values = [
      [A.ATTR_TYPE_ATK_VALUE, Math.round(attack * 1.15)],
      [A.ATTR_TYPE_HP_VALUE, Math.round(hp * 1.15)],
    ] as const;
    return ring.join(hero, { level: 9, values }, -20 * i, 40 * (i % 3) - 40);
  });
  const king = ring.sandbox.spawn(monsters.stoneKing.id, 300, 0, isEarnest ? {} : { Atk: 1 });
  // The king's skill is looked at after each step of the fight, so the direction is renewed about
  // four times a second and the run bends around him. A king who isn't fought in earnest has an
  // attack of 1, and the team never dodges.
  const seconds = await fightOut(ring, [team, [king]], 90, () => {
    const skill = king.getCurSkill();
    // Turning the line from king to team by a right angle gives the way around him. With the team
    // at (200, 0) and the king at (300, 0), x is 0 and y is -100, and the division by the length
    // makes the stick (0, -1).
    const at = ring.sandbox.getTeamUnitPos()!;
    // Runs around the king for as long as he winds up.
    const [x, y] = [king.node.y - at.y, at.x - king.node.x];
    if (isEarnest && (skill?.IsChargeSkill() || skill?.IsContinuousCharge()))
      ring.sandbox.onJoyStickMove({ x: x / Math.hypot(x, y), y: y / Math.hypot(x, y) });
    else ring.sandbox.onJoyStickStop();
  });
  // Texts instead of units make two fights comparable, because they hold only ids and figures and
  // no objects of one particular ring.
  const story = ring.results.map(result => `${result.SourceUnit.UnitID}>${result.TargetUnit.UnitID}: ${result.Damage} ${result.Healing}`);
  return { seconds, standing: [king, ...team].filter(unit => unit.isAlive()).length, story };
}

it('five heroes of level 9 need about 33 seconds for a stone king who does them no harm', async () => {
  const { seconds } = await againstStoneKing(false);
  expect(seconds).toBeGreaterThan(28);
  expect(seconds).toBeLessThan(38);
});

it("five heroes who dodge the stone king's charges need about 45 seconds and lose one man at most, and the same dice give the same fight", async () => {
  const fight = await againstStoneKing(true);
  // The king is counted among those standing, but the seconds below stay under the limit of 90, so
  // one side must have fallen. If it were the team, only the king would stand. Four therefore
  // means four heroes.
  expect(fight.standing).toBeGreaterThanOrEqual(4);
  expect(fight.seconds).toBeGreaterThan(37);
  expect(fight.seconds).toBeLessThan(53);
  expect(await againstStoneKing(true)).toEqual(fight);
});
