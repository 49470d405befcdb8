/*
 * Takes skill animations from the source unit's controller, places them with the area, plays them
 * for its life time and recycles them when it stops. initController collects the animations, so it
 * comes before positioning, sizing and playing. The subclasses extend it to choose the place: one
 * sets the position once, the other also listens to the target's node and repeats the placing
 * whenever that node changes.
 */
import type { UnitSkillAnimation } from '#battle/display/UnitSkillAnimation';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { BattleUnitController } from '#battle/units/view/BattleUnitController';
import { NodeEvent } from '#engine/node';
import type { TiledRecord } from '#engine/tiled/tiledRecord';
import type { BattleResult } from '../settlement/BattleResult';
import type { DamageAreaUnit } from './DamageAreaUnit';

/** Shows a damage area with skill animations that belong to its source unit's controller. */
export class DamageAreaController extends BattleUnitController {
  /**
   * Narrows the inherited field's type; declare creates no new field that could overwrite its
   * value.
   */
  declare protected readonly _unit: DamageAreaUnit;
  protected offsetX = 0;
  /** Pixels above the target's position, so that the area is drawn behind the target. */
  protected offsetY = 1;
  private readonly animations: UnitSkillAnimation[] = [];

  initController(_result: BattleResult): void {
    const area = this._unit;
    const source = area.getSourceUnit().getUnitController();
    for (const resID of area.Attribute.resIDs) {
      const shown = source.getSkillAnimation(resID);
      if (!shown) {
        console.error('skill animation not found:', resID);
        continue;
      }
      if (shown.config.hittingEffectResIDs) area.Attribute.getAtkSkill()?.setHittingEffectResIDs(shown.config.hittingEffectResIDs);
      this.animations.push(shown);
      shown.addTo(area);
    }
  }

  override setTiledUserData(record: TiledRecord): void {
    super.setTiledUserData(record);
    // The 0 covers an area without animations, for which Math.max would otherwise give −Infinity.
    // Sprite widths of 120 and 80 give 120, and the height is found separately, so the two may
    // come from different animations.
    const largest = (size: 'spriteWidth' | 'spriteHeight') => Math.max(0, ...this.animations.map(({ config }) => config[size]));
    this._updateTiledUserData({ name: 'Sprite', x: 0, y: 0, w: largest('spriteWidth'), h: largest('spriteHeight') });
  }

  setDamageAreaPosition(x: number, y: number): void {
    this.placeAt(x + this.offsetX, y + this.offsetY);
  }
  /** Moves the area to an exact position, without the offsets. */
  placeAt(x: number, y: number): void {
    this.node.setPosition(x, y);
    // Animations outside the unit layer get the area's position plus their own offset: an area at
    // (100, 50) and offsets (10, −5) give (110, 45). Those on the unit layer are not touched here.
    for (const { node, config } of this.animations) if (!config.isUnitLayer) node.setPosition(x + config.offsetX, y + config.offsetY);
  }
  /**
   * Stores the horizontal distance from the target's node to its body, so that later moves keep
   * the area centred on the body. A target at (200, 80) with its body at x 6 puts the area at
   * (206, 81) with the default offsetY.
   */
  protected placeOn(target: BattleUnit): void {
    this.offsetX = target.getUnitCollisionNodePos()?.x ?? 0;
    this.setDamageAreaPosition(target.node.x, target.node.y);
  }

  onPlayAnimation(): void {
    for (const { node, animation } of this.animations) {
      node.active = true;
      animation.play();
      animation.setLoopTime(this._unit.Attribute.lifeDuration / 1000);
    }
  }
  onStopAnimation(): void {
    // splice empties the list while handing out its items, so a second call finds nothing to
    // recycle twice.
    for (const shown of this.animations.splice(0)) shown.recycle();
  }
}

/**
 * Places the area once. For the charge skills it uses the position of the effect's range, because
 * the charge is aimed at a point; other skills use the target.
 */
export class PointingDamageAreaController extends DamageAreaController {
  override initController(result: BattleResult): void {
    super.initController(result);
    const { Skill, SkillEffect, TargetUnit } = result;
    if (!(Skill?.IsChargeSkill() || Skill?.IsContinuousCharge() || Skill?.IsMultipleCharge())) {
      this.placeOn(TargetUnit);
      return;
    }
    const { x, y } = SkillEffect?.getSkillTargetData().getSkillRangePos() ?? TargetUnit.node;
    // Cleared before the call below, which adds it: the area has to lie exactly on the charge's
    // point.
    this.offsetY = 0;
    this.setDamageAreaPosition(x, y);
  }
}

export class FollowDamageAreaController extends DamageAreaController {
  override initController(result: BattleResult): void {
    super.initController(result);
    this.placeOn(result.TargetUnit);
    // The callback and this are passed separately so that onStopAnimation can name the same pair
    // to remove the listener.
    result.TargetUnit.node.on(NodeEvent.TransformChanged, this.follow, this);
  }
  override onStopAnimation(): void {
    super.onStopAnimation();
    this._unit.getTargetUnit().node.off(NodeEvent.TransformChanged, this.follow, this);
  }

  /** Moves the area with its target. A released target's node may already belong to another unit. */
  private follow(): void {
    const target = this._unit.getTargetUnit();
    if (!target.isRelease) this.setDamageAreaPosition(target.node.x, target.node.y);
  }
}
