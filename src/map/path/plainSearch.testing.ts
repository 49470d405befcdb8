/** A simple implementation of the path search. `AStarFinder` must find the same cells. */

type Cell = readonly [x: number, y: number];
interface Spot {
  readonly at: Cell;
  /**
   * Cost of the best way found so far from the start.
   */
  g: number;
  /**
   * Estimated cost from here to the goal.
   */
  h: number;
  parent?: Spot;
  /**
   * Missing until the spot first enters the open list.
   */
  state?: 'open' | 'closed';
}

const cells = (text: string): Cell[] => text.split(' ').map(pair => [Number(pair.split(',')[0]), Number(pair.split(',')[1])]);
/**
 * The order matters: the first four are straight and cost 1, the index selects the entry in
 * `clearances`, and ties between equal totals depend on it.
 */
const directions = cells('0,1 1,0 -1,0 0,-1 1,1 -1,1 -1,-1 1,-1');
const further = cells('0,2 2,0 -2,0 0,-2 1,2 2,1 -2,1 1,-2 -1,2 2,-1 -2,-1 -1,-2 2,2 -2,2 -2,-2 2,-2');
const clearances = [
  '0,1 -1,1 1,1',
  '1,0 1,-1 1,1',
  '-1,0 -1,1 -1,-1',
  '0,-1 -1,-1 1,-1',
  '1,0 1,-1 1,1 0,1 -1,1',
  '-1,0 -1,1 -1,-1 0,1 1,1',
  '0,-1 -1,-1 1,-1 -1,1 -1,0',
  '1,0 0,-1 1,-1 -1,-1 1,1',
].map(cells);

const plus = (a: Cell, b: Cell): Cell => [a[0] + b[0], a[1] + b[1]];
const same = (a: Cell, b: Cell): boolean => a[0] === b[0] && a[1] === b[1];
const inWindow = ([x, y]: Cell): boolean => Math.abs(x) <= 25 && Math.abs(y) <= 25;

/** Searches in a window around (0, 0). The path begins with the goal. */
export function plainSearch(isWalkable: (x: number, y: number) => boolean, from: Cell, to: Cell, large: boolean): Cell[] | null {
  const free = (cell: Cell): boolean => inWindow(cell) && isWalkable(...cell);
  // A blocked cell stays as it is if a neighbour is free. Otherwise the first free cell in the
  // order of `further` replaces it, if there is one.
  const footing = (cell: Cell): Cell | undefined =>
    free(cell) || directions.some(d => free(plus(cell, d))) ? cell : further.map(d => plus(cell, d)).find(free);
  const start = footing(from);
  const goal = footing(to);
  if (!inWindow(from) || !inWindow(to) || !start || !goal) return null;
  // If `to` is (2,0) and its footing is the start (0,0), the path is the single cell (1,0).
  if (!free(to) && same(start, goal)) return [[Math.round((from[0] + to[0]) / 2), Math.round((from[1] + to[1]) / 2)]];
  // The estimate at which the search may stop short of the goal: 3 for a large unit with a blocked
  // goal, 0 for a small one with a free goal.
  const tolerance = (large ? 2 : 0) + (free(to) ? 0 : 1);

  const first: Spot = { at: start, g: 0, h: Math.abs(start[0] - goal[0]) + Math.abs(start[1] - goal[1]) };
  const spots = new Map([[String(start), first]]);
  const open = [first];
  for (let records = 0; open.length && records <= 500; ) {
    const totals = open.map(({ g, h }) => g + h);
    // Takes the first of equal totals. Moving the last spot into the gap, instead of closing it
    // up, sets the order for later ties, so it must match the finder's.
    const best = totals.indexOf(Math.min(...totals));
    const spot = open[best];
    open[best] = open[open.length - 1];
    open.pop();
    spot.state = 'closed';
    records++;
    if (same(spot.at, goal) || spot.h <= tolerance) {
      // A search that stopped short still lists the goal first, so the first two cells needn't be
      // neighbours.
      const path = same(spot.at, goal) ? [] : [goal];
      for (let step: Spot | undefined = spot; step; step = step.parent) path.push(step.at);
      return path;
    }
    for (const [k, direction] of directions.entries()) {
      const at = plus(spot.at, direction);
      const next = spots.get(String(at)) ?? { at, g: 0, h: 0 };
      // The goal may be entered even if it is blocked or lacks room.
      const fits = same(at, goal) || (large ? clearances[k].every(d => free(plus(at, d))) : free(at));
      const g = spot.g + (k < 4 ? 1 : 1.4);
      if (!inWindow(at) || next.state === 'closed' || !fits || (next.state && g >= next.g)) continue;
      const [dx, dy] = [Math.abs(at[0] - goal[0]), Math.abs(at[1] - goal[1])];
      if (!next.state) open.push(next);
      // Updates the spot in place, so its entry in `open` changes too. Near the goal a large
      // unit's estimate is the longer side: 3 rather than 5 for distances 3 and 2.
      spots.set(String(at), Object.assign(next, { g, h: large && dx + dy <= 6 ? Math.max(dx, dy) : dx + dy, parent: spot, state: 'open' }));
      records++;
    }
  }
  // A large unit that finds no way is searched for again as a small one.
  return large ? plainSearch(isWalkable, from, to, false) : null;
}
