import { afterEach, expect, it, vi } from 'vitest';
import { heroes, monsters } from '#content/world';
import { enterRing } from '#tests/battle/ring';
import { endGame } from '#tests/play/Game';

afterEach(endGame);

/** A mage against a boss that outlasts her, after the battle page was opened and these switches were tapped. */
async function fight(seconds: number, ...switches: string[]) {
  const ring = await enterRing();
  const { game, sandbox } = ring;
  const { Logger } = await import('#framework/log/Logger');
  const lines: string[] = [];
  vi.spyOn(Logger.prototype, 'info').mockImplementation(line => void lines.push(String(line)));
  for (const target of ['GM', '战场模块', ...switches]) await game.tap(target);
  await game.close();
  const hero = ring.join(heroes.mage, { level: 10 });
  const boss = sandbox.spawn(monsters.stoneKing.id, 200, 0, { Hp: 2_000_000_000, Atk: 5 });
  await game.run(seconds);
  const lost = ({ Attribute }: typeof hero | typeof boss): number => Attribute.getMaxHp() - Attribute.getHp();
  return { ...ring, lines, heroLost: lost(hero), bossLost: lost(boss) };
}

it("adds up the damage that was dealt, by slot too, and logs only the heroes' side when asked to", async () => {
  const { game, lines, results } = await fight(20, '英雄主动日志');
  const log = lines.filter(line => line.startsWith('[战斗日志]'));
  expect(log).toContainEqual(
    expect.stringMatching(/^\[战斗日志\]\[\d+\]绯月\[83001\]的子弹\[\d+\]\[技能ID-\d+\]对\S+\[8002301\]造成伤害:\d+;/),
  );
  expect(log.filter(line => !/^\[战斗日志\]\[\d+\]绯月/.test(line))).toEqual([]);

  for (const target of ['GM', '战场模块']) await game.tap(target);
  await game.press('打印战斗统计');
  const sum = (values: number[]): number => values.reduce((a, b) => a + b, 0);
  const dealt = sum(results.filter(result => result.SourceUnit.isHero()).map(result => result.InitialDamage));
  const bySlot = lines.flatMap(line => /^\[战斗统计\]绯月\[83001\]\[\S+\]伤害:(\d+);/.exec(line)?.slice(1).map(Number) ?? []);
  expect(lines).toContain(`[战斗统计]英雄总伤害:${dealt};`);
  expect([bySlot.length > 2, sum(bySlot)]).toEqual([true, dealt]);
  expect(lines).toContain('[战斗统计]英雄没有治疗记录.');
});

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
