/**
 * The part of a tile that a ground covers is written in four letters, one for each edge, clockwise from the upper corner:
 * "f" is covered, "-" bare, a digit says where the ground ends along the edge, "a" to "d" where it begins.
 */
export const FULL = 'ffff';
export const BARE = '----';

export const tileWidth = 200;
export const tileHeight = 120;

/** A place within a tile: its shares, from 0 to 1, of the way to the lower right and to the lower left. */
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
  // The step is counted from the covered corner, so that both tiles of an edge agree.
  const step = Math.min(ends.length - 1, Math.floor((Math.max(from, to) / Math.abs(from - to)) * ends.length));
  return (from > 0 ? ends : begins)[step];
}

/** The letters of a tile. Each number tells how deep inside the ground a corner lies; 0 and less is outside. */
export function codeOf(top: number, right: number, bottom: number, left: number): string {
  if (top <= 0 && right <= 0 && bottom <= 0 && left <= 0) return BARE;
  return edgeLetter(top, right) + edgeLetter(right, bottom) + edgeLetter(bottom, left) + edgeLetter(left, top);
}

export interface Outline {
  /** Convex, clockwise on the screen. */
  polygon: Spot[];
  /** The polygon's sides at which the ground ends. */
  borders: (readonly [from: Spot, to: Spot])[];
  /** Where two borders of a square outline meet, and whether the ground lies around it. */
  bend?: { at: Spot; isHollow: boolean };
}

/** The outline for a tile's letters. A square one follows the edges of the tiles, as walls do; its polygon then begins where it bends. */
export function outlineOf(code: string, isSquare = false): Outline {
  const polygon: Spot[] = [];
  const leaving: number[] = [];
  corners.forEach((from, i) => {
    const to = corners[(i + 1) % 4];
    const along = (share: number): Spot => [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
    const end = ends.indexOf(code[i]);
    const begin = begins.indexOf(code[i]);
    if (code[i] === 'f' || end >= 0) polygon.push(from);
    if (end >= 0) leaving.push(polygon.push(along((end + 0.5) / ends.length)) - 1);
    if (begin >= 0) polygon.push(along(1 - (begin + 0.5) / ends.length));
  });
  const [last] = leaving;
  if (isSquare && leaving.length === 1) {
    const from = polygon[last];
    const to = polygon[(last + 1) % polygon.length];
    const onSide = ([u]: Spot) => u === 0 || u === 1;
    if (onSide(from) !== onSide(to)) {
      const at: Spot = onSide(from) ? [to[0], from[1]] : [from[0], to[1]];
      const rest = [...polygon.slice(last + 1), ...polygon.slice(0, last + 1)];
      return {
        polygon: [at, ...rest],
        borders: [
          [from, at],
          [at, to],
        ],
        bend: { at, isHollow: rest.length > 3 },
      };
    }
  }
  return { polygon, borders: leaving.map(i => [polygon[i], polygon[(i + 1) % polygon.length]]) };
}

export function covers({ borders, bend }: Outline, [u, v]: Spot): boolean {
  const isInside = ([from, to]: readonly [Spot, Spot]) => (to[0] - from[0]) * (v - from[1]) - (to[1] - from[1]) * (u - from[0]) > 0;
  return bend?.isHollow ? borders.some(isInside) : borders.every(isInside);
}

/** Where a spot lies on the screen, seen from the tile's middle, with y down. */
export const onScreen = ([u, v]: Spot) => [((u - v) * tileWidth) / 2, ((u + v - 1) * tileHeight) / 2] as const;
