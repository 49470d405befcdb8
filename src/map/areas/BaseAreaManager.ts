import { Logger } from '#framework/log/Logger';
import { pb } from '#protocol/pb';
import type { BaseMapManager } from '../BaseMapManager';
import type { AreaRelationMap, AreaRelations } from './AreaConst';
import { BaseAreaData } from './BaseAreaData';

const logger = new Logger('AreaManager');

export interface AreaChange {
  readonly newAreaList: readonly number[];
  readonly releaseAreaList: readonly number[];
}

/** Stores the team's current area, the areas near it, and the data of all areas loaded since the map was entered. */
export class BaseAreaManager<Data extends BaseAreaData = BaseAreaData> {
  AreaID = 0;
  MapManager: BaseMapManager | null = null;
  protected _mapType: pb.MAP_TYPE = pb.MAP_TYPE.MAP_TYPE_INIT;
  protected _mapID = 0;
  protected readonly _areaDataMap = new Map<number, Data>();
  private relations: AreaRelations | undefined;
  private neighbours: readonly number[] = [];

  onInit(mapType: pb.MAP_TYPE, mapID: number, relationMap: AreaRelationMap): void {
    if (!(mapType > 0 && mapID > 0)) {
      logger.error(`Area Manager init faile found. mapType = ${mapType}, mapID = ${mapID}`);
      return;
    }
    this._mapType = mapType;
    this._mapID = mapID;
    if (relationMap[mapID]) this.relations = relationMap[mapID];
    else logger.error(`Map[${mapType}] Area Relation Map Not found, mapID = ${mapID}`);
  }

  onInitCurMapArea(areaID: number): void {
    if (!(areaID > 0)) return;
    this.AreaID = areaID;
    this.onLoadMapArea(areaID);
  }
  onLoadMapArea(areaID: number): void {
    if (!(areaID > 0)) return;
    this.loadAreaData(areaID);
    this.neighbours = this.relations?.[areaID] ?? [];
    for (const neighbour of this.neighbours) this.loadAreaData(neighbour);
  }

  /**
   * Sets the current area. Returns the areas that have come near the team and those that no longer are, or undefined if the area is unknown
   * or already current.
   */
  changeAreaID(areaID: number): AreaChange | undefined {
    if (!areaID || areaID === this.AreaID || !this.relations) return undefined;
    const neighbours = this.relations[areaID];
    if (!neighbours) {
      logger.error(`Area Relation Not found, mapID = ${this._mapID}, areaID = ${areaID}`);
      return undefined;
    }
    const before = [...this.neighbours, this.AreaID];
    const now = [...neighbours, areaID];
    this.AreaID = areaID;
    this.neighbours = neighbours;
    return { newAreaList: now.filter(id => !before.includes(id)), releaseAreaList: before.filter(id => !now.includes(id)) };
  }

  /** Returns the area's data, created on the first call. */
  loadAreaData(areaID: number): Data | undefined {
    const data = this._areaDataMap.get(areaID) ?? this.buildAreaData(areaID);
    if (data) this._areaDataMap.set(areaID, data);
    return data;
  }
  protected buildAreaData(_areaID: number): Data | undefined {
    return undefined;
  }

  getAreaData(areaID: number): Data | undefined {
    return this._areaDataMap.get(areaID);
  }
  getCurAreaData(): Data | undefined {
    return this.getAreaData(this.AreaID);
  }
  /** Returns the ids of the current area and its neighbours. */
  getCurRelationAreaIDAry(): number[] {
    return [this.AreaID, ...this.neighbours];
  }
  getCurRelationAreaDataAry(): Data[] {
    return this.getCurRelationAreaIDAry().flatMap(id => this.getAreaData(id) ?? []);
  }
  /** True for the current area and its neighbours. */
  isShowingArea(areaID: number): boolean {
    return areaID !== 0 && (areaID === this.AreaID || this.neighbours.includes(areaID));
  }

  onRemoveUnitSaveDataInArea(areaID: number, category: pb.UNIT_CATEGORY, indexID: number): void {
    this.getAreaData(areaID)?.onRemoveUnitSaveData(category, indexID);
  }
  clearAreaData(): void {
    this._areaDataMap.clear();
  }
}

/** The area manager of all modes. The placement hooks of the map manager define the units of each area. */
export class ModeAreaManager extends BaseAreaManager {
  protected override buildAreaData(areaID: number): BaseAreaData | undefined {
    const map = this.MapManager;
    if (!map) return undefined;
    const data = new BaseAreaData(this._mapType, this._mapID, areaID);
    data.onInitMonsterAreaData(map.getMonsterUnitConfig(areaID));
    data.onInitMaterialAreaData(map.getMaterialUnitConfig(areaID));
    data.onInitEnemyHeroAreaDataWithUnitAreaConfig(map.getHeroUnitConfig(areaID));
    data.onInitEnemyHeroAreaData(map.getEnemyHeroUnitConfig(this._mapID, areaID));
    data.onInitUnitAreaDataFromTileMap(map.getImageLayerObjects(this._mapID, areaID));
    return data;
  }
}
