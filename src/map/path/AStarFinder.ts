/** A path: `path[0][0]` is the number n of cells, `path[1]` the goal and `path[n]` the start. Entries after n are unused. */
export type Path = number[][];

/** Number of cells from the window's centre to its edge. */
const REACH = 25;
/** Distance in cells from the window's centre beyond which the window is moved. */
const MAX_DRIFT = 3;
/** Number of closed and improved cells after which the search gives up. */
const MAX_RECORDS = 500;

// The grid has a border of two blocked cells, so that steps needn't be checked against its bounds.
const BORDER = 2;
const MIDDLE = REACH + BORDER;
const SIDE = 2 * MIDDLE + 1;
const CELLS = SIDE * SIDE;
const cellAt = (x: number, y: number): number => x + MIDDLE + (y + MIDDLE) * SIDE;
const xOf = Int8Array.from({ length: CELLS }, (_, cell) => (cell % SIDE) - MIDDLE);
const yOf = Int8Array.from({ length: CELLS }, (_, cell) => Math.floor(cell / SIDE) - MIDDLE);
const isInWindow = (x: number, y: number): boolean => Math.abs(x) <= REACH && Math.abs(y) <= REACH;

/** Converts pairs of x and y to differences between cell indices. */
const offsets = (...xy: number[]): Int16Array => Int16Array.from({ length: xy.length / 2 }, (_, i) => xy[2 * i] + xy[2 * i + 1] * SIDE);
/** Steps to the eight neighbours. Straight steps come first, and so are preferred among equally good paths. */
const steps = offsets(0, 1, 1, 0, -1, 0, 0, -1, 1, 1, -1, 1, -1, -1, 1, -1);
const STRAIGHT_STEPS = 4;
const DIAGONAL_COST = 1.4;
/** Cells that must be free for a large unit, relative to the cell it enters, for each of the steps. */
const clearances = [
  offsets(0, 1, -1, 1, 1, 1),
  offsets(1, 0, 1, -1, 1, 1),
  offsets(-1, 0, -1, 1, -1, -1),
  offsets(0, -1, -1, -1, 1, -1),
  offsets(1, 0, 1, -1, 1, 1, 0, 1, -1, 1),
  offsets(-1, 0, -1, 1, -1, -1, 0, 1, 1, 1),
  offsets(0, -1, -1, -1, 1, -1, -1, 1, -1, 0),
  offsets(1, 0, 0, -1, 1, -1, -1, -1, 1, 1),
];
const twoAway = offsets(0, 2, 2, 0, -2, 0, 0, -2, 1, 2, 2, 1, -2, 1, 1, -2, -1, 2, 2, -1, -2, -1, -1, -2, 2, 2, -2, 2, -2, -2, 2, -2);

const NONE = -1;
const Ground = { Outside: 0, Blocked: 1, Free: 2 } as const;
const CLOSED = -1;

const idlePaths: Path[] = [];

function append(path: Path, x: number, y: number): void {
  const cell = (path[++path[0][0]] ??= [0, 0]);
  cell[0] = x;
  cell[1] = y;
}

/**
 * Finds paths between third-cells in a window around the team, with A*. It is built for speed: paths may be longer than necessary, may end
 * near the goal, and a search gives up after a fixed amount of work. Searches don't allocate, except for new paths.
 */
export class AStarFinder {
  private readonly isWalkable: (x: number, y: number) => boolean;
  private centreX = -100;
  private centreY = -100;
  private readonly ground = new Uint8Array(CELLS);
  /** Number of the last search that visited each cell. It saves clearing the other arrays. */
  private readonly visitedBy = new Uint32Array(CELLS);
  private search = 0;
  private readonly cost = new Float64Array(CELLS);
  private readonly estimate = new Uint8Array(CELLS);
  private readonly parent = new Int16Array(CELLS);
  /** Index of each cell in the open list, or `CLOSED`. */
  private readonly place = new Int16Array(CELLS);
  private readonly open = new Int16Array(CELLS);
  private readonly openTotals = new Float64Array(CELLS);

  constructor(isWalkable: (x: number, y: number) => boolean) {
    this.isWalkable = isWalkable;
  }

  /** Takes a path from the pool, either empty or with one cell. */
  static allocPath(x?: number, y?: number): Path {
    const path = idlePaths.pop() ?? [[0]];
    if (x !== undefined && y !== undefined) append(path, x, y);
    return path;
  }
  /** Returns a path to the pool. Always returns null, for `this.path = AStarFinder.freePath(this.path)`. */
  static freePath(path: Path | null | undefined): null {
    if (path) {
      path[0][0] = 0;
      idlePaths.push(path);
    }
    return null;
  }

  findPath(centreX: number, centreY: number, fromX: number, fromY: number, toX: number, toY: number, isLarge = false): Path | null {
    if (Math.abs(centreX - this.centreX) > MAX_DRIFT || Math.abs(centreY - this.centreY) > MAX_DRIFT) this.sample(centreX, centreY);
    const requested = this.windowCell(toX, toY);
    const start = this.findUsableCell(this.windowCell(fromX, fromY));
    const goal = this.findUsableCell(requested);
    if (start === NONE || goal === NONE) return null;
    const isBlocked = this.ground[requested] !== Ground.Free;
    if (isBlocked && goal === start) return AStarFinder.allocPath(Math.round((fromX + toX) / 2), Math.round((fromY + toY) / 2));
    const tolerance = isBlocked ? 1 : 0;
    let end = isLarge ? this.run(start, goal, tolerance + 2, true) : NONE;
    if (end === NONE) end = this.run(start, goal, tolerance, false);
    return end === NONE ? null : this.trace(end, goal);
  }

  private sample(centreX: number, centreY: number): void {
    this.centreX = centreX;
    this.centreY = centreY;
    for (let y = -REACH; y <= REACH; y++)
      for (let x = -REACH; x <= REACH; x++)
        this.ground[cellAt(x, y)] = this.isWalkable(centreX + x, centreY + y) ? Ground.Free : Ground.Blocked;
  }
  private windowCell(x: number, y: number): number {
    return isInWindow(x - this.centreX, y - this.centreY) ? cellAt(x - this.centreX, y - this.centreY) : NONE;
  }
  /** Returns the cell if it or a neighbour is free, else a free cell two steps away, or `NONE`. */
  private findUsableCell(cell: number): number {
    const { ground } = this;
    if (cell === NONE || ground[cell] === Ground.Free) return cell;
    for (let i = 0; i < steps.length; i++) if (ground[cell + steps[i]] === Ground.Free) return cell;
    for (let i = 0; i < twoAway.length; i++) if (ground[cell + twoAway[i]] === Ground.Free) return cell + twoAway[i];
    return NONE;
  }

  /** Runs a search. Returns the last cell of the path, or `NONE`. */
  private run(start: number, goal: number, tolerance: number, isLarge: boolean): number {
    const { ground, visitedBy, cost, estimate, parent, place, open, openTotals } = this;
    const search = ++this.search;
    const goalX = xOf[goal];
    const goalY = yOf[goal];
    visitedBy[start] = search;
    cost[start] = openTotals[0] = 0;
    estimate[start] = Math.abs(xOf[start] - goalX) + Math.abs(yOf[start] - goalY);
    parent[start] = NONE;
    open[0] = start;
    for (let count = 1, records = 0; count > 0 && records <= MAX_RECORDS; ) {
      const cell = this.closeBest(count--);
      records++;
      if (cell === goal || estimate[cell] <= tolerance) return cell;
      for (let k = 0; k < steps.length; k++) {
        const next = cell + steps[k];
        const isKnown = visitedBy[next] === search;
        if (isKnown && place[next] === CLOSED) continue;
        if (next !== goal && !(isLarge ? this.hasRoom(next, k) : ground[next] === Ground.Free)) continue;
        const spent = cost[cell] + (k < STRAIGHT_STEPS ? 1 : DIAGONAL_COST);
        if (isKnown && spent >= cost[next]) continue;
        records++;
        if (!isKnown) {
          const dx = Math.abs(xOf[next] - goalX);
          const dy = Math.abs(yOf[next] - goalY);
          visitedBy[next] = search;
          estimate[next] = isLarge && dx + dy <= 6 ? Math.max(dx, dy) : dx + dy;
          place[next] = count;
          open[count++] = next;
        }
        cost[next] = spent;
        parent[next] = cell;
        openTotals[place[next]] = spent + estimate[next];
      }
    }
    return NONE;
  }
  /** Closes the cell with the lowest total and returns it. The last entry of the open list takes its index. */
  private closeBest(count: number): number {
    const { open, openTotals, place } = this;
    let best = 0;
    for (let i = 1, least = openTotals[0]; i < count; i++)
      if (openTotals[i] < least) {
        least = openTotals[i];
        best = i;
      }
    const cell = open[best];
    open[best] = open[count - 1];
    openTotals[best] = openTotals[count - 1];
    place[open[best]] = best;
    place[cell] = CLOSED;
    return cell;
  }
  private hasRoom(cell: number, step: number): boolean {
    const around = clearances[step];
    if (this.ground[cell] === Ground.Outside) return false;
    for (let i = 0; i < around.length; i++) if (this.ground[cell + around[i]] !== Ground.Free) return false;
    return true;
  }

  private trace(end: number, goal: number): Path {
    const path = AStarFinder.allocPath();
    if (end !== goal) append(path, xOf[goal] + this.centreX, yOf[goal] + this.centreY);
    for (let cell = end; cell !== NONE; cell = this.parent[cell]) append(path, xOf[cell] + this.centreX, yOf[cell] + this.centreY);
    return path;
  }
}
