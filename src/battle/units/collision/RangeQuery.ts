import { pb } from '#protocol/pb';
import type { BaseUnit } from '../core/BaseUnit';
import type { Shape } from './shapes';
import type { UnitCollision } from './UnitCollision';
import { type TreeCell, UnitQuadTree } from './UnitQuadTree';

let visits = 0;
/** Returns an id for a query, with which it marks the records it has visited. The id wraps, so that it stays a small integer. */
const nextVisit = (): number => (visits = (visits % 0x3fffffff) + 1);

export interface NearestUnit {
  unit: BaseUnit;
  dis: number;
}

/** A search for the units of a category within a range of a box. Create one for each search. */
export class RangeQuery {
  private readonly from: UnitCollision;
  private readonly category: pb.UNIT_CATEGORY;
  private readonly living: boolean;
  private readonly visit = nextVisit();
  private readonly found: BaseUnit[] = [];
  /** Search radius. Each hit reduces it if only the nearest unit is wanted. */
  private range: number;
  private onlyNearest = false;
  private shape: Shape | undefined;

  constructor(from: UnitCollision, category: pb.UNIT_CATEGORY, range: number, living: boolean) {
    this.from = from;
    this.category = category;
    this.range = range;
    this.living = living;
  }

  collect(tree: UnitQuadTree, heroes: readonly BaseUnit[], shape?: Shape): BaseUnit[] {
    this.shape = shape;
    this.search(tree, heroes);
    return this.found;
  }
  /**
   * Returns the nearest unit. The search ends with the first stage that finds any: the searcher's own leaves, then its cell, then one ring
   * of cells after another.
   */
  nearest(tree: UnitQuadTree, heroes: readonly BaseUnit[]): NearestUnit | null {
    this.onlyNearest = true;
    this.from.visit = this.visit;
    this.search(tree, heroes);
    return this.found.length ? { unit: this.found[0], dis: this.range } : null;
  }

  private get isDone(): boolean {
    return this.onlyNearest && this.found.length > 0;
  }

  private search(tree: UnitQuadTree, heroes: readonly BaseUnit[]): void {
    const { from } = this;
    if (this.category === pb.UNIT_CATEGORY.UNIT_CATEGORY_HERO) {
      for (const { Collision: hero } of heroes)
        if (hero?.canBeSurround) this.checkUnit(hero, from.distanceFrom(hero.x, hero.y, this.range));
      return;
    }
    if (!from.quadTreeLen) return;
    const size = UnitQuadTree.UNITTREE_GRID_SIZE;
    const rings = Math.min(size, Math.ceil((this.range * size) / Math.min(tree.width, tree.height)));
    const { gridX, gridY } = tree.leafAt(from.x, from.y);
    for (let i = 0; i < from.quadTreeLen; i++) this.treeSurrounding(from.quadTreeMap[i]);
    if (!this.isDone) this.gridSurrounding(tree, gridX, gridY);
    for (let ring = 1; ring <= rings && !this.isDone; ring++) {
      for (let x = gridX - ring; x <= gridX + ring; x++) {
        this.gridSurrounding(tree, x, gridY + ring);
        this.gridSurrounding(tree, x, gridY - ring);
      }
      for (let y = gridY + ring - 1; y > gridY - ring; y--) {
        this.gridSurrounding(tree, gridX + ring, y);
        this.gridSurrounding(tree, gridX - ring, y);
      }
    }
  }

  private gridSurrounding(tree: UnitQuadTree, column: number, row: number): void {
    const cell = tree.cellAt(column, row);
    if (cell) this.treeSurrounding(cell);
  }
  private treeSurrounding(cell: TreeCell): void {
    if (cell.isSplit) for (const quarter of cell.quarters) this.treeSurrounding(quarter);
    for (let i = 0; i < cell.count; i++) {
      const record = cell.records[i];
      if (record.visit === this.visit) continue;
      record.visit = this.visit;
      if (record.unit.Category !== this.category || !record.canBeSurround) continue;
      this.checkUnit(record, record.distanceFrom(this.from.x, this.from.y, this.range));
    }
  }

  private checkUnit(record: UnitCollision, distance: number): void {
    if (distance >= this.range || record.unit.isDeathState() === this.living) return;
    if (this.onlyNearest) {
      this.range = distance;
      this.found[0] = record.unit;
    } else if (!this.shape || this.shape(record)) this.found.push(record.unit);
  }
}
