/*
 * Kills units in the shared `dojo` and checks what follows: the loot, the experience, and what the
 * settlement remembers of the killer. The tests put spies on single methods, cast `deadly` and
 * compare the arguments that arrived there. The last group lets a dragon fight by itself and
 * checks which breath it picks.
 */
import { describe, expect, it, vi } from 'vitest';
import { lootOf } from '#content/battle/loot';
import { hit, foe as target } from '#content/skills/parts';
import { heroes, monsters } from '#content/world';
import type { Point } from '#engine/node';
import { pb } from '#protocol/pb';
import { briefly, dojo, fixDice, skillOf, useDojo } from './dojo';

useDojo();

/**
 * One cast must be enough to kill, since the tests cast it a single time per victim.
 */
const deadly = skillOf([hit(target, 100_000)]);

describe('a kill', () => {
  it('drops what privilege and limit allow, and corrects the list for the server by the difference', async () => {
    const { hero } = await dojo.pair();
    const Loot = lootOf({ coin: 10 }).map(line => new pb.Loot(line));
    const foe = dojo.sandbox.spawn(monsters.slime.id, 100, 100, { Loot });
    await dojo.game.run(0.2);
    briefly(vi.spyOn(dojo.sandbox, 'tryExecutePrivilegeBonus').mockReturnValue(5));
    // The slime carries 10 coins and the privilege adds 5, so 15 are wanted; this limit grants 2
    // fewer, which makes 13. Those 13 are charged to the limit, and the list is corrected by 13 -
    // 10 = 3.
    briefly(vi.spyOn(dojo.sandbox, 'getSoftCtrlPropAvailableCount').mockImplementation((_, wanted) => wanted - 2));
    const used = briefly(vi.spyOn(dojo.sandbox, 'updateSoftCtrlPropAvailableCount'));
    const corrections: number[] = [];
    vi.spyOn(foe.Attribute, 'addExtraLootPropData').mockImplementation(prop => void corrections.push(prop!.getPropCount()));
    dojo.cast(hero, foe, deadly);
    expect([used.mock.calls.map(([count]) => count), corrections]).toEqual([[13], [3]]);
  });

  it('of a pack shows what each monster gave, where that one fell', async () => {
    const { UnitLabelEffect } = await import('#battle/display/UnitLabelEffect');
    const { hero } = await dojo.pair();
    const Loot = lootOf({ exp: 10, coin: 5 }).map(line => new pb.Loot(line));
    const pack = [60, -60, 0].map(y => dojo.sandbox.spawn(monsters.slime.id, 200, y, { Loot }));
    await dojo.game.run(0.2);
    const experience = briefly(vi.spyOn(UnitLabelEffect.Instance, 'onPlayPropLootExpNumberAnimation'));
    const coins = briefly(vi.spyOn(UnitLabelEffect.Instance, 'onPlayPropLootNumberAnimation'));
    // Taken before the first blow and spread into new objects, so that nothing done to the slimes
    // later changes what is expected.
    const places = pack.map(slime => ({ ...slime.getBlockCenter() }));
    const shownAt: Point[] = [];
    experience.mockImplementation(slime => void shownAt.push({ ...slime.getBlockCenter() }));
    for (const slime of pack) dojo.cast(hero, slime, deadly);
    await dojo.game.run(2);
    // The amounts are shown per monster, not summed to 30 and 15.
    expect([experience, coins].map(({ mock }) => mock.calls.map(([, count]) => count))).toEqual([
      [10, 10, 10],
      [5, 5, 5],
    ]);
    expect(shownAt).toEqual(places);
  });

  it("gives more experience by the hero's bonus, rounded down", async () => {
    const [data] = dojo.game.client.services.TeamModule.Data.StartingHeroAry;
    // A bonus of 2000 adds a fifth: 104 * 1.2 = 124.8, which must become 124. Rounding to the
    // nearest would give 125, so 104 tells the two apart.
    briefly(vi.spyOn(data.AttributeData!, 'getExpPercent').mockReturnValue(2000));
    const hero = dojo.sandbox.join(data);
    const foe = dojo.sandbox.spawn(monsters.slime.id, 100, 100, { Loot: lootOf({ exp: 104 }).map(line => new pb.Loot(line)) });
    await dojo.game.run(0.2);
    const wanted = briefly(vi.spyOn(dojo.sandbox, 'getSoftCtrlPropAvailableCount'));
    dojo.cast(hero, foe, deadly);
    expect(wanted.mock.calls.map(([, count]) => count)).toEqual([124]);
  });

  it('of a hero of the line-up is remembered with its skill, and whether a boss did it', async () => {
    const { settlement, game } = dojo;
    const [first, second] = game.client.services.TeamModule.Data.StartingHeroAry.map(data => dojo.sandbox.join(data));
    const slime = dojo.dummy(200);
    const boss = dojo.sandbox.spawn(monsters.stoneKing.id, 300, 0, { Atk: 1000 });
    await game.run(0.2);
    for (const hero of [first, second]) hero.Attribute.removeAllPassiveSkill();
    // Nobody evades.
    fixDice(0.99);
    dojo.cast(slime, first, deadly);
    expect(settlement.getStartingHeroBossKiller()).toBeNull();
    dojo.cast(boss, second, deadly);
    expect(settlement.getStartingHeroBossKiller()).toMatchObject({ UnitID: boss.UnitID, SkillID: deadly });
    // Each list is a unit and, if given, a skill. 0 leaves the unit open, so `[0, deadly]`
    // matches. The slime with skill 1 doesn't, as both have to fit, and the wolf has killed
    // nobody.
    const asked = [[slime.UnitID], [0, deadly], [slime.UnitID, 1], [monsters.wolf.id]];
    expect(asked.map(ids => settlement.isAnyStartingHeroKilledBy(...ids))).toEqual([true, true, false, false]);
  });
});

describe('a dragon', () => {
  // For both dragons the place with the greater `y` (500 or 450) calls for breath 21, the one with
  // the lesser (100 or -80) for 22.
  it.each([
    { dragon: monsters.fireDragon, x: 400, y: 100, breath: 22 },
    { dragon: monsters.fireDragon, x: 300, y: 500, breath: 21 },
    { dragon: monsters.frostDragon, x: 600, y: 450, breath: 21 },
    { dragon: monsters.frostDragon, x: 560, y: -80, breath: 22 },
  ])('$dragon.figure at $x, $y turns breath $breath on the team, and hits it', async ({ dragon, x, y, breath }) => {
    dojo.join(heroes.knight, { values: [[pb.ATTR_TYPE.ATTR_TYPE_HP_VALUE, 1e6]] });
    dojo.switches.MonsterNotAttack = false;
    const unit = dojo.sandbox.spawn(dragon.id, x, y);
    // Nothing is cast by hand here; the dragon must attack of its own accord, hence the switch
    // above. A breath that does no damage doesn't end the wait.
    await dojo.game.until(
      () => dojo.results.some(({ Skill, Damage }) => Skill === unit.Attribute.AtkSkillAry[1] && Damage > 0),
      'a breath',
      9,
    );
    expect(unit.getCurSkill()?.getSkillResID()).toBe(breath);
  });
});
