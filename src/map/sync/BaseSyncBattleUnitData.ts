/*
 * Keeps running totals per unit id and copies them into protocol messages. The base class does the
 * sums, for the dealing side in the onCast methods and for the receiving side in the onReceive
 * methods; the subclasses differ in the message they fill, and enemies also count how many units
 * took part.
 */
import type { pb } from '#protocol/pb';
import type { BattleResult } from '../contracts';
import { GameMapSyncPoolMgr } from './GameMapSyncPoolMgr';

/** Total damage and healing of all units with one id. */
export class BaseSyncBattleUnitData {
  /**
   * The keys are the field names of the messages, because the subclasses copy the object with
   * Object.assign.
   */
  protected readonly totals;

  constructor(UnitID: number) {
    this.totals = {
      UnitID,
      TotalDamage: 0,
      TotalHealing: 0,
      TotalDamageTaken: 0,
      MaxDamageTaken: 0,
      TotalHealingTaken: 0,
      MaxHealingTaken: 0,
    };
  }

  /**
   * Stolen blood counts as healing: Damage 100, Healing 0 and BloodSteal 15 add 100 and 15.
   */
  onCastSkill({ Damage, Healing, BloodSteal }: BattleResult): void {
    this.totals.TotalDamage += Damage;
    this.totals.TotalHealing += Healing + BloodSteal;
  }
  /** Adds damage over time. */
  onCastDot(result: BattleResult): void {
    this.onCastSkill(result);
  }
  /** Adds healing over time. */
  onCastHot({ Healing }: BattleResult): void {
    // Unlike onCastDot, leaves out Damage and BloodSteal.
    this.totals.TotalHealing += Healing;
  }
  /**
   * Hits of 30, 80 and 50 give a total of 160 and a maximum of 80.
   */
  onReceiveDamage(amount: number): void {
    this.totals.TotalDamageTaken += amount;
    this.totals.MaxDamageTaken = Math.max(this.totals.MaxDamageTaken, amount);
  }
  onReceiveHealing(amount: number): void {
    this.totals.TotalHealingTaken += amount;
    this.totals.MaxHealingTaken = Math.max(this.totals.MaxHealingTaken, amount);
  }

  getTotalDamage(): number {
    return this.totals.TotalDamage;
  }
  getTotalHealing(): number {
    return this.totals.TotalHealing;
  }
  getTotalDamageTaken(): number {
    return this.totals.TotalDamageTaken;
  }
  getMaxDamageTaken(): number {
    return this.totals.MaxDamageTaken;
  }
  getTotalHealingTaken(): number {
    return this.totals.TotalHealingTaken;
  }
  getMaxHealingTaken(): number {
    return this.totals.MaxHealingTaken;
  }
}

export class BaseSyncHeroData extends BaseSyncBattleUnitData {
  getSyncHeroBattleInfo(): pb.SyncHeroBattleInfo {
    return Object.assign(GameMapSyncPoolMgr.Instance.getSyncHeroBattleInfo(), this.totals);
  }
}

export class BaseSyncEnemyData extends BaseSyncBattleUnitData {
  private readonly unitType: pb.MONSTER_UNIT_TYPE;
  /** Unique ids of the units that have fought. */
  private readonly indexIDs = new Set<number>();

  constructor(unitID: number, unitType: pb.MONSTER_UNIT_TYPE) {
    super(unitID);
    this.unitType = unitType;
  }

  /** Counts a unit that has fought, once per unique id. */
  addCount(unitID: number, indexID: number): void {
    // An index of 0 or a unit with another id is ignored; the set drops repeats.
    if (unitID === this.totals.UnitID && indexID) this.indexIDs.add(indexID);
  }
  getSyncEnemyBattleInfo(): pb.SyncEnemyBattleInfo {
    const info = GameMapSyncPoolMgr.Instance.getSyncEnemyBattleInfo();
    // The numbers are copied, so later hits don't change this message.
    return Object.assign(info, this.totals, { Count: this.indexIDs.size, MonsterUnitType: this.unitType });
  }
}
