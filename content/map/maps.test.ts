/*
 * Checks the finished world maps as data, with no game running. Three helpers built once from the
 * homeland's data (its objects, a `MapWalk` and `cellOf`) serve the tests of areas and mists,
 * while the later tests gather their own data from the maps, texts, pictures or a freshly built
 * room. Most of them collect offenders into a list and expect it to be empty, so a failure names
 * the culprits. Where such a list could be empty for lack of input, a count is checked first.
 */
import '#art/folders/all';
import { describe, expect, test } from 'vitest';
import { BARE, codeOf, FULL, onScreen, outlineOf } from '#art/land/ground/outline';
import { landmarkQuads, landmarks } from '#art/land/landmarks/landmarks';
import { buildings, maps, mists, tasks, teleports } from '#content/world';
import { findPicture } from '#engine/picture';
import { pb } from '#protocol/pb';
import { MapWalk } from '#scripts/content/MapWalk';
import { story } from '../tasks/story';
import { type MapObject, mapOf } from './mapOf';
import { type ThemeName, themes } from './plan/themes';
import { point } from './plan/things';
import { room } from './room';
import texts from './texts';
import { functionAnimations, staticId, staticLayouts } from './unitLayouts';
import { badlands } from './world/badlands';
import { island } from './world/island';
import { lowlands } from './world/lowlands';
import { farLand, homeland, northland, worldMaps } from './world/worldMaps';

const TELEPORT = pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_TELEPORTATION;
const objects: MapObject[] = homeland.data.groups.flatMap(group => group.objects);
const walk = new MapWalk(homeland.data);
/**
 * The name must exist on the homeland map, since the `!` only quiets the type checker when `find`
 * returns undefined.
 */
const cellOf = (name: string) => walk.cellOf(objects.find(({ pointID }) => pointID === name)!);

describe('the first map', () => {
  test.each([
    ['NovicePoint', 1, 1, 0],
    ['monster1001008', 1, 1, 0],
    ['monster1001012', 1, 1, 0],
    ['monster1001013', 1, 1, 0],
    ['ChasingPoint', 1, 1, 0],
    ['ChasingPoint1', 2, 1, 10],
    ['ChasingPoint2', 2, 1, 10],
    ['VillageCenter', 3, 2, 0],
    [`task${buildings.pub.id}`, 3, 8, 5],
    ['Area1_1', 4, 12, 0],
  ])('has %s in area %i, place %i and mist %i', (name, ...flags) => {
    // The order of these layers must match the three numbers in each row of the table, which
    // `flags` collects.
    expect(['areaLayer', 'worldAreaLayer', 'mistAreaLayer'].map(layer => walk.flagAt(layer, cellOf(name)))).toEqual(flags);
  });

  test.each([
    [mists.island.id, 'NovicePoint', tasks.islandMist, tasks.leaveIsland],
    [mists.village.id, 'VillageCenter', tasks.villageMist, tasks.clearFields],
    [mists.pass.id, 'VillageCenter', tasks.passMist, tasks.passTeleport],
    [mists.caves.id, 'VillageCenter', tasks.cavesMist, tasks.ferryTeleport],
    [mists.ruins.id, 'VillageCenter', tasks.beatSlimeKing, tasks.beatStoneKing],
    [mists.graveyard.id, 'VillageCenter', tasks.beatStoneKing, tasks.beatCaptain],
  ])('has no way round mist %i', (mist, start, before, behind) => {
    // Only the mist under test counts as closed here. A way round it through the area of another
    // mist would therefore show up.
    const reached = walk.reachableFrom([cellOf(start)], closed => closed === mist);
    // The task before the mist must be reachable too. Otherwise a walk that gets nowhere would
    // pass.
    expect([before, behind].map(({ id }) => reached.has(cellOf(`task${id}`)))).toEqual([true, false]);
  });
});

test('who travels to a place has nothing to gather within reach: his heroes stay with him while he looks around', () => {
  // The distance in pixels at which a hero with far-seeing talents still sees a tree.
  const reach = 490;
  const near = [homeland, northland, farLand].flatMap(({ id, data, units }) => {
    const spots = data.groups.flatMap<MapObject>(group => group.objects).filter(({ pointID }) => pointID?.startsWith('material'));
    // The teleport below the windmill leads into a camp, where nobody goes off to gather.
    const portals = units.filter(({ type, unit }) => type === TELEPORT && (id !== homeland.id || unit !== teleports.fields.id));
    return portals.flatMap(({ unit, at }) =>
      spots.flatMap(({ x, y, pointID }) => {
        // Objects measure both axes in units of the tile's height, so x is divided by `tileHeight`
        // as well. The portal's `at` is already in tiles.
        const [column, row] = [x / data.tileHeight - at[0], y / data.tileHeight - at[1]];
        // Turns the offset in tiles into pixels on the isometric screen. Three columns and one row
        // further on, for example, is one tile width to the side and two tile heights down.
        const distance = Math.hypot(((column - row) * data.tileWidth) / 2, ((column + row) * data.tileHeight) / 2);
        return distance < reach ? [`${id}: ${pointID} is ${Math.round(distance)} from portal ${unit}`] : [];
      }),
    );
  });
  expect(near).toEqual([]);
});

test('the story sends nobody to a place that the map lacks', () => {
  const prefix = `map_place_name_${maps.homeland.id}_`;
  // The places get the same prefix as the text keys, so that both can be compared directly.
  const here = new Set([...island, ...lowlands, ...badlands].map(({ place }) => prefix + place));
  const portals = Object.entries(texts).flatMap(([key, name]) => (key.startsWith('function_name_teleport_') ? [name] : []));
  const lacking = Object.entries(texts).flatMap(([key, name]) =>
    key.startsWith(prefix) && !here.has(key) && !portals.includes(name) ? [name] : [],
  );
  // Only story texts with a line break count as directions.
  const ways = story.flatMap(({ text }) => (text.includes('\n') ? [text] : []));
  // Both lists need more than five entries, or the next check could pass without comparing
  // anything.
  expect([lacking.length, ways.length].every(count => count > 5)).toBe(true);
  expect(ways.filter(way => lacking.some(name => way.includes(name)))).toEqual([]);
});

test('neighbouring tiles agree on where a ground ends', () => {
  for (const [upper, lower] of [
    [0.3, -0.9],
    [-0.5, 0.5],
    [0.01, -2],
    [-0.25, 0.75],
  ]) {
    // Keeps the outline's spots on one vertical edge of the tile, without the corners, whose
    // second coordinate is whole.
    const onEdge = (code: string, u: number) => outlineOf(code).polygon.flatMap(spot => (spot[0] === u && spot[1] % 1 ? spot[1] : []));
    // `codeOf` takes the corners clockwise from the upper left. `upper` and `lower` are thus the
    // right edge of this tile and the left edge of its neighbour below, and their signs differ, so
    // the border crosses that edge once.
    const crossing = onEdge(codeOf(1, upper, lower, 1), 1);
    expect(crossing).toHaveLength(1);
    expect(onEdge(codeOf(upper, -1, -1, lower), 0)).toEqual(crossing);
  }
  // A depth of exactly 0 counts as uncovered.
  expect([codeOf(1, 1, 1, 1), codeOf(0, -1, 0, -1)]).toEqual([FULL, BARE]);
});

test('the open water goes on beyond the map without a border', () => {
  for (const { data } of worldMaps)
    for (const { data: tiles, beyond } of data.layers.filter(layer => layer.beyond)) {
      const { width } = data;
      // Tiles are stored row by row, so the first and last `width` entries are the top and bottom
      // rows.
      const top = tiles.slice(0, width);
      const bottom = tiles.slice(-width);
      for (const tile of [...top, ...bottom]) expect(beyond).toContain(tile);
    }
});

test('a cliff is of one stone as far as the player sees it', () => {
  const { layers, tilesets, width } = homeland.data;
  const { firstGid, images } = tilesets.find(({ name }) => name === 'GroundImage')!;
  const stones = new Map<number, string>();
  for (const { data, visible } of layers)
    data.forEach((tile, i) => {
      // Takes the stone and the four-character outline code from the picture's path. Hidden layers
      // and tiles outside this set give an empty string, which leaves both undefined.
      const [, stone, code] = /(\w+Cliff)\/2\/(.{4})/.exec((visible && images[tile - firstGid]) || '') ?? [];
      // The direction of a border decides. One that runs from 64 to 32 across the screen gives -32
      // and counts, while the reverse gives 32 and doesn't.
      const isSeen = code && outlineOf(code).borders.some(border => onScreen(border[1])[0] - onScreen(border[0])[0] < -20);
      if (isSeen) stones.set(i, stone);
    });
  // Looking only at the next tile and the one a row below finds each pair once.
  const beside = [...stones].flatMap(([i, stone]) =>
    [i + 1, i + width].flatMap(next => (stones.has(next) ? [[stone, stones.get(next)]] : [])),
  );
  expect(beside.length).toBeGreaterThan(100);
  expect(beside.filter(([one, other]) => one !== other)).toEqual([]);
});

const isDrawn = (path: string) => {
  const picture = findPicture(path);
  return !!picture && 'quads' in picture && picture.quads().every(({ corners }) => corners.every(Number.isFinite));
};

test('every picture that the maps and their units name is there', () => {
  // Picture names carry no file ending, hence the cut of four characters. Frames are numbered from
  // 0, so an animation of 8 frames is checked by its last, number 7.
  const paths = [
    ...worldMaps.flatMap(({ data }) => data.tilesets.flatMap(set => set.images.map(image => `Main/Map/${image.slice(0, -4)}`))),
    ...worldMaps.flatMap(({ data }) =>
      Object.values(data.staticImages).map(({ imageName }) => `Main/Map/TestTiledImageSet/${imageName.slice(3, -4)}`),
    ),
    ...functionAnimations.flatMap(([id, books]) =>
      books.map(
        ({ animateName: name, maxFrameCount }) =>
          `Main/Unit/Textures/Function/${id}/Animation/${name}/01/Function${id}_${name}01_${maxFrameCount - 1}`,
      ),
    ),
  ];
  expect([...new Set(paths)].filter(path => !isDrawn(path))).toEqual([]);
});

test.each(Object.entries(buildings))('the building %s moves when it is open and is a still ruin before', (_, { id }) => {
  const at = (motion: 'Idle' | 'Lock', picture: number) => landmarkQuads(landmarks.get(id)!, motion, picture);
  expect(at('Idle', 0)).not.toEqual(at('Idle', 2));
  expect(at('Lock', 0)).toEqual(at('Lock', 2));
  // The ruin must use another drawing, not just another pose of the same one.
  expect(at('Lock', 0)[0].drawing).not.toBe(at('Idle', 0)[0].drawing);
});

test('an inlay is flat enough for the map to draw it below the units', () => {
  // This is the lower edge, as `y` is the middle: a `y` of 0 and an `h` of 5 would just pass.
  const [{ y, h }] = new Map(staticLayouts).get(staticId('redMedallion'))!;
  expect(y + h / 2).toBeLessThanOrEqual(2.5);
});

test.each(Object.keys(themes) as ThemeName[])('a room of the theme %s can be crossed and not left', theme => {
  const map = mapOf(room([10, 10], theme, [point('StartPoint', [7.5, 7.5]), point('monster1', [2.5, 2.5], 1)]));
  const inRoom = new MapWalk(map);
  // Relies on the group with the monster coming before the one with the start point.
  const [enemy, start] = map.groups
    .flatMap(group => group.objects.filter(({ pointID }: MapObject) => pointID))
    .map(object => inRoom.cellOf(object));
  const reached = inRoom.reachableFrom([start]);
  expect(reached.has(enemy)).toBe(true);
  // Limits the walk to fewer than 1,296 cells, so that it fails if the walk spills far beyond the
  // room.
  expect(reached.size).toBeLessThan(12 * 12 * 9);
});
