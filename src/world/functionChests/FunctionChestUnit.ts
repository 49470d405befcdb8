/*
 * Puts a chest on the map, handles the tap on it and decides when its button appears. On a tap,
 * the unit finds out which chest it stands for and opens a preview, whose callback takes the unit
 * off the map. The controller picks the first animation and holds the button back until the chest
 * has landed. A drop must be requested on the unit before loading finishes, because that is when
 * the controller reads the flag.
 */
import { UnitAnimateName } from '#battle/animation/vocabulary';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { WorldUnitSavedData } from '../areas/WorldUnitSavedData';
import type { FunctionRow } from '../functions/FunctionAttribute';
import { FunctionController } from '../functions/FunctionController';
import { FunctionUnit } from '../functions/FunctionUnit';
import { FunctionChestModule } from './FunctionChestModule';

/** A chest of a place, or a chest dropped by a monster. */
export class FunctionChestUnit extends FunctionUnit {
  protected override _unitType: number = pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_CHEST;
  /** 0 for a monster's chest until the player first taps it. */
  chestID = 0;
  monsterID = 0;
  needPlayAppearAnimation = false;

  override initUnitData(record: WorldUnitSavedData, row: FunctionRow): void {
    super.initUnitData(record, row);
    this.chestID = record.ChestID;
    this.monsterID = record.FormMonsterUnitID;
  }
  /** Makes the chest drop onto the map once it has loaded. */
  playAppearAnimation(): void {
    this.needPlayAppearAnimation = true;
  }
  override checkUnlock(): void {
    // Counts as unlocked from the start without asking the map, so showButton skips the task
    // condition.
    this._canUnlock = this._unlock = true;
  }

  override unitButtonOnClick(): unknown {
    return this.isTeamAtLeisure() && this.preview();
  }
  private readonly preview = onePress(async () => {
    const module = FunctionChestModule.Instance;
    // The ID is kept after the first request, so later taps don't ask again. Without a result it
    // stays 0, and the next tap repeats the request.
    if (this.monsterID > 0 && !this.chestID) this.chestID = (await module.getMonsterChest(this.monsterID))?.chestID ?? 0;
    const chest = module.Data.allChestMap.get(this.chestID);
    // The unit may have been released during the request above.
    if (chest && !this._isRelease) await GameViewCtrl.Instance.showFunctionChestPreviewView(chest, () => this._onChestOpened());
  });
  private _onChestOpened(): void {
    AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_CHEST_OPEN);
    this.dismissButton(true);
    GameMapManager.Instance.WorldMapManager?.removeFunctionChestUnit(this);
    this._removeFromWorld();
  }
}

/** Shows a chest. Its button is visible whenever the chest is on screen, regardless of the team's distance. */
export class FunctionChestController extends FunctionController {
  declare protected readonly _unit: FunctionChestUnit;
  protected override _useBuildingButtonNodePos = true;
  /** True once the chest has landed. */
  private _canShowBtn = false;

  override onLoad(): void {
    super.onLoad();
    this.figure.clips?.once('appear', this.onLanded, this);
  }
  override onReleaseBegin(): void {
    this._canShowBtn = false;
    // Removes the listener from onLoad, which would otherwise stay registered if the appear event
    // never came.
    this.figure.clips?.offTarget(this);
    super.onReleaseBegin();
  }
  override setAnimationFrame(): void {
    if (this._unit.needPlayAppearAnimation && this.playAnimation(UnitAnimateName.Appear)) {
      AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_CHEST_DROP);
      return;
    }
    // Without a drop, or if its animation can't be played, the chest counts as landed at once.
    // Otherwise its button would wait for an event that never comes.
    this.playAnimation(UnitAnimateName.Idle, true);
    this.onLanded();
  }
  override _onAnimationKeyFrame(): void {
    this.onLanded();
  }
  override _onAnimationFinsh(name: string): void {
    if (name === UnitAnimateName.Appear) this.playAnimation(UnitAnimateName.Idle, true);
  }
  private onLanded(): void {
    this._canShowBtn = !this._unit.isRelease;
    this.teamNodeTilePosChanged();
  }
  override onShow(): void {
    super.onShow();
    this.teamNodeTilePosChanged();
  }

  override teamNodeTilePosChanged(): void {
    const isSeen = this.isInScreen();
    // The base class calls this on every move of the team, so it stops here unless the visibility
    // has changed.
    if (!this._canShowBtn || isSeen === this._isShowingBtn) return;
    if (!isSeen) this._unit.dismissButton(true);
    // Stays false if showButton refuses, so the next call tries again.
    this._isShowingBtn = isSeen && this._unit.showButton();
  }
}
