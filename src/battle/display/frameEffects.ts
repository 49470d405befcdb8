/*
 * Plays flip-book effects on pooled nodes and gives each node back at most once per showing. The
 * subclasses attach or position the node and pass `show` a callback that knows where to return it.
 * `show` keeps that callback in `recycle`, loads the animation and starts it. Whether the
 * flip-book finishes, fails to start or is stopped by a caller, control ends in `end`, which
 * clears `recycle` and then calls it. The field thus marks the effect as busy and tells a late
 * load whether its showing is still the current one.
 */
import { PNComponent } from '#framework/base/PNComponent';
import { pb } from '#protocol/pb';
import { UnitFrameAnimation } from '../animation/UnitFrameAnimation';
import { UnitAnimateName } from '../animation/vocabulary';
import type { CommonAtkSkill } from '../skills/active/CommonAtkSkill';
import type { UnitBuffEffect } from '../skills/buffs/UnitBuffEffect';
import type { BaseUnit } from '../units/core/BaseUnit';
import { UnitToward } from '../units/core/UnitConst';
import type { BattleUnit } from '../units/fighting/BattleUnit';
import { SkillCastEffectPosConfig } from './layoutTables';
import { UnitPoolManager } from './UnitPoolManager';

const C = pb.UNIT_CATEGORY;

/** An effect that plays a flip-book on its own node, and returns to its pool when that ends. */
abstract class FrameEffect extends PNComponent {
  private readonly player = new UnitFrameAnimation();
  private recycle: (() => void) | null = null;

  override onLoad(): void {
    this.player.onInit(this.node);
  }
  override onDestroy(): void {
    this.player.onRelease();
  }
  isFree(): boolean {
    return !this.recycle && !this.node.active;
  }

  protected async show(resID: number, category: pb.UNIT_CATEGORY, loops: boolean, recycle: () => void): Promise<void> {
    this.recycle = recycle;
    this.node.active = true;
    this.player.onInit(this.node);
    await this.player.loadAnimationAssetWithResID(resID, category);
    // The effect may have been stopped, or even shown again, during the load. Callers pass a new
    // closure for each showing, so comparing identities catches both cases.
    if (this.recycle !== recycle) return;
    // A looping effect ignores the end of a round and lasts until it is stopped.
    this.player.setFinishCallBack(() => loops || this.end());
    if (!this.player.playAnimation(UnitAnimateName.Idle, loops)) this.end();
  }
  protected end(): void {
    const { recycle } = this;
    if (!recycle) return;
    // Cleared first, so that a second call does nothing. The callback runs last because it gives
    // the node away.
    this.recycle = null;
    this.node.active = false;
    this.player.stopAnimation();
    this.player.unloadAnimationAsset();
    recycle();
  }
}

export class UnitHittingEffect extends FrameEffect {
  onPlayHittingEffectAnimation(
    controller: { recycleHittingEffect(effect: UnitHittingEffect): void },
    _unused: unknown,
    skill: { getHittingEffectResID(): number },
    area: { readonly width: number; readonly height: number },
  ): void {
    // An area 40 wide gives an x from -20 up to, but not including, 20.
    this.node.setPosition((Math.random() - 0.5) * area.width, (Math.random() - 0.5) * area.height);
    void this.show(skill.getHittingEffectResID(), C.UNIT_CATEGORY_HITTING_EFFECT, false, () => controller.recycleHittingEffect(this));
  }
}

export class UnitPreHittingEffect extends FrameEffect {
  onPlayPreHittingEffectAnimation(unit: BaseUnit, skill: CommonAtkSkill): void {
    const parent = unit.getUnitController().getHittingEffectParentNode();
    const recycle = () => UnitPoolManager.Instance.recyclePreHittingEffectNode(this.node);
    parent?.add(this.node);
    if (parent) void this.show(skill.getPreHittingEffectResID(), C.UNIT_CATEGORY_PREHITTING_EFFECT, false, recycle);
    else recycle();
  }
  onStopPreHittingEffectAnimation(): void {
    this.end();
  }
}

export class UnitBuffEffectAnimation extends FrameEffect {
  onPlayBuffEffectAnimation(unit: BaseUnit, effect: UnitBuffEffect): void {
    unit.node.add(this.node);
    const recycle = () => UnitPoolManager.Instance.recycleBuffEffectNode(this.node);
    void this.show(effect.getBuffEffectResID(), C.UNIT_CATEGORY_BUFF_EFFECT, true, recycle);
  }
  onStopBuffEffectAnimation(): void {
    this.end();
  }
}

export class UnitSkillCastEffect extends FrameEffect {
  onPlaySkillCastEffectAnimation(unit: BattleUnit, resID: number, _loopCount = 0, loops = false, onComplete?: () => void): void {
    const place = SkillCastEffectPosConfig.get(resID)?.find(one => one.resID === unit.getResID());
    const facesLeft = unit.getToward() === UnitToward.Left;
    // `show` runs synchronously up to its load, so `recycle` is already set when a missing place
    // calls `end` below. In that case `onComplete` fires before this method returns.
    void this.show(resID, C.UNIT_CATEGORY_SKILL_CAST_EFFECT, loops, () => {
      onComplete?.();
      unit.getUnitController().recycleSkillCastEffect(this);
    });
    if (!place) {
      this.end();
      return;
    }
    this.node.setPosition(facesLeft ? place.leftX : place.rightX, facesLeft ? place.leftY : place.rightY);
    const scaleX = facesLeft ? place.leftScaleX : place.rightScaleX;
    if (scaleX) this.node.setScale(scaleX, 1);
  }
  onStopSkillCastEffectAnimation(): void {
    this.end();
  }
}
