/*
 * Checks that each floor's map id is known to the client's area table and has a map module in the
 * `maps` folder beside this test. The ids come from the same `hallOf` and `dungeonFloors` that the
 * content uses, so a new hall without its map fails here.
 */
import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import {
  type AreaRelationMap,
  ElementTowerAreaRelationMap,
  ScrollDungeonAreaRelationMap,
  SummonDungeonAreaRelationMap,
  TrailTowerAreaRelationMap,
} from '#map/areas/AreaConst';
import { dungeonFloors } from './dungeons';
import { hallOf, topFloor } from './towers';

const upTo = (count: number): number[] => Array.from({ length: count }, (_, i) => i + 1);
const hallsOf = (tower: number): number[] => upTo(topFloor).map(floor => hallOf(tower, floor));
const floors = dungeonFloors.map(({ map }) => map.id);

// A run by a scroll plays the same floors as one through the gate, but has maps of its own.
test.each<[string, AreaRelationMap, number[]]>([
  ['Tower', TrailTowerAreaRelationMap, hallsOf(0)],
  ['Tower', ElementTowerAreaRelationMap, upTo(7).flatMap(hallsOf)],
  ['SummonDungeon', SummonDungeonAreaRelationMap, floors],
  ['ScrollDungeon', ScrollDungeonAreaRelationMap, floors],
])('every floor has a %sTileMap that the client knows (%#)', (kind, known, maps) => {
  const isThere = (map: number): boolean => !!known[map] && existsSync(new URL(`maps/${kind}TileMap${map}.ts`, import.meta.url));
  // The set drops repeats, as a tower's 100 floors share one or two halls. Comparing with an empty
  // list makes a failure print the missing ids.
  expect([...new Set(maps)].filter(map => !isThere(map))).toEqual([]);
});
