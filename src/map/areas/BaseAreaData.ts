import { pb } from '#protocol/pb';
import { addOnce, removeWhere } from '../lists';
import type { MapObject } from '../tiles/MapObject';
import { type AreaUnitConfig, BaseUnitSaveData, type EnemyHeroPlacement, type UnitPlacement } from './BaseUnitSaveData';

const { UNIT_CATEGORY_MONSTER, UNIT_CATEGORY_MATERIAL, UNIT_CATEGORY_STATIC } = pb.UNIT_CATEGORY;

type Rows<Row> = readonly Row[] | null | undefined;

function countOf(row: AreaUnitConfig): number {
  if ('Count' in row) return row.Count;
  const { Min = 0, Max = 0 } = row.CountRange ?? {};
  return Min + Math.floor(Math.random() * (Max - Min));
}

/** Save records of the units in one area. They remain until the map is left, so that units can be created again. */
export class BaseAreaData {
  readonly AreaID: number;
  /** Records of monsters and enemy heroes. A list, despite its name. */
  readonly monsterDataMap: BaseUnitSaveData[] = [];
  /** Records of materials. A list, despite its name. */
  readonly materialDataMap: BaseUnitSaveData[] = [];
  /** Records of the scenery and the buildings that the map file places. */
  readonly staticDataMap: BaseUnitSaveData[] = [];
  /** Ids of the monsters to request from the server. They remain when records are removed. */
  readonly monsterUnitIDList: number[] = [];
  /** Ids of the materials to request from the server. */
  readonly materialUnitIDList: number[] = [];
  protected readonly allData: BaseUnitSaveData[] = [];
  protected readonly mapType: pb.MAP_TYPE;
  protected readonly mapID: number;

  constructor(mapType: pb.MAP_TYPE, mapID: number, areaID: number) {
    this.mapType = mapType;
    this.mapID = mapID;
    this.AreaID = areaID;
  }

  getAreaAllSaveData(): readonly BaseUnitSaveData[] {
    return this.allData;
  }

  onInitMonsterAreaData(rows: Rows<AreaUnitConfig>): void {
    this.onInitUnitSaveData(this.monsterDataMap, rows, UNIT_CATEGORY_MONSTER);
  }
  onInitMaterialAreaData(rows: Rows<AreaUnitConfig>): void {
    this.onInitUnitSaveData(this.materialDataMap, rows, UNIT_CATEGORY_MATERIAL);
  }
  onInitUnitSaveData(list: BaseUnitSaveData[], rows: Rows<AreaUnitConfig>, category: pb.UNIT_CATEGORY): void {
    for (const row of rows ?? [])
      for (let left = countOf(row); left > 0; left--) this.add(list, record => record.initWithConfig(category, row));
  }
  onInitUnitAreaDataFromTileMap(objects: Rows<MapObject>): void {
    for (const object of objects ?? [])
      this.add(this.staticDataMap, record => record.initWithTiledObject(object.unitCategory || UNIT_CATEGORY_STATIC, object));
  }
  onInitEnemyHeroAreaData(rows: Rows<EnemyHeroPlacement>): void {
    for (const row of rows ?? []) this.add(this.monsterDataMap, record => record.initWithEnemyHeroPosConfig(row));
  }
  onInitEnemyHeroAreaDataWithUnitAreaConfig(rows: Rows<UnitPlacement>): void {
    for (const row of rows ?? []) this.add(this.monsterDataMap, record => record.initEnemyHeroWithUnitAreaConfig(row));
  }
  private add(list: BaseUnitSaveData[], fill: (record: BaseUnitSaveData) => void): void {
    const record = this.newSaveData();
    fill(record);
    list.push(record);
    this.addUnitSaveData(record);
  }
  protected newSaveData(): BaseUnitSaveData {
    return new BaseUnitSaveData(this.mapID, this.mapType);
  }

  addUnitSaveData(record: BaseUnitSaveData): void {
    this.allData.push(record);
    if (record.Category === UNIT_CATEGORY_MONSTER) addOnce(this.monsterUnitIDList, record.UnitID);
    else if (record.Category === UNIT_CATEGORY_MATERIAL) addOnce(this.materialUnitIDList, record.UnitID);
  }
  /** Removes the record of a monster that won't return. Records of other units are kept, since they respawn. */
  onRemoveUnitSaveData(category: pb.UNIT_CATEGORY, indexID: number): void {
    if (category !== UNIT_CATEGORY_MONSTER) return;
    removeWhere(this.monsterDataMap, record => record.IndexID === indexID);
    removeWhere(this.allData, record => record.Category === category && record.IndexID === indexID);
  }
}
