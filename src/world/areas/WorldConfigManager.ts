/*
 * Joins the unit tables with the points on a map, so that units can be looked up by map and area.
 * The rows come from the config tables, with test rows added for monsters, and `byArea` turns each
 * list into a lookup of its own. Both lookups are built together by the init and kept until they
 * are cleared. Before the init and after the clearing, the getters return undefined.
 */
import { TestWorldMonsterConfig } from '#battle/units/core/testSwitches';
import { UnitObjectPointPrefix } from '#battle/units/core/UnitConst';
import { ConfigModule } from '#framework/config/ConfigModule';
import { AreaUnitConfigAry } from '#map/areas/AreaUnitConfigAry';
import type { AreaUnitConfig } from '#map/areas/BaseUnitSaveData';
import type { BaseMapManager } from '#map/BaseMapManager';
import type { pb } from '#protocol/pb';

type Row = Pick<pb.WorldMonsterUnitRow, 'MapID' | 'AreaPointID' | 'UnitID'> & { readonly CountRange: { Min: number; Max: number } | null };

/** The monsters and materials of the current world map, by area. The tables name their points, and the map tells the area of each point. */
export class WorldConfigManager {
  private placed: { readonly monsters: AreaUnitConfigAry; readonly materials: AreaUnitConfigAry } | null = null;

  onInitWorldUnitConfig(mapID: number, map: BaseMapManager): void {
    const tried = (TestWorldMonsterConfig.get(mapID) ?? []).map(
      ([AreaPointID, UnitID, Min, Max]): Row => ({ MapID: mapID, AreaPointID, UnitID, CountRange: { Min, Max } }),
    );
    // A further call changes nothing while the lookups exist, so `clearUnitData` has to run before
    // they can be built for another map.
    this.placed ??= {
      monsters: byArea([...(ConfigModule.getConfigAry('WorldMonsterUnit') ?? []), ...tried], UnitObjectPointPrefix.Monster, map),
      materials: byArea(ConfigModule.getConfigAry('WorldMaterialUnit') ?? [], UnitObjectPointPrefix.Material, map),
    };
  }
  getWorldMonsterUnitConfig(mapID: number, areaID: number): readonly AreaUnitConfig[] | undefined {
    return this.placed?.monsters.getUnitList(mapID, areaID);
  }
  getWorldMaterialUnitConfig(mapID: number, areaID: number): readonly AreaUnitConfig[] | undefined {
    return this.placed?.materials.getUnitList(mapID, areaID);
  }
  clearUnitData(): void {
    this.placed = null;
  }
}

/** Groups the rows by area. Rows whose point is missing on the map are left out. */
function byArea(rows: readonly Row[], prefix: string, map: BaseMapManager): AreaUnitConfigAry {
  const areas = new AreaUnitConfigAry(map.MapID);
  for (const { MapID, AreaPointID, UnitID, CountRange } of rows) {
    // The map is compared first. A row of another map gives false, and its point name isn't looked
    // up on this one.
    const object = MapID === map.MapID && map.getTileObjectByName(prefix + AreaPointID);
    if (object) areas.addConfig({ AreaID: object.areaID, AreaPointID, UnitID, CountRange, object });
  }
  return areas;
}
