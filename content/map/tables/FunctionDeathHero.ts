/*
 * Gives every fallen hero a row on the homeland map that ties unit to hero.
 */
import { table } from '#content/table';
import { fallenHeroes, maps } from '#content/world';

export default table(
  'FunctionDeathHero',
  Object.values(fallenHeroes).map(({ id, hero }) => ({ MapID: maps.homeland.id, UnitID: id, HeroUnitID: hero.id })),
);
