/*
 * Plays the effects of a trigger-skill unit and links their animation to the unit's life. The
 * first effect leads: its hit events settle the skill and its end releases the unit, while the
 * others are only shown. A timer releases the unit if the end never comes. The release in turn
 * calls recycleEffects, which stops the timer and gives the effects back.
 */
import { UnitAnimationEvent } from '#battle/animation/vocabulary';
import { UnitAdditionalEffect } from '#battle/display/UnitAdditionalEffect';
import { BattleUnitController } from '#battle/units/view/BattleUnitController';
import { ClipAnimationEvent } from '#engine/animation/clipAnimation';
import type { TiledRecord } from '#engine/tiled/tiledRecord';
import { mapDelayCall, stopMapTimer } from '#map/MapGameTime';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import type { TriggerSkillUnit } from './TriggerSkillUnit';

const BOX = { name: 'Sprite', x: 0, y: 0, w: 500, h: 500 };
/** Seconds after which the unit is released even without an end event. An effect whose owner has left the scene never sends one. */
const MAX_SECONDS = 10;

export class TriggerSkillController extends BattleUnitController {
  declare protected readonly _unit: TriggerSkillUnit;
  private readonly effects: UnitAdditionalEffect[] = [];
  private timer: number | null = null;

  playTriggerSkillAnimation(skill: CommonAtkSkill, resIDs: readonly number[]): void {
    const unit = this._unit;
    const delay = unit.Attribute.DelaySeconds;
    // The limit runs from the end of the delay: with a delay of 3 seconds the unit is released
    // after 13 at the latest.
    this.timer = mapDelayCall(() => unit.releaseSelfUnit(), delay + MAX_SECONDS);
    for (const resID of resIDs) {
      if (!resID) continue;
      const effect = UnitAdditionalEffect.getAdditionEffect(resID);
      // This controller recycles the effects. An effect that recycled itself might already be in use elsewhere.
      effect.RecycleOnFinished = false;
      // The creator stands in if there is no current unit or it has been released.
      effect.initSkillEffect(skill, unit.getCreatorUnit(), unit.getCurrentUnit() ?? unit.getCreatorUnit());
      // push returns the new length, so 1 marks the first effect really created, even after
      // skipped IDs. The listeners are attached before play, so that no event is missed.
      if (this.effects.push(effect) === 1) this.lead(effect);
      effect.node.active = true;
      effect.play(0, delay);
      // Only a unit created by an attack animation follows the source unit's attack speed; other
      // effects keep their own.
      if (unit.IsUnitExecuteSkill) effect.animation.setSpeed(unit.getSourceUnit().Attribute.getInitialAtkAnimationSpeedRate());
    }
  }

  private lead({ Config, animation }: UnitAdditionalEffect): void {
    const unit = this._unit;
    unit.setStandardUnitByEffectConfig(Config);
    // IDs of 0 are dropped. The event can arrive several times, and each one settles the skill
    // again.
    animation.on(UnitAnimationEvent.AttackHitting, (...resIDs: number[]) => unit.settleTriggerSkill(resIDs.filter(Boolean)));
    animation.once(ClipAnimationEvent.Finished, () => unit.releaseSelfUnit());
  }

  recycleEffects(): void {
    this.timer = stopMapTimer(this.timer);
    // splice empties the list as it hands over the effects, so a second call can't recycle one
    // twice.
    for (const effect of this.effects.splice(0)) effect.recycleEffect();
  }

  override setTiledUserData(record: TiledRecord): void {
    super.setTiledUserData(record);
    this._updateTiledUserData(BOX);
  }
}
