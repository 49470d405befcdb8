/*
 * Compares two costs on the world map: path searches against PathFinding.js, and frames of the
 * whole map against frames of a small section. Both read the built map data and hand two closures
 * to `timeRatio`, with all preparation done beforehand so that it isn't timed. Each checks first
 * that its two sides are comparable: found ways must equal those of a plain search, and both maps
 * must draw equally many pictures. A mismatch throws instead of giving a ratio.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import library from 'pathfinding';
import { chance } from '#art/brush/chance';
import type { Painter } from '#engine/backend';
import { Camera, Canvas } from '#engine/canvas';
import { Node } from '#engine/node';
import { openScene } from '#engine/scene';
import type { TiledMapData } from '#engine/tiled/mapData';
import { TiledMap } from '#engine/tiled/tiledMap';
import { TiledRecord } from '#engine/tiled/tiledRecord';
import { WorldTileMapPath } from '#map/MapConst';
import { AStarFinder } from '#map/path/AStarFinder';
import { plainSearch } from '#map/path/plainSearch.testing';
import { calcBlockTripleTile, thirdCellKey } from '#map/tiles/blockPolygons';
import { builtContent } from '#scripts/content/built';
import { type Measure, timeRatio } from './measure';

export const mapMeasures: Measure[] = [
  { name: "path searches on the world map, to PathFinding.js's A*", goal: 0.2, better: 'lower', run: searches },
  { name: 'frame on the whole world map, to one on 40 × 40 tiles of it', goal: 1.1, better: 'lower', run: frames },
];

/**
 * Parses the file anew on each call, so the two measures share no map object.
 */
const world = (): TiledMapData => JSON.parse(readFileSync(join(builtContent(), 'resources', `${WorldTileMapPath}1.json`), 'utf8'));
const objectsOf = (map: TiledMapData, group: string) => map.groups.find(({ name }) => name === group)?.objects ?? [];

/** Compares path searches between the monsters' points, along walkable cells. The library needs a new copy of its grid for each search. */
function searches(): number {
  const map = world();
  // Each tile is divided into 3 × 3 cells, and paths run on these cells.
  const cell = map.tileHeight / 3;
  const polygons = calcBlockTripleTile(objectsOf(map, 'blockObjectLayer'), cell, () => {});
  const tiles = map.layers.find(({ name }) => name === 'blockLayer')?.data ?? [];
  const random = chance(3);
  // With random numbers from 0 to below 1, both coordinates lie between -15 and 15. That leaves
  // ten cells up to the edge of the library's grid for detours.
  const anywhere = (): [number, number] => [Math.floor(random() * 31) - 15, Math.floor(random() * 31) - 15];

  const windows = objectsOf(map, 'monsterLayer')
    .filter((_, i) => i % 6 === 0)
    .map(point => {
      // The monster's cell becomes the origin, and all coordinates below are relative to it.
      const [left, top] = [Math.floor(point.x / cell), Math.floor(point.y / cell)];
      // A cell is blocked by a polygon or by its tile's entry in the block layer. Three cells
      // share a tile: columns 6, 7 and 8 all belong to tile column 2.
      const isWalkable = (x: number, y: number): boolean =>
        !polygons.has(thirdCellKey(left + x, top + y)) && !tiles[Math.floor((left + x) / 3) + Math.floor((top + y) / 3) * map.width];
      const side = Array.from({ length: 51 }, (_, i) => i - 25);
      const finder = new AStarFinder(isWalkable);
      // Draws 40 pairs and drops those without a path or with a blocked end, so both sides later
      // search the same solvable pairs.
      const ends = Array.from({ length: 40 }, () => [anywhere(), anywhere()] as const).filter(([from, to]) => {
        const path = finder.findPath(0, 0, ...from, ...to);
        // The first number of a path's first entry tells how many points follow it, and `slice`
        // takes just these. If neither search finds a way, both sides become 'undefined' and count
        // as equal.
        if (String(path?.slice(1, path[0][0] + 1)) !== String(plainSearch(isWalkable, from, to, false) ?? undefined))
          throw new Error(`the way from ${from} to ${to} is not that of the rule`);
        return path && isWalkable(...from) && isWalkable(...to);
      });
      // Rows come first, so `y` is the outer index. Position -25 lands at index 0 and 25 at index
      // 50.
      return { finder, ends, grid: new library.Grid(side.map(y => side.map(x => Number(!isWalkable(x, y))))) };
    });

  const other = new library.AStarFinder({ diagonalMovement: library.DiagonalMovement.Always, heuristic: library.Heuristic.manhattan });
  return timeRatio(
    () => {
      for (const { finder, ends } of windows)
        for (const [from, to] of ends) AStarFinder.freePath(finder.findPath(0, 0, from[0], from[1], to[0], to[1]));
    },
    () => {
      // Adds 25 to turn relative coordinates into grid indices. The clone is timed too, as every
      // search needs one.
      for (const { grid, ends } of windows)
        for (const [from, to] of ends) other.findPath(from[0] + 25, from[1] + 25, to[0] + 25, to[1] + 25, grid.clone());
    },
    { rounds: 21 },
  );
}

/** Compares culling and drawing of all layers while the camera moves, with the map's whole scenery loaded. */
function frames(): number {
  const whole = world();
  const scene = openScene();
  const [village] = objectsOf(whole, 'otherObjectLayer').filter(object => 'pointID' in object && object.pointID === 'VillageCenter');
  // Object positions are divided by the tile height on both axes, here and for the static objects
  // below.
  const [middleX, middleY] = [village.x, village.y].map(at => Math.floor(at / whole.tileHeight));
  const picture = { name: '', id: '', width: 200, height: 120, isValid: true };

  // Builds a map from the square of `side` tiles at `left` and `top`, with its own camera. The
  // returned function draws 20 frames and gives the number of pictures drawn.
  const framesOn = (left: number, top: number, side: number) => {
    // Cuts the square out of a layer stored row by row. With a side of 40, index 85 is column 5 of
    // row 2. Places past the end of the data become 0, an empty tile.
    const within = (data: number[]) =>
      Array.from({ length: side ** 2 }, (_, i) => data[left + (i % side) + (top + Math.floor(i / side)) * whole.width] ?? 0);
    const eye = scene.add(new Node());
    const canvas = new Node();
    canvas.addComponent(Canvas, { camera: eye.addComponent(Camera), fit: false });
    const data = { ...whole, width: side, height: side, layers: whole.layers.map(layer => ({ ...layer, data: within(layer.data) })) };
    const map = scene.add(canvas).add(new Node()).addComponent(TiledMap, { data });
    for (const set of data.tilesets) for (const slot of set.images.keys()) map.setTileImage(set, slot, picture);
    // Turns tile coordinates into the slanted view. The tile 2 to the right of and 1 below the
    // section's corner gets x = 100 and y = `cornerY` - 180.
    const placeOf = (x: number, y: number): [number, number] => [
      (x - left - (y - top)) * 100,
      map.grid.cornerY - (x - left + y - top) * 60,
    ];
    const units = map.getLayer('unitLayer')!;
    for (const object of objectsOf(whole, 'staticLayer')) {
      const [x, y] = [object.x / whole.tileHeight, object.y / whole.tileHeight];
      // Skips objects outside the section, so the small map holds only the scenery on its own
      // tiles.
      if (x < left || y < top || x >= left + side || y >= top + side) continue;
      const record = new TiledRecord(units);
      record.setPosition(...placeOf(x, y));
      record.onShow = () => void record.getRender(picture);
      units.link(record);
    }
    // Both maps look at the same tile of the world, although its position differs between them.
    const [eyeX, eyeY] = placeOf(middleX, middleY);
    let drawn = 0;
    // Only counts pictures, so the measure covers the work up to the painter and no real drawing.
    const painter: Painter = { view() {}, fade() {}, drawRaised() {}, picture: () => void drawn++ };
    return (): number => {
      drawn = 0;
      for (let step = 0; step < 20; step++) {
        // No whole numbers. With these, rounding would decide whether a picture touches the view.
        eye.setPosition(eyeX + 5 * step + 0.37, eyeY + 0.37);
        // Has to follow the camera's move, since the layers rendered next depend on what is in
        // view.
        map.updateTileMapCulling();
        for (const layer of map.layers) layer.render(painter);
      }
      return drawn;
    };
  };
  const large = framesOn(0, 0, whole.width);
  const small = framesOn(middleX - 20, middleY - 20, 40);
  // Equal counts show that the small section reaches beyond the view on all sides the camera
  // passes. Otherwise its frames would be cheaper for having less to draw.
  if (large() !== small()) throw new Error("the two maps don't show the same");
  return timeRatio(large, small);
}
