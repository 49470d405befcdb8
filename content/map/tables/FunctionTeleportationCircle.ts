/*
 * Lists where each magic circle leads: the map it stands on, its unit, the target map and the
 * arrival point there.
 */
import { table } from '#content/table';
import { circles, maps } from '#content/world';

const { homeland, northland, treasureCave, farLand } = maps;

const row = (from: { id: number }, { id }: { id: number }, to: { id: number }, TeleportPointID: number) => ({
  MapID: from.id,
  UnitID: id,
  TeleportMapID: to.id,
  TeleportPointID,
});

/**
 * Homeland's point numbers match TeleportationCircle1 and TeleportationCircle2 in the zones.
 */
export default table('FunctionTeleportationCircle', [
  row(homeland, circles.offIsland, homeland, 1),
  row(homeland, circles.toNorthland, northland, 1),
  row(homeland, circles.toTreasureCave, treasureCave, 1),
  row(northland, { id: 1 }, farLand, 400501001),
  row(northland, { id: 2 }, homeland, 2),
]);
