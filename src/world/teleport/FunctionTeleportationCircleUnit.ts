/*
 * Moves the team when an unlocked circle is pressed; a locked one tries to unlock instead.
 * `teleport` looks up the circle's row, works out the destination and checks it, and only then
 * changes shared state: the return position in `GameMapManager` and the starting point in
 * `WorldMapManager`. After that it either moves the team on the current map behind a covered
 * screen or changes to another map. The controller adds a tutorial step for one particular circle.
 */
import { currentMap } from '#battle/units/core/currentMap';
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { UnitObjectPointPrefix, UnitStartPoint } from '#battle/units/core/UnitConst';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { Utility } from '#framework/util/Utility';
import { GameMapManager } from '#map/GameMapManager';
import { idsFrom } from '#map/MapConst';
import { pb } from '#protocol/pb';
import { NOVICE_MAP_ID, NOVICE_TRANS_FUNCTION_UNITID } from '#tasks/core/NoviceConfig';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { onePress } from '#ui/helpers/onePress';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { FunctionController } from '../functions/FunctionController';
import { FunctionUnit, type UnlockReply } from '../functions/FunctionUnit';
import { WorldMapManager } from '../WorldMapManager';
import { rememberLeftIsland } from './leftIsland';
import { changeToWorldMap, coverScreen } from './travel';
import { UnlockOutpostPlainUtils } from './UnlockOutpostPlainUtils';

/** Circles that lead to side maps. The teleports there lead back to the circle. */
const HiddenEntranceID: readonly number[] = idsFrom(10, 26);
const logger = new Logger('FunctionTeleportationCircleUnit');

/** A circle that takes the team to a fixed point on the same or another map. */
export class FunctionTeleportationCircleUnit extends FunctionUnit {
  protected override _unitType: number = pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE;

  override unitButtonOnClick(): unknown {
    return this._unlock ? this.teleport() : this.tryUnlockFunction();
  }
  protected override _unlockSuccess(reply: UnlockReply): void {
    super._unlockSuccess(reply);
    TaskCenterModule.Instance.unlockTeleportationCircle(this._unitID);
  }

  private readonly teleport = onePress(async () => {
    // Checked inside `onePress`, so that a second tap during the teleport shows no message.
    if (!this.isTeamAtLeisure()) return;
    const { map, MapID } = this;
    const row = UnitConfigManager.Instance.getFunctionTeleportationCircleConfig(this._unitID, MapID);
    if (!row) return logger.error(`circle ${this._unitID} of map ${MapID} leads nowhere`);
    // Read once and kept, because `Currentpoint` is overwritten below while the later steps still
    // need the old answer.
    const leavesIsland = WorldMapManager.Currentpoint === UnitStartPoint.NovicePoint;
    // On leaving the island, the village centre takes precedence over the row's point. Otherwise
    // the name is the prefix followed by the row's number, so a `TeleportPointID` of 4 gives the
    // prefix with 4 appended.
    const point = leavesIsland ? UnitStartPoint.VillageCenter : UnitObjectPointPrefix.TeleportationCircle + row.TeleportPointID;
    const isOnThisMap = row.TeleportMapID === MapID;
    const goal = isOnThisMap ? map.getTileObjectPosByName(point) : undefined;
    // This must come before the state changes below, so that a failed press leaves the return
    // position and `Currentpoint` as they were. A point on another map can't be looked up here and
    // goes to `changeToWorldMap` by name.
    if (isOnThisMap && !goal) return logger.error(`map ${MapID} has no point "${point}"`);

    // The position has to be saved before the move, since it is read from where the team stands
    // now.
    if (HiddenEntranceID.includes(this._unitID)) this.saveReturnPosition();
    if (leavesIsland) {
      WorldMapManager.Currentpoint = UnitStartPoint.VillageCenter;
      rememberLeftIsland();
    }
    // After the check above, a missing goal can only mean that the circle leads to another map.
    if (!goal) return changeToWorldMap(row.TeleportMapID, point, row.ResID);
    const uncover = await coverScreen();
    map.teleportToLocalPos(goal.x, goal.y, false);
    // Fires after one second, while the screen is still covered by the two-second wait below.
    if (leavesIsland) setTimeout(arriveOnMainland, 1000);
    await Utility.waitSeconds(2);
    return uncover();
  });
  /**
   * Records the way back for the teleports on the side map: with `IsEntrance` set, they take the
   * team to this map and position instead of opening the selection. Without a team position, null
   * is stored.
   */
  private saveReturnPosition(): void {
    const maps = GameMapManager.Instance;
    const team = this.map.getTeamUnitPos();
    maps.EntranceTeampos = team ? { x: team.x, y: team.y } : null;
    maps.EntranceMapID = this.MapID;
    maps.IsEntrance = true;
  }
}

/**
 * Runs only after a move from the island within the same map. The three calls aren't awaited, so
 * the event is emitted without waiting for them to finish.
 */
function arriveOnMainland(): void {
  void services.NoviceModule.ensureNoviceNewMapMistyUnlocked();
  void UnlockOutpostPlainUtils.UnlockAllTeleport();
  void GameViewCtrl.Instance.showMainTaskView();
  EventManager.Instance.emit(EventEnum.ACTIVITES_VISIABLE, true);
}

export class FunctionTeleportationCircleController extends FunctionController {
  protected override _useBuildingButtonNodePos = true;

  /** Ends the tutorial's chase when the team reaches the circle on the island. */
  protected override onButtonOffered(): void {
    // Both ids must match, so other circles leave the tutorial alone, as does a circle with this
    // id on another map.
    if (this._unit.UnitID !== NOVICE_TRANS_FUNCTION_UNITID || this._unit.MapID !== NOVICE_MAP_ID) return;
    currentMap().forceEndOperationTouch();
    services.NoviceModule.startGoNextMapNovice();
    services.NoviceModule.BossChasing = false;
    EventManager.Instance.emit(EventEnum.Jingjie_TS, false);
  }
}
