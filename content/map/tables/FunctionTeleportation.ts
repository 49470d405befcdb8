import { heroStrength, powerOf } from '#content/formulas';
import { table } from '#content/table';
import { farLandTeleport, heroes, maps, teleports } from '#content/world';

/**
 * A teleport's row. The advised power is that of four militia heroes of the monsters' `level`. Place sets group the
 * teleports on a page of the atlas. The map decides the page, and no two pages share a set's number.
 */
const row = (map: { id: number }, { id }: { id: number }, PlaceSetID: number, level: number) => ({
  MapID: map.id,
  UnitID: id,
  PlaceSetID,
  PowerValue: 4 * powerOf(heroStrength(heroes.militia, level)),
});

// The village's teleport is left out. The tutorial points at the first entry, which must be the fields.
export default table('FunctionTeleportation', [
  row(maps.homeland, teleports.fields, 1, 2),
  row(maps.homeland, teleports.pass, 1, 5),
  row(maps.homeland, teleports.ferry, 2, 9),
  row(maps.homeland, teleports.graveyard, 2, 13),
  row(maps.homeland, teleports.dragonRidge, 2, 15),
  row(maps.farLand, farLandTeleport, 100, 40),
]);
