/*
 * Carries a material through being hit, dying and growing back. Damage goes through the unit to
 * its attribute, and a resulting change of state comes back through onUnitStateChange, which
 * starts or stops the timer. When the time is up, the growth animation plays first, and its
 * callback restores the hit points and the idle state, so the material can't be gathered while it
 * grows.
 */
import { UnitLabelEffect } from '#battle/display/UnitLabelEffect';
import type { GatherResult } from '#battle/skills/settlement/GatherResult';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { mapDelayCall, stopMapTimer } from '#map/MapGameTime';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { pb } from '#protocol/pb';
import { UnitAI } from '../core/UnitAI';
import { UnitState } from '../core/UnitConst';
import type { MaterialUnit } from './MaterialUnit';

/**
 * A tool without an entry here gives neither sound nor vibration.
 */
const sounds = new Map([
  [pb.MATERIAL_GATHER_ANIM_TYPE.MATERIAL_GATHER_ANIM_TYPE_AXE, AudioNames.HERO_CUT_TREE],
  [pb.MATERIAL_GATHER_ANIM_TYPE.MATERIAL_GATHER_ANIM_TYPE_PICKAXE, AudioNames.HERO_DIG_ORE],
]);

/**
 * Takes damage from gathering heroes, and regrows after a while. The timer runs only while the material is visible; otherwise the time is
 * checked when it becomes visible again.
 */
export class MaterialAI extends UnitAI {
  declare protected readonly _unit: MaterialUnit;
  protected _respawnTimer: number | null = null;

  onGatherDamage(result: GatherResult): void {
    const { _unit: unit } = this;
    // Hits on a material that is already dead end here, so one death is handled and saved once.
    if (!result.TargetUnit.isSelf(unit) || result.Damage <= 0 || unit.isDeathState()) return;
    UnitLabelEffect.Instance.onPlayGatherNumberAnimation(unit, result.Damage);
    unit.oreMagVue(result.Damage);
    // Must be read after oreMagVue, which switches the unit to DEATH within the call when the hit
    // points run out.
    result.IsStruckDown = unit.isDeathState();
    this.playAudioAndVibrate();
    if (result.IsStruckDown) unit.deathAction();
    else unit.onPlayHurtAnimation();
  }
  protected playAudioAndVibrate(): void {
    const sound = sounds.get(this._unit.getGatherAnimType());
    if (!sound) return;
    AudioManager.Instance.playSoundWithPath(sound);
    PlatformUtility.deviceVibrate('medium');
  }

  override onRelease(): void {
    this.stopRespawnTimer();
  }
  onShow(): void {
    this.onRespawn();
  }
  onHide(): void {
    this.stopRespawnTimer();
  }
  onUnitStateChange(former: UnitState, state: UnitState): void {
    if (former === UnitState.DEATH) this.stopRespawnTimer();
    if (state === UnitState.DEATH) this.onStartDeathUnitState();
  }
  protected onStartDeathUnitState(): void {
    if (this._unit.isRespawnEnable() && !this._respawnTimer) this.startRespawnTimer();
  }

  protected startRespawnTimer(): void {
    this._respawnTimer = mapDelayCall(() => this.growBack(), this._unit.getRespawnCD());
  }
  protected stopRespawnTimer(): void {
    this._respawnTimer = stopMapTimer(this._respawnTimer);
  }
  protected onRespawn(): void {
    const { _unit: unit } = this;
    if (!unit.isDeathState() || !unit.isRespawnEnable()) return;
    if (unit.isTimeToRespawn()) this.growBack();
    else this.onStartDeathUnitState();
  }
  private growBack(): void {
    const { _unit: unit } = this;
    // Clears the handle even if the timer has just fired, since onStartDeathUnitState starts no
    // timer while one is set.
    this.stopRespawnTimer();
    if (unit.isRelease) return;
    unit.onPlayRespawnAnimation(() => {
      // The hit points come first, so that whatever reacts to IDLE finds a full material.
      unit.onRespawn();
      unit.setUnitState(UnitState.IDLE);
    });
  }
}
