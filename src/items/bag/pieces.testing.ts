/*
 * Builds equipment and runes from short lists of traits, so that tests can fill an inventory
 * without server messages. A trait that is left out gets a plain default: gray, not worn, not
 * locked, identified, the goddess's, level 1. The records come into being only when `takePage` is
 * called.
 */
import { pb } from '#protocol/pb';
import type { EquipRecord, PieceInventory, PieceRecord, RuneRecord } from '../contracts';
import { BasePropData } from '../records/BasePropData';

export interface Traits {
  quality?: pb.PROP_QUALITY;
  isWorn?: boolean;
  isLocked?: boolean;
  isUnknown?: boolean;
  hero?: number;
  level?: number;
  attribute?: number;
}

abstract class Piece extends BasePropData {
  traits: Traits = {};

  /**
   * Writes the id, type and quality straight into the fields of `BasePropData`, and returns the
   * piece so that it can follow `new` in one expression.
   */
  as(id: number, traits: Traits, type: pb.PROP_TYPE): this {
    this.traits = traits;
    this._PID = id;
    this._propType = type;
    this._quality = traits.quality ?? pb.PROP_QUALITY.PROP_QUALITY_GRAY;
    return this;
  }
  /**
   * The getters read `traits` at each call, so they work although they are created before `as`
   * sets it.
   */
  getIsWear = () => this.traits.isWorn ?? false;
  getIsLock = () => this.traits.isLocked ?? false;
}
class Equipment extends Piece implements EquipRecord {
  initWithEquipmentPropInfo(): void {}
  /**
   * The id makes the path differ by piece: id 3 gives `System/EquipmentIcon/300`.
   */
  override getTexturePath = () => `System/EquipmentIcon/${this._PID * 100}`;
  getHeroID = () => this.traits.hero ?? 0;
  getIsIdentify = () => !this.traits.isUnknown;
  getRequiredLevel = () => this.traits.level ?? 1;
  getEquipmentLevel = () => this.traits.level ?? 1;
}
class Rune extends Piece implements RuneRecord {
  initWithRunePropInfo(): void {}
  getPrimaryAttrType = () => this.traits.attribute ?? 1;
  getRuneType = () => pb.RUNE_TYPE.RUNE_TYPE_BASE_ATTR;
  getRuneTypePath = () => `System/RuneIcon/${this._quality}/1`;
  getRuneIconPath = () => `System/RuneIcon/Icon/${this.getPrimaryAttrType()}`;
  getRuneDefaultPath = () => 'System/RuneIcon/Default/1';
  getRuneIconPosition = () => ({ x: 0, y: 0 });
}

/** An inventory with a fixed set of pieces, which have the ids 1, 2, 3 and so on. Each `takePage` replaces their records. */
function inventory<R extends PieceRecord>(all: readonly Traits[], make: (id: number, traits: Traits) => R): PieceInventory<R> {
  // Empty until the first `takePage`, as if no reply had come yet.
  const records = new Map<number, R>();
  // Ignores the reply's content. The old records are disposed and new ones put under the same ids,
  // so whoever kept an old record holds a disposed one, while the map itself stays the same.
  const takePage = (): void => {
    for (const record of records.values()) record.dispose();
    for (const [i, traits] of all.entries()) records.set(i + 1, make(i + 1, traits));
  };
  return { records, takePage, takeRewards() {}, takeUnannounced: () => [], wasFound: () => false, showDismantle() {} };
}
export const equipmentInventory = (...all: Traits[]) =>
  inventory(all, (id, traits) => new Equipment().as(id, traits, pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON));
export const runeInventory = (...all: Traits[]) =>
  inventory(all, (id, traits) => new Rune().as(id, traits, pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_RUNE));
