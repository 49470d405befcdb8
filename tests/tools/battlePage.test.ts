/*
 * Tries the switches of the developers' battle page on real fights and reads their effect from
 * health, results and the console. fight sets the switches, closes the page and runs a mage
 * against a boss; the tests then compare what it returns. The last test needs no game and feeds a
 * small hand-made report to filterReport.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { heroes, monsters } from '#content/world';
import { enterRing } from '#tests/battle/ring';
import { endGame } from '#tests/play/Game';
import { filterReport } from '#tools/battle/capturedReport';

afterEach(endGame);

/** Taps `switches` on the developers' battle page, then lets a mage fight a boss with enormous health. */
async function fight(seconds: number, ...switches: string[]) {
  const lines: string[] = [];
  // Collects what the game logs instead of printing it. It is set before the ring is entered, so
  // that no line of the fight escapes.
  vi.spyOn(console, 'info').mockImplementation(line => void lines.push(String(line)));
  const ring = await enterRing();
  const { game, sandbox } = ring;
  for (const target of ['GM', '战场模块', ...switches, 'btnClose']) await game.tap(target);
  expect(game.isOpen('GMView')).toBe(false);
  const hero = ring.join(heroes.mage, { level: 10 });
  // Such health lets the boss outlast even a multiplied attack, so the fight lasts for the whole
  // time given.
  const boss = sandbox.spawn(monsters.stoneKing.id, 200, 0, { Hp: 2_000_000_000, Atk: 5 });
  await game.run(seconds);
  // Works for both sides: a unit with a maximum of 500 and 380 left has lost 120.
  const lost = ({ Attribute }: typeof hero | typeof boss): number => Attribute.getMaxHp() - Attribute.getHp();
  return { ...ring, lines, hero, heroLost: lost(hero), bossLost: lost(boss) };
}

it("adds up the damage, also by skill slot, and can log the heroes' side alone", async () => {
  const { game, lines, results } = await fight(20, '英雄主动日志');
  const log = lines.filter(line => line.startsWith('[战斗日志]'));
  expect(log).toContainEqual(
    expect.stringMatching(/^\[战斗日志\]\[\d+\]绯月\[83001\]的子弹\[\d+\]\[技能ID-\d+\]对\S+\[8002301\]造成伤害:\d+;/),
  );
  // With the heroes' log alone switched on, no battle line may name anybody but the mage as the
  // one who acts.
  expect(log.filter(line => !/^\[战斗日志\]\[\d+\]绯月/.test(line))).toEqual([]);

  // The page was closed before the fight, so it has to be opened again to print the statistics.
  for (const target of ['GM', '战场模块']) await game.tap(target);
  await game.press('打印战斗统计');
  const sum = (values: number[]): number => values.reduce((a, b) => a + b, 0);
  const dealt = sum(results.filter(result => result.SourceUnit.isHero()).map(result => result.InitialDamage));
  // Picks the damage out of each line about one skill slot: a line ending in 伤害:120; yields 120,
  // and lines that do not match yield nothing.
  const bySlot = lines.flatMap(line => /^\[战斗统计\]绯月\[83001\]\[\S+\]伤害:(\d+);/.exec(line)?.slice(1).map(Number) ?? []);
  expect(lines).toContain(`[战斗统计]英雄总伤害:${dealt};`);
  // At least three slots must be listed, and their sum must equal the total of the recorded
  // results, so no damage is lost or counted twice.
  expect([bySlot.length > 2, sum(bySlot)]).toEqual([true, dealt]);
  expect(lines).toContain('[战斗统计]英雄没有治疗记录.');
  await game.press('筛选BattleInfo');
  expect(lines).toContain('filtered info:');
});

// bossLoses holds the least and the most health the boss may lose; [0, 0] means none at all. The
// ranges are wide because the exact damage varies, yet narrow enough to tell a factor of 100 from
// an ordinary attack.
it.each([
  { tapped: ['英雄锁血', '英雄攻击x10000'], heroLoses: false, bossLoses: [100_000, 2_000_000_000] },
  { tapped: ['怪物锁血'], heroLoses: true, bossLoses: [0, 0] },
  { tapped: ['英雄不攻击'], heroLoses: true, bossLoses: [0, 0] },
  { tapped: ['怪物不攻击', '英雄攻击x100'], heroLoses: false, bossLoses: [10_000, 500_000] },
])('changes the fight by $tapped', async ({ tapped, heroLoses, bossLoses: [least, most] }) => {
  const { heroLost, bossLost } = await fight(6, ...tapped);
  expect(heroLost > 0).toBe(heroLoses);
  expect(bossLost).toBeGreaterThanOrEqual(least);
  expect(bossLost).toBeLessThanOrEqual(most);
});

it("speeds the heroes up, limits their cool-downs and logs the monsters' side alone", async () => {
  const { hero, lines, results } = await fight(8, '英雄增加移速', '技能最多0.1秒CD', '非英雄主动日志');
  expect(hero.getMoveSpeed()).toBe(hero.Attribute.getMspd() + 1500);
  // Counts the mage's casts of skills with an index above 1. More than four within 8 seconds are
  // expected with the cool-downs cut.
  const casts = results.filter(({ Unit, Skill }) => Unit === hero && Skill && Skill.getSkillIndex() > 1);
  expect(casts.length).toBeGreaterThan(4);
  // Takes the id behind the first name in each battle line, which is the one who acts. The Set
  // then reduces them to the different actors, and only the boss may remain.
  const actors = lines.flatMap(line => /^\[战斗日志\]\[\d+\][^[]+\[(\d+)\]/.exec(line)?.[1] ?? []);
  expect(new Set(actors)).toEqual(new Set([String(monsters.stoneKing.id)]));
});

it('keeps the monsters from strolling', async () => {
  const { game, sandbox } = await enterRing();
  const moved: boolean[] = [];
  // The first round switches strolling off, the second taps the same switch again on the page that
  // is still open. That the second slime does move shows that 15 seconds are long enough for the
  // first result to mean something.
  for (const taps of [['GM', '战场模块', '怪物不闲逛'], ['怪物不闲逛']]) {
    for (const target of taps) await game.tap(target);
    const { node } = sandbox.spawn(monsters.slime.id, 100, 0);
    const { x, y } = node;
    await game.run(15);
    moved.push(node.x !== x || node.y !== y);
    sandbox.clear();
  }
  expect(moved).toEqual([false, true]);
});

it("turns off the server's checks when a rule is changed, but not when the page is merely opened", async () => {
  const { game, sandbox } = await enterRing();
  const ended = vi.spyOn(sandbox, 'doNotCheckBattleResult');
  for (const target of ['GM', '战场模块', '英雄主动日志', '英雄锁血', 'btnBack', '战场模块']) await game.tap(target);
  // The lock on health is the one rule changed so far. Neither the log switch nor the second
  // opening of the page may add a call.
  expect(ended).toHaveBeenCalledTimes(1);
  await game.tap('英雄锁血');
  // Switching the lock off is a change of the rules too, so the count rises to 2 although the rule
  // is back at its initial value.
  expect([ended.mock.calls.length, (await import('#framework/lists/MainConst')).BattleTestConst.HeroLockHP]).toEqual([2, false]);
});

it('filters a captured report down to one unit', () => {
  const log = (SourceUnitIndex: number, TargetUnitIndex: number) => ({ BattleBaseLogInfo: { SourceUnitIndex, TargetUnitIndex } });
  const StartSnapshotInfo = {
    SnapshotTime: 5,
    HeroSnapshotInfos: [{ UnitIndex: 1 }],
    MonsterSnapshotInfos: [{ UnitIndex: 2 }, { UnitIndex: 7 }],
  };
  const batch = { BatchIndex: 3, BattleLogInfos: [log(1, 7), log(1, 2), log(7, 1)], StartSnapshotInfo };
  // Unit 7 keeps the entries in which it is source or target, so log(1, 2) goes. The snapshots
  // keep unit 7 alone: hero 1 disappears from them although it still occurs in the log.
  expect(filterReport({ MapID: 9, SyncBattleBatchInfos: [batch] }, 7)).toMatchObject({
    MapID: 9,
    SyncBattleBatchInfos: [
      {
        BatchIndex: 3,
        BattleLogInfos: [log(1, 7), log(7, 1)],
        StartSnapshotInfo: { SnapshotTime: 5, HeroSnapshotInfos: [], MonsterSnapshotInfos: [{ UnitIndex: 7 }] },
      },
    ],
  });
});
