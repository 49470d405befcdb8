/*
 * Answers questions about two config tables: what enchanting a piece requires, and which filter
 * choices exist per quality. `initConfig` must run first, as until then the lookups work on empty
 * lists. It sorts the rows once, and the getters rely on that order.
 */
import { Singleton } from '#framework/base/Singleton';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import type { pb } from '#protocol/pb';
import type { EquipPropData } from '../gear/EquipPropData';

type EnchantRow = ConfigRow<'EquipmentEnchant'>;
type FilterRow = ConfigRow<'EquipmentEnchantFilter'>;

/** The tables of enchanting. */
export class EquipEnchantConfigManager extends Singleton<EquipEnchantConfigManager>() {
  private enchants: readonly EnchantRow[] = [];
  private filters: readonly FilterRow[] = [];
  private qualities: readonly pb.PROP_QUALITY[] = [];

  initConfig(): void {
    this.enchants = ConfigModule.getConfigAry('EquipmentEnchant') ?? [];
    // `toSorted` makes a copy, so the array of the config module keeps its own order.
    this.filters = ConfigModule.getConfigAry('EquipmentEnchantFilter')?.toSorted((a, b) => a.Order - b.Order) ?? [];
    // Rows with the qualities 4, 3, 4 give [3, 4]. The comparison is needed because a plain `sort`
    // would compare the numbers as text.
    this.qualities = [...new Set(this.filters.map(row => row.Quality))].sort((a, b) => a - b);
  }

  /**
   * Position, quality and level must all match exactly. Undefined means that the piece has no row,
   * and so can't be enchanted.
   */
  getEquipEnchantConfig(piece: EquipPropData): EnchantRow | undefined {
    const position = piece.getPosition();
    const quality = piece.getQuailty();
    const level = piece.getEquipmentLevel();
    return this.enchants.find(row => row.Position === position && row.Quality === quality && row.Level === level);
  }
  /** The qualities to choose from in the filter, in ascending order. */
  getQualityList(): readonly pb.PROP_QUALITY[] {
    return this.qualities;
  }
  /**
   * An index past the end gives the highest quality: with three qualities, index 5 becomes 2. An
   * empty list has no quality to give, so check `getQualityList` first.
   */
  getQualityByIndex(index: number): pb.PROP_QUALITY {
    return this.qualities[Math.min(index, this.qualities.length - 1)];
  }
  getFilterConfigsByQuality(quality: pb.PROP_QUALITY): FilterRow[] {
    return this.filters.filter(row => row.Quality === quality);
  }
}
