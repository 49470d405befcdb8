/*
 * Lists the units with a function on each world map, then adds a row for each kind of chest to
 * every map.
 */
import { itemsIn, table } from '#content/table';
import { pb } from '#protocol/pb';
import { chests, looks } from '../looks';
import { worldMaps } from '../world/worldMaps';

const chestNames = Object.keys(chests) as (keyof typeof chests)[];

/**
 * The terms are spread last, so a key in them would replace a column of the same name.
 */
export default table(
  'FunctionUnit',
  worldMaps.flatMap(({ id: MapID, units }) => [
    ...units.map(({ type, unit, look, terms }) => ({ MapID, FunctionType: type, UnitID: unit, ResID: look, ...terms })),
    ...chestNames.map(name => ({
      MapID,
      FunctionType: pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_CHEST,
      UnitID: chests[name].id,
      ResID: looks[name].id,
    })),
  ]),
  { refs: { MainTaskID: 'tasks', ...itemsIn('Cost', 'Rewards') } },
);
