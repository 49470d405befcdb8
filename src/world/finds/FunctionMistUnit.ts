/*
 * Clears a mist from the map once its lamp has been lit, with extra steps on the tutorial's map.
 * The unit has its controller play the lighting clip during the payment; vanish follows when the
 * clip has ended and the unlock has succeeded. It clears the mist, records the unlock and removes
 * the unit. The controller also starts tutorial steps, when the button is offered or the team
 * changes tiles beside it.
 */
import { currentMap } from '#battle/units/core/currentMap';
import { UnitStartPoint } from '#battle/units/core/UnitConst';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { MainConst } from '#framework/lists/MainConst';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { Rewards } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { NOVICE_MAP_ID, NOVICE_MISTY_UNITID_1, NOVICE_NEW_MAP_FUNCTION_UNITID } from '#tasks/core/NoviceConfig';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { FunctionChestModule } from '../functionChests/FunctionChestModule';
import { announce, behindWhite } from '../functions/ceremony';
import { takeQuietly } from '../functions/FunctionUnit';
import { VILLAGE_MONSTERS, WorldMapManager } from '../WorldMapManager';
import { ClipController, VanishingUnit } from './VanishingUnit';

/** Seconds into the clip at which the lamp catches fire. */
const IGNITION_TIME = 44 / 60;

/** The lamp at the edge of a mist. Lighting the lamp clears the mist. */
export class FunctionMistUnit extends VanishingUnit {
  protected override _unitType: number = pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_MISTY;
  declare protected _controller: FunctionMistController;
  private _suppressUnlockTips = false;

  /** Turns off the white screen and the message for the next mist that is cleared. */
  setSuppressUnlockTips(suppress: boolean): void {
    this._suppressUnlockTips = suppress;
  }
  protected playUnlockClip(): Promise<void> {
    return this._controller.playUnlockEffect();
  }
  protected async vanish(rewards: Rewards): Promise<void> {
    const isShown = !this._suppressUnlockTips;
    // Reset before the first await, so the suppression covers just this mist. The value for this
    // run is kept in isShown.
    this._suppressUnlockTips = false;
    void FunctionChestModule.Instance.updateChestInfo();
    if (isShown) {
      await behindWhite();
      announce(languages.function_mist_unlock_tip);
    }
    takeQuietly(rewards);
    // The clip and the white screen take time, so the player may be on another map by now. Then
    // only the steps on the map are skipped, while the unlock is still recorded below.
    if (this.isOnItsMap) this.map.unLockMistArea(this._unitID);
    this.markUnlocked();
    TaskCenterModule.Instance.updateCleanMisty(this._unitID);
    if (this.isOnItsMap && this.MapID === NOVICE_MAP_ID) this._checkUnlockVillage();
    this._removeFromWorld();
    this.resumeMap();
  }

  /** Removes the monsters from the village, or starts the tutorial's chase, depending on the mist. */
  private _checkUnlockVillage(): void {
    const { map, AreaID } = this;
    if (this._unitID === MainConst.VILLAGE_MISTY_UNITID) {
      const monsters = map.getAreaUnitAry(AreaID, pb.UNIT_CATEGORY.UNIT_CATEGORY_MONSTER) ?? [];
      // filter makes a new array, so removing units from the map can't make the loop skip a
      // monster, and reverse doesn't reorder the map's own list.
      for (const monster of monsters.filter(({ UnitID }) => VILLAGE_MONSTERS.includes(UnitID)).reverse()) {
        map.removeUnitAtAll(monster);
        // The monster also has to leave the area's saved data, not just the map.
        map.onRemoveUnitSaveDataInArea(AreaID, monster);
      }
      map.getTeamUnit()?.onUnlcokVillage();
    } else if (this._unitID === NOVICE_MISTY_UNITID_1) {
      map.forceEndOperationTouch();
      services.NoviceModule.BossChasing = true;
      services.NoviceModule.startNoviceStartBoss();
      EventManager.Instance.emit(EventEnum.Jingjie_TS, true);
    }
  }
}

export class FunctionMistController extends ClipController {
  protected get prefabPath(): string {
    return 'Main/Unit/Prefabs/Mist/MistFunctionAnimation';
  }
  protected get idleClip(): string {
    return 'MistFunctionAnimation_idle';
  }

  async playUnlockEffect(): Promise<void> {
    // Scheduled before the clip is awaited, since the sound belongs about 0.73 seconds into it.
    // After the await it would come too late.
    this._unit.scheduleOnce(() => AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_ALTAR_LIGHT), IGNITION_TIME);
    await this.playClip('MistFunctionAnimation_unlock');
    // Uses a different clip from idleClip, so the lamp doesn't return to its first idle state
    // while the server's reply is pending.
    this.loop('MistFunctionAnimation_idle1');
  }

  protected override onButtonOffered(): void {
    if (!this.isOfTutorial(NOVICE_MISTY_UNITID_1) || WorldMapManager.Currentpoint !== UnitStartPoint.NovicePoint) return;
    currentMap().forceEndOperationTouch();
    services.NoviceModule.startUnlockMisty();
  }
  override teamNodeTilePosChanged(): void {
    // Runs first, so the check below sees the button's state after the inherited handling of the
    // move.
    super.teamNodeTilePosChanged();
    if (!this._isShowingBtn || !this.isOfTutorial(NOVICE_NEW_MAP_FUNCTION_UNITID)) return;
    currentMap().forceEndOperationTouch();
    services.NoviceModule.startNewMapNovice();
  }
  private isOfTutorial(unitID: number): boolean {
    return this._unit.UnitID === unitID && this._unit.MapID === NOVICE_MAP_ID && currentMap().MapType === pb.MAP_TYPE.MAP_TYPE_WORLD;
  }
}
