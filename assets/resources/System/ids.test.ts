import { expect, it, vi } from 'vitest';
import '#art/folders/all';
import { HeroFigure } from '#battle/display/HeroFigure';
import { heroes, monsters } from '#content/world';
import type { Node } from '#engine/node';
import equipMainView from './Equipment/Prefabs/EquipMainView';
import { attackCard } from './Novice/tips';

vi.mock('#content/world', async original => {
  const world = await original<typeof import('#content/world')>();
  const renumbered = (units: Record<string, { id: number; resId?: number }>) =>
    Object.fromEntries(Object.entries(units).map(([name, unit], i) => [name, { ...unit, id: 9_000_000 + i, resId: 9_500_000 + i }]));
  return { ...world, heroes: renumbered(world.heroes), monsters: renumbered(world.monsters) };
});

it.each<[string, () => Node, number[]]>([
  ['the statue', () => equipMainView().node, [heroes.moonGoddess.id]],
  ['the lesson on attacks', attackCard, [heroes.knight.id, monsters.islandSlime.resId]],
])('%s shows its figures by the ids of the world', (_, make, ids) => {
  expect(
    make()
      .getComponentsInChildren(HeroFigure)
      .map(({ resID }) => resID),
  ).toEqual(ids);
});
