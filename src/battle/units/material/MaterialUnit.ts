/*
 * Ties together the AI, attribute and controller of one material and passes calls between them.
 * The attribute counts hit points, but the unit decides on the state: oreMagVue sets DEATH once
 * they are used up, and setUnitState reports each change to the AI. Showing the death and saving
 * its time are a separate step, deathAction, which the AI calls afterwards.
 */
import { GameTime } from '#framework/clock/GameTime';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import { pb } from '#protocol/pb';
import { BaseUnit } from '../core/BaseUnit';
import { UnitState } from '../core/UnitConst';
import type { MaterialAI } from './MaterialAI';
import type { MaterialAttribute, MaterialRow } from './MaterialAttribute';
import type { MaterialController } from './MaterialController';

/** A tree, ore or other material that heroes gather. It regrows, and doesn't collide with other units. */
export class MaterialUnit extends BaseUnit {
  protected override _category: pb.UNIT_CATEGORY = pb.UNIT_CATEGORY.UNIT_CATEGORY_MATERIAL;
  /**
   * These declarations narrow the base class's types without creating fields, which could
   * overwrite what its constructor has assigned.
   */
  declare protected _ai: MaterialAI;
  declare protected _attribute: MaterialAttribute;
  declare protected _controller: MaterialController;
  /** Game time at which a material placed by the server disappears; 0 for never. */
  protected _expireTime = 0;
  /** The server's id of a material that it has placed. */
  protected _guid = 0;

  override get Attribute(): MaterialAttribute {
    return this._attribute;
  }
  override getUnitAi(): MaterialAI {
    return this._ai;
  }
  get guid(): number {
    return this._guid;
  }
  isWood(): boolean {
    return this._unitType === pb.MATERIAL_UNIT_TYPE.MATERIAL_UNIT_TYPE_WOOD;
  }
  isMine(): boolean {
    return this._unitType === pb.MATERIAL_UNIT_TYPE.MATERIAL_UNIT_TYPE_MINE;
  }
  isExpired(): boolean {
    // The moment itself counts as expired: with an expiry of 500, the material is gone at 500, not
    // just after it.
    return this._expireTime > 0 && GameTime.getGameTime() >= this._expireTime;
  }
  isServerControlled(): boolean {
    // Also false while the unit has no attribute yet.
    return this._attribute?.IsServerControlled ?? false;
  }
  getGatherAnimType(): pb.MATERIAL_GATHER_ANIM_TYPE {
    return this._attribute.getGatherAnimType();
  }

  override onInit(...companions: Parameters<BaseUnit['onInit']>): void {
    super.onInit(...companions);
    this.onInitCollision().setMaterial();
  }
  override initUnitData(record: BaseUnitSaveData, row: MaterialRow): void {
    this._initWithSaveData(record);
    this._unitType = row.UnitType;
    // Comes last because it may set the unit to DEATH at once when a saved death is restored. The
    // AI must exist by then, since setUnitState calls it.
    this._attribute.initAttributeData(record, row);
  }
  override setUnitState(state: UnitState): void {
    const former = this._unitState;
    // Setting the same state again must not reach the AI, which would take it for a new death or a
    // revival.
    if (state === former) return;
    super.setUnitState(state);
    // Told after the base class has taken over the new state, so that the AI's own queries already
    // see it.
    this._ai.onUnitStateChange(former, state);
  }
  override onShow(): void {
    this._ai?.onShow();
  }
  override onHide(): void {
    this._ai?.onHide();
  }

  override oreMagVue(damage: number): void {
    this._attribute.oreMagVue(damage);
    // Runs the AI's reaction to the death, including the start of the respawn timer, before this
    // method returns.
    if (this._attribute.isDeath()) this.setUnitState(UnitState.DEATH);
  }
  deathAction(): void {
    this.onPlayDieAnimation();
    this.onDeathAction();
  }
  onDeathAction(): void {
    // Relies on the death time that the attribute stamped when the last hit landed.
    this._attribute.saveMaterialDeathTime();
  }
  onCompleteStruckDown(): void {
    this._attribute.cleanLoopPropData();
  }
  getRespawnCD(): number {
    return this._attribute.getRespawnCD();
  }
  isRespawnEnable(): boolean {
    return this._attribute.isRespawnEnable();
  }
  override setRespawnEnable(enable: boolean): void {
    this._attribute.setRespawnEnable(enable);
  }
  onRespawn(): void {
    // Refills the hit points but leaves the unit in its state; the caller sets IDLE afterwards.
    this._attribute.onRespawn();
  }

  onPlayRespawnAnimation(done: () => void): void {
    // While a growth is already running, the controller ignores the call and its callback, so a
    // second request can't revive the material twice.
    this._controller.onPlayRespawnAnimation(done);
  }
  onPlayIdleAnimation(): void {
    this._controller.onPlayIdleAnimation();
  }
  onPlayDieAnimation(): void {
    this._controller.onPlayDieAnimation();
  }
}
