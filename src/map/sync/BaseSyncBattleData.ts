/*
 * Sums up battle results per unit id until they are packed for the server. Each result passes
 * through onReceiveBattleResult, which asks the given rules whether the hit matters, credits it to
 * the record of the source and then of the target, and separately notes a kill. Heroes, enemies
 * and kills live in three maps that nothing here clears: the owner starts a new object after a
 * delivery.
 */
import { pb } from '#protocol/pb';
import type { BaseUnit, BattleResult } from '../contracts';
import { entryOf } from '../lists';
import { type BaseSyncBattleUnitData, BaseSyncEnemyData, BaseSyncHeroData } from './BaseSyncBattleUnitData';
import { BaseSyncStruckDownData } from './BaseSyncStruckDownData';
import { GameMapSyncPoolMgr } from './GameMapSyncPoolMgr';
import { pack } from './pack';

export interface StatisticsRules {
  isNeedRecord(result: BattleResult): boolean;
  /**
   * May delete the time as it is read, as BaseSyncManager does outside the world map, so ask once
   * per kill.
   */
  getBossHittingStartTimeStamp(unitID: number): number;
}

/** Statistics of fights between heroes, bosses and enemy heroes since the last delivery, by unit id. */
export class BaseSyncBattleData {
  private readonly heroes = new Map<number, BaseSyncHeroData>();
  private readonly enemies = new Map<number, BaseSyncEnemyData>();
  private readonly struckDown = new Map<number, BaseSyncStruckDownData>();

  getHeroMap(): ReadonlyMap<number, BaseSyncHeroData> {
    return this.heroes;
  }
  getEnemyMap(): ReadonlyMap<number, BaseSyncEnemyData> {
    return this.enemies;
  }
  getEnemyStruckDownMap(): ReadonlyMap<number, BaseSyncStruckDownData> {
    return this.struckDown;
  }
  isHeroAndEnemyEmpty(): boolean {
    return !this.heroes.size && !this.enemies.size;
  }

  onReceiveBattleResult(result: BattleResult, rules: StatisticsRules): void {
    const { SourceUnit: source, TargetUnit: target } = result;
    if (source && target && rules.isNeedRecord(result)) {
      const dealer = this.recordOf(source);
      // Only the first match counts, so a result with both a skill and a buff is credited as a
      // skill.
      if (result.Skill) dealer.onCastSkill(result);
      else if (result.DotBuff) dealer.onCastDot(result);
      else if (result.HotBuff) dealer.onCastHot(result);
      const taker = this.recordOf(target);
      if (result.Damage > 0) taker.onReceiveDamage(result.Damage);
      if (result.Healing > 0) taker.onReceiveHealing(result.Healing);
    }
    // Stands outside the check above, so a kill counts even without a source or when the hit isn't
    // recorded. Only bosses have a first-hit time; enemy heroes pass 0, which means unknown.
    if (result.IsStruckDown && target?.UnitID && (target.isBoss() || target.isEnemyHero()))
      this.addKill(target, target.isBoss() ? rules.getBossHittingStartTimeStamp(target.UnitID) : 0);
  }
  private addKill(unit: BaseUnit, firstHitTime: number): void {
    this.killsOf(unit.UnitID).addStruck(unit, firstHitTime);
  }
  /** Counts an enemy hero who can't take part as struck down. */
  addAbsentHero(unitID: number): void {
    this.killsOf(unitID).StruckCount++;
  }
  private killsOf(unitID: number): BaseSyncStruckDownData {
    return entryOf(this.struckDown, unitID, () => new BaseSyncStruckDownData(unitID, pb.UNIT_CATEGORY.UNIT_CATEGORY_MONSTER));
  }
  /** Returns the record for the unit's id. Called twice per hit, so it allocates only for new ids. */
  private recordOf(unit: BaseUnit): BaseSyncBattleUnitData {
    const { UnitID, UnitType, IndexID } = unit;
    if (unit.isHero()) {
      const hero = this.heroes.get(UnitID) ?? new BaseSyncHeroData(UnitID);
      this.heroes.set(UnitID, hero);
      return hero;
    }
    const enemy = this.enemies.get(UnitID) ?? new BaseSyncEnemyData(UnitID, UnitType);
    this.enemies.set(UnitID, enemy);
    // Runs for each recorded hit, but the record counts unique ids: units 31 and 32 with the same
    // UnitID share one record with a count of 2.
    enemy.addCount(UnitID, IndexID);
    return enemy;
  }

  /**
   * Leaves the maps as they are, so after a failed request the same numbers can be packed again.
   */
  toBuffer(): Uint8Array {
    const info = GameMapSyncPoolMgr.Instance.getSyncBattleInfo();
    for (const hero of this.heroes.values()) info.SyncHeroBattleInfos.push(hero.getSyncHeroBattleInfo());
    for (const enemy of this.enemies.values()) info.SyncEnemyBattleInfos.push(enemy.getSyncEnemyBattleInfo());
    for (const record of this.struckDown.values()) info.SyncEnemyStruckDowns.push(record.getSyncStruckDownInfo());
    const buffer = pack(pb.SyncBattleInfo, info);
    // Comes after pack, since the pool may reuse the message from here on.
    GameMapSyncPoolMgr.Instance.recycleSyncBattleInfo(info);
    return buffer;
  }
}
