import type { MapObject } from '#content/map/mapOf';
import type { TiledMapData } from '#engine/tiled/mapData';

/** Cells along a tile's edge, the same number as in the path finder. */
const CELLS = 3;

type Corner = { x: number; y: number };

function isInside(x: number, y: number, corners: readonly Corner[]): boolean {
  let inside = false;
  for (let i = 0, j = corners.length - 1; i < corners.length; j = i++) {
    const to = corners[i];
    const from = corners[j];
    if (to.y > y !== from.y > y && x < ((y - to.y) * (from.x - to.x)) / (from.y - to.y) + to.x) inside = !inside;
  }
  return inside;
}

/** The cells of a map that can be walked on. A cell is closed if its tile is blocked, or if a block covers its centre or a corner. */
export class MapWalk {
  private readonly map: TiledMapData;
  private readonly columns: number;
  private readonly cellSize: number;
  private readonly closed: Uint8Array;
  private readonly layers: ReadonlyMap<string, readonly number[]>;
  private readonly flagOffset: number;

  constructor(map: TiledMapData) {
    this.map = map;
    this.columns = map.width * CELLS;
    this.cellSize = map.tileHeight / CELLS;
    this.layers = new Map(map.layers.map(({ name, data }) => [name, data]));
    this.flagOffset = (map.tilesets.find(({ name }) => name === 'FlagImage')?.firstGid ?? -2) + 2;
    const blocks = this.layers.get('blockLayer') ?? [];
    this.closed = new Uint8Array(this.columns * map.height * CELLS).map((_, cell) => (blocks[this.tileOf(cell)] ? 1 : 0));
    for (const block of map.groups.find(({ name }) => name === 'blockObjectLayer')?.objects ?? []) this.close(block);
  }

  private close({ x, y, width, height, points }: MapObject): void {
    const box = [0, 1, 3, 2].map(i => ({ x: (i & 1) * width, y: (i >> 1) * height }));
    const corners = (points ?? box).map(point => ({ x: (x + point.x) / this.cellSize, y: (y + point.y) / this.cellSize }));
    const [xs, ys] = [corners.map(corner => corner.x), corners.map(corner => corner.y)];
    for (let v = Math.floor(Math.min(...ys)); v <= Math.max(...ys); v++)
      for (let u = Math.floor(Math.min(...xs)); u <= Math.max(...xs); u++)
        if (isInside(u + 0.5, v + 0.5, corners) || [0, 1, 2, 3].some(i => isInside(u + (i & 1), v + (i >> 1), corners)))
          this.closed[u + v * this.columns] = 1;
  }

  private tileOf(cell: number): number {
    return Math.floor((cell % this.columns) / CELLS) + Math.floor(cell / this.columns / CELLS) * this.map.width;
  }
  cellOf({ x, y, width, height }: MapObject): number {
    return Math.floor((x + width / 2) / this.cellSize) + Math.floor((y + height / 2) / this.cellSize) * this.columns;
  }
  /** The number of the area, place or mist that a flag layer marks at a cell; 0 for none. */
  flagAt(layer: string, cell: number): number {
    const tile = this.layers.get(layer)?.[this.tileOf(cell)];
    return tile ? tile - this.flagOffset : 0;
  }

  /**
   * Returns all cells reachable from `starts`. `isMistClosed` tells which mists block the way. Calls `step` for each pair of neighbours, in
   * both directions.
   */
  reachableFrom(
    starts: readonly number[],
    isMistClosed?: (mist: number) => boolean,
    step?: (from: number, to: number) => void,
  ): Set<number> {
    const reached = new Set(starts.filter(cell => !this.closed[cell]));
    for (const cell of reached)
      for (const next of [cell - 1, cell + 1, cell - this.columns, cell + this.columns]) {
        if (this.closed[next] !== 0) continue;
        const mist = isMistClosed && this.flagAt('mistAreaLayer', next);
        if (mist && isMistClosed(mist)) continue;
        step?.(cell, next);
        reached.add(next);
      }
    return reached;
  }

  /** Whether any cell of `reached` lies within `distance` cells of `cell`, also diagonally. */
  isNear(reached: ReadonlySet<number>, cell: number, distance: number): boolean {
    for (let v = -distance; v <= distance; v++)
      for (let u = -distance; u <= distance; u++) if (reached.has(cell + u + v * this.columns)) return true;
    return false;
  }
}
