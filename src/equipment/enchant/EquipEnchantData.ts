/*
 * Keeps the chosen quality index and attribute types in memory, shared by the filter window, its
 * rows and the search for materials. Callers keep the rules: the setters check neither the limit
 * nor duplicates.
 */
import { BaseData } from '#framework/base/BaseData';
import type { pb } from '#protocol/pb';

const MAX_TYPES = 3;

/** The filter for quickly added materials. It lasts until the enchanting screen closes. */
export class EquipEnchantData extends BaseData {
  /**
   * A position in the config manager's list of qualities, not a quality itself.
   */
  private filterQualityIndex = 0;
  private filterAttrTypes: pb.ATTR_TYPE[] = [];

  getFilterQualityIndex(): number {
    return this.filterQualityIndex;
  }
  setFilterQualityIndex(index: number): void {
    this.filterQualityIndex = index;
  }
  getFilterAttrTypeList(): readonly pb.ATTR_TYPE[] {
    return this.filterAttrTypes;
  }
  isInFilterAttrTypeList(type: pb.ATTR_TYPE): boolean {
    return this.filterAttrTypes.includes(type);
  }
  isReachMaxFilterCount(): boolean {
    return this.filterAttrTypes.length === MAX_TYPES;
  }
  /**
   * Check `isInFilterAttrTypeList` and `isReachMaxFilterCount` before adding. A type added twice
   * would use up two of the three places, and a fourth would make the test for equality with the
   * limit fail.
   */
  updateFilterAttrTypeList(type: pb.ATTR_TYPE, add: boolean): void {
    this.filterAttrTypes = add ? [...this.filterAttrTypes, type] : this.filterAttrTypes.filter(other => other !== type);
  }
  resetFilterInfo(): void {
    this.filterQualityIndex = 0;
    this.filterAttrTypes = [];
  }
}
