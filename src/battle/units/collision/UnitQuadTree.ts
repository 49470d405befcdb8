import type { UnitCollision } from './UnitCollision';

/** Number of cells along each side of the grid. */
const SIZE = 16;
/** Number of half cells along each side. The quarters of a split cell are this small. */
const HALVES = SIZE * 2;
/** Number of units that a cell can hold. One more splits it. */
const LEAF_CAPACITY = 10;

const within = (value: number, min: number, max: number): boolean => value >= min && value <= max;
const clampHalf = (half: number): number => (half < 0 ? 0 : half >= HALVES ? HALVES - 1 : half) | 0;

/** A cell of the grid, or a quarter of a crowded one. */
export class TreeCell {
  readonly gridX: number;
  /** Row of the cell, counted from the top. */
  readonly gridY: number;
  /** True if units in this cell are drawn and move. */
  readonly isInScreen: boolean;
  /** True if units in this cell are near enough to be the heroes' targets. */
  readonly isSurround: boolean;
  readonly records: UnitCollision[] = [];
  count = 0;
  isSplit = false;
  /** The cell's quarters: upper left, upper right, lower left, lower right. They are kept when the cell is emptied. */
  quarters: readonly TreeCell[] = [];

  constructor(gridX: number, gridY: number) {
    this.gridX = gridX;
    this.gridY = gridY;
    this.isInScreen = within(gridX, 4, 11) && within(gridY, 2, 13);
    this.isSurround = within(gridX, 5, 10) && within(gridY, 5, 10);
  }
}

/**
 * Stores the positions of the units around the team. It is a grid of 16 × 16 cells, each of which splits into quarters if it gets crowded.
 * Each box is listed in all leaves that it touches; boxes outside count as part of the border cells.
 */
export class UnitQuadTree {
  static readonly DEFAULT_GRID_DEPTH = 4;
  static readonly UNITTREE_GRID_SIZE = SIZE;

  x = 0;
  y = 0;
  readonly width: number;
  readonly height: number;
  private left = 0;
  private top = 0;
  readonly treeGrid: readonly TreeCell[] = Array.from({ length: SIZE * SIZE }, (_, i) => new TreeCell(i % SIZE, Math.floor(i / SIZE)));
  /** Scratch list of the leaves that contained the record being filed. */
  private readonly former: TreeCell[] = [];
  private formerCount = 0;

  constructor(x: number, y: number, width: number, height: number) {
    this.width = width;
    this.height = height;
    this.updatePos(x, y);
  }

  /** Moves the tree. It must be empty. */
  updatePos(x: number, y: number): void {
    this.x = x;
    this.y = y;
    this.left = x - this.width / 2;
    this.top = y + this.height / 2;
  }
  /** Empties the tree. The caller must reset the `quadTreeLen` of the records. */
  clear(): void {
    for (const cell of this.treeGrid) {
      cell.count = 0;
      cell.isSplit = false;
    }
  }

  /** Returns a cell of the grid, or null outside it. */
  cellAt(column: number, row: number): TreeCell | null {
    return within(column, 0, SIZE - 1) && within(row, 0, SIZE - 1) ? this.treeGrid[row * SIZE + column] : null;
  }
  leafAt(x: number, y: number): TreeCell {
    const column = clampHalf(((x - this.left) * HALVES) / this.width);
    const row = clampHalf(((this.top - y) * HALVES) / this.height);
    const cell = this.treeGrid[(row >> 1) * SIZE + (column >> 1)];
    return cell.isSplit ? cell.quarters[(row & 1) * 2 + (column & 1)] : cell;
  }

  /** Files a record at its current position. Does nothing if its box still covers the same cells. */
  insert(record: UnitCollision): void {
    const span = this.spanOf(record);
    if (span === record.span && record.quadTreeLen > 0) return;
    this.formerCount = record.quadTreeLen;
    for (let i = 0; i < this.formerCount; i++) this.former[i] = record.quadTreeMap[i];
    UnitQuadTree.remove(record);
    record.span = span;
    for (let row = firstRow(span) >> 1; row <= lastRow(span) >> 1; row++) {
      for (let column = firstColumn(span) >> 1; column <= lastColumn(span) >> 1; column++) {
        const cell = this.treeGrid[row * SIZE + column];
        if (!cell.isSplit && cell.count >= LEAF_CAPACITY) split(cell);
        if (cell.isSplit) storeInQuarters(cell, record);
        else store(cell, record);
      }
    }
    if (record.w === 0 || record.isBullet) return;
    for (let i = 0; i < record.quadTreeLen; i++) if (!this.wasIn(record.quadTreeMap[i])) enter(record.quadTreeMap[i], record);
  }

  static remove(record: UnitCollision): void {
    for (let i = 0; i < record.quadTreeLen; i++) {
      const leaf = record.quadTreeMap[i];
      leaf.count = drop(leaf.records, leaf.count, record);
    }
    record.quadTreeLen = 0;
  }

  private wasIn(leaf: TreeCell): boolean {
    for (let i = 0; i < this.formerCount; i++) if (this.former[i] === leaf) return true;
    return false;
  }

  /**
   * Returns the first and last half column and half row that a box covers, in five bits each. A box that ends on a border counts for both
   * sides.
   */
  private spanOf({ xMin, xMax, yMin, yMax }: UnitCollision): number {
    const { left, top, width, height } = this;
    return (
      clampHalf(Math.ceil(((xMin - left) * HALVES) / width) - 1) |
      (clampHalf(((xMax - left) * HALVES) / width) << 5) |
      (clampHalf(Math.ceil(((top - yMax) * HALVES) / height) - 1) << 10) |
      (clampHalf(((top - yMin) * HALVES) / height) << 15)
    );
  }
}

const firstColumn = (span: number): number => span & 31;
const lastColumn = (span: number): number => (span >> 5) & 31;
const firstRow = (span: number): number => (span >> 10) & 31;
const lastRow = (span: number): number => span >> 15;

/** Removes an entry, moves the last entry to its index, and returns the new length. */
function drop<T>(list: T[], length: number, entry: T): number {
  for (let i = 0; i < length; i++) {
    if (list[i] !== entry) continue;
    list[i] = list[length - 1];
    return length - 1;
  }
  return length;
}

function store(leaf: TreeCell, record: UnitCollision): void {
  record.quadTreeMap[record.quadTreeLen++] = leaf;
  if (record.w !== 0) leaf.records[leaf.count++] = record;
}

function storeInQuarters(cell: TreeCell, record: UnitCollision): void {
  const { span } = record;
  for (let quarter = 0; quarter < 4; quarter++) {
    const column = cell.gridX * 2 + (quarter & 1);
    const row = cell.gridY * 2 + (quarter >> 1);
    if (within(column, firstColumn(span), lastColumn(span)) && within(row, firstRow(span), lastRow(span)))
      store(cell.quarters[quarter], record);
  }
}

const quartersOf = ({ gridX, gridY }: TreeCell): TreeCell[] => Array.from({ length: 4 }, () => new TreeCell(gridX, gridY));

function split(cell: TreeCell): void {
  if (!cell.quarters.length) cell.quarters = quartersOf(cell);
  for (const quarter of cell.quarters) quarter.count = 0;
  for (let i = 0; i < cell.count; i++) {
    const record = cell.records[i];
    record.quadTreeLen = drop(record.quadTreeMap, record.quadTreeLen, cell);
    storeInQuarters(cell, record);
  }
  cell.count = 0;
  cell.isSplit = true;
}

/** Copies the leaf's zones to a record that has just entered it, and restarts the record's search for the nearest target. */
function enter(leaf: TreeCell, record: UnitCollision): void {
  if (!record.isHero) {
    record.canSurround = record.isMonster ? leaf.isInScreen : leaf.isSurround;
    if (record.isInScreen !== leaf.isInScreen) record.unit.onScreenChange(leaf.isInScreen);
  }
  record.isInScreen = leaf.isInScreen;
  record.isSurround = leaf.isSurround;
  if (record.nearestObj && (record.isHero || record.canSurround)) record.forgetNearest();
}
