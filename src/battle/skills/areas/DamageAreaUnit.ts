/*
 * Represents a damage area as a unit whose skill effects are settled at intervals. Initialisation
 * links it to creator and target and loads its attribute and controller; onStartAction then starts
 * the effects, the animations and the life timer. The timer leads to releaseSelfUnit, and
 * onReleaseBegin undoes what the start set up. Since the first hit can already release the area,
 * callbacks and start steps check isRelease before they go on.
 */
import { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { GameMapManager } from '#map/GameMapManager';
import { mapDelayCall, stopMapTimer } from '#map/MapGameTime';
import { pb } from '#protocol/pb';
import type { SkillEffectData } from '../data/SkillEffectData';
import type { BattleResult } from '../settlement/BattleResult';
import { BattleSettlement } from '../settlement/BattleSettlement';
import type { DamageAreaAttribute } from './DamageAreaAttribute';
import type { DamageAreaController } from './DamageAreaController';

/** Casts its skill repeatedly on the units inside it, even after its creator has died. */
export class DamageAreaUnit extends BattleUnit {
  declare protected _attribute: DamageAreaAttribute;
  declare protected _controller: DamageAreaController;
  protected override _category = pb.UNIT_CATEGORY.UNIT_CATEGORY_DAMAGE_AREA;
  private creator!: BattleUnit;
  private target!: BattleUnit;
  private lifeTimer: number | null = null;

  /**
   * The order matters: the controller reads the source unit, the target and the attribute's
   * resIDs, so these are set before initController.
   */
  initDamageAreaUnitData(result: BattleResult, row: pb.DamageAreaAttributeRow, indexID: number): void {
    this._unitID = row.UnitID;
    this._unitType = row.UnitType;
    this._indexID = indexID;
    this.creator = result.Unit;
    this.target = result.TargetUnit;
    this._attribute.initAreaAttributeData(result.Unit, row);
    this._controller.initController(result);
  }

  override get Attribute(): DamageAreaAttribute {
    return this._attribute;
  }
  override getUnitController(): DamageAreaController {
    return this._controller;
  }
  override getCreatorUnit(): BattleUnit {
    return this.creator;
  }
  override getSourceUnit(): BattleUnit {
    // Asks the creator in turn, so an area created by another area still resolves to the unit at
    // the start of the chain.
    return this.creator.getSourceUnit();
  }
  getTargetUnit(): BattleUnit {
    return this.target;
  }
  isHeroDamageArea(): boolean {
    return this.getSourceUnit().isHero();
  }
  isMonsterDamageArea(): boolean {
    return this.getSourceUnit().isMonster();
  }

  onStartAction(): void {
    for (const effect of this._attribute.getAtkSkill()?.getSkillEffectAry() ?? []) {
      // Effects with an animation trigger are not started here.
      if (!effect.getSkillTriggerData().isAnimationTrigger()) effect.onIntervalSkillEffect(() => this.onIntervalSkillEffect(effect));
    }
    // The first hit may end the battle and release this area.
    if (this.isRelease) return;
    this._controller.onPlayAnimation();
    // lifeDuration is in milliseconds and the timer takes seconds: 3000 ends the area after 3.
    this.lifeTimer = mapDelayCall(() => this.releaseSelfUnit(), this._attribute.lifeDuration / 1000);
  }

  onIntervalSkillEffect(effect: SkillEffectData): void {
    const skill = this._attribute.getAtkSkill();
    // A trigger can still arrive after the release or once the node has been destroyed; it is then
    // ignored. The null stands for the target, as the area hits no particular unit.
    if (skill && !this.isRelease && this.node.isValid) BattleSettlement.Instance.castEffect(this, null, skill, effect);
  }

  releaseSelfUnit(): void {
    // The life timer and a leaving hero can both ask for the release, so a request for an area
    // that is already released does nothing.
    if (!this.isRelease) GameMapManager.Instance.CurMapManager?.releaseUnit(this);
  }

  override onReleaseBegin(): void {
    // Stops the timer when the area ends early, so that it cannot fire later on the released unit.
    this.lifeTimer = stopMapTimer(this.lifeTimer);
    this._controller.onStopAnimation();
    this._attribute.getAtkSkill()?.resetData();
    super.onReleaseBegin();
  }
}

/** A damage area that stays where it was created. */
export class PointingDamageAreaUnit extends DamageAreaUnit {}

/** A damage area that moves with its target. It ends when the hero who created it teleports. */
export class FollowDamageAreaUnit extends DamageAreaUnit {
  override onStartAction(): void {
    // Registered before the start, because the first hit may release the area within
    // super.onStartAction. Registering afterwards would leave a listener on a released area, since
    // onReleaseBegin would already have run.
    EventManager.Instance.on(EventEnum.BATTLE_HERO_START_TRANSITION, this.onHeroLeaves, this);
    super.onStartAction();
  }
  override onReleaseBegin(): void {
    super.onReleaseBegin();
    EventManager.Instance.off(EventEnum.BATTLE_HERO_START_TRANSITION, this.onHeroLeaves, this);
  }

  private onHeroLeaves(hero: BattleUnit): void {
    // The event reports whichever hero leaves. Comparing with the source unit and not the creator
    // also covers an area that was created indirectly for that hero.
    if (hero === this.getSourceUnit()) this.releaseSelfUnit();
  }
}
