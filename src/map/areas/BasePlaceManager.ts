/*
 * Picks the rows of one map from the place table and keeps them by `PlaceID` for lookup.
 */
import { ConfigModule } from '#framework/config/ConfigModule';
import { ConfigTables } from '#framework/lists/ConfigTables';
import type { pb } from '#protocol/pb';
import { BasePlaceData } from './BasePlaceData';

/** The places of the current map. */
export class BasePlaceManager {
  private readonly places = new Map<number, BasePlaceData>();

  onInit(mapType: pb.MAP_TYPE, mapID: number): void {
    // Invalid ids leave the stored places as they are. Valid ones only add, so call
    // `clearPlaceData` before changing maps.
    if (!(mapType > 0 && mapID > 0)) return;
    for (const row of ConfigModule.getConfigAry(ConfigTables.MapPlace) ?? [])
      if (row.MapID === mapID && row.MapType === mapType) this.places.set(row.PlaceID, new BasePlaceData(row));
  }
  getMapPlaceData(placeID: number): BasePlaceData | undefined {
    return this.places.get(placeID);
  }
  clearPlaceData(): void {
    this.places.clear();
  }
}
