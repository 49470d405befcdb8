import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { TiledMapData } from '#engine/tiled/mapData';
import { WorldTileMapPath } from '#map/MapConst';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { builtContent } from '#scripts/content/built';
import type { Player } from '../Player';
import { row, rows } from '../tables';
import { Hunt } from './Hunt';
import { drawNumber } from './luck';

/** Seconds until wandering units move to other points. */
const STAY_SECONDS = 1800;
/** Out of this many successive points, one has a wandering monster and another a material. */
const POINTS_PER_UNIT = 3;
/** The size of the GUID range that each period of `STAY_SECONDS` has. Within the range, a GUID encodes the map and the point. */
const GUIDS_PER_STAY = 1_000_000;

const pointsByMap = new Map<number, { AreaID: number; PointID: number }[]>();

/** Returns the points that a map reserves for the server's units (`server1`, `server2`, …), each with its area. */
function serverPointsOf(MapID: number): { AreaID: number; PointID: number }[] {
  const known = pointsByMap.get(MapID);
  if (known) return known;
  // Refuses the request if the map doesn't exist.
  row('MapPlace', { MapID });
  const map: TiledMapData = JSON.parse(readFileSync(join(builtContent(), 'resources', `${WorldTileMapPath}${MapID}.json`), 'utf8'));
  // The tile of the area n is the second after the first flag, plus n.
  const flagOffset = (map.tilesets.find(({ name }) => name === 'FlagImage')?.firstGid ?? 0) + 2;
  const areas = map.layers.find(({ name }) => name === 'areaLayer')?.data ?? [];
  const points = map.groups
    .flatMap(({ objects }) => objects)
    .flatMap(object => {
      const number = 'pointID' in object && /^server(\d+)$/.exec(String(object.pointID))?.[1];
      const tile = Math.floor(object.x / map.tileHeight) + Math.floor(object.y / map.tileHeight) * map.width;
      return number ? [{ AreaID: areas[tile] - flagOffset, PointID: Number(number) }] : [];
    });
  pointsByMap.set(MapID, points);
  return points;
}

const { UNIT_CATEGORY_MONSTER, UNIT_CATEGORY_MATERIAL } = pb.UNIT_CATEGORY;
const tables = [
  [UNIT_CATEGORY_MONSTER, 'MonsterAttribute'],
  [UNIT_CATEGORY_MATERIAL, 'MaterialAttribute'],
] as const;

type Wanderer = Plain<pb.WorldUnitInfo> & Pick<pb.WorldUnitInfo, 'UnitID' | 'UnitCategory'>;

/** Returns the wandering monsters and materials on a map, by unit id. Their points change after `STAY_SECONDS`. */
export function wanderersOf(player: Player, mapID: number): Map<number, Wanderer> {
  const stay = Math.floor(player.now / STAY_SECONDS);
  const { taken } = player.part(Hunt);
  for (const guid of taken) if (guid < stay * GUIDS_PER_STAY) taken.delete(guid);
  const points = serverPointsOf(mapID).map((point, i) => ({ ...point, guid: stay * GUIDS_PER_STAY + (mapID % 1000) * 1000 + i }));
  const placed = tables.flatMap(([UnitCategory, table], tableIndex) => {
    const kinds = rows(table).filter(({ IsSrvRefresh, RefreshConditionGroupID }) => IsSrvRefresh && RefreshConditionGroupID > 0);
    const free = points.filter(({ guid }, i) => (i + drawNumber(player, stay)) % POINTS_PER_UNIT === tableIndex && !taken.has(guid));
    return kinds.map(({ UnitID, RefreshConditionGroupID: RandomGroupID }, kindIndex) => {
      const own = free.filter(({ guid }) => drawNumber(player, guid) % kinds.length === kindIndex);
      const AreaPointInfos = own.map(({ guid, ...point }) => ({ ...point, RandomGroupID, UnitGUIDs: [guid] }));
      return { UnitID, UnitCategory, ExpireTime: (stay + 1) * STAY_SECONDS, AreaPointInfos };
    });
  });
  return new Map(placed.map(info => [info.UnitID, info]));
}
