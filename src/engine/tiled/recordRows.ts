import type { Isometry } from './isometry';
import { Place, type TiledRecord } from './tiledRecord';

/** A layer's records: one list for each row of tiles, and one for records above all rows. */
export class RecordRows {
  readonly top: TiledRecord[] = [];
  readonly rows: TiledRecord[][];
  count = 0;
  /** The number of rows that the largest record reaches up. */
  reachUp = 0;
  reachDown = 0;
  private readonly grid: Isometry;
  private orders = 0;

  constructor(grid: Isometry) {
    this.grid = grid;
    this.rows = Array.from({ length: grid.rows }, () => []);
  }

  add(record: TiledRecord): void {
    this.remove(record);
    record.order = ++this.orders;
    this.put(record, this.grid.rowAt(depthOf(record)));
    this.widen(record);
  }
  addOnTop(record: TiledRecord): void {
    this.remove(record);
    record.row = Place.Top;
    this.top.push(record);
    this.count++;
  }

  remove(record: TiledRecord): void {
    if (record.row === Place.Nowhere) return;
    const list = record.row === Place.Top ? this.top : this.rows[record.row];
    // `splice` would allocate a list of the removed records, and walking units change their row all the time.
    list.copyWithin(list.indexOf(record), list.indexOf(record) + 1);
    list.pop();
    record.row = Place.Nowhere;
    this.count--;
  }

  moved(record: TiledRecord): void {
    if (record.row < 0) return;
    this.widen(record);
    const row = this.grid.rowAt(depthOf(record));
    if (row === record.row) return;
    this.remove(record);
    this.put(record, row);
  }

  private put(record: TiledRecord, row: number): void {
    record.row = row;
    this.rows[row].push(record);
    this.count++;
  }
  private widen({ up, down, back }: TiledRecord): void {
    const { halfHeight } = this.grid;
    this.reachUp = Math.max(this.reachUp, Math.ceil(up / halfHeight));
    this.reachDown = Math.max(this.reachDown, Math.ceil((down + back) / halfHeight));
  }

  /** The records of a row from back to front. Most are in order already, so this is one look at each. */
  sorted(row: number): readonly TiledRecord[] {
    const list = this.rows[row];
    for (let i = 1; i < list.length; i++) {
      const record = list[i];
      let j = i;
      for (; j > 0 && isBehind(record, list[j - 1]); j--) list[j] = list[j - 1];
      list[j] = record;
    }
    return list;
  }
}

const depthOf = ({ y, back }: TiledRecord): number => y + back;
function isBehind(a: TiledRecord, b: TiledRecord): boolean {
  const farther = depthOf(a) - depthOf(b);
  return farther > 0 || (farther === 0 && a.order < b.order);
}
