/*
 * Gathers the kills of one unit id and turns them into a protocol message. addStruck raises the
 * total and files the kill of a monster or special material under its map point, where a
 * BaseRichStruckDownData keeps the details. Props are added separately, and mergeStruckDownData
 * takes in another record of the same unit. The checks for elites and server control rely on the
 * unit type left by the last filed kill, or on the config tables.
 */
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import type { BaseUnit } from '../contracts';
import { isSpecialMaterial } from '../unitKinds';
import { BaseRichStruckDownData } from './BaseRichStruckDownData';
import { GameMapSyncPoolMgr } from './GameMapSyncPoolMgr';

const { UNIT_CATEGORY_MONSTER, UNIT_CATEGORY_MATERIAL } = pb.UNIT_CATEGORY;

/** Kills by point of the map. */
type RichRecords = Map<number, BaseRichStruckDownData>;

/** True if the server decides where and when the monster or material appears. */
export const isServerControlled = (row: { IsSrvRefresh: boolean; RefreshConditionGroupID: number } | undefined): boolean =>
  !!row?.IsSrvRefresh && row.RefreshConditionGroupID > 0;
export const isEliteOrBoss = (type: number | undefined): boolean =>
  type === pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_ELITE || type === pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS;

/** Kills of units with one id: their number, their places and the dropped props. */
export class BaseSyncStruckDownData {
  readonly UnitID: number;
  readonly UnitCategory: pb.UNIT_CATEGORY;
  /**
   * Also raised directly by BaseSyncBattleData for absent heroes, so it can exceed the kills filed
   * by point.
   */
  StruckCount = 0;
  /** Dropped props by id. */
  readonly PropMap = new Map<number, [type: pb.PROP_TYPE, count: number]>();
  readonly RichMonsterStruckDownDataMap: RichRecords = new Map();
  readonly RichMaterialStruckDownDataMap: RichRecords = new Map();
  /**
   * Set by recordKill, so undefined until a kill has been filed by point.
   */
  private unitType: number | undefined;

  constructor(unitID: number, category: pb.UNIT_CATEGORY) {
    this.UnitID = unitID;
    this.UnitCategory = category;
  }

  /** Adds a kill. `firstHitTime` is the game time of the first hit on a boss, in seconds. */
  addStruck(unit: BaseUnit, firstHitTime = 0): void {
    this.StruckCount++;
    if (unit.isMonster()) {
      const rich = this.recordKill(this.RichMonsterStruckDownDataMap, unit, unit.Guid);
      const deathTime = unit.Attribute.getSaveData()?.DeathTime ?? 0;
      if (deathTime <= 0) return;
      // Relies on recordKill above having set unitType; before it, a first elite would pass as an
      // ordinary monster.
      rich.updateDeathTimeAry(deathTime, !this.isEliteOrBoss());
      // Needs a known first hit: 1250 - 1190 gives 60, while a firstHitTime of 0 would give 1250.
      if (unit.isBoss() && firstHitTime > 0) rich.setCostTime(deathTime - firstHitTime);
    } else if (isSpecialMaterial(unit)) {
      const rich = this.recordKill(this.RichMaterialStruckDownDataMap, unit, unit.guid);
      if (unit.getKilledTime()) rich.updateDeathTimeAry(unit.getKilledTime(), true);
    }
  }
  private recordKill(records: RichRecords, { UnitType, AreaID, AreaPointID }: BaseUnit, guid: number): BaseRichStruckDownData {
    this.unitType = UnitType;
    const known = records.get(AreaPointID);
    // The first kill at a point goes in through the constructor, so only later ones update the
    // count and guids.
    known?.updateStruckCount();
    known?.updateGuidAry(guid);
    const rich = known ?? new BaseRichStruckDownData(AreaID, AreaPointID, guid);
    records.set(AreaPointID, rich);
    return rich;
  }
  addDropProp(propID: number, type: pb.PROP_TYPE, count: number): void {
    // Counts add up, so 5 and then 3 give 8, but the newest type replaces the old one. A prop id
    // of 0 is ignored.
    if (propID) this.PropMap.set(propID, [type, (this.PropMap.get(propID)?.[1] ?? 0) + count]);
  }

  mergeStruckDownData(other: this): void {
    if (other.UnitID !== this.UnitID || other.UnitCategory !== this.UnitCategory) return;
    this.StruckCount += other.StruckCount;
    // Passes the type already known here, since addDropProp would otherwise replace it with the
    // other record's.
    for (const [propID, [type, count]] of other.PropMap) this.addDropProp(propID, this.PropMap.get(propID)?.[0] ?? type, count);
    merge(this.RichMonsterStruckDownDataMap, other.RichMonsterStruckDownDataMap);
    merge(this.RichMaterialStruckDownDataMap, other.RichMaterialStruckDownDataMap);
    this.onMergeStruckDownData(other);
  }
  protected onMergeStruckDownData(_other: this): void {}

  isEliteOrBoss(): boolean {
    return this.UnitCategory === UNIT_CATEGORY_MONSTER && isEliteOrBoss(this.unitType);
  }
  isServerControlledMonster(): boolean {
    const isMonster = this.UnitCategory === UNIT_CATEGORY_MONSTER && !!this.unitType;
    return isMonster && isServerControlled(services.UnitConfigManager.getMonsterAttrConfig(this.UnitID));
  }
  /**
   * Decides by this record's category and config; the imported function of the same name, used in
   * addStruck, takes a unit.
   */
  isSpecialMaterial(): boolean {
    return (
      this.UnitCategory === UNIT_CATEGORY_MATERIAL && isServerControlled(services.UnitConfigManager.getMaterialAttrConfig(this.UnitID))
    );
  }

  getSyncStruckDownInfo(): pb.SyncStruckDownInfo {
    const pool = GameMapSyncPoolMgr.Instance;
    const { UnitID, UnitCategory, StruckCount } = this;
    const info = Object.assign(pool.getSyncStruckDownInfo(), { UnitID, UnitCategory, StruckCount });
    for (const records of [this.RichMonsterStruckDownDataMap, this.RichMaterialStruckDownDataMap])
      for (const rich of records.values()) info.RichStruckDownInfos.push(rich.getRichStruckDownInfo());
    for (const [PropID, [PropType, Count]] of this.PropMap)
      info.SyncPropInfos.push(Object.assign(pool.getSyncPropInfo(), { PropID, PropType, Count }));
    return info;
  }
}

/**
 * Points missing in own take over the other record's object without copying, so the other record
 * shouldn't be changed after a merge.
 */
function merge(own: RichRecords, others: RichRecords): void {
  for (const [pointID, rich] of others) {
    const known = own.get(pointID);
    if (known) known.mergeData(rich);
    else own.set(pointID, rich);
  }
}
