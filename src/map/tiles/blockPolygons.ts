import type { Point } from '#engine/node';
import type { TiledObject } from '#engine/tiled/mapData';
import { entryOf } from '../lists';

export interface BlockPolygon {
  /** Id of the polygon's map object. */
  readonly id: number;
  /** Corners as local positions. Shared by all cells that the polygon touches. */
  readonly points: readonly Point[];
  /** End points of the edges near this cell, by their index. Units slide along these edges. Undefined if the cell is completely covered. */
  readonly posIndex?: Map<number, Point>;
}
/** Polygons that touch one third-cell. */
export type BlockPolygons = readonly BlockPolygon[];
/** Polygons by the `thirdCellKey` of each third-cell. */
export type BlockMap = ReadonlyMap<number, BlockPolygons>;

export const thirdCellKey = (x: number, y: number): number => 1000 * x + y;

/** Tests whether a point is inside a polygon, with the even-odd rule. */
export function isInPoly(x: number, y: number, points: readonly Readonly<Point>[]): boolean {
  let inside = false;
  for (let i = 0, j = points.length - 1; i < points.length; j = i++) {
    const a = points[i];
    const b = points[j];
    if (a.y > y !== b.y > y && x < ((y - a.y) * (b.x - a.x)) / (b.y - a.y) + a.x) inside = !inside;
  }
  return inside;
}

/**
 * Finds the third-cells that objects block. `cell` is the length of a cell's edge in the objects' coordinates. `toLocal` converts a point
 * from these coordinates to a local position, in place.
 */
export function calcBlockTripleTile(objects: readonly TiledObject[], cell: number, toLocal: (point: Point) => void): BlockMap {
  const map = new Map<number, BlockPolygon[]>();
  for (const object of objects) {
    const { id } = object;
    const points = outlineOf(object, cell);
    const cells = points.map(({ x, y }) => ({ x: Math.floor(x / cell), y: Math.floor(y / cell) }));
    const coverOf = coverTest(points, cells, cell);
    eachCellAround(cells, (x, y) => {
      const cover = coverOf(x, y);
      if (!cover) return;
      const polygon = cover < WHOLE ? { id, points, posIndex: new Map() } : { id, points };
      entryOf(map, thirdCellKey(x, y), () => []).push(polygon);
    });
    points.forEach((point, i) => {
      const j = (i || points.length) - 1;
      eachCellAround([cells[j], cells[i]], (x, y) =>
        map
          .get(thirdCellKey(x, y))
          ?.find(polygon => polygon.id === id)
          ?.posIndex?.set(j, points[j])
          .set(i, point),
      );
    });
    points.forEach(toLocal);
  }
  return map;
}

/** Returns the outline of an object. Rectangles are enlarged to at least one cell. */
function outlineOf({ x, y, width, height, points }: TiledObject, cell: number): Point[] {
  if (points) return points.map(point => ({ x: x + point.x, y: y + point.y }));
  const right = x + Math.max(width, cell);
  const bottom = y + Math.max(height, cell);
  return [
    { x, y },
    { x, y: bottom },
    { x: right, y: bottom },
    { x: right, y },
  ];
}

/** The number of points inside the polygon for a completely covered cell: its centre and four corners. */
const WHOLE = 5;

/**
 * Returns a function that counts how many of a cell's five points are inside the polygon. Corners that belong to a vertex's cell always
 * count.
 */
function coverTest(points: readonly Point[], vertexCells: readonly Point[], cell: number): (x: number, y: number) => number {
  const corners = new Map(vertexCells.map(({ x, y }) => [thirdCellKey(x, y), 1]));
  const holds = (x: number, y: number): number => Number(isInPoly(x * cell, y * cell, points));
  const corner = (x: number, y: number): number => entryOf(corners, thirdCellKey(x, y), () => holds(x, y));
  return (x, y) => holds(x + 0.5, y + 0.5) + corner(x, y) + corner(x + 1, y) + corner(x, y + 1) + corner(x + 1, y + 1);
}

/** Visits all cells of the smallest rectangle that contains the given cells. */
function eachCellAround(cells: readonly Point[], visit: (x: number, y: number) => void): void {
  const xs = cells.map(({ x }) => x);
  const ys = cells.map(({ y }) => y);
  const left = Math.min(...xs);
  const right = Math.max(...xs);
  const top = Math.min(...ys);
  const bottom = Math.max(...ys);
  for (let x = left; x <= right; x++) for (let y = top; y <= bottom; y++) visit(x, y);
}
