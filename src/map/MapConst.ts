import { fakeMap, languageRawGet } from '#framework/text/languages';

/** Id of the world map with the player's village. */
export const HOME_MAP = 1;

// Prefixes of the modes' tile maps. The map's id follows.
export const WorldTileMapPath = 'Main/Map/World/TileMapRes/worldTiledMap';
export const ScrollDungeonTileMapPath = 'Main/Map/ScrollDungeon/TileMapRes/ScrollDungeonTileMap';
export const SummonDungeonTileMapPath = 'Main/Map/SummonDungeon/TileMapRes/SummonDungeonTileMap';
export const HavocTempleTileMapPath = 'Main/Map/HavocTemple/TileMapRes/HavocTempleTileMap';
export const ThreeKingDomsTileMapPath = 'Main/Map/ThreeKingdoms/TileMapRes/ThreeKingdomsTileMap';
export const DragonNestTileMapPath = 'Main/Map/DragonNest/TileMapRes/DragonNestTileMap';
export const ArenaTileMapPath = 'Main/Map/Arena/TileMapRes/ArenaTileMap';
export const TrailTowerTileMapPath = 'Main/Map/Tower/TileMapRes/TowerTileMap';
export const ElementTowerTileMapPath = TrailTowerTileMapPath;
export const GuildTileMapPath = 'Main/Map/Guild/TileMapRes/GuildTileMap';
export const GuildBossTileMapPath = 'Main/Map/GuildBoss/TileMapRes/GuildBossTileMap';

/** Tilesets that mark areas, places and mists on a map's tiles. */
export const FlagImageSetNames: readonly string[] = ['FlagImage', 'FlagMini'];

/** Returns the ids from `first` to `last`, inclusive. */
export const idsFrom = (first: number, last: number): number[] => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** Caves next to the world maps. Each consists of one area and one place. */
export const OneAreaWorldMapIDs: readonly number[] = [
  ...[1, 2, 3, 4, 5].flatMap(cave => idsFrom(101010001 + cave * 100, 101010002 + cave * 100)),
  ...idsFrom(101010601, 101010603),
  ...idsFrom(101010701, 101010704),
];

type Lookup<V> = { get(key: number): V | undefined };

const names = (prefix: string, suffixes: Readonly<Record<number, string | number>>): Lookup<string | undefined> =>
  fakeMap(() => Object.entries(suffixes).map(([id, suffix]) => [Number(id), languageRawGet(prefix + suffix)]));
const numbered = (ids: readonly number[]): Record<number, number> => Object.fromEntries(ids.map(id => [id, id]));

const nameCounts: readonly (readonly [mapIDs: readonly number[], counts: { places: number; teleports: number }])[] = [
  [[1], { places: 28, teleports: 15 }],
  [[2], { places: 9, teleports: 5 }],
  [idsFrom(103010101, 103010104), { places: 1, teleports: 1 }],
  [OneAreaWorldMapIDs, { places: 1, teleports: 0 }],
  [[...idsFrom(104010101, 104010103), 104020104], { places: 5, teleports: 5 }],
  [[104010201], { places: 5, teleports: 3 }],
  [idsFrom(104020101, 104020103), { places: 2, teleports: 2 }],
  [[104030101], { places: 10, teleports: 4 }],
  [[104030104], { places: 5, teleports: 2 }],
  [[104050101], { places: 0, teleports: 1 }],
];

const namesByMap = (prefix: string, kind: 'places' | 'teleports'): Lookup<ReadonlyMap<number, string | undefined>> =>
  fakeMap(() =>
    nameCounts
      .filter(([, counts]) => counts[kind] > 0)
      .flatMap(([mapIDs, counts]) =>
        mapIDs.map(mapID => [mapID, new Map(idsFrom(1, counts[kind]).map(id => [id, languageRawGet(`${prefix}${mapID}_${id}`)]))] as const),
      ),
  );

/** Names of places, by map id and place id. */
export const MapPlaceNameMap = namesByMap('map_place_name_', 'places');
/** Names of teleports, by map id and teleport id. */
export const MapTeleportNameMap = namesByMap('function_name_teleport_', 'teleports');
export const MapPlaceSetNameMap = names('map_place_set_name_', numbered([...idsFrom(1, 8), ...idsFrom(100, 110)]));
export const DungeonDifficultyMap = names('dungeon_difficulty_', { 1: 'normal', 2: 'elite', 3: 'nightmare' });
export const FunctionBuildingNameMap = names('function_name_building_', {
  4000002: 'training',
  4000003: 'pub',
  4000006: 'gold_mine',
  4000007: 'logging_camp',
  4000008: 'mine',
  4000019: 'guild_storage',
  4000020: 'guild_shop',
  4000021: 'guild_research',
  4000022: 'guild_task',
  4000023: 'guild_pray',
  4000024: 'guild_hall',
  4000025: 'guild_auction',
  4000026: 'guild_cooking',
  4000027: 'guild_game',
});

// biome-ignore format: a line holds five teleports
const teleportPoints: Readonly<Record<number, readonly (readonly [x: number, y: number])[]>> = {
  1: [
    [0, 0], [-160, -240], [160, -30], [-100, -260], [100, -420],
    [-150, -180], [-100, 200], [20, -400], [150, 20], [-150, 0],
    [150, -400], [150, -400], [-30, -130], [-150, 180], [160, 80],
  ],
  2: [[160, -380], [-20, -240], [160, -80], [-180, -100], [-140, 80]],
  103010101: [[150, -150]],
  103010102: [[-100, -360]],
  103010103: [[-140, 0]],
  103010104: [[150, 290]],
};

/** Positions of the teleports on the picture of their map, which is 720 × 1280 pixels. By map id and teleport id. */
export const MapTeleportPoint: Lookup<ReadonlyMap<number, { readonly x: number; readonly y: number; readonly z: number }>> = fakeMap(() =>
  Object.entries(teleportPoints).map(([mapID, points]) => [Number(mapID), new Map(points.map(([x, y], i) => [i + 1, { x, y, z: 0 }]))]),
);
