import type { Point } from '#engine/node';
import type { TiledObject } from '#engine/tiled/mapData';
import { entryOf } from '../lists';

export interface BlockPolygon {
  /** The id of the polygon's object. */
  readonly id: number;
  /** Local positions; shared by all cells that the polygon touches. */
  readonly points: readonly Point[];
  /** Only on cells that are partly covered: the ends of the edges that pass near, by their index, for units to slide along. */
  readonly posIndex?: Map<number, Point>;
}
/** The polygons that touch one third-cell. A list, since units go through it at every step along a wall. */
export type BlockPolygons = readonly BlockPolygon[];
/** The polygons of each third-cell, by `thirdCellKey`. */
export type BlockMap = ReadonlyMap<number, BlockPolygons>;

export const thirdCellKey = (x: number, y: number): number => 1000 * x + y;

/** Tests by the even-odd rule. */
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
 * Finds the third-cells that the objects block. `cell`: the edge of a third-cell in the objects' space. `toLocal` turns a point of that
 * space into a local position, in place.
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

/** A rectangle is at least one cell large. */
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

/** The count for a cell that lies wholly inside a polygon: its middle and its four corners. */
const WHOLE = 5;

/** How many of a cell's five points the polygon holds. The corner that belongs to a vertex's cell always counts. */
function coverTest(points: readonly Point[], vertexCells: readonly Point[], cell: number): (x: number, y: number) => number {
  const corners = new Map(vertexCells.map(({ x, y }) => [thirdCellKey(x, y), 1]));
  const holds = (x: number, y: number): number => Number(isInPoly(x * cell, y * cell, points));
  const corner = (x: number, y: number): number => entryOf(corners, thirdCellKey(x, y), () => holds(x, y));
  return (x, y) => holds(x + 0.5, y + 0.5) + corner(x, y) + corner(x + 1, y) + corner(x, y + 1) + corner(x + 1, y + 1);
}

/** Every cell of the least rectangle that holds the given ones. */
function eachCellAround(cells: readonly Point[], visit: (x: number, y: number) => void): void {
  const xs = cells.map(({ x }) => x);
  const ys = cells.map(({ y }) => y);
  const left = Math.min(...xs);
  const right = Math.max(...xs);
  const top = Math.min(...ys);
  const bottom = Math.max(...ys);
  for (let x = left; x <= right; x++) for (let y = top; y <= bottom; y++) visit(x, y);
}
