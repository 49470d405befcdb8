/*
 * Describes one place by its ids and types, copied from a table row, and tells from the type
 * whether it is a safe one.
 */
import { BaseData } from '#framework/base/BaseData';
import { pb } from '#protocol/pb';

type PlaceRow = Pick<BasePlaceData, 'MapID' | 'MapType' | 'PlaceID' | 'PlaceType'>;

/** A named region of a map. */
export class BasePlaceData extends BaseData {
  readonly MapID: number;
  readonly MapType: pb.MAP_TYPE;
  readonly PlaceID: number;
  readonly PlaceType: pb.MAP_PLACE_TYPE;

  /**
   * Without a row, the ids are 0 and both types are their INIT values.
   */
  constructor(row?: PlaceRow) {
    super();
    this.MapID = row?.MapID ?? 0;
    this.MapType = row?.MapType ?? pb.MAP_TYPE.MAP_TYPE_INIT;
    this.PlaceID = row?.PlaceID ?? 0;
    this.PlaceType = row?.PlaceType ?? pb.MAP_PLACE_TYPE.MAP_PLACE_TYPE_INIT;
  }

  isSafePlace(): boolean {
    return this.PlaceType === pb.MAP_PLACE_TYPE.MAP_PLACE_TYPE_VILLAGE || this.PlaceType === pb.MAP_PLACE_TYPE.MAP_PLACE_TYPE_CAMP;
  }
}
