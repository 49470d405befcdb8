import type { Spot } from './sheets';
import type { Shelves } from './shelves';

interface ErasableGroup {
  /** The spots to erase. */
  readonly spots: readonly Spot[];
  /** The frame in which the latest of them was drawn. */
  readonly latest: number;
}

/** The latest frame that drew one of the spots. Released spots don't count, since they are no longer in use. */
export const lastDrawn = (spots: readonly Spot[]): number =>
  spots.reduce((latest, { frame, releasedIn }) => (releasedIn > frame ? latest : Math.max(latest, frame)), 0);

/**
 * Chooses which spots to erase to make room for a rectangle: the group that has been unused the longest, either neighbours on one shelf or
 * all spots of adjacent shelves. Returns null if every group that is large enough was drawn since `frame`.
 */
export function findErasable(spots: readonly Spot[], shelves: Shelves, width: number, height: number, frame: number): ErasableGroup | null {
  const byShelf = new Map<number, Spot[]>();
  for (const spot of spots) {
    const row = byShelf.get(spot.place!.y);
    if (row) row.push(spot);
    else byShelf.set(spot.place!.y, [spot]);
  }
  const rows = shelves.rows.map(row => ({ ...row, spots: byShelf.get(row.y) ?? [] }));
  let best: ErasableGroup | null = null;
  const offer = (spots: readonly Spot[]): void => {
    const latest = lastDrawn(spots);
    if (latest >= frame || (best && best.latest <= latest)) return;
    best = { spots, latest };
  };
  for (const [i, row] of rows.entries()) {
    if (shelves.suits(row.height, height)) for (const neighbours of stretches(row.spots, width, shelves.size)) offer(neighbours);
    let high = 0;
    const cleared: Spot[] = [];
    for (let j = i; j < rows.length && high < height; j++) {
      high += rows[j].height;
      cleared.push(...rows[j].spots);
    }
    if (high >= height) offer(cleared);
  }
  return best;
}

/** For each spot, the shortest run of neighbours from there that frees `width`. */
function* stretches(spots: readonly Spot[], width: number, size: number): Generator<readonly Spot[]> {
  const row = [...spots].sort((a, b) => a.place!.x - b.place!.x);
  const startOf = (i: number): number => (i > 0 ? row[i - 1].place!.x + row[i - 1].place!.width : 0);
  const endOf = (i: number): number => (i < row.length - 1 ? row[i + 1].place!.x : size);
  for (let first = 0, last = 0; first < row.length; first++) {
    last = Math.max(first, last);
    while (last < row.length - 1 && endOf(last) - startOf(first) < width) last++;
    if (endOf(last) - startOf(first) >= width) yield row.slice(first, last + 1);
  }
}
