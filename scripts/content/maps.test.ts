/*
 * Tests the map checks on small drawn maps and on the real temple map. `problemsOf` draws a sound
 * room, works one mistake into it and returns the problems found; the table of cases pairs each
 * mistake with its message. The temple test instead leaves the map alone and changes the plan of
 * its mists.
 */
import { expect, test } from 'vitest';
import templeMap from '#content/eventModes/maps/HavocTempleTileMap206010101';
import { drawMap } from '#content/map/mapOf';
import type { Thing, Zone } from '#content/map/plan/plan';
import { disc, rect } from '#content/map/plan/shapes';
import { circle, cluster, mistLamp, point, teleport } from '#content/map/plan/things';
import { room } from '#content/map/room';
import { type Table, table } from '#content/table';
import { pb } from '#protocol/pb';
import { checkMaps, mapPath, templePlan } from './maps';
import { Problems } from './problems';

const { MAP_PLACE_TYPE_FIELD, MAP_PLACE_TYPE_CAMP } = pb.MAP_PLACE_TYPE;

/**
 * What a case changes in the sound room: more things, other zone settings, a second zone or one
 * more table.
 */
interface Case {
  things?: Thing[];
  zone?: Partial<Zone>;
  beside?: Zone;
  rows?: Table;
}

function problemsOf({ things = [], zone, beside, rows }: Case): string[] {
  // "VillageCenter" is the place where walking starts, so every case has an entry at [9, 9].
  // `zone` is spread last and thereby overrides the place and the scatter.
  const plan = room([12, 12], 'meadow', [point('VillageCenter', [9, 9]), ...things], { place: 1, scatter: 0, ...zone });
  const { data } = drawMap({ ...plan, zones: [...plan.zones, ...(beside ? [beside] : [])] });
  const tables = [
    table('MapPlace', [
      { MapID: 1, PlaceID: 1, PlaceType: MAP_PLACE_TYPE_FIELD },
      { MapID: 1, PlaceID: 2, PlaceType: MAP_PLACE_TYPE_CAMP },
    ]),
    ...(rows ? [rows] : []),
  ].map(value => ({ file: '', value }));
  const problems = new Problems();
  // The file's name makes this world map 1, which is why the rows above have `MapID` 1.
  checkMaps({ maps: [{ file: 'worldTiledMap1.ts', value: data }], tables }, problems);
  return problems.list;
}

test('a sound map passes', () => expect(problemsOf({ things: [point('task1', [4, 4])] })).toEqual([]));

test.each<[string, Case]>([
  ['nobody can walk to the point "task1"', { things: [point('task1', [3, 6])], zone: { water: [rect(5, -9, 7, 21)] } }],
  ['the point "VillageCenter" stands twice', { things: [point('VillageCenter', [4, 4])] }],
  ['WorldMonsterUnit names the point "monster7", which is not there', { rows: table('WorldMonsterUnit', [{ MapID: 1, AreaPointID: 7 }]) }],
  ['the area 17 is not in the table of neighbours', { zone: { area: 17 } }],
  ['one can walk from area 1 to 3, which is not its neighbour', { beside: { area: 3, place: 1, land: [disc(4, 4, 4)] } }],
  ['the place 4 has no row in MapPlace', { zone: { place: 4 } }],
  ['"material1101" stands in a village or camp, where no hero gathers', { things: [cluster({ id: 5 }, 1, [4, 4])], zone: { place: 2 } }],
  ['the function unit 3 of type 2 has no row', { things: [teleport({ id: 3 }, [5, 5])] }],
  ['the circle 2 leads nowhere', { things: [circle({ id: 2 }, [5, 5])] }],
  [
    'nobody can walk to the function unit 6 of type 1',
    { things: [mistLamp({ id: 6 }, [3, 3])], zone: { mist: { id: 6, shape: disc(3, 3, 4.5) } } },
  ],
])('the build tells that %s', (message, mistake) => {
  // One mistake can cause several reports: circle 2 leads nowhere and also lacks its row. So the
  // list only has to contain the message.
  expect(problemsOf(mistake)).toContain(`worldTiledMap1.ts: ${message}`);
});

test.each([
  ['content/map/maps/worldTiledMap2.ts', 'Main/Map/World/TileMapRes/worldTiledMap2'],
  ['content/modes/maps/GuildBossTileMap203010101.ts', 'Main/Map/GuildBoss/TileMapRes/GuildBossTileMap203010101'],
])('%s is served as %s', (file, path) => expect(mapPath(file)).toBe(path));

test('a mist that asks for a kill beyond it keeps the last boss of the temple out of reach', () => {
  const { mists, bossIDs } = templePlan;
  // The last mist now asks for one kill of the last boss, who stands behind it. The shared plan is
  // copied, not altered.
  const greedy = { ...mists[mists.length - 1], MonsterIDs: bossIDs.slice(-1), MonsterCounts: [1] };
  const problems = new Problems();
  const maps = [{ file: 'HavocTempleTileMap206010101.ts', value: templeMap }];
  checkMaps({ maps, tables: [] }, problems, { ...templePlan, mists: [...mists.slice(0, -1), greedy] });
  // Exactly one problem is expected, so the real map must pass all other checks.
  expect(problems.list).toEqual([expect.stringContaining('nobody can reach the boss at "monster100": the last mist to lift is 11')]);
});
