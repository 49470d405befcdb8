/*
 * Turns a map plan into tiled map data. `Terrain` answers what lies at a tile, and `Furnishing`
 * supplies units, scenery, points and solid things. From these come the tile layers, then the
 * object groups, and last the tilesets that name the pictures used. That order matters, because
 * ground pictures get their tile numbers while the layers are built.
 */
import { BARE, FULL, outlineOf, tileHeight, tileWidth } from '#art/land/ground/outline';
import { mistTiles } from '#art/land/ground/tiles';
import { moments, momentTime, sceneryOf, sceneryStand } from '#art/land/scenery/scenery';
import type { TiledMapData, TiledObject, TileLayerData, Tileset } from '#engine/tiled/mapData';
import { TileBits } from '#engine/tiled/mapData';
import { pb } from '#protocol/pb';
import { Furnishing, type PointGroup } from './plan/Furnishing';
import { groundLayers, openWater, type Pictures } from './plan/groundLayers';
import type { MapPlan } from './plan/plan';
import type { Point } from './plan/shapes';
import { byTile, mistLayers, thicketLayer } from './plan/standingLayers';
import { Terrain } from './plan/Terrain';
import { themes } from './plan/themes';
import { staticId } from './unitLayouts';

export interface MapObject extends TiledObject {
  /**
   * Set on objects made from named points. The two fields below are set on moving scenery
   * pictures.
   */
  pointID?: string;
  resCount?: number;
  resInterval?: number;
}

/** A map's data, and the units and placements for the tables. */
export interface DrawnMap extends Pick<Furnishing, 'units' | 'placements'> {
  id: number;
  data: TiledMapData;
}

/** The first tile number of each set. The flag n is the tile `first.flag` + 2 + n. */
const first = { flag: 1, mist: 201, block: 250, unit: 301, picture: 1001 };
/**
 * No id, or id 0, gives the empty tile 0. Flag 5 becomes tile 8. Ids must stay below 198, since
 * the mist tiles begin at 201.
 */
const flag = (id: number | undefined) => (id ? first.flag + 2 + id : 0);

/** Draws a map from its plan. The same plan always gives the same map. */
export function drawMap(plan: MapPlan): DrawnMap {
  const terrain = new Terrain(plan);
  const furnishing = new Furnishing(terrain, plan.id ?? 0);
  const numbers = new Map<string, number>();
  // Gives each picture name a tile number on first use: 1001, 1002 and so on, with 0 for no
  // picture. A `Map` keeps insertion order, so its keys can later serve as the image list of
  // `GroundImage`.
  const numbered = (pictures: Pictures) =>
    Array.from(pictures, name => (name ? (numbers.get(name) ?? numbers.set(name, first.picture + numbers.size).get(name)!) : 0));
  const drawn = (name: string, data: number[], overhang = 130): TileLayerData => ({ name, visible: true, data, overhang });
  const hidden = (name: string, data: number[]): TileLayerData => ({ name, visible: false, data });
  const tileset = (name: string, firstGid: number, paths: string[] = []): Tileset => ({
    name,
    firstGid,
    tileWidth,
    tileHeight,
    images: paths.map(path => `${path}.png`),
  });

  const liquid = plan.beyond ?? themes[plan.theme].liquid;
  const flat = groundLayers(terrain, liquid);
  const beyond = openWater(liquid).map(numbered);
  // Names the layers from the top down: the last is `decorateLayer` and the one under it
  // `surfaceLayer`. Four layers would be `groundLayer`, `groundLayer2`, `surfaceLayer` and
  // `decorateLayer`.
  const flatName = (i: number) => ['decorateLayer', 'surfaceLayer'][flat.length - 1 - i] ?? `groundLayer${i ? i + 1 : ''}`;
  const mist = mistLayers(terrain);
  // Shapes are measured from the region's origin, and a value above 0 means inside. Where shapes
  // overlap, the lowest place number wins, because integer keys are listed in ascending order.
  // Outside them the zone's own place applies.
  const placeAt = (x: number, y: number) => {
    const { zone, origin } = terrain.regionAt(x, y);
    const inner = Object.entries(zone.places ?? {}).find(([, shape]) => shape(x - origin[0], y - origin[1]) > 0);
    return inner ? Number(inner[0]) : zone.place;
  };
  const layers = [
    ...flat.map((pictures, i) => ({ ...drawn(flatName(i), numbered(pictures)), beyond: beyond.at(i) })),
    drawn('unitLayer', numbered(thicketLayer(terrain, furnishing))),
    drawn(
      'mistShadowLayer',
      byTile(terrain, () => 0),
    ),
    drawn(
      'mistLayer',
      mist.pictures.map(picture => (picture === undefined ? 0 : first.mist + picture)),
    ),
    drawn(
      'blockLayer',
      byTile(terrain, (x, y) => (terrain.walk.code(x - 0.5, y - 0.5) === BARE ? first.block : 0)),
      0,
    ),
    hidden(
      'areaLayer',
      byTile(terrain, (x, y) => flag(terrain.regionAt(x, y).zone.area)),
    ),
    hidden(
      'worldAreaLayer',
      byTile(terrain, (x, y) => flag(placeAt(x, y))),
    ),
    hidden('mistAreaLayer', mist.ids.map(flag)),
  ];
  const { objects, tileProperties } = staticsOf(furnishing);
  const groups = { staticLayer: objects, ...pointsOf(furnishing), blockObjectLayer: blocksOf(terrain, furnishing) };
  // Runs on through all groups, so an object's id is unique within the map and depends on the
  // order of the groups.
  let lastId = 0;
  const data: TiledMapData = {
    ...terrain.size,
    tileWidth,
    tileHeight,
    tilesets: [
      tileset('FlagImage', first.flag),
      tileset(
        'MistImage',
        first.mist,
        Array.from({ length: mistTiles.count }, (_, i) => `Mist/${i}`),
      ),
      tileset('BlockImage', first.block),
      tileset('UnitImage', first.unit),
      tileset('GroundImage', first.picture, [...numbers.keys()]),
    ],
    layers,
    groups: Object.entries(groups).map(([name, list]) => ({ name, objects: list.map(object => ({ id: ++lastId, ...object })) })),
    tileProperties,
    staticImages: Object.fromEntries(furnishing.scenery.map(({ name }) => [staticId(name), { imageName: `../${name}.png` }])),
  };
  return { id: plan.id ?? 0, data, units: furnishing.units, placements: furnishing.placements };
}

/** Makes what a file in `maps/` exports. */
export const mapOf = (plan: MapPlan): TiledMapData => drawMap(plan).data;

type NewObject = Omit<MapObject, 'id'>;

/** Converts tiles to object coordinates, in which a tile is `tileHeight` long on both axes. */
const inObjectSpace = ([x, y]: Point) => ({ x: Math.round(x * tileHeight), y: Math.round(y * tileHeight) });
/**
 * `at` is the middle of the object, while its stored position is a corner: at [10, 6] with size
 * [4, 2] it starts at tile [8, 5]. Without a size it is a point.
 */
const objectAt = (at: Point, [width, height]: Point = [0, 0]): NewObject => ({
  ...inObjectSpace([at[0] - width / 2, at[1] - height / 2]),
  width: Math.round(width * tileHeight),
  height: Math.round(height * tileHeight),
  visible: true,
});

function staticsOf({ scenery, units }: Furnishing) {
  const { UNIT_CATEGORY_STATIC, UNIT_CATEGORY_FUNCTION } = pb.UNIT_CATEGORY;
  const tileProperties: Record<number, Record<string, number>> = {};
  const gids = new Map<string, number>();
  // Hands out one tile number per pair of type and unit, from 301 on, and records what the tile
  // stands for. Ground pictures start at 1001, so there is room for 700 different pairs.
  const gidOf = (unitCategory: number, unitType: number, unitID: number) => {
    const key = `${unitType}/${unitID}`;
    if (!gids.has(key)) gids.set(key, first.unit + gids.size);
    tileProperties[gids.get(key)!] = { unitID, unitCategory, unitType };
    return gids.get(key)!;
  };
  const pictures = scenery.map(({ name, at, mirrored }): NewObject => {
    const thing = sceneryOf(name);
    // `up` is the distance, in tiles, from the ground point to the picture's middle. Taking it off
    // both axes moves the picture straight up on an isometric map.
    const { height, below } = sceneryStand(thing);
    // A static picture's position is its middle.
    const up = (height / 2 - below) / tileHeight;
    // Mirroring only adds a flip bit to the number. Tile properties stay keyed by the plain
    // number, so both directions share one entry.
    const gid = gidOf(UNIT_CATEGORY_STATIC, 0, staticId(name)) + (mirrored ? TileBits.Horizontal : 0);
    return { ...objectAt([at[0] - up, at[1] - up]), gid, ...(thing.moving && { resCount: moments, resInterval: momentTime }) };
  });
  const functions = units.map(({ type, unit, at }): NewObject => ({ ...objectAt(at), gid: gidOf(UNIT_CATEGORY_FUNCTION, type, unit) }));
  return { objects: [...functions, ...pictures], tileProperties };
}

function pointsOf({ points }: Furnishing): Record<PointGroup, NewObject[]> {
  // The groups exist from the start, so a map without monsters still gets an empty `monsterLayer`.
  const groups: Record<PointGroup, NewObject[]> = { monsterLayer: [], materialLayer: [], taskObjectLayer: [], otherObjectLayer: [] };
  for (const { group, name, at, spread } of points) groups[group].push({ ...objectAt(at, [spread, spread]), pointID: name });
  return groups;
}

/**
 * Polygons that block the way where whole blocked tiles would be too coarse. On the edge tiles they follow the shore, so that heroes slide
 * along it.
 */
function blocksOf(terrain: Terrain, { solids }: Furnishing): NewObject[] {
  // Only partly walkable tiles get a polygon. Bare ones are already covered by `blockLayer`, and
  // full ones need no barrier. The outline's points are relative to the tile's corner, where the
  // object sits.
  const edges = byTile(terrain, (x, y): NewObject[] => {
    const corner = [x - 0.5, y - 0.5] as const;
    const code = terrain.walk.code(...corner, -1);
    return code === BARE || code === FULL ? [] : [{ ...objectAt(corner), points: outlineOf(code).polygon.map(inObjectSpace) }];
  });
  return [...edges.flat(), ...solids.map(({ at, size }) => objectAt(at, size))];
}
