import { table } from '#content/table';
import { buildings } from '#content/world';

export default table(
  'FunctionBuilding',
  Object.values(buildings).map(({ id, type }) => ({ UnitID: id, BuildingType: type })),
  { unique: 'UnitID' },
);
