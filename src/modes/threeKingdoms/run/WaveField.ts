/*
 * Turns the waves that the battle data reports as due into monsters on the map, and clears them
 * away after their death. A wave passes through a fresh config manager to the map's areas, which
 * yield the units, and these then join the map in small groups. The count of living monsters is
 * kept in the shared battle data, where the subclass reads it to decide on victory and defeat.
 */
import type { BaseUnit } from '#battle/units/core/BaseUnit';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { MonsterUnit } from '#battle/units/monster/MonsterUnit';
import type { Node } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { waitSeconds } from '#framework/util/waits';
import { type AreaRelationMap, ThreeKingdomsDungeonAreaRelationMap } from '#map/areas/AreaConst';
import type { BaseAreaData } from '#map/areas/BaseAreaData';
import type { BaseMapView } from '#map/BaseMapView';
import { ThreeKingDomsTileMapPath } from '#map/MapConst';
import { mapDelayCall, stopMapTimer } from '#map/MapGameTime';
import { ModeMapView } from '#modes/core/ModeMapView';
import { MonsterConfigManager } from '#modes/core/MonsterConfigManager';
import { RunMapManager } from '#modes/lobby/run/RunMapManager';
import { pb } from '#protocol/pb';
import { ThreeKingDomsModule } from '../ThreeKingDomsModule';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.THREE_KINGDOMS_UPDATE_MONSTER_COUNT]: [];
  }
}

/** A wave comes onto the map in groups of `count` monsters, `pause` seconds apart. */
const arrival = { count: 3, pause: 0.08 };
/** Seconds that the dead stay on the map. */
const CORPSE_TIME = 10;

/** Base of the battlefield's map manager. Adds the waves of monsters to the map, and removes the dead. */
export abstract class WaveField extends RunMapManager {
  protected readonly module = ThreeKingDomsModule.Instance;
  /**
   * Read once, when the manager is created, and after `module`, since field initialisers run in
   * order.
   */
  readonly battleData = this.module.Data.currentBattleData;
  private readonly corpseTimers = new Set<number>();

  getAreaRelationMap(): AreaRelationMap {
    return ThreeKingdomsDungeonAreaRelationMap;
  }

  protected initMapComponent(node: Node): BaseMapView {
    return node.addComponent(ModeMapView, { tileMapPath: ThreeKingDomsTileMapPath, collisionSize: 6000, collisionHeight: 4000 });
  }

  override isMonsterResetAttrEnable(): boolean {
    return false;
  }

  protected _tryLoadMonsterUnit(): void {
    // Taking the waves marks them as taken, so a result that is dropped here is lost for good.
    const waves = this.battleData.takeDueWaves();
    if (!waves.length) return;
    this._configManager = new MonsterConfigManager();
    // Must precede `makeMonsters`, which reads each area's share from this config manager.
    this._configManager.onInitUnitConfig(this, waves, this.battleData.round?.info.MonsterAttr ?? []);
    // All monsters are created before the first pause, since the next wave may arrive during it.
    void this.addInGroups(this._areaManager.getCurRelationAreaDataAry().flatMap(area => this.makeMonsters(area)));
  }

  private makeMonsters(area: BaseAreaData): BaseUnit[] {
    area.onInitMonsterAreaData(this._configManager.getMonsterUnitConfig(area.AreaID));
    // `splice(0)` empties the area's list while reading it, so that no record is left over for the
    // next wave. Records that yield no unit are skipped.
    return area.monsterDataMap.splice(0).flatMap(record => this._unitManager.initAreaUnit(record, this) ?? []);
  }

  /**
   * Pauses before every third monster except the first. Seven monsters arrive as 3, 3 and 1, with
   * pauses before indices 3 and 6, thus over about 0.16 seconds.
   */
  private async addInGroups(monsters: readonly BaseUnit[]): Promise<void> {
    for (const [i, monster] of monsters.entries()) {
      if (i && i % arrival.count === 0) await waitSeconds(arrival.pause);
      const view = this._mapView;
      // The view is fetched anew for each monster, because the map may have gone during a pause.
      // The rest of the wave is then dropped.
      if (!view) return;
      monster.setIgnoreBigBlock(true);
      if (monster.isMonster()) monster.isEverPresent = true;
      view.addUnit(monster);
      if (!monster.isBoss()) view.forceLoadUnit(monster);
    }
    EventManager.Instance.emit(EventEnum.THREE_KINGDOMS_UPDATE_MONSTER_COUNT);
  }

  override onAddMonsterUnit(unit: BattleUnit): void {
    this.battleData.aliveMonsterCount++;
    super.onAddMonsterUnit(unit);
  }

  /**
   * The count falls at once, though the body stays for `CORPSE_TIME`. Victory therefore doesn't
   * wait for the bodies to be removed.
   */
  protected onKill(monster: MonsterUnit): void {
    this.battleData.countKill(monster.UnitType === pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS);
    EventManager.Instance.emit(EventEnum.THREE_KINGDOMS_UPDATE_MONSTER_COUNT);
    const timer = mapDelayCall(() => {
      this.corpseTimers.delete(timer);
      this.onRemoveUnitSaveDataInArea(monster.AreaID, monster);
      this.removeUnitAtAll(monster);
    }, CORPSE_TIME);
    this.corpseTimers.add(timer);
  }

  override unLoadMap(nextType: pb.MAP_TYPE): void {
    // A timer that is still pending would otherwise remove its unit after the map is unloaded.
    for (const timer of this.corpseTimers) stopMapTimer(timer);
    super.unLoadMap(nextType);
  }
}
