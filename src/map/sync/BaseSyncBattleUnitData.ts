import type { pb } from '#protocol/pb';
import type { BattleResult } from '../contracts';
import { GameMapSyncPoolMgr } from './GameMapSyncPoolMgr';

/** Total damage and healing of all units with one id. */
export class BaseSyncBattleUnitData {
  protected readonly sums;

  constructor(UnitID: number) {
    this.sums = {
      UnitID,
      TotalDamage: 0,
      TotalHealing: 0,
      TotalDamageTaken: 0,
      MaxDamageTaken: 0,
      TotalHealingTaken: 0,
      MaxHealingTaken: 0,
    };
  }

  onCastSkill({ Damage, Healing, BloodSteal }: BattleResult): void {
    this.sums.TotalDamage += Damage;
    this.sums.TotalHealing += Healing + BloodSteal;
  }
  onCastDot(result: BattleResult): void {
    this.onCastSkill(result);
  }
  onCastHot({ Healing }: BattleResult): void {
    this.sums.TotalHealing += Healing;
  }
  onReceiveDamage(amount: number): void {
    this.sums.TotalDamageTaken += amount;
    this.sums.MaxDamageTaken = Math.max(this.sums.MaxDamageTaken, amount);
  }
  onReceiveHealing(amount: number): void {
    this.sums.TotalHealingTaken += amount;
    this.sums.MaxHealingTaken = Math.max(this.sums.MaxHealingTaken, amount);
  }

  getTotalDamage(): number {
    return this.sums.TotalDamage;
  }
  getTotalHealing(): number {
    return this.sums.TotalHealing;
  }
  getTotalDamageTaken(): number {
    return this.sums.TotalDamageTaken;
  }
  getMaxDamageTaken(): number {
    return this.sums.MaxDamageTaken;
  }
  getTotalHealingTaken(): number {
    return this.sums.TotalHealingTaken;
  }
  getMaxHealingTaken(): number {
    return this.sums.MaxHealingTaken;
  }
}

export class BaseSyncHeroData extends BaseSyncBattleUnitData {
  getSyncHeroBattleInfo(): pb.SyncHeroBattleInfo {
    return Object.assign(GameMapSyncPoolMgr.Instance.getSyncHeroBattleInfo(), this.sums);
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

  addCount(unitID: number, indexID: number): void {
    if (unitID === this.sums.UnitID && indexID) this.indexIDs.add(indexID);
  }
  getSyncEnemyBattleInfo(): pb.SyncEnemyBattleInfo {
    const info = GameMapSyncPoolMgr.Instance.getSyncEnemyBattleInfo();
    return Object.assign(info, this.sums, { Count: this.indexIDs.size, MonsterUnitType: this.unitType });
  }
}
