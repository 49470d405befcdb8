import { UnitState } from '#battle/units/core/UnitConst';
import { languages } from '#framework/text/languages';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { onePress } from '#ui/helpers/onePress';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { announce, bounceOpen, lightUp, showAsOpen } from '../functions/ceremony';
import { FunctionController } from '../functions/FunctionController';
import { FunctionUnit, takeQuietly } from '../functions/FunctionUnit';
import { changeToWorldMap } from './travel';

/** A teleport. Once unlocked, it leads to all other unlocked teleports. On a side map, it leads back to the entrance. */
export class FunctionTeleportUnit extends FunctionUnit {
  protected override _unitType: number = pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_TELEPORTATION;

  override unitButtonOnClick(): unknown {
    return this._unlock ? this.use() : this.tryUnlockFunction();
  }
  /** Uses the teleport. Allowed during a fight, so that the team can flee. */
  private readonly use = onePress(async () => {
    const state = this.onCheckCombatState();
    if (state === UnitState.CONTROLLED || state === UnitState.DEATH) return;
    const { IsEntrance, EntranceMapID, EntranceTeampos } = GameMapManager.Instance;
    if (IsEntrance) await changeToWorldMap(EntranceMapID, null, null, 0, EntranceTeampos);
    else await GameViewCtrl.Instance.showTeleportSelectView(this);
  });

  protected override _unlockFunction(): void {
    this._playUnlockAnimation(() => void this._unlockTeleport());
  }
  /** Sends the request and plays the opening. After a refusal the opening plays, too, and then the locked button returns. */
  private async _unlockTeleport(): Promise<void> {
    const reply = await this.askUnlock();
    this._isUnlocking = false;
    this.dismissButton();
    if (reply?.Head?.Code === 0) {
      takeQuietly(reply.Rewards);
      this.markUnlocked();
    }
    this.resumeMap();
    await lightUp(this, this.map.MapElementView);
    if (this._unlock) {
      if (!this._isRelease) await bounceOpen(this, 0.5);
      return this.offerBuilt(true);
    }
    this.dismissButton(true);
    this.showButton();
  }
  private async offerBuilt(showTip: boolean): Promise<void> {
    await this.buttonShown();
    if (showTip) announce(languages.function_teleport_unlock_tip);
    TaskCenterModule.Instance.updateBuildTelePortation(this._unitID);
  }

  /** Called when the teleport was unlocked from afar. Returns false if it is still locked. */
  applyRemoteUnlock(showTip = false): boolean {
    this.checkUnlock();
    this.dismissButton();
    if (!this._unlock) return false;
    if (this._controller.animFrameLoaded) showAsOpen(this);
    void this.offerBuilt(showTip);
    return true;
  }
}

export class FunctionTeleportController extends FunctionController {
  protected override _useBuildingButtonNodePos = true;
}
