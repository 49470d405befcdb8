/*
 * Holds the created units of a single area until they are released, either one at a time or all
 * together. Scenery has its own list because it is a different type and is not looked up by
 * category. The other units share one path for adding and one for removal, both keyed by category.
 */
import { pb } from '#protocol/pb';
import type { BaseUnit } from '../contracts';
import type { StaticUnit } from '../tiles/StaticUnit';

const Category = pb.UNIT_CATEGORY;

type Maybe<T> = T | null | undefined;
export type AreaUnit = BaseUnit | StaticUnit;

/** The loaded units of one area, by category. */
export class BaseAreaUnit {
  readonly AreaID: number;
  private readonly statics: StaticUnit[] = [];
  /** Units by category, in the order in which they are added and released. Scenery is stored separately, and precedes them. */
  private readonly lists = new Map<pb.UNIT_CATEGORY, BaseUnit[]>([
    [Category.UNIT_CATEGORY_FUNCTION, []],
    [Category.UNIT_CATEGORY_MATERIAL, []],
    [Category.UNIT_CATEGORY_MONSTER, []],
    [Category.UNIT_CATEGORY_INFORMATION_DISPLAY, []],
  ]);

  constructor(areaID: number) {
    this.AreaID = areaID;
  }

  /** Returns the units of a category. Undefined for scenery, which only `getAllUnitAryList` returns. */
  getAreaUnitAry(category: pb.UNIT_CATEGORY): readonly BaseUnit[] | undefined {
    return this.lists.get(category);
  }
  getAllUnitAryList(): readonly AreaUnit[][] {
    // The outer array is new, but the inner ones are the stored lists, so emptying them empties
    // the area.
    return [this.statics, ...this.lists.values()];
  }

  addStaticUnit(unit: Maybe<StaticUnit>): void {
    if (unit) this.statics.push(unit);
  }
  addFunctionUnit(unit: Maybe<BaseUnit>): void {
    this.add(Category.UNIT_CATEGORY_FUNCTION, unit);
  }
  addMaterialUnit(unit: Maybe<BaseUnit>): void {
    this.add(Category.UNIT_CATEGORY_MATERIAL, unit);
  }
  addMonsterUnit(unit: Maybe<BaseUnit>): void {
    this.add(Category.UNIT_CATEGORY_MONSTER, unit);
  }
  addInfoDisplayUnit(unit: Maybe<BaseUnit>): void {
    this.add(Category.UNIT_CATEGORY_INFORMATION_DISPLAY, unit);
  }
  private add(category: pb.UNIT_CATEGORY, unit: Maybe<BaseUnit>): void {
    // A null unit is skipped, so callers can pass on a failed creation unchecked.
    if (unit) this.lists.get(category)?.push(unit);
  }

  releaseUnit(areaID: number, category: pb.UNIT_CATEGORY, indexID: number): void {
    const list = areaID === this.AreaID ? this.lists.get(category) : undefined;
    // A missing list also gives −1, so a wrong area or scenery removes nothing.
    const place = list?.findIndex(unit => unit.IndexID === indexID) ?? -1;
    if (place >= 0) list?.splice(place, 1);
  }
  releaseAreaUnit(release: (unit: AreaUnit) => void): void {
    // `splice(0)` empties the list before the first callback, so a callback that calls
    // `releaseUnit` cannot disturb the loop.
    for (const list of this.getAllUnitAryList()) for (const unit of list.splice(0)) release(unit);
  }
}
