import type { EnemyHeroPlacement } from '#map/core/areas/BaseUnitSaveData';
import { entryOf } from '#map/core/lists';

/** Where the opponent's heroes stand on one arena map, by area. */
export class EnemyHeroPosConfigAry {
  private readonly mapID: number;
  private readonly byArea = new Map<number, EnemyHeroPlacement[]>();

  constructor(mapID: number) {
    this.mapID = mapID;
  }

  addConfig(row: EnemyHeroPlacement): void {
    entryOf(this.byArea, row.AreaID, () => []).push(row);
  }
  getUnitList(mapID: number, areaID: number): readonly EnemyHeroPlacement[] | undefined {
    return mapID === this.mapID && areaID ? this.byArea.get(areaID) : undefined;
  }
}
