import type { TiledMapData } from './mapData';

/**
 * Where tiles lie. The origin is the middle of the map, y is up, tile (0, 0) is at the upper corner, and rows of tiles go from back to
 * front.
 */
export class Isometry {
  readonly columns: number;
  readonly lines: number;
  readonly halfWidth: number;
  readonly halfHeight: number;
  /** x and y of the map's upper corner. */
  readonly cornerX: number;
  readonly cornerY: number;
  /** The number of diagonal rows of tiles. All tiles of a row have the same x + y. */
  readonly rows: number;

  constructor({ width, height, tileWidth, tileHeight }: Pick<TiledMapData, 'width' | 'height' | 'tileWidth' | 'tileHeight'>) {
    this.columns = width;
    this.lines = height;
    this.halfWidth = tileWidth / 2;
    this.halfHeight = tileHeight / 2;
    this.rows = width + height - 1;
    this.cornerX = ((height - width) * this.halfWidth) / 2;
    this.cornerY = this.contentHeight / 2;
  }

  get contentWidth(): number {
    return (this.columns + this.lines) * this.halfWidth;
  }
  get contentHeight(): number {
    return (this.columns + this.lines) * this.halfHeight;
  }

  /** The row of something that stands at `y`. It is drawn after the row's tiles, and before the next row's. */
  rowAt(y: number): number {
    const row = Math.floor((this.cornerY - y) / this.halfHeight) - 1;
    return Math.min(this.rows - 1, Math.max(0, row));
  }

  /** `y` of the middle of a row. */
  rowY(row: number): number {
    return this.cornerY - (row + 1) * this.halfHeight;
  }
}
