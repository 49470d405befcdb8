import { UnitObjectPointPrefix } from '#battle/units/core/UnitConst';
import { EnemyHeroPosConfigAry } from '#battle/units/monster/EnemyHeroPosConfigAry';
import { ConfigModule } from '#framework/config/ConfigModule';
import type { EnemyHeroPlacement } from '#map/areas/BaseUnitSaveData';
import type { BaseMapManager } from '#map/BaseMapManager';
import type { EnemyPosTable } from '../ArenaBattleModule';

/** The places of the opponent's heroes on one map. */
export class ArenaConfigManager {
  private positions: EnemyHeroPosConfigAry | undefined;

  /** Reads the places from a table. Rows whose point is missing on the map are left out. */
  onInitArenaMapConfig(mapID: number, map: BaseMapManager, table: EnemyPosTable): void {
    this.positions = new EnemyHeroPosConfigAry(mapID);
    for (const { MapID, AreaPointID, PosIndex } of ConfigModule.getConfigAry(table) ?? []) {
      const object = MapID === mapID && map.getTileObjectByName(UnitObjectPointPrefix.Monster + AreaPointID);
      if (object) this.positions.addConfig({ AreaID: object.areaID, AreaPointID, PosIndex, object });
    }
  }

  getEnemyHeroUnitConfig(mapID: number, areaID: number): readonly EnemyHeroPlacement[] | undefined {
    return this.positions?.getUnitList(mapID, areaID);
  }
}
