import { expect, it, vi } from 'vitest';
import { affixSteps, specialEnchants } from '#content/equipment/gear';
import { allRelics } from '#content/exclusive/relics';
import { elementNodes, skillNodes } from '#content/growth/awakening';
import { everyBlessing } from '#content/growth/blessings';
import { bleed, burn, poison } from '#content/skills/kits/common';
import { foe, heal, hit } from '#content/skills/parts';
import { type Element, elements } from '#content/world';
import { BLESS_ELEMENT_ATTRS } from '#heroes/growth/goddess/blessAttributes';
import { pb } from '#protocol/pb';
import { briefly, dojo, fixDice, skillOf, useDojo, type Values } from '../battle/dojo';
import { numbersIn, tablesBut } from './tables';

useDojo();

const blessingAttributes = everyBlessing.flatMap(({ wornAttributes, collectedAttributes }) =>
  [...wornAttributes, ...collectedAttributes].map(([type]) => type),
);
const granted = new Set<number>([
  ...numbersIn(tablesBut('AttrShow', 'UnitElemental'), 'AttrType'),
  ...numbersIn([skillNodes, (Object.keys(elements) as Element[]).map(elementNodes)], 'AttrType'),
  ...affixSteps.keys(),
  ...specialEnchants.map(({ type }) => type),
  ...allRelics.flatMap(({ rates }) => rates),
  ...blessingAttributes,
]);
/** Attributes that change other attributes or loot, not the outcome of a blow. */
const actsElsewhere = /^(ATK|HP|ASPD|MSPD|EXP)_(VALUE|PERCENT)$/;
const names = Object.entries(pb.ATTR_TYPE)
  .flatMap(([name, type]) => (granted.has(type) ? name.replace('ATTR_TYPE_', '') : []))
  .filter(name => !actsElsewhere.test(name));

const skills = [...(['NORMAL', 'ONE', 'TWO'] as const).map(slot => skillOf([hit(foe, 100)], {}, slot)), skillOf([heal(foe, 100)])];
/**
 * Values for which every attribute matters at one of the `dice`: a blow is evaded at the first, crits and is blocked at the second, and
 * barely does neither at the third.
 */
const strengthOf = (name: string): number => (/ANTI_|^HIT_|_REDU_/.test(name) ? 1000 : name === 'EVA_RATE' ? 3000 : 6000);
const dice = [0.1, 0.25, 0.55];

/** Lets two duellists with these attributes fight in the arena. Returns all damage and healing. */
async function duel(attributes: readonly string[]): Promise<string> {
  const values: Values = { HP_VALUE: 10_000_000, ...Object.fromEntries(attributes.map(name => [name, strengthOf(name)])) };
  const { hero, foe } = await dojo.pair(values, values);
  const mapType = briefly(vi.spyOn(dojo.sandbox, 'MapType', 'get').mockReturnValue(pb.MAP_TYPE.MAP_TYPE_ARENA));
  dojo.sandbox.getArenaType = () => pb.ARENA_TYPE.ARENA_TYPE_NORMAL;
  for (const share of dice) {
    fixDice(share);
    for (const skill of skills) for (const [from, to] of [[hero, foe] as const, [foe, hero] as const]) dojo.cast(from, to, skill);
  }
  for (const { id } of [poison, burn, bleed]) dojo.give(foe, id, hero);
  await dojo.game.run(1.5);
  const outcome = dojo.results.flatMap(({ Damage, Healing }) => Damage + Healing || []).join();
  mapType.mockRestore();
  await dojo.tidy();
  return outcome;
}

// The duellists only have attributes that the world grants, so one whose counterpart nobody can get counts as idle.
it('every attribute that anything grants changes a fight', async () => {
  const withAll = await duel(names);
  expect(await duel(names)).toBe(withAll);
  const idle: string[] = [];
  for (const name of names) if ((await duel(names.filter(other => other !== name))) === withAll) idle.push(name);
  expect(idle).toEqual([]);
  expect(names).toContain('BLOCK_ATTACK_RATE');
});

it('blessings give only what their windows show', () => {
  expect(blessingAttributes.filter(type => !BLESS_ELEMENT_ATTRS.includes(type))).toEqual([]);
});
