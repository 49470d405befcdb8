import { BaseAreaData } from '#map/areas/BaseAreaData';
import type { BaseUnitSaveData, UnitPlacement } from '#map/areas/BaseUnitSaveData';
import { removeWhere } from '#map/lists';
import type { MapObject } from '#map/tiles/MapObject';
import { pb } from '#protocol/pb';
import { WorldUnitSavedData } from './WorldUnitSavedData';

const { UNIT_CATEGORY_FUNCTION } = pb.UNIT_CATEGORY;

/** An area of a world map. In addition to the fixed units, it holds chests, units placed by the server and revive timers. */
export class WorldAreaData extends BaseAreaData {
  /** Units placed by the server. */
  readonly randomUnitAry: WorldUnitSavedData[] = [];
  /** Revive timers. */
  readonly infoDisplayUnitAry: WorldUnitSavedData[] = [];
  private readonly chests: WorldUnitSavedData[] = [];

  protected override newSaveData(): WorldUnitSavedData {
    return new WorldUnitSavedData(this.mapID, this.mapType);
  }
  /** Creates a record in `list`. These units aren't part of the requests about the area. */
  private addTo(list: WorldUnitSavedData[]): WorldUnitSavedData {
    const record = this.newSaveData();
    list.push(record);
    this.allData.push(record);
    return record;
  }
  /** Removes a record from all lists. Compares by identity, since a record whose unit couldn't be created has no index. */
  removeRecord(record: BaseUnitSaveData | undefined): void {
    for (const list of [this.chests, this.randomUnitAry, this.infoDisplayUnitAry, this.allData]) removeWhere(list, held => held === record);
  }

  addFunctionChest(chestID: number, point: MapObject): WorldUnitSavedData {
    const record = this.addTo(this.chests);
    record.initWithTiledObject(UNIT_CATEGORY_FUNCTION, point);
    record.ChestID = chestID;
    return record;
  }
  addMonsterChest(monsterUnitID: number, placement: UnitPlacement, x: number, y: number): WorldUnitSavedData {
    const record = this.addTo(this.chests);
    record.initWithConfig(UNIT_CATEGORY_FUNCTION, placement);
    record.FormMonsterUnitID = monsterUnitID;
    record.UnitType = pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_CHEST;
    record.setPos(x, y);
    return record;
  }
  removeFunctionChest({ IndexID }: { readonly IndexID: number }): void {
    this.removeRecord(this.getUnitSavedDataByIndex(IndexID));
  }
  hasChest(chestID: number): boolean {
    return this.chests.some(record => record.ChestID === chestID);
  }
  /** Returns the record of a chest. */
  getUnitSavedDataByIndex(indexID: number): WorldUnitSavedData | undefined {
    return this.chests.find(record => record.IndexID === indexID);
  }

  addRandomUnit(category: pb.UNIT_CATEGORY, point: MapObject, expireTime = 0, guid = 0): WorldUnitSavedData {
    const record = this.addTo(this.randomUnitAry);
    record.initWithTiledObject(category, point);
    record.ExpireTime = expireTime;
    record.Guid = guid;
    return record;
  }
  removeRandomUnitByIndex(indexID: number): void {
    this.removeRecord(this.randomUnitAry.find(record => record.IndexID === indexID));
  }

  addInfoDisplayUnit(
    type: pb.INFO_DISPLAY_UNIT_TYPE,
    placement: UnitPlacement,
    expireTime: number,
    onExpired: (record: BaseUnitSaveData) => void,
  ): WorldUnitSavedData {
    const record = this.addTo(this.infoDisplayUnitAry);
    record.initWithConfig(pb.UNIT_CATEGORY.UNIT_CATEGORY_INFORMATION_DISPLAY, placement);
    record.UnitType = type;
    record.ExpireTime = expireTime;
    record.setExpiredCallback(onExpired);
    return record;
  }
  removeInfoDisplayUnitByIndex(indexID: number): void {
    this.removeRecord(this.infoDisplayUnitAry.find(record => record.IndexID === indexID));
  }
}
