/*
 * Gives each building a row with its kind and, if some worker is posted there, the first such
 * worker's id.
 */
import { table } from '#content/table';
import { buildings } from '#content/world';
import { workers } from '../looks';

export default table(
  'FunctionBuilding',
  Object.values(buildings).map(({ id, type }) => ({
    UnitID: id,
    BuildingType: type,
    NPCResID: workers.find(({ at }) => at.id === id)?.id,
  })),
  { unique: 'UnitID' },
);
