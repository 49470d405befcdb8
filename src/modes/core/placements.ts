import { Logger } from '#framework/log/Logger';
import type { UnitPlacement } from '#map/areas/BaseUnitSaveData';
import type { BaseMapManager } from '#map/BaseMapManager';
import type { pb } from '#protocol/pb';

const logger = new Logger('placements');

export type Placement = UnitPlacement & { readonly Count: number };
export type Placements = ReadonlyMap<number, readonly Placement[]>;

/** Looks up the map's point for each of the server's placements. Placements without a point are left out. */
export const locate = (map: BaseMapManager, rows: readonly pb.UnitAreaConfig[], prefix: string): Placement[] =>
  rows.flatMap(({ AreaPointID, UnitID, Count }) => {
    const object = map.getTileObjectByName(prefix + AreaPointID);
    if (object) return { AreaID: object.areaID, AreaPointID, UnitID, Count, object };
    logger.info('Can not find cfg in tmx! cfg:', { AreaPointID, UnitID });
    return [];
  });

/** The placements of a map. All are listed under the first one's area, so that their units are created together. */
export const placeOnMap = (map: BaseMapManager, rows: readonly pb.UnitAreaConfig[], prefix: string): Placements =>
  new Map(rows.length ? [[rows[0].AreaID, locate(map, rows, prefix)]] : []);

export const byUnitID = <Row extends { UnitID: number }>(rows: readonly Row[]): ReadonlyMap<number, Row> =>
  new Map(rows.map(row => [row.UnitID, row]));
