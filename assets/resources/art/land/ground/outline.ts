/**
 * The part of a tile that a ground covers is written in four letters, one for each edge, clockwise from the upper corner:
 * "f" is covered, "-" bare, a digit says where the ground ends along the edge, "a" to "d" where it begins.
 */
export const FULL = 'ffff';
export const BARE = '----';

export const tileWidth = 200;
export const tileHeight = 120;

/** Within a tile, from 0 to 1 towards the lower right and towards the lower left. */
export type Spot = readonly [u: number, v: number];

const corners: readonly Spot[] = [
  [0, 0],
  [1, 0],
  [1, 1],
  [0, 1],
];
const ends = '0123';
const begins = 'abcd';

function edgeLetter(from: number, to: number): string {
  if (from > 0 === to > 0) return from > 0 ? 'f' : '-';
  // Counted from the covered corner, so that both tiles of an edge agree.
  const step = Math.min(ends.length - 1, Math.floor((Math.max(from, to) / Math.abs(from - to)) * ends.length));
  return (from > 0 ? ends : begins)[step];
}

/** From how deep inside the ground each corner lies. */
export function codeOf(top: number, right: number, bottom: number, left: number): string {
  if (top <= 0 && right <= 0 && bottom <= 0 && left <= 0) return BARE;
  return edgeLetter(top, right) + edgeLetter(right, bottom) + edgeLetter(bottom, left) + edgeLetter(left, top);
}

export interface Outline {
  /** Convex, clockwise on the screen. */
  polygon: Spot[];
  /** Those of its sides where the ground ends. */
  borders: (readonly [from: Spot, to: Spot])[];
}

export function outlineOf(code: string): Outline {
  const polygon: Spot[] = [];
  const leaving: number[] = [];
  corners.forEach((from, i) => {
    const to = corners[(i + 1) % 4];
    const along = (share: number): Spot => [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
    const [end, begin] = [ends.indexOf(code[i]), begins.indexOf(code[i])];
    if (code[i] === 'f' || end >= 0) polygon.push(from);
    if (end >= 0) leaving.push(polygon.push(along((end + 0.5) / ends.length)) - 1);
    if (begin >= 0) polygon.push(along(1 - (begin + 0.5) / ends.length));
  });
  return { polygon, borders: leaving.map(i => [polygon[i], polygon[(i + 1) % polygon.length]]) };
}

export const covers = ({ borders }: Outline, [u, v]: Spot): boolean =>
  borders.every(([from, to]) => (to[0] - from[0]) * (v - from[1]) - (to[1] - from[1]) * (u - from[0]) > 0);

/** From the tile's middle, y down. */
export const onScreen = ([u, v]: Spot) => [((u - v) * tileWidth) / 2, ((u + v - 1) * tileHeight) / 2] as const;
