/*
 * Checks that `withMinions` adds a row for each summoned monster that isn't placed already, and
 * for nobody else.
 */
import { expect, it } from 'vitest';
import { monsters } from '#content/world';
import { modeMonster, withMinions } from './monsters';

const { chief, slimeKing, captain, goblin, slime, skeleton, wolf } = monsters;

it.each([
  ['by a skill, and at their death', [chief, slimeKing, captain], [goblin, slime, skeleton]],
  ['unless they are there already', [chief, goblin], []],
  ['and nobody else', [wolf], []],
])('a mode is sent the rows of those whom its monsters summon: %s', (_, placed, minions) => {
  const rows = placed.map(monster => modeMonster(monster, 10));
  const sent = withMinions(rows, 10).map(row => row.UnitID);
  // Both lists are sorted alike, so order doesn't matter, but a minion added twice would fail.
  expect(sent.sort()).toEqual([...placed, ...minions].map(({ id }) => id).sort());
});
