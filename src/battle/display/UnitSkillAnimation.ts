/*
 * Shows a skill's animation on a unit or on the map. The constructor completes the configuration
 * for the resource ID, shares it through a cache and sets the scale; addTo() then turns the
 * picture and attaches it to the layer that the configuration names. recycle() takes it off the
 * map, if it was put there, and hands it back to the owner's controller.
 */
import type { Node } from '#engine/node';
import { GameMapManager } from '#map/GameMapManager';
import { AnimationEx } from '../animation/AnimationEx';
import { type SkillAnimationConfig, UnitSkillAnimationConfigMap } from '../animation/animationTables';
import { UnitFollowForwardType, UnitSkillAnimationLayer } from '../animation/vocabulary';
import { UnitToward } from '../units/core/UnitConst';
import type { AnchoredController, EffectUnit } from './contracts';
import { facingUnit } from './effectConfig';

export interface SkillAnimationOwner extends EffectUnit {
  getUnitController(): AnchoredController & { recycleSkillAnimation(animation: UnitSkillAnimation): void };
}

function complete(given: SkillAnimationConfig = {}) {
  const { layer = UnitSkillAnimationLayer.Low, scalePairs = [] } = given;
  const scaleMap = new Map<number, number>();
  // The list alternates between a source's resource ID and a scale: [7, 1.5, 9, 2] gives 7 → 1.5
  // and 9 → 2. A last item without a partner is dropped.
  for (let i = 0; i + 1 < scalePairs.length; i += 2) scaleMap.set(scalePairs[i], scalePairs[i + 1]);
  return {
    spriteWidth: 500,
    spriteHeight: 500,
    offsetX: 0,
    offsetY: 0,
    followForward: UnitFollowForwardType.None,
    ...given,
    layer,
    scaleMap,
    isUnitLayer: layer === UnitSkillAnimationLayer.Unit,
    isLowerLayer: layer === UnitSkillAnimationLayer.Low,
  } as const;
}
type Config = ReturnType<typeof complete>;
const completed = new Map<number, Config>();

/** The picture of a damage area: an instance of a skill animation's prefab. The controller that owns it reuses it for later areas. */
export class UnitSkillAnimation {
  readonly node: Node;
  readonly animation: AnimationEx;
  readonly resID: number;
  readonly config: Config;
  private readonly unit: SkillAnimationOwner;

  constructor(node: Node, resID: number, unit: SkillAnimationOwner) {
    this.node = node;
    this.animation = node.need(AnimationEx);
    this.resID = resID;
    this.unit = unit;
    this.config = completed.get(resID) ?? complete(UnitSkillAnimationConfigMap.get(resID));
    completed.set(resID, this.config);
    const source = unit.getSourceUnit?.();
    const bossScale = source?.isBoss() ? this.config.bossScale : undefined;
    // A scale for this very source wins over the boss scale, and 1 is the fallback.
    node.scale = this.config.scaleMap.get(source?.getResID() ?? 0) ?? bossScale ?? 1;
  }

  addTo(target: EffectUnit): void {
    this.setForward(this.unit, target);
    // As a child at (0, 0), the picture moves with the target. Without a node, it isn't attached.
    if (this.config.isUnitLayer) target.node?.add(this.node).setPosition(0, 0);
    else GameMapManager.Instance.CurMapView?.addNode(this.node, this.config.isLowerLayer);
  }
  setForward(self: EffectUnit, target: EffectUnit): void {
    const facesRight = facingUnit(this.config.followForward, self, target)?.getToward() === UnitToward.Right;
    // Math.abs() makes repeated calls harmless: 1.5 becomes -1.5 facing right, stays -1.5 on the
    // next call, and returns to 1.5 otherwise.
    this.node.scaleX = Math.abs(this.node.scaleX) * (facesRight ? -1 : 1);
  }
  recycle(): void {
    // Pictures on the unit layer were never added to the map view, so there is nothing to remove
    // from it.
    if (!this.config.isUnitLayer) GameMapManager.Instance.CurMapView?.removeNode(this.node);
    this.unit.getUnitController().recycleSkillAnimation(this);
  }
}
