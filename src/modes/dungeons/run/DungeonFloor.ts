/*
 * Counts the kills on one floor, turns the loot of dead monsters into units on the map and books
 * it among the dropped items. The figures and unit settings come from a config that is built once
 * the map view is ready; until then the getters yield undefined or 0. A battle result that strikes
 * down a monster books its loot, raises a counter, tells the display and then lets the subclass
 * decide whether the floor has ended. The dropped items are kept in DungeonCenterModule, not in
 * this object.
 */
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { UnitObjectPointPrefix } from '#battle/units/core/UnitConst';
import { UnitFactory } from '#battle/units/core/UnitFactory';
import type { Point } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseMapManager } from '#map/BaseMapManager';
import type { MonsterUnit } from '#map/contracts';
import { DungeonCenterModule } from '#modes/dungeons/DungeonCenterModule';
import { pb } from '#protocol/pb';
import { celebrate } from '#world/celebrate';
import { cellsOf } from '../loot';
import { DungeonConfigManager } from './DungeonConfigManager';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.DUNGEON_UI_DATA_CHANGED]: [];
  }
}

const { MONSTER_UNIT_TYPE_NORMAL, MONSTER_UNIT_TYPE_BOSS } = pb.MONSTER_UNIT_TYPE;
/** How many kills the count may miss if the map shows that all monsters are dead. */
const MAX_UNCOUNTED_KILLS = 5;
const logger = new Logger('DungeonMapManager');

/** Base of the dungeons' map manager: the units of one floor, their deaths and their loot. */
export abstract class DungeonFloor extends BaseMapManager {
  /**
   * Read once, at construction, so curFloorInfo must already describe the new floor when its
   * manager is created.
   */
  readonly floorInfo = DungeonCenterModule.Instance.curFloorInfo ?? new pb.DungeonFloorInfo();
  protected killedMonsterCount = 0;
  private killedBossCount = 0;
  private config: DungeonConfigManager | undefined;

  /** Called after every kill that counts. */
  protected abstract _checkGameStatus(lastKilled: Readonly<Point>): void;

  getStartPoint(): string {
    return this._startPoint ?? UnitObjectPointPrefix.DungeonPoint + this.floorInfo.MapStartPointID;
  }

  getTeleportPosition(): Readonly<Point> | undefined {
    return this.getTileObjectPosByName(UnitObjectPointPrefix.DungeonPoint + this.floorInfo.MapEndPointID);
  }

  protected override onCompleteInitMapView(): void {
    this.config = new DungeonConfigManager(this, this.floorInfo);
    EventManager.Instance.emit(EventEnum.DUNGEON_UI_DATA_CHANGED);
  }

  override getMonsterUnitConfig(areaID: number) {
    return this.config?.monsters.get(areaID);
  }

  override getMaterialUnitConfig(areaID: number) {
    return this.config?.materials.get(areaID);
  }

  override getMonsterAttrConfig(unitID: number) {
    return this.config?.monsterAttrs.get(unitID);
  }

  override getMaterialAttrConfig(unitID: number) {
    return this.config?.materialAttrs.get(unitID);
  }

  override isUnitRespawnEnable(): boolean {
    return false;
  }

  // --- figures

  getDungeonFloorIndex(): number {
    return this.floorInfo.FloorIndex;
  }

  getMonsterCount(): number {
    return this.config?.monsterCount ?? 0;
  }

  getBossCount(): number {
    return this.config?.bossCount ?? 0;
  }

  getKilledMonsterCount(): number {
    return this.killedMonsterCount;
  }

  getKilledBossCount(): number {
    return this.killedBossCount;
  }

  getDroppedPropMap(): ReadonlyMap<number, BasePropData> {
    return DungeonCenterModule.Instance.getDroppedPropMap();
  }

  /** The number of cells that the dropped items take up in the bag. */
  getDroppedPropSize(): number {
    return cellsOf(this.getDroppedPropMap()).length;
  }

  // --- kills

  override onReceiveBattleResult(result: BattleResult): void {
    super.onReceiveBattleResult(result);
    const target = result.TargetUnit;
    // Summoned monsters neither count nor drop anything, which keeps the kill count in line with
    // the configured total.
    if (!result.IsStruckDown || !target?.isMonster() || target.isSummonMonster()) return;
    // This loot is only booked. The loot from the config, further down, also appears on the map as
    // units.
    for (const prop of target.Attribute.getFinalLootPropDataList())
      if (prop.getPropID() && prop.getPropCount()) this.onUpdateDropData(prop);
    // A monster of any other type raises neither counter, but its loot, the event and the check
    // below still follow.
    if (target.UnitType === MONSTER_UNIT_TYPE_NORMAL) this.killedMonsterCount++;
    else if (target.UnitType === MONSTER_UNIT_TYPE_BOSS) {
      this.killedBossCount++;
      celebrate(this, target.UnitID);
    }
    for (const loot of this.config?.popDropLoots(target.UnitID) ?? []) if (loot) this.drop(target, loot);
    EventManager.Instance.emit(EventEnum.DUNGEON_UI_DATA_CHANGED);
    this._checkGameStatus(target.getUnitNodeWorldPos());
  }

  /**
   * Bosses must all be counted, while normal kills may lag behind if the map itself shows enough
   * dead monsters. With 40 monsters, 34 counted kills fail at once, 40 pass at once, and 35 to 39
   * pass only if the unit list holds at least 40 dead normal monsters that weren't summoned.
   */
  protected _areAllMonstersKilled(): boolean {
    const total = this.getMonsterCount();
    if (this.killedBossCount < this.getBossCount() || this.killedMonsterCount < total - MAX_UNCOUNTED_KILLS) return false;
    if (this.killedMonsterCount >= total) return true;
    const dead = this._mapView?.getUnitList().filter(unit => unit.isNormalMonster() && !unit.isSummonMonster() && unit.isDeathState());
    return (dead?.length ?? 0) >= total;
  }

  private drop(killed: MonsterUnit, loot: pb.Loot): void {
    const rewards = RewardManager.Instance;
    const preview = this.config?.getPreviewReward(loot.PropID);
    const prop = preview ? rewards.getPropDataListWithReward(preview)[0] : rewards.getPropDataByLoot(loot);
    if (!prop && !preview) logger.error('wrong loot data:', loot);
    if (!prop) return;
    // A preview reward is laid out piece by piece: a Value of 3 makes three units. Other loot
    // makes one unit for the whole entry.
    for (let left = preview ? loot.Value : 1; left > 0; left--) {
      killed.Attribute.addDynamicLootPropData(prop);
      const unit = UnitFactory.Instance.createLootUnit(killed, prop);
      // Without a unit nothing is booked for this piece, so the dropped items match what appears
      // on the map.
      if (!unit) continue;
      this.addLootUnit(unit);
      unit.startMoveAction();
      this.onUpdateDropData(prop);
    }
  }

  private onUpdateDropData(prop: BasePropData): void {
    // Merges into an entry that must already exist; an item without one is logged and not added.
    const entry = this.getDroppedPropMap().get(prop.getPropID());
    if (entry) entry.mergeWithPropData(prop);
    else logger.error("Can't find prop:", prop);
  }
}
