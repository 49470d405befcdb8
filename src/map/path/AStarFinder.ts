/** `path[0][0]` is the number n of cells; cell 1 is the goal and cell n the start. What lies beyond n means nothing. */
export type Path = number[][];

/** Cells from the window's centre to its edge. */
const REACH = 25;
/** The window is sampled anew when its centre is further off than this. */
const SLACK = 3;
/** Closings and improvements after which a search gives up. */
const MOST_RECORDS = 500;

// The grid has a rim of two cells that are never walkable, so that no step and no look around needs a test of bounds.
const RIM = 2;
const MIDDLE = REACH + RIM;
const SIDE = 2 * MIDDLE + 1;
const CELLS = SIDE * SIDE;
const cellAt = (x: number, y: number): number => x + MIDDLE + (y + MIDDLE) * SIDE;
const xOf = Int8Array.from({ length: CELLS }, (_, cell) => (cell % SIDE) - MIDDLE);
const yOf = Int8Array.from({ length: CELLS }, (_, cell) => Math.floor(cell / SIDE) - MIDDLE);
const isInWindow = (x: number, y: number): boolean => Math.abs(x) <= REACH && Math.abs(y) <= REACH;

/** Turns pairs of x and y into steps between cell indexes. */
const offsets = (...xy: number[]): Int16Array => Int16Array.from({ length: xy.length / 2 }, (_, i) => xy[2 * i] + xy[2 * i + 1] * SIDE);
/** The order decides between equally good ways; the straight ones come first. */
const steps = offsets(0, 1, 1, 0, -1, 0, 0, -1, 1, 1, -1, 1, -1, -1, 1, -1);
const STRAIGHT_STEPS = 4;
const DIAGONAL_COST = 1.4;
/** What must be free around the cell that a large unit steps on, for each of the steps. */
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
 * A* over third-cells, in a window around the team. It prefers a quick answer to the shortest way: it overestimates, gives up after
 * a fixed amount of work, and is content with ending near the goal. A search allocates nothing.
 */
export class AStarFinder {
  private readonly isWalkable: (x: number, y: number) => boolean;
  private centreX = -100;
  private centreY = -100;
  private readonly ground = new Uint8Array(CELLS);
  /** The number of the search that touched each cell last, so that the other arrays need no clearing. */
  private readonly touchedBy = new Uint32Array(CELLS);
  private search = 0;
  private readonly cost = new Float64Array(CELLS);
  private readonly estimate = new Uint8Array(CELLS);
  private readonly parent = new Int16Array(CELLS);
  /** Each cell's place in the open list, or `CLOSED`. */
  private readonly place = new Int16Array(CELLS);
  private readonly open = new Int16Array(CELLS);
  private readonly openTotals = new Float64Array(CELLS);

  constructor(isWalkable: (x: number, y: number) => boolean) {
    this.isWalkable = isWalkable;
  }

  /** Takes a path from the pool: an empty one, or one of a single cell. */
  static allocPath(x?: number, y?: number): Path {
    const path = idlePaths.pop() ?? [[0]];
    if (x !== undefined && y !== undefined) append(path, x, y);
    return path;
  }
  /** Gives a path back to the pool. Always returns null, for `this.path = AStarFinder.freePath(this.path)`. */
  static freePath(path: Path | null | undefined): null {
    if (path) {
      path[0][0] = 0;
      idlePaths.push(path);
    }
    return null;
  }

  findPath(centreX: number, centreY: number, fromX: number, fromY: number, toX: number, toY: number, isLarge = false): Path | null {
    if (Math.abs(centreX - this.centreX) > SLACK || Math.abs(centreY - this.centreY) > SLACK) this.sample(centreX, centreY);
    const asked = this.windowCell(toX, toY);
    const start = this.footing(this.windowCell(fromX, fromY));
    const goal = this.footing(asked);
    if (start === NONE || goal === NONE) return null;
    const isBlocked = this.ground[asked] !== Ground.Free;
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
  /** The cell itself where it or a neighbour is free; else a free one two steps away. */
  private footing(cell: number): number {
    const { ground } = this;
    if (cell === NONE || ground[cell] === Ground.Free) return cell;
    for (let i = 0; i < steps.length; i++) if (ground[cell + steps[i]] === Ground.Free) return cell;
    for (let i = 0; i < twoAway.length; i++) if (ground[cell + twoAway[i]] === Ground.Free) return cell + twoAway[i];
    return NONE;
  }

  /** Searches a way and returns the cell at which it ends, or `NONE`. */
  private run(start: number, goal: number, tolerance: number, isLarge: boolean): number {
    const { ground, touchedBy, cost, estimate, parent, place, open, openTotals } = this;
    const search = ++this.search;
    const goalX = xOf[goal];
    const goalY = yOf[goal];
    touchedBy[start] = search;
    cost[start] = openTotals[0] = 0;
    estimate[start] = Math.abs(xOf[start] - goalX) + Math.abs(yOf[start] - goalY);
    parent[start] = NONE;
    open[0] = start;
    for (let count = 1, records = 0; count > 0 && records <= MOST_RECORDS; ) {
      const cell = this.closeBest(count--);
      records++;
      if (cell === goal || estimate[cell] <= tolerance) return cell;
      for (let k = 0; k < steps.length; k++) {
        const next = cell + steps[k];
        const isKnown = touchedBy[next] === search;
        if (isKnown && place[next] === CLOSED) continue;
        if (next !== goal && !(isLarge ? this.hasRoom(next, k) : ground[next] === Ground.Free)) continue;
        const spent = cost[cell] + (k < STRAIGHT_STEPS ? 1 : DIAGONAL_COST);
        if (isKnown && spent >= cost[next]) continue;
        records++;
        if (!isKnown) {
          const dx = Math.abs(xOf[next] - goalX);
          const dy = Math.abs(yOf[next] - goalY);
          touchedBy[next] = search;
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
  /** Takes the best cell out of the open list, the first of equally good ones. The last of the list takes its place. */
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
