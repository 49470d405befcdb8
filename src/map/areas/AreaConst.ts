import { idsFrom, OneAreaWorldMapIDs } from '../MapConst';

/** Areas to load together with each area, in order. One area may list another without being listed by it. */
export type AreaRelations = Readonly<Record<number, readonly number[] | undefined>>;
/** The relations of each map's areas, by map id. */
export type AreaRelationMap = Readonly<Record<number, AreaRelations | undefined>>;

/** Relates each area of a road to the previous and the next one. */
const road = (areas: readonly number[]): AreaRelations =>
  Object.fromEntries(areas.map((area, i) => [area, [areas[i - 1], areas[i + 1]].filter(Boolean)]));
const each = (mapIDs: readonly number[], areas: AreaRelations): AreaRelationMap => Object.fromEntries(mapIDs.map(id => [id, areas]));
const oneArea = (...mapIDs: number[]): AreaRelationMap => each(mapIDs, road([1]));

export const WorldAreaRelationMap: AreaRelationMap = {
  1: {
    ...road([1, 2]),
    ...road([...idsFrom(3, 16), ...idsFrom(18, 22), 29, ...idsFrom(23, 28), 51, ...idsFrom(30, 50)]),
    9: [8, 10, 11],
    11: [9, 10, 12, 13],
    13: [11, 12, 14],
  },
  2: {
    ...road([3, ...idsFrom(5, 13), 15]),
    1: [2, 4],
    2: [1, 3],
    3: [2, 4, 5],
    4: [1, 3],
    14: [13, 15],
    15: [13, 16, 22, 19],
    16: [15, 17, 18],
    17: [16, 18],
    18: [16, 19],
    19: [15, 20, 21],
    20: [19, 21],
    21: [19],
    22: [15, 24],
    23: [24],
    24: [22, 23],
    ...road(idsFrom(25, 33)),
  },
  ...each([...OneAreaWorldMapIDs, 104030101], { 1: [1] }),
  // There are no tile maps for these yet. New maps need relations that fit their areas.
  ...each(
    [...idsFrom(103010101, 103010104), ...idsFrom(104010101, 104010103), 104010201, ...idsFrom(104020101, 104020104), 104030104, 104050101],
    road(idsFrom(1, 6)),
  ),
};

const templeAreas: AreaRelations = {
  1: [2, 15],
  2: [1, 3, 15, 13],
  3: [2, 12, 4],
  4: [5, 12, 3],
  5: [4, 6, 11, 12],
  6: [5, 7, 11, 14],
  7: [6, 8, 14],
  8: [7, 9, 14, 16],
  9: [8, 10, 16, 13, 15],
  10: [9, 11, 12, 13, 14, 16],
  11: [5, 6, 12, 10, 14],
  12: [3, 4, 5, 11, 10, 13],
  13: [2, 9, 10, 12, 15],
  14: [6, 7, 8, 10, 11, 16],
  15: [1, 2, 9, 13],
  16: [9, 8, 10, 14],
};

/** The map ids of a dungeon: three sets of four floors. */
const floors = (dungeon: number): number[] => [100, 200, 300].flatMap(set => idsFrom(dungeon + set + 1, dungeon + set + 4));

export const ScrollDungeonAreaRelationMap = oneArea(...floors(201010000), ...floors(201020000), 205010101);
export const SummonDungeonAreaRelationMap: AreaRelationMap = {
  ...ScrollDungeonAreaRelationMap,
  ...oneArea(...floors(201030000)),
  206010101: { ...templeAreas, 1: [] },
};
export const HavocTempleDungeonAreaRelationMap: AreaRelationMap = { 206010101: templeAreas };
export const ThreeKingdomsDungeonAreaRelationMap = oneArea(206020101);
export const DragonNestDungeonAreaRelationMap = oneArea(2070101, 2070201, 2070301);
export const ArenaAreaRelationMap = oneArea(1, 2020201);
export const TrailTowerAreaRelationMap = oneArea(204010101, 204060101);
export const ElementTowerAreaRelationMap = oneArea(...idsFrom(2, 8).map(tower => 204000101 + tower * 10000));
export const GuildAreaRelationMap = oneArea(1);
export const GuildBossAreaRelationMap = oneArea(203010101);
