import { ActiveOnLoadMonsterList } from '#battle/animation/animationTables';
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import type { Point } from '#engine/node';
import { GameTime } from '#framework/clock/GameTime';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import { pb } from '#protocol/pb';
import { UnitConfigManager } from '../core/UnitConfigManager';
import { BattleUnit } from '../fighting/BattleUnit';
import type { MoveDone } from '../view/Walk';
import type { MonsterAI } from './MonsterAI';
import type { MonsterAttribute, MonsterRow } from './MonsterAttribute';
import type { MonsterController } from './MonsterController';

export class MonsterUnit extends BattleUnit {
  /** True for a monster that also fights and moves off the screen. */
  isEverPresent = false;
  protected override _category: pb.UNIT_CATEGORY = pb.UNIT_CATEGORY.UNIT_CATEGORY_MONSTER;
  declare protected _ai: MonsterAI;
  declare protected _attribute: MonsterAttribute;
  declare protected _controller: MonsterController;
  /** Game time at which a monster placed by the server disappears; 0 for never. */
  private _expireTime = 0;
  /** The server's id of a monster that it has placed. */
  private _guid = 0;

  override get Attribute(): MonsterAttribute {
    return this._attribute;
  }
  override getUnitAi(): MonsterAI {
    return this._ai;
  }
  override getUnitController(): MonsterController {
    return this._controller;
  }
  get Guid(): number {
    return this._guid;
  }
  get DisableMove(): boolean {
    return this._attribute.DisableMove;
  }
  isServerControlled(): boolean {
    return this._attribute?.IsServerControlled ?? false;
  }
  isExpired(): boolean {
    return this._expireTime > 0 && GameTime.getGameTime() >= this._expireTime;
  }
  updateExpireTime(time: number): void {
    this._expireTime = time;
  }

  // --- life

  protected override _initWithSaveData(record: BaseUnitSaveData): void {
    super._initWithSaveData(record);
    this._expireTime = record.ExpireTime;
    this._guid = record.Guid;
  }
  override onInit(...companions: Parameters<BattleUnit['onInit']>): void {
    super.onInit(...companions);
    this.onInitCollision().setMonster();
  }
  override initUnitData(record: BaseUnitSaveData, row: MonsterRow): void {
    this._initWithSaveData(record);
    this._unitID = row.UnitID;
    this._unitType = row.UnitType;
    this._attribute.initAttributeData(record, row);
    const interval = UnitConfigManager.Instance.getUnitConstConfig()?.BattleCheckMonsterRandomTakeSampleInterval ?? 0;
    this._isNeedTakeSample = this.isBoss() || this.isEnemyHero() || this._indexID % interval === 0;
    this.takeRanges();
  }
  /** Applies the ranges of the attributes to the collision box. Call it when the attributes are complete. */
  protected takeRanges(): void {
    this.setDefaultSurroundRange();
    const box = this.Collision;
    if (box) box.canBeSurround = box.canBeCollision = !this._attribute.DisableBeSurround;
  }
  override onLoadFinish(): void {
    super.onLoadFinish();
    if (!this.tiledUserData?.isTiledNodeShow && !ActiveOnLoadMonsterList.includes(this.getResID())) this.onHide();
    this._controller.initAuraEffect();
  }
  startTransitionInAnimation(done?: () => void): void {
    this._controller.TransitionInAnimation(done);
  }

  override onDeathAction(): void {
    this._controller.recycleAuraEffect();
    this._controller.stopCurChargeSkillAnimation();
    // Cancels running charges, so that they don't hit the heroes after the monster's death.
    for (const skill of this._attribute.AtkSkillAry) if (skill.IsContinuousCharge() || skill.IsMultipleCharge()) skill.resetData();
    this._attribute.saveMonsterDeathTime();
  }
  override onCompleteStruckDown(result: BattleResult): void {
    super.onCompleteStruckDown(result);
    this._attribute.cleanLoopPropData();
  }
  override onRespawn(): void {
    super.onRespawn();
    this._controller.initAuraEffect();
  }
  resetDiffRespawnCD(): void {
    this._attribute.resetDiffRespawnCD();
  }
  resetStartPos(): void {
    this._controller.resetStartPos();
  }

  /** Strolls to a random point near `centre`. Returns false if no free point was found. */
  onPlayStrollAnimation(centre?: Readonly<Point>, done?: MoveDone): boolean {
    return this._controller.onPlayStrollAnimation(this._attribute.getStrollRange(), centre, done);
  }

  // --- the screen

  /** Pauses the monster far from the screen, unless it is ever-present. */
  override onScreenChange(inScreen: boolean): void {
    if (this.isEverPresent) this.onForceScreenChange(inScreen);
    else this.followScreen(inScreen);
  }
  override onHide(): void {
    if (!this.isEverPresent) super.onHide();
  }
  /** The counterpart of `onScreenChange` for ever-present monsters. */
  onForceScreenChange(inScreen: boolean): void {
    const box = this.Collision;
    const lives = !!box && !this.isDeathState();
    if (lives) box.isInScreen = box.canSurround = true;
    this.followScreen(lives || inScreen);
  }
  private followScreen(inScreen: boolean): void {
    if (!this._controller) return;
    this._ai.onScreenChange(inScreen);
    this._controller.needUpdate = inScreen && !!this.tiledUserData?.isActive;
  }
}

export class EverPresentMonsterUnit extends MonsterUnit {
  override isEverPresent = true;
}
