/*
 * Lends out empty records and takes used ones back, so that they can be used again. Three classes
 * are known from the start; those for daemons, equipment and runes must be passed to `register`
 * before the first one is asked for. A record finds its way back by its own constructor.
 */
import { BasePoolMgr } from '#framework/pools/BasePoolMgr';
import type { DaemonRecord, EquipRecord, RuneRecord } from '../contracts';
import type { BasePropData } from './BasePropData';
import { ConsumePropData } from './ConsumePropData';
import { GoddessBlessClipPropData } from './GoddessBlessClipPropData';
import { MonsterPropData } from './MonsterPropData';

/** Record classes of later rooms. Each is registered when its file loads: `PropPoolMgr.Instance.register('RunePropData', RunePropData)`. */
export interface RegisteredRecords {
  DaemonData: DaemonRecord;
  EquipPropData: EquipRecord;
  RunePropData: RuneRecord;
}
type RecordClasses = { [K in keyof RegisteredRecords]?: new () => RegisteredRecords[K] };

/** Pools of unused records, one for each class. */
export class PropPoolMgr extends BasePoolMgr<PropPoolMgr>() {
  /**
   * Set up after `super()` returns, so the parent's constructor can't use it yet.
   */
  private readonly recordClasses: RecordClasses = {};

  constructor() {
    super();
    for (const type of [ConsumePropData, GoddessBlessClipPropData, MonsterPropData]) this.addPool(type, 0);
  }
  /**
   * Registering a kind again replaces its class for later calls.
   */
  register<K extends keyof RegisteredRecords>(kind: K, type: NonNullable<RecordClasses[K]>): void {
    this.recordClasses[kind] = type;
    this.addPool(type, 0);
  }

  getConsumePropData(): ConsumePropData {
    return this._getObject(ConsumePropData)!;
  }
  getGoddessBlessClipPropData(): GoddessBlessClipPropData {
    return this._getObject(GoddessBlessClipPropData)!;
  }
  getMonsterPropData(): MonsterPropData {
    return this._getObject(MonsterPropData)!;
  }
  getDaemonPropData(): DaemonRecord {
    return this.takeRegistered('DaemonData');
  }
  getEquipPropData(): EquipRecord {
    return this.takeRegistered('EquipPropData');
  }
  getRunePropData(): RuneRecord {
    return this.takeRegistered('RunePropData');
  }

  /** Returns a record to its pool. It must not be used afterwards. Shared records are left alone. */
  recycle(record: BasePropData | null | undefined): void {
    // `DisplaysInTurn` relies on this: it marks records as shared while their pop-up may come
    // again, and clears the mark just before it gives them back.
    if (!record || record.isShared) return;
    // Empties the record before it is stored, or the next user would find the old values.
    record.dispose();
    this._putObject(record.constructor as new () => BasePropData, record);
  }

  private takeRegistered<K extends keyof RegisteredRecords>(kind: K): RegisteredRecords[K] {
    const type: (new () => RegisteredRecords[K]) | undefined = this.recordClasses[kind];
    // Fails with the name of the kind, which tells more than an error from the pool would.
    if (!type) throw new Error(`no class of records was registered as ${kind}: its file was not loaded`);
    return this._getObject(type)!;
  }
}
