import { onScreen, outlineOf } from '#art/land/ground/outline';
import type { Field } from './Field';

type Tile = readonly [x: number, y: number];

/** The edge tiles of plateaus, in runs. Each run is what the player sees as one wall, or as one rim at the side that faces away. */
export function wallsOf(heights: Field): Tile[][] {
  const { width, height } = heights.size;
  const seen = new Set<number>();
  const ways = (x: number, y: number) => outlineOf(heights.code(x, y)).borders.map(border => border.map(onScreen));
  const isFacing = (x: number, y: number) => ways(x, y).some(([from, to]) => to[0] - from[0] < -20);
  const walls: Tile[][] = [];
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      const wall: Tile[] = [];
      const isWall = isFacing(x, y);
      const open: Tile[] = [[x, y]];
      while (open.length) {
        const [u, v] = open.pop()!;
        if (u < 0 || v < 0 || u >= width || v >= height || seen.has(u + v * width)) continue;
        if (!ways(u, v).length || isFacing(u, v) !== isWall) continue;
        seen.add(u + v * width);
        wall.push([u, v]);
        open.push([u + 1, v], [u - 1, v], [u, v + 1], [u, v - 1]);
      }
      if (wall.length) walls.push(wall);
    }
  return walls;
}
