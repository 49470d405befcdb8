import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { ElementTowerAreaRelationMap, TrailTowerAreaRelationMap } from '#map/areas/AreaConst';
import { hallOf, topFloor } from './towers';

test('every floor of every tower has a hall that the client knows', () => {
  const lacking = Array.from({ length: 8 }, (_, tower) => tower).flatMap(tower => {
    const known = tower ? ElementTowerAreaRelationMap : TrailTowerAreaRelationMap;
    const halls = new Set(Array.from({ length: topFloor }, (_, i) => hallOf(tower, i + 1)));
    return [...halls].filter(hall => !known[hall] || !existsSync(new URL(`maps/TowerTileMap${hall}.ts`, import.meta.url)));
  });
  expect(lacking).toEqual([]);
});
