/*
 * Plays out fights, summons, deaths and returns in a simulated ring, then checks the fighters'
 * attributes, states, life bars and pooled nodes. A test first awaits enterRing, which hands it
 * the game, the sandbox and the view. It adds heroes with join and monsters with sandbox.spawn,
 * lets game time pass with game.run or game.until, and only then reads the units. Many game
 * modules are imported inside the tests, after enterRing has resolved, and a new test should keep
 * that order. Where a rule needs special data, a spy on a config lookup or a sandbox question
 * supplies it.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { UnitState } from '#battle/units/core/UnitConst';
import { heroSkillSlots } from '#content/skills/kits';
import { scattered } from '#content/skills/parts';
import { heroes, monsters } from '#content/world';
import { pb } from '#protocol/pb';
import { endGame } from '../play/Game';
import { isCheering } from '../world/tour';
import { enterRing } from './ring';

// Each test has a game of its own, so it may leave units dead, moved or half animated without
// setting them back.
afterEach(endGame);

const A = pb.ATTR_TYPE;
const apart = (a: { x: number; y: number }, b: { x: number; y: number }): number => Math.hypot(a.x - b.x, a.y - b.y);
/** Values of a monster that neither walks nor fights. */
const dummy = { SearchRange: 0, EnmityRange: 0, DisableMove: true, Hp: 1e6 };

// The same fight runs twice in one ring, and the second count must equal the first. Whatever piles
// up with each fight, such as a timer or a listener, shows as a difference, though nobody has to
// know the right number beforehand.
it('three heroes beat five monsters who drop their loot, return to the team and leave nothing behind', async () => {
  const { game, sandbox, view, join } = await enterRing();
  const { MapGameTime } = await import('#map/MapGameTime');
  const { UnitAdditionalEffect } = await import('#battle/display/UnitAdditionalEffect');
  // The offsets come to -50, 0 and 50, so the three don't start on one spot.
  const team = [heroes.knight, heroes.archer, heroes.mage].map((hero, i) => join(hero, { level: 3 }, i * 50 - 50));
  const leader = sandbox.getTeamUnit()!;
  const drops = vi.spyOn(view, 'addLootUnit');
  const { Loot } = sandbox.getMonsterAttrConfig(monsters.villageSlime.id)!;

  async function fight() {
    // The spy outlives the first fight. Without this the second fight would count 10 calls instead
    // of 5.
    drops.mockClear();
    // The loot is borrowed from another monster's row. Each slime gets its own copy of the list,
    // so no two share one array.
    const pack = [0, 1, 2, 3, 4].map(i => sandbox.spawn(monsters.slime.id, 300, i * 50 - 100, { Loot: [...Loot] }));
    // The deaths alone aren't enough: the heroes must be idle again too, or the distance check
    // below would catch them on their way back.
    await game.until(
      () => pack.every(monster => monster.isDeathState()) && team.every(hero => hero.isIdleState()),
      'the end of the fight',
      25,
    );
    expect(drops).toHaveBeenCalledTimes(5);
    // The last hero to come back may push another a step aside.
    for (const hero of team) expect(apart(hero.getBlockCenter(), leader.node)).toBeLessThan(leader.getTeamRange() + 20);
    // Leaves time for the bodies to become inactive and for the loot list to empty before anything
    // is counted.
    await game.run(10);
    expect(pack.filter(monster => monster.tiledUserData?.isActive)).toHaveLength(0);
    // Releasing the pack and healing the team gives the second fight the same start as the first.
    // Otherwise the two counts couldn't be compared.
    for (const monster of pack) sandbox.releaseUnit(monster);
    for (const hero of team) hero.Attribute.setFullHp();
    return {
      units: view.getUnitList().length,
      loot: view.getLootList().length,
      mapTimers: MapGameTime.timerCount,
      effects: UnitAdditionalEffect.liveCount,
      listeners: game.client.EventManager.Instance.getEventTarget().size,
    };
  }
  // Only these three numbers are fixed: the team's three heroes, no loot and no running effect.
  // Timers and listeners may have any number here, as long as the next fight ends with the same.
  const first = await fight();
  expect(first).toMatchObject({ units: 3, loot: 0, effects: 0 });
  expect(await fight()).toEqual(first);
});

it('attribute modifiers count from the base value, keep the share of HP, and are removed exactly', async () => {
  const { sandbox } = await enterRing();
  const { Attribute: attributes } = sandbox.spawn(monsters.slime.id, 300, 0, { Hp: 1000, Atk: 1000, Mspd: 290, Aspd: 100 });
  // Half of 1000, so the first case shows that the share is kept: 200 more makes the maximum 1200,
  // and half of that is 600.
  attributes.setHp(500);
  // Each case holds a modifier's type, its value, how to read the result, and the result wanted.
  // Percentages are in ten-thousandths: 2500 turns 1000 attack into 1250, and -2500 turns a speed
  // of 290 into 217.5, read as 217. A speed of 290 - 400 stops at 0, attack speed stays below
  // 10000 however much is added, and the damage reduction may go below 0.
  const cases: [pb.ATTR_TYPE, number, () => number, number][] = [
    [A.ATTR_TYPE_HP_VALUE, 200, () => attributes.getHp(), 600],
    [A.ATTR_TYPE_ATK_PERCENT, 2500, () => attributes.getAtk(), 1250],
    [A.ATTR_TYPE_MSPD_PERCENT, -2500, () => attributes.getMspd(), 217],
    [A.ATTR_TYPE_MSPD_VALUE, -400, () => attributes.getMspd(), 0],
    [A.ATTR_TYPE_MSPD_VALUE, 580, () => attributes.getMoveAnimationSpeedRate(), 2],
    [A.ATTR_TYPE_ASPD_VALUE, 1e6, () => Math.sign(1e4 - attributes.getAspd()), 1],
    [A.ATTR_TYPE_DMG_REDU_RATE, -300, () => attributes.getDmgReduRate(), -300],
  ];
  // The value is read before, during and after the modifier, which is why a case carries a
  // function and not a number. Each modifier is gone before the next case begins, so the cases
  // don't add up.
  for (const [type, value, read, wanted] of cases) {
    const before = read();
    const id = attributes.addDynamicAttribute(type, value);
    expect(read(), `attribute ${type}`).toBe(wanted);
    attributes.removeDynamicAttribute(id);
    expect(read(), `attribute ${type}`).toBe(before);
  }

  // The base changes while a modifier is active. The modifier keeps the 250 that it was worth at a
  // base of 1000, so the sum is 2000 + 250 = 2250 and not 2500, and its removal leaves exactly the
  // new base.
  const id = attributes.addDynamicAttribute(A.ATTR_TYPE_ATK_PERCENT, 2500);
  attributes.setAttrItemValue(A.ATTR_TYPE_ATK_VALUE, 2000);
  expect(attributes.getAtk()).toBe(2250);
  attributes.removeDynamicAttribute(id);
  expect(attributes.getAtk()).toBe(2000);
});

it("the later of two replacements of a skill counts, and its end restores the unit's own skill", async () => {
  const { sandbox } = await enterRing();
  const { Attribute: attributes } = sandbox.spawn(monsters.slime.id, 300, 0);
  // The first skills of three different monsters serve as distinct ids: the slime's own and two
  // replacements.
  const [basic, first, second] = [monsters.slime, monsters.goblin, monsters.bat].map(
    ({ id }) => sandbox.getMonsterAttrConfig(id)!.SkillIDs[0],
  );
  const replace = (ChangeSkillID: number) => attributes.changeSkillList([{ SourceSkillID: basic, ChangeSkillID }]);
  // Asks what now stands in for the slime's own first skill. The optional call matters for the
  // last check, where there is no skill at all.
  const inUse = () => attributes.getChangeSkill(attributes.AtkSkillAry[0])?.getSkillID();
  const earlier = replace(first);
  const later = replace(second);
  // The earlier replacement ends first, out of stacking order. The later one must stay in force,
  // so a removal has to go by its handle and not simply take off the newest.
  attributes.cleanChangeSkillList(earlier);
  expect(inUse()).toBe(second);
  attributes.cleanChangeSkillList(later);
  expect(inUse()).toBe(basic);
  // A replacement with id 0 takes the skill away: the lookup finds nothing, and the unit has no
  // attack left to choose.
  replace(0);
  expect([inUse(), attributes.getLatestAtkSkill()]).toEqual([undefined, null]);
});

describe('a monster', () => {
  it('strolls, is lured away, walks home healed, dies, and comes back after its time', async () => {
    const { game, sandbox, join } = await enterRing();
    // Coming back and healing on the way home both depend on the sandbox's answers, so both are
    // made to say yes here.
    vi.spyOn(sandbox, 'isUnitRespawnEnable').mockReturnValue(true);
    vi.spyOn(sandbox, 'isMonsterResetAttrEnable').mockReturnValue(true);
    const wolf = sandbox.spawn(monsters.wolf.id, 200, 0, { ActiveRange: 460, RespawnCD: 12, Atk: 1 });
    const home = wolf.StartPos!;
    // Strolling belongs to the idle state, as the next check shows, so only the distance from home
    // reveals it.
    await game.until(() => apart(wolf.node, home) > 10, 'a stroll', 40);
    expect(wolf.isIdleState()).toBe(true);

    // With 5 attack against the wolf's 1, both survive the blows and the chase that follows.
    const knight = join(
      heroes.knight,
      {
        values: [
          [A.ATTR_TYPE_ATK_VALUE, 5],
          [A.ATTR_TYPE_MSPD_VALUE, 100],
        ],
      },
      50,
    );
    await game.until(() => !wolf.isFullHp() && !knight.isFullHp(), 'blows', 10);
    // The team runs left, away from the wolf, which started 200 to the right. It gives up only
    // beyond its ActiveRange of 460, and the check below wants both that distance and the RESET
    // state.
    sandbox.onJoyStickMove({ x: -1, y: 0 });
    await game.until(() => !wolf.isCombatState(), 'it to give up', 10);
    expect([wolf.getUnitState(), apart(wolf.node, home) > 460]).toEqual([UnitState.RESET, true]);
    // With the only hero off the team, nobody is left to draw the wolf into a new fight on its way
    // home.
    sandbox.onHeroUnitOffTeam(knight.Attribute.getHeroData());
    sandbox.onJoyStickMove({ x: 1, y: 0 });
    await game.until(() => wolf.isIdleState(), 'its way home', 3);
    sandbox.onJoyStickStop();
    expect([apart(wolf.node, home) < 30, wolf.isFullHp()]).toEqual([true, true]);

    // The amount is far beyond the wolf's HP, so it falls at once. RespawnCD is 12: after 11.5
    // seconds it must still be dead and hidden, and after 12.7 it must be back, healed and exactly
    // on its starting point.
    wolf.oreMagVue(1e9);
    await game.run(11.5);
    expect([wolf.isDeathState(), wolf.tiledUserData?.isActive]).toEqual([true, false]);
    await game.run(1.2);
    expect({
      isIdle: wolf.isIdleState(),
      isHealed: wolf.isFullHp(),
      isShown: wolf.tiledUserData?.isActive,
      fromHome: apart(wolf.node, home),
    }).toEqual({ isIdle: true, isHealed: true, isShown: true, fromHome: 0 });
  });

  it("that can't move waits for a hero in reach", async () => {
    const { game, sandbox, join } = await enterRing();
    const archer = join(heroes.archer, { values: [[A.ATTR_TYPE_ATK_VALUE, 1]] });
    const golem = sandbox.spawn(monsters.golem.id, 280, 0, { DisableMove: true });
    // The archer's attack of 1 keeps the golem alive for the whole 12 seconds. It is hurt but
    // hasn't moved at all, and the archer is unhurt because he shoots from outside its reach.
    await game.run(12);
    expect([apart(golem.node, golem.StartPos!), golem.isFullHp(), archer.isFullHp()]).toEqual([0, false, true]);
  });

  // Each row breaks one thing in a slime: its figure, the clips for its skills, or the skill
  // itself. The slime with the knight's skills has real skills but no clip for them. Slots without
  // a skill id become empty arrays, which flatMap drops.
  it.each<[string, Partial<pb.MonsterAttributeRow>, RegExp]>([
    ['figure', { ResID: 4242 }, /4242/],
    ['clip', { SkillIDs: heroSkillSlots(heroes.knight.id).HeroSkills.flatMap(slot => slot.SkillID || []) }, /no clip/],
    ['skill', { SkillIDs: [4242] }, /4242/],
  ])('without a %s is logged once, and the others fight on', async (_, changes, fault) => {
    const { game, sandbox, join } = await enterRing();
    // The fault is announced before the broken slime is spawned, so that its message counts as
    // expected.
    game.expectFault(fault);
    const errors = (['warn', 'error'] as const).map(level => vi.spyOn(console, level));
    join(heroes.knight, { level: 10 });
    sandbox.spawn(monsters.slime.id, -200, 0, changes);
    const sound = sandbox.spawn(monsters.slime.id, 80, 0, { Hp: 400 });
    await game.until(() => sound.isDeathState(), 'the end of the sound one', 20);
    // Clearing the ring and waiting lets late messages arrive too, before they are counted.
    sandbox.clear();
    await game.run(2);
    const messages = errors.flatMap(({ mock }) => mock.calls.map(call => call.join(' ')));
    // An empty list would pass the next check for duplicates without proving anything.
    expect(messages.length).toBeGreaterThan(0);
    expect(messages).toEqual([...new Set(messages)]);
  });
});

describe('a summon', () => {
  // Puts a hero and a passive caster into a ring, lets the caster summon one unit, and returns
  // that unit as made. The given columns come last in the row, so they can replace its defaults.
  async function summon(type: pb.SUMMON_UNIT_TYPE, columns: Partial<pb.SummonAttributeRow>) {
    const ring = await enterRing();
    const { BattleResult } = await import('#battle/skills/settlement/BattleResult');
    const { createSummons } = await import('#battle/skills/settlement/creatures');
    const { SkillCreatureData } = await import('#battle/skills/data/SkillCreatureData');
    const values = [[A.ATTR_TYPE_HP_VALUE, 10000] as const, [A.ATTR_TYPE_ATK_VALUE, 333] as const];
    const hero = ring.join(heroes.knight, { values });
    // The knight's attack is 333 at its base but only 1 in effect. A copy that counted this
    // modifier would get no attack worth mentioning, and the knight himself can hardly harm a
    // summon.
    hero.Attribute.addDynamicAttribute(A.ATTR_TYPE_ATK_VALUE, -332);
    const caster = ring.sandbox.spawn(monsters.chief.id, 250, 0, { ...dummy, Hp: 3000, DisableBeSurround: true });
    const row = new pb.SummonAttributeRow({
      UnitID: 1,
      SummonType: type,
      SummonUnitID: monsters.slime.id,
      Position: scattered('SELF', 60, 80),
      ...columns,
    });
    const { UnitConfigManager } = await import('#battle/units/core/UnitConfigManager');
    // The lookup answers with this row whatever id it is asked for, so the summon depends on the
    // columns above and not on the game's tables.
    vi.spyOn(UnitConfigManager.Instance, 'getSummonAttrConfig').mockReturnValue(row);
    await ring.game.run(0.2);
    createSummons(
      new BattleResult(caster, hero, caster.Attribute.AtkSkillAry[0]),
      new SkillCreatureData(new pb.SkillCreatureConfig({ CreatureUnitID: 1 })),
      0,
      0,
    );
    const units: readonly BaseUnit[] = ring.view.getUnitList();
    // The only other unit on the monsters' side is the summon. Even the copy of a hero counts as a
    // monster here, so the same filter finds both kinds.
    const [made] = units.filter(unit => unit.isMonster()).filter(unit => unit !== caster);
    return { ...ring, hero, made };
  }

  it('copies a hero at its rates, without his buffs', async () => {
    // Rates are in ten-thousandths, and a special rate goes before the default one. HP is 10000 ×
    // 0.2 = 2000, and attack is 333 × 0.5 = 166.5, read as 166.
    const { made, hero } = await summon(pb.SUMMON_UNIT_TYPE.SUMMON_UNIT_TYPE_ENEMY_HERO_PHANTASM, {
      AttrDefaultRate: 5000,
      AttrSpecialRates: [{ AttrType: A.ATTR_TYPE_HP_VALUE, Rate: 2000 }],
    });
    expect([made.Attribute.getHp(), made.Attribute.getAtk(), made.getResID()]).toEqual([2000, 166, hero.getResID()]);
  });

  it('stands aside while it appears, fights, and leaves when its time is up', async () => {
    const { game, made, hero, view } = await summon(pb.SUMMON_UNIT_TYPE.SUMMON_UNIT_TYPE_NORMAL_MONSTER, {
      Duration: 8000,
      AppearIdleDuration: 1500,
      AttrSpecialRates: [{ AttrType: A.ATTR_TYPE_HP_VALUE, Rate: 5000 }],
    });
    // Half of the caster's 3000 HP.
    expect(made.Attribute.getHp()).toBe(1500);
    // The times are in milliseconds in the row and in seconds here. At 1.3 the summon still stands
    // aside (1.5), at 7.8 it has fought but isn't gone yet (8), and at 10.3 it must have left the
    // map and the hero must rest again.
    await game.run(1.3);
    expect([made.isCombatState(), hero.isCombatState()]).toEqual([false, false]);
    await game.run(6.5);
    expect({ isSummonedWhole: made.isFullHp(), isHeroWhole: hero.isFullHp(), isReleased: made.isRelease }).toEqual({
      isSummonedWhole: false,
      isHeroWhole: false,
      isReleased: false,
    });
    await game.run(2.5);
    expect({ isReleased: made.isRelease, isOnMap: view.getUnitList().includes(made), isHeroIdle: hero.isIdleState() }).toEqual({
      isReleased: true,
      isOnMap: false,
      isHeroIdle: true,
    });
  });
});

it("a hero on the monsters' side fights with his own skills, also at arm's length, and falls like a monster", async () => {
  const { game, sandbox, view, results, join } = await enterRing();
  const { trained } = await import('#app/pages/sandbox/trained');
  const { BaseUnitSaveData } = await import('#map/areas/BaseUnitSaveData');
  const { x, y } = sandbox.getTeamUnitPos()!;
  const record = new BaseUnitSaveData(sandbox.MapID, sandbox.MapType);
  // The record makes a monster of a hero's id: the category decides the side, while the second
  // argument of createEnemyHeroUnit supplies the hero's own data.
  record.initWithConfig(pb.UNIT_CATEGORY.UNIT_CATEGORY_MONSTER, { UnitID: heroes.archer.id, AreaID: 1, AreaPointID: 0 });
  record.setPos(x + 350, y);
  const rival = game.client.services.UnitFactory.createEnemyHeroUnit(
    record,
    trained(heroes.archer, { level: 20, values: [[A.ATTR_TYPE_HP_VALUE, 2000]] }),
  )!;
  view.addUnit(rival);
  view.forceLoadUnit(rival);
  // The knight has 100000 HP against the rival's 2000, so he outlives the fight and there is time
  // for many shots.
  const knight = join(heroes.knight, { level: 20, values: [[A.ATTR_TYPE_HP_VALUE, 1e5]] });
  await game.until(() => rival.isDeathState(), 'his fall', 60);
  // Results without damage are left out. The count is checked as well, because every() is true for
  // an empty list.
  const shots = results.filter(result => result.SourceUnit === rival && result.Damage > 0);
  expect({
    areMany: shots.length > 10,
    hitKnight: shots.every(shot => shot.TargetUnit === knight),
    isKnightAlive: knight.isAlive(),
  }).toEqual({ areMany: true, hitKnight: true, isKnightAlive: true });
  // The body stays on the map for a while after the death state begins, so fading is awaited
  // separately.
  await game.until(() => !rival.tiledUserData?.isActive, 'him to fade', 10);
});

it('a boss fires three bullets from two muzzles', async () => {
  const { game, sandbox } = await enterRing();
  const { UnitConfigManager } = await import('#battle/units/core/UnitConfigManager');
  const PosList = [
    { X: -40, Y: 90 },
    { X: 40, Y: 70 },
  ];
  // One lookup gets this row. Later ones get the game's own answer again.
  vi.spyOn(UnitConfigManager.Instance, 'getBulletAttributeConfig').mockReturnValueOnce(new pb.BulletAttributeRow({ PosList }));
  const boss = sandbox.spawn(monsters.stoneKing.id, 300, 0);
  await game.run(0.5);
  // Bullets take the muzzles in turn: with two muzzles, bullets 0, 1 and 2 leave from the first,
  // the second and the first again.
  const muzzles = [0, 1, 2].map(Index => {
    boss.getUnitAi().beforeBulletAddToMap(1, { Index, Count: 3, RoundIndex: 0, TotalRounds: 0 });
    return boss.getUnitController().getBulletNode()?.x;
  });
  expect(muzzles).toEqual([-40, 40, -40]);
});

it.each([-1, 1])('the life bar of a boss at the edge of the screen (%i) stays on it', async side => {
  const { game, sandbox } = await enterRing();
  const { nodeToScreen } = await import('#engine/input/touch');
  const { screen } = await import('#engine/screen');
  // Stands 80 inside the left or right edge, so a centred bar wider than 160 would stick out.
  const boss = sandbox.spawn(monsters.stoneKing.id, side * (screen.width / 2 - 80), 0, { Atk: 1 });
  await game.run(0.5);
  boss.onShowHpProgress();
  const bar = boss.getUnitController().lifeBar!.node;
  // Both ends of the bar, half its width from the middle, are turned into screen coordinates.
  const [left, right] = [-1, 1].map(end => nodeToScreen(bar, (end * bar.width) / 2, 0).x);
  expect(left).toBeGreaterThan(0);
  expect(right).toBeLessThan(screen.width);
});

it('a life bar hangs clear of the face behind it, and goes back when nobody stands there', async () => {
  const { game, sandbox } = await enterRing();
  const { emptyArea } = await import('#ui/helpers/areaOf');
  // Neither goblin may walk, stroll or look for enemies, or the positions set by hand below
  // wouldn't last.
  const [front, behind] = [0, 200].map(y => sandbox.spawn(monsters.goblin.id, 0, y, { DisableMove: true, SearchRange: 0, StrollRange: 0 }));
  await game.run(0.5);
  const { node, lifeBar } = front.getUnitController();
  behind.node.setPosition(node.x, node.y + 40);
  const { node: bar, place } = lifeBar!;
  const face = emptyArea();
  // Two rectangles don't overlap if one lies wholly beside, below or above the other. The bar's
  // position is relative to its unit, so the unit's position is added, and touching edges count as
  // free.
  const isFaceFree = (): boolean => {
    behind.readFace(face);
    const [x, y] = [node.x + bar.x, node.y + bar.y];
    const isBeside = x + bar.width / 2 <= face.left || x - bar.width / 2 >= face.right;
    return isBeside || y + bar.height / 2 <= face.bottom || y - bar.height / 2 >= face.top;
  };
  // First proves that the bar would cover the face at its usual place. Without this the check
  // after showing it could pass without the bar having moved.
  bar.setPosition(place.home.x, place.home.y);
  expect(isFaceFree()).toBe(false);
  front.onShowHpProgress();
  expect(isFaceFree()).toBe(true);
  lifeBar!.onHideHpProgress();
  expect([bar.x, bar.y]).toEqual([place.home.x, place.home.y]);

  front.onShowHpProgress();
  // The neighbour leaves while the bar is shown. The bar must find its way back by itself and stay
  // visible.
  behind.node.x += 200;
  await game.run(1.5);
  expect([bar.active, bar.x, bar.y]).toEqual([true, place.home.x, place.home.y]);
});

it("the life bar of a chief no taller than the heroes isn't as long as a giant's", async () => {
  const { game, sandbox } = await enterRing();
  const UnitType = pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS;
  // Both are made bosses, so the type can't be what makes their bars differ in length.
  const [king, chief] = [monsters.stoneKing, monsters.chief].map(({ id }, i) => sandbox.spawn(id, 300 * i, 0, { Atk: 1, UnitType }));
  await game.run(0.5);
  const [giant, small] = [king, chief].map(boss => boss.getUnitController().lifeBar!.node.width);
  expect(small).toBeLessThan(0.6 * giant);
});

it('a second reason to cheer prolongs the cheering', async () => {
  const { game, join } = await enterRing();
  const hero = join(heroes.knight).getUnitController();
  await game.run(0.5);
  const seen: Record<string, boolean> = {};
  for (const reason of ['a victory', 'a new level']) {
    // The call isn't awaited, because the look has to come while the hero is still cheering. The
    // second look comes 3 seconds after the first reason and the last one 3 seconds after the
    // second, by which time it must be over.
    void hero.cheer();
    await game.run(1.5);
    seen[reason] = isCheering(game);
  }
  await game.run(1.5);
  expect({ ...seen, 'some time later': isCheering(game) }).toEqual({ 'a victory': true, 'a new level': true, 'some time later': false });
});

it("the life bar of a pack's member is as small as before on a node that the pack's leader has used", async () => {
  const { game, sandbox } = await enterRing();
  const bars: [node: unknown, width: number, height: number][] = [];
  // The captain comes between two skeletons. Each unit is removed before the next is spawned, so
  // its node can be used again.
  for (const { id } of [monsters.skeleton, monsters.captain, monsters.skeleton]) {
    const unit = sandbox.spawn(id, 0, 0, { Atk: 1 });
    await game.run(0.5);
    const { node } = unit.getUnitController().lifeBar!;
    bars.push([node, node.width, node.height]);
    sandbox.removeUnitAtAll(unit);
    await game.run(0.1);
  }
  // Shows that the captain really got the skeleton's node. With a fresh node, the equal sizes
  // below would say nothing about what a leader leaves behind.
  expect(bars[1][0]).toBe(bars[0][0]);
  expect(bars[2]).toEqual(bars[0]);
});

it("the life bar of a pack's leader is more than twice as long as the others'", async () => {
  const { game, sandbox } = await enterRing();
  const [captain, skeleton] = [monsters.captain, monsters.skeleton].map(({ id }, i) => sandbox.spawn(id, 300 * i, 0, { Atk: 1 }));
  await game.run(0.5);
  const [his, theirs] = [captain, skeleton].map(unit => unit.getUnitController().lifeBar!.node.width);
  expect(his).toBeGreaterThan(2 * theirs);
});

it('a hero near his end has an amber bar that shows his true share of life', async () => {
  const { game, join } = await enterRing();
  const { Sprite } = await import('#engine/widgets/sprite');
  const hero = join(heroes.knight);
  await game.run(0.5);
  const { lifeBar } = hero.getUnitController();
  const amber = lifeBar!.node.child('DangerProgress')!;
  const seen = [1, 0.5, 0.02].map(part => {
    lifeBar!.onShowHpProgress(1000 * part, 1000, 0);
    // Gives false while the amber bar is hidden and otherwise its filled share, so one list checks
    // both: hidden at 100% and 50%, and filled to 0.02 at 2%.
    return amber.activeInHierarchy && amber.need(Sprite).fillRange;
  });
  expect(seen).toEqual([false, false, 0.02]);
});

it('a fallen hero gets up after his time, unless all have fallen', async () => {
  const { game, sandbox, join } = await enterRing();
  vi.spyOn(sandbox, 'isUnitRespawnEnable').mockReturnValue(true);
  const knight = join(heroes.knight);
  const archer = join(heroes.archer, {}, 60);
  const leader = sandbox.getTeamUnit()!;
  await game.run(0.5);
  knight.oreMagVue(1e9);
  // One second before his time the knight is still down, and one second after it he is up. The
  // team's range follows the number standing: 110 with one hero, 120 with two.
  await game.run(knight.getRespawnCD() - 1);
  expect([knight.isDeathState(), leader.getTeamRange()]).toEqual([true, 110]);
  await game.run(2);
  expect([knight.getUnitState(), knight.isFullHp(), leader.getTeamRange()]).toEqual([UnitState.IDLE, true, 120]);

  // With both down, the wait is again longer than the respawn time, but now nobody may get up.
  for (const hero of [knight, archer]) hero.oreMagVue(1e9);
  await game.run(knight.getRespawnCD() + 2);
  expect({ isKnightDead: knight.isDeathState(), isArcherDead: archer.isDeathState(), isTeamDefeated: leader.isTeamDefeat() }).toEqual({
    isKnightDead: true,
    isArcherDead: true,
    isTeamDefeated: true,
  });
});

it('a fallen hero stays down, without a bar, on a map where nobody comes back', async () => {
  const { game, join } = await enterRing();
  const knight = join(heroes.knight);
  join(heroes.archer, {}, 60);
  await game.run(0.5);
  knight.oreMagVue(1e9);
  // Unlike in the test before, the sandbox's answer about respawning is left as it is, so even the
  // full wait changes nothing.
  await game.run(knight.getRespawnCD() + 2);
  expect([knight.isDeathState(), knight.node.child('RespawnBg')!.active]).toEqual([true, false]);
});

it('a monster that is called in drops from the sky in a beam', async () => {
  const { game, sandbox } = await enterRing();
  const slime = sandbox.spawn(monsters.slime.id, 300, 0, dummy);
  await game.until(() => slime.isIdleState());
  // The beam and the figure take turns: after 0.1 seconds only the beam shows, and after 0.5 only
  // the figure. The callback runs once, and not before the landing.
  const shown = () => ['TransitionSprite', 'Animation'].map(name => slime.node.child(name)?.active);
  const landed = vi.fn();
  slime.startTransitionInAnimation(landed);
  await game.run(0.1);
  expect([shown(), landed.mock.calls.length]).toEqual([[true, false], 0]);
  await game.run(0.4);
  expect([shown(), landed.mock.calls.length]).toEqual([[false, true], 1]);
});

// A distant shot is answered only if counterattacks are unlocked and the shooter is near enough:
// 550 is, 700 isn't.
it.each([
  [true, 550, true],
  [false, 550, false],
  [true, 700, false],
])('a resting hero who is shot at from afar strikes back (unlocked: %s, from %i: %s)', async (isUnlocked, x, strikes) => {
  const { game, sandbox, join } = await enterRing();
  const { BattleResult } = await import('#battle/skills/settlement/BattleResult');
  vi.spyOn(game.client.services.TeamModule.Data, 'IsCounterattackUnlocked', 'get').mockReturnValue(isUnlocked);
  const hero = join(heroes.knight);
  const sniper = sandbox.spawn(monsters.slime.id, x, 0, dummy);
  await game.run(1);
  // Makes sure that the hero hasn't noticed the sniper by himself, so a later strike can only be
  // an answer to the shot.
  expect(hero.isIdleState()).toBe(true);
  // The sniper never attacks. The hero's AI is told of a hit with 1 damage instead.
  hero.getUnitAi().onHurttingDamage(Object.assign(new BattleResult(sniper, hero, sniper.Attribute.AtkSkillAry[0]), { Damage: 1 }));
  await game.run(4);
  expect(sniper.isFullHp()).toBe(!strikes);
  await game.until(() => hero.isIdleState() && hero.isNearFromTeam(), 'his return', 6);
});

it('a dragon holds its charge for the given time at any speed, and then hits once', async () => {
  const { game, sandbox } = await enterRing();
  const dragon = sandbox.spawn(monsters.fireDragon.id, 300, 0, dummy);
  await game.until(() => dragon.isIdleState());
  const controller = dragon.getUnitController();
  for (const speed of [0.5, 1, 3]) {
    // Spying again on the same method returns the existing spy with its old calls, so it is
    // cleared for each speed.
    const hits = vi.spyOn(dragon, 'onAttackHittingAnimationEvent').mockClear();
    const starts = vi.spyOn(dragon, 'onAttackStartChargeAnimationEvent').mockClear();
    controller.onPlayAttackAnimation(3, 4, speed);
    // No hit may fall in these 4 seconds, not even at triple speed. Only the leap afterwards goes
    // by the speed, so its limit runs from 6 seconds at 0.5 down to 1 at 3.
    await game.run(4);
    expect(hits).not.toHaveBeenCalled();
    await game.until(() => dragon.isIdleAction(), 'the end of the leap', 3 / speed);
    expect([starts.mock.calls.length, hits.mock.calls.length]).toEqual([1, 1]);
  }
});

it("a hero's departure runs its callback even if his arrival cuts it short", async () => {
  const { game, join } = await enterRing();
  const controller = join(heroes.knight).getUnitController();
  const lifted = vi.fn();
  controller.TransitionOutAnimation(lifted);
  await game.run(0.1);
  // The arrival starts 0.1 seconds into the departure. The callback must be neither lost nor run a
  // second time.
  controller.TransitionInAnimation();
  await game.run(1);
  expect(lifted).toHaveBeenCalledOnce();
});

it('classes registered for one hero or monster are used for no other', async () => {
  const { sandbox, join } = await enterRing();
  const { UnitFactory } = await import('#battle/units/core/UnitFactory');
  const { kinds } = await import('#battle/units/core/unitKinds');
  class Champion extends kinds.hero.Unit {}
  class Pet extends kinds.monster.Unit {}
  const { overrides } = UnitFactory.Instance;
  const { MONSTER_UNIT_TYPE_NORMAL, MONSTER_UNIT_TYPE_ELITE } = pb.MONSTER_UNIT_TYPE;
  // Spreading the usual kind keeps its other classes and replaces only Unit. Heroes are registered
  // by id, monsters by unit type and figure, and both before anything is spawned.
  overrides.hero.set(heroes.knight.id, { ...kinds.hero, Unit: Champion });
  overrides.monster.set(MONSTER_UNIT_TYPE_NORMAL, monsters.wolf.resId, { ...kinds.monster, Unit: Pet });

  expect([heroes.knight, heroes.archer].map(hero => join(hero) instanceof Champion)).toEqual([true, false]);
  // The last wolf has the registered figure but is an elite, so it must get the usual class.
  const spawned = [
    sandbox.spawn(monsters.wolf.id, 900, 0),
    sandbox.spawn(monsters.slime.id, 900, 0),
    sandbox.spawn(monsters.wolf.id, 900, 0, { UnitType: MONSTER_UNIT_TYPE_ELITE }),
  ];
  expect(spawned.map(monster => monster instanceof Pet)).toEqual([true, false, false]);
});

it("the outline of a fighter's feet goes through its four corners, and is cleared before the node is pooled", async () => {
  const { game, sandbox } = await enterRing();
  const { Graphics } = await import('#engine/widgets/graphics');
  // The spies sit on the prototype, so they also catch the widget that draws the outline,
  // whichever node it belongs to.
  const line = vi.spyOn(Graphics.prototype, 'line');
  const clear = vi.spyOn(Graphics.prototype, 'clear');
  const wolf = sandbox.spawn(monsters.wolf.id, 300, 0, dummy);
  await game.until(() => wolf.isIdleState());
  const { width, height } = wolf.node.child('BlockNode')!;

  wolf.getUnitController()._showBlockRect();
  // The path is a diamond round the node's middle: bottom, right, top, left, and the bottom again
  // to close it.
  expect(line.mock.lastCall?.[0]).toEqual([0, -height / 2, width / 2, 0, 0, height / 2, -width / 2, 0, 0, -height / 2]);
  // Forgets earlier clearing, so the one call counted below comes from the release.
  clear.mockClear();
  sandbox.releaseUnit(wolf);
  expect(clear).toHaveBeenCalledOnce();
});
