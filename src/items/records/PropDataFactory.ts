/*
 * Turns server messages, costs, loot entries and plain amounts into item records. A creator first
 * picks the class, either by looking the id up in the tables or by the item type it was given,
 * then takes an empty record from `PropPoolMgr` and lets the record's own init method fill it.
 * Callers give records back by `recyclePropData`. Records for temporary sums are kept in a
 * separate list here and have their own pair of methods.
 */
import { Singleton } from '#framework/base/Singleton';
import { provide } from '#framework/services';
import { isDaemon, isEquipment, isMonsterCard, isRune } from '#framework/util/propKinds';
import { pb } from '#protocol/pb';
import { BasePropData } from './BasePropData';
import type { ConsumePropData } from './ConsumePropData';
import type { MonsterPropData } from './MonsterPropData';
import { PropConfigManager } from './PropConfigManager';
import { PropPoolMgr, type RegisteredRecords } from './PropPoolMgr';

/**
 * Adds the factory to the type of `services`. This has no effect at run time: the value comes from
 * `provide` at the end.
 */
declare module '#framework/services' {
  interface Services {
    PropDataFactory: PropDataFactory;
  }
}

type Absent = null | undefined;

/** Creates the fitting kind of record for an item. Returns null if no table lists it. */
export class PropDataFactory extends Singleton<PropDataFactory>() {
  private readonly scratch: BasePropData[] = [];

  /** A record with the player's count. */
  createConsumePropDataWithPropInfo(info: pb.PropInfo | Absent): ConsumePropData | null {
    const record = info ? this.takeById(info.PropID) : null;
    record?.initWithPropInfo(info);
    // An id that is neither in PropList nor a monster card is tried as a daemon's id. Without
    // `info` the result is null, and nothing was taken from a pool.
    return record ?? (info ? this.createDaemonPropDataWithPropCount(info.PropID, info.Count, info.Expiretime) : null);
  }
  /** A record with the gained number. */
  createRewardConsumePropDataWithPropInfo(info: pb.PropInfo | Absent): ConsumePropData | null {
    const record = info ? this.takeById(info.PropID) : null;
    record?.initWithRewardPropInfo(info);
    // Passes the gain, not the total: with a Count of 120 and a DeltaCount of 20, a daemon's
    // record gets 20.
    return record ?? (info ? this.createDaemonPropDataWithPropCount(info.PropID, info.DeltaCount, info.Expiretime) : null);
  }
  createConsumePropDataWithPropCount(id: number, count: number): ConsumePropData | null {
    const record = this.takeById(id);
    record?.initWithIdAndCount(id, count);
    return record ?? this.createDaemonPropDataWithPropCount(id, count);
  }

  /**
   * The last resort of the methods above. The row is checked before a record is taken, so an
   * unknown id costs no record. For a known one, the pool throws if no class was registered for
   * daemons.
   */
  createDaemonPropDataWithPropCount(id: number, count: number, expiry = 0): RegisteredRecords['DaemonData'] | null {
    const row = PropConfigManager.Instance.getDaemonConfigWithId(id);
    if (!row) return null;
    const record = PropPoolMgr.Instance.getDaemonPropData();
    record.init(row, count, expiry);
    return record;
  }
  /**
   * Looks among the monster cards only. An id from PropList gives null here, while
   * `createConsumePropDataWithPropInfo` would find it.
   */
  createMonsterPropDataWithPropInfo(info: pb.PropInfo | Absent, isReward = false): MonsterPropData | null {
    const record = info ? this.takeCard(info.PropID) : null;
    if (isReward) record?.initWithRewardPropInfo(info);
    else record?.initWithPropInfo(info);
    return record;
  }
  createMonsterPropDataWithPropCount(id: number, count: number): MonsterPropData | null {
    const record = this.takeCard(id);
    record?.initWithIdAndCount(id, count);
    return record;
  }
  /**
   * Asks no table and never returns null, but throws if the class for equipment isn't registered
   * yet.
   */
  createEquipPropDataWithAttrPropInfo(info: pb.EquipmentPropInfo): RegisteredRecords['EquipPropData'] {
    const record = PropPoolMgr.Instance.getEquipPropData();
    record.initWithEquipmentPropInfo(info);
    return record;
  }
  createRunePropDataWithPropInfo(info: pb.GoddessRunePropInfo): RegisteredRecords['RunePropData'] {
    const record = PropPoolMgr.Instance.getRunePropData();
    record.initWithRunePropInfo(info);
    return record;
  }

  /**
   * Chooses by the cost's type first, as for loot. The id is looked up only if the type is none of
   * the four special kinds, and an id missing from PropList then gives null.
   */
  createPropDataWithCost(cost: pb.Cost | Absent): BasePropData | null {
    const record = cost ? this.takeByType(cost.PropType, cost.PropID) : null;
    record?.initWithCost(cost);
    return record;
  }
  /** A record for a loot entry. The type is enough for equipment, runes, daemons and monster cards. Other items are found by their id. */
  createPropDataWithLoot(loot: pb.Loot | Absent): BasePropData | null {
    const record = loot ? this.takeByType(loot.PropType, loot.PropID) : null;
    record?.initWithLoot(loot);
    return record;
  }

  /** An empty record from the pool. */
  getConsumePropDataWithPropType(type: pb.PROP_TYPE): ConsumePropData {
    const isClip = type === pb.PROP_TYPE.PROP_TYPE_CONSUME_GODDESS_BLESSING_CLIP;
    return isClip ? PropPoolMgr.Instance.getGoddessBlessClipPropData() : PropPoolMgr.Instance.getConsumePropData();
  }

  recyclePropData(record: BasePropData | Absent): void {
    PropPoolMgr.Instance.recycle(record);
  }
  /**
   * The array itself isn't emptied, so the caller must drop it: its records may be given out
   * again.
   */
  recyclePropDatas(records: readonly BasePropData[] | Absent): void {
    for (const record of records ?? []) this.recyclePropData(record);
  }

  /** An empty record for a temporary sum. Give it back by `recycleCachePropData`. */
  getCachePropData(): BasePropData {
    const spare = this.scratch.pop();
    if (spare) return spare;
    const record = new BasePropData();
    // Marks the record as a temporary one. `cleanCachePropData` leaves the contents of a pooled
    // record alone.
    record.initToCache();
    return record;
  }
  recycleCachePropData(record: BasePropData): void {
    // Cleans before storing, since `getCachePropData` hands a spare out as it is.
    record.cleanCachePropData();
    this.scratch.push(record);
  }

  /**
   * PropList comes first, so it wins if an id is in both tables.
   */
  private takeById(id: number): ConsumePropData | null {
    return this.takeListed(id) ?? this.takeCard(id);
  }
  private takeByType(type: pb.PROP_TYPE, id: number): BasePropData | null {
    const pool = PropPoolMgr.Instance;
    if (isEquipment(type)) return pool.getEquipPropData();
    if (isRune(type)) return pool.getRunePropData();
    if (isDaemon(type)) return pool.getDaemonPropData();
    return isMonsterCard(type) ? pool.getMonsterPropData() : this.takeListed(id);
  }
  private takeListed(id: number): ConsumePropData | null {
    const row = PropConfigManager.Instance.getPropConfig(id);
    if (!row) return null;
    const record = this.getConsumePropDataWithPropType(row.PropType);
    // The row goes in before the caller's init method adds the count.
    record.initWithConfig(row);
    return record;
  }
  /**
   * Uses the row only to check that the card exists. The id reaches the record later, through the
   * caller's init method.
   */
  private takeCard(id: number): MonsterPropData | null {
    return PropConfigManager.Instance.getMonsterConfigWithId(id) ? PropPoolMgr.Instance.getMonsterPropData() : null;
  }
}
provide('PropDataFactory', () => PropDataFactory.Instance);
