/*
 * Checks the tiled maps before they are served, and derives the path of each. Every map is first
 * wrapped in a `CheckedMap`, which sorts its objects into named points and function units and
 * prepares a grid for walking. The checks then walk from the entries and report what can't be
 * reached. The temple map gets checks of its areas and its plan, and world maps are also compared
 * with their areas and tables. Reports are collected, not thrown.
 */
import { basename } from 'node:path';
import { templeBosses, templeMists, templePosts } from '#content/eventModes/temple';
import type { MapObject } from '#content/map/mapOf';
import type { Row, TableKey } from '#content/table';
import { modeMaps } from '#content/world';
import { TileBits, type TiledMapData } from '#engine/tiled/mapData';
import { type AreaRelations, HavocTempleDungeonAreaRelationMap, WorldAreaRelationMap } from '#map/areas/AreaConst';
import { pb } from '#protocol/pb';
import { MapWalk } from './MapWalk';
import type { Problems } from './problems';
import type { Source, Sources } from './sources';
import { checkTemple, type TemplePlan } from './temple';

/** The path at which the client looks for a map. It follows from the file's name: "worldTiledMap1", "ArenaTileMap1". */
export function mapPath(file: string): string {
  const name = basename(file, '.ts');
  // "GuildBossTileMap203010101" gives the folder "GuildBoss". "worldTiledMap2" has "TiledMap", not
  // "TileMap", so it doesn't match and falls back to "World".
  return `Main/Map/${name.match(/^(\w+)TileMap\d+$/)?.[1] ?? 'World'}/TileMapRes/${name}`;
}

/** Matches the names of points at which a team can arrive. */
const ENTRY = /^(NovicePoint|VillageCenter|StartPoint|DungeonPoint|TeleportationCircle)/;
/** The distance at which a function unit shows its button, in thirds of a tile from its middle. */
const BUTTON_REACH = 5;
const { FUNCTION_UNIT_TYPE_MISTY: MIST, FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE: CIRCLE } = pb.FUNCTION_UNIT_TYPE;
const { MAP_PLACE_TYPE_FIELD: FIELD } = pb.MAP_PLACE_TYPE;
const TEMPLE = modeMaps.havocTemple.id;
export const templePlan: TemplePlan = { posts: templePosts, mists: templeMists, bossIDs: templeBosses.map(({ id }) => id) };

class CheckedMap {
  readonly file: string;
  /** The map's id, if it is a world map. */
  readonly id: number | undefined;
  readonly points: (MapObject & { pointID: string })[];
  readonly units: { type: number; id: number; object: MapObject }[];
  readonly walk: MapWalk;

  constructor({ file, value: map }: Source<TiledMapData>) {
    const objects: MapObject[] = map.groups.flatMap(group => group.objects);
    this.file = file;
    // Any other name gives NaN, which becomes undefined, as 0 would. Callers can thus test the id
    // for truth.
    this.id = Number(file.match(/worldTiledMap(\d+)\.ts$/)?.[1]) || undefined;
    this.walk = new MapWalk(map);
    this.points = objects.flatMap(({ pointID, ...object }) => (pointID ? { ...object, pointID } : []));
    this.units = objects.flatMap(object => {
      // Keeps only the id bits of `gid`, as other bits would miss the key. An object without a
      // tile looks up 0.
      const tile = map.tileProperties[(object.gid ?? 0) & TileBits.Id];
      return tile?.unitCategory === pb.UNIT_CATEGORY.UNIT_CATEGORY_FUNCTION
        ? { type: Number(tile.unitType), id: Number(tile.unitID), object }
        : [];
    });
  }

  /**
   * Computed anew at each access; the checks take it once by destructuring.
   */
  get entries(): number[] {
    return this.points.filter(({ pointID }) => ENTRY.test(pointID)).map(point => this.walk.cellOf(point));
  }

  cellOf(name: string): number | undefined {
    const point = this.points.find(({ pointID }) => pointID === name);
    return point && this.walk.cellOf(point);
  }

  has(name: string): boolean {
    return this.points.some(({ pointID }) => pointID === name);
  }
}

type Report = (what: string) => void;

function checkWays({ points, units, walk, entries }: CheckedMap, report: Report): void {
  // No mist is closed in this walk, so it tells what can be reached once all are lifted.
  const reached = walk.reachableFrom(entries);
  const names = new Set<string>();
  for (const point of points) {
    if (names.has(point.pointID)) report(`the point "${point.pointID}" stands twice`);
    if (!reached.has(walk.cellOf(point))) report(`nobody can walk to the point "${point.pointID}"`);
    names.add(point.pointID);
  }
  for (const { type, id, object } of units) {
    // The unit of a mist has to be reached while that mist still stands. So the walk is done again
    // with this mist closed, and without the entries that lie in it.
    const before =
      type === MIST
        ? walk.reachableFrom(
            entries.filter(cell => walk.flagAt('mistAreaLayer', cell) !== id),
            mist => mist === id,
          )
        : reached;
    if (!walk.isNear(before, walk.cellOf(object), BUTTON_REACH)) report(`nobody can walk to the function unit ${id} of type ${type}`);
    if (type === MIST && walk.flagAt('mistAreaLayer', walk.cellOf(object)) === id) report(`the unit of mist ${id} stands in it`);
  }
}

/** Checks that every area is loaded before a team can cross into it. */
function checkAreas({ walk, entries }: CheckedMap, neighbours: AreaRelations, report: Report): void {
  // Many steps cross the same border, and the set keeps one report for each pair of areas.
  const crossings = new Set<string>();
  walk.reachableFrom(entries, undefined, (from, to) => {
    const here = walk.flagAt('areaLayer', from);
    const there = walk.flagAt('areaLayer', to);
    // Only the area that a step leaves is looked up. Without this case first, the next one would
    // read from undefined.
    if (!neighbours[here]) crossings.add(`the area ${here} is not in the table of neighbours`);
    else if (here !== there && !neighbours[here].includes(there))
      crossings.add(`one can walk from area ${here} to ${there}, which is not its neighbour`);
  });
  crossings.forEach(report);
}

/** Checks that every map can be walked, and that the tables of the world maps only refer to things that exist. */
export function checkMaps({ maps: sources, tables }: Pick<Sources, 'maps' | 'tables'>, problems: Problems, temple = templePlan): void {
  // All maps are wrapped before the loop, since a circle can lead to a map that comes later.
  const maps = sources.map(source => new CheckedMap(source));
  // Variants are left out, so the maps are checked against the standard rows.
  const rowsOf = <K extends TableKey>(key: K) =>
    tables.flatMap(({ value }) => (value.key === key && !value.variant ? (value.rows as Row<K>[]) : []));
  for (const map of maps) {
    const report: Report = what => problems.add(map.file, what);
    checkWays(map, report);
    if (map.file.endsWith(`HavocTempleTileMap${TEMPLE}.ts`)) {
      checkAreas(map, HavocTempleDungeonAreaRelationMap[TEMPLE] ?? {}, report);
      checkTemple(temple, map, report);
    }
    // The tables below are keyed by world map, so other maps are done here.
    if (!map.id) continue;
    checkAreas(map, WorldAreaRelationMap[map.id] ?? {}, report);
    const own = <T extends { MapID?: number }>(rows: T[]) => rows.filter(row => row.MapID === map.id);
    // The name of a point is the prefix and the id: `AreaPointID` 7 in WorldMonsterUnit needs the
    // point "monster7".
    for (const [key, prefix] of [
      ['WorldMonsterUnit', 'monster'],
      ['WorldMaterialUnit', 'material'],
    ] as const)
      for (const { AreaPointID } of own(rowsOf(key)))
        if (!map.has(`${prefix}${AreaPointID}`)) report(`${key} names the point "${prefix}${AreaPointID}", which is not there`);
    const places = new Map(own(rowsOf('MapPlace')).map(row => [row.PlaceID, row.PlaceType]));
    const placeOf = (point: MapObject) => map.walk.flagAt('worldAreaLayer', map.walk.cellOf(point));
    for (const place of new Set(map.points.map(placeOf))) if (!places.has(place)) report(`the place ${place} has no row in MapPlace`);
    // A place without a row counts as no field either, so its material points are reported here as
    // well as above.
    for (const point of map.points)
      if (point.pointID.startsWith('material') && places.get(placeOf(point)) !== FIELD)
        report(`"${point.pointID}" stands in a village or camp, where no hero gathers`);
    for (const { type, id } of map.units) {
      if (!own(rowsOf('FunctionUnit')).some(row => row.FunctionType === type && row.UnitID === id))
        report(`the function unit ${id} of type ${type} has no row`);
      if (type !== CIRCLE) continue;
      // The row may be missing; the optional accesses below then find no target, and the circle is
      // reported.
      const row = own(rowsOf('FunctionTeleportationCircle')).find(({ UnitID }) => UnitID === id);
      // `target.id` is tested first because maps outside the world have no id, and undefined would
      // equal the missing `TeleportMapID`.
      if (!maps.find(target => target.id && target.id === row?.TeleportMapID)?.has(`TeleportationCircle${row?.TeleportPointID}`))
        report(`the circle ${id} leads nowhere`);
    }
  }
}
