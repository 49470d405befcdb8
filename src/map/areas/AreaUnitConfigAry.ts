/*
 * Groups placement rows by their `AreaID`, so that the units of one area can be fetched without a
 * search.
 */
import { entryOf } from '../lists';
import type { AreaUnitConfig } from './BaseUnitSaveData';

/** Unit placements of one map, by area. */
export class AreaUnitConfigAry<Row extends { readonly AreaID: number } = AreaUnitConfig> {
  private readonly mapID: number;
  private readonly byArea = new Map<number, Row[]>();

  constructor(mapID: number) {
    this.mapID = mapID;
  }

  addConfig(row: Row): void {
    entryOf(this.byArea, row.AreaID, () => []).push(row);
  }
  getUnitList(mapID: number, areaID: number): readonly Row[] | undefined {
    // Another map, area 0 and an area without rows all give undefined.
    return mapID === this.mapID && areaID ? this.byArea.get(areaID) : undefined;
  }
}
