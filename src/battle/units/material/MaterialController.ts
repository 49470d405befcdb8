/*
 * Shows a material standing, dying, swinging under a hit and growing back. Swing and growth are
 * tweens on the same sprite and turn or scale it about its lower edge. resetMaterialPos ends a
 * swing and centres the anchor again, and both the idle and the die animation go through it first.
 */
import { UnitAnimateName } from '#battle/animation/vocabulary';
import { type LayoutTable, MaterialUnitPrefabNodeConfig } from '#battle/display/layoutTables';
import { type Tween, tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import { UnitToward } from '../core/UnitConst';
import { UnitController } from '../view/UnitController';

/** Angles in degrees through which a hit material swings. */
const SWING_ANGLES = [-12, 0, 3, 0, -1.5, 0];
/**
 * Horizontal and vertical scale of each growth step. Five steps of 0.14 seconds take 0.7 seconds,
 * overshooting to tall (0.92 by 1.08) and then squat (1.05 by 0.95) before settling at 1.
 */
const GROWTH_SCALES = [
  [0.3, 0.3],
  [0.92, 1.08],
  [1.05, 0.95],
  [0.98, 1.02],
  [1, 1],
];

export class MaterialController extends UnitController {
  private _hurtTween: Tween<Node> | undefined;
  private growthTween: Tween<Node> | undefined;

  protected override _getSubNodeConfig(): LayoutTable {
    return MaterialUnitPrefabNodeConfig;
  }
  override onLoad(): void {
    super.onLoad();
    this.showShadow(true);
  }
  override onLoadFinish(): void {
    // The unit may already be dead at this point, as a saved death is restored with its data.
    if (this._unit.isDeathState()) this.onPlayDieAnimation();
    else this.onPlayIdleAnimation();
    super.onLoadFinish();
  }
  override onReleaseBegin(): void {
    this.resetMaterialPos();
    super.onReleaseBegin();
  }
  protected override _initNodeFlip(): void {
    if (this._unit.StartFlipY) this.unitTowardChange(UnitToward.Right, true);
  }
  override getLabelEffectPos(): readonly [x: number, y: number] {
    // A sprite 100 wide and 50 high puts the label at x - 50 and y + 40; without a sprite
    // configuration it sits at the node's own position.
    const { w = 0, h = 0 } = this._spriteConfig ?? {};
    return [this.node.x - w / 2, this.node.y + 0.8 * h];
  }

  onPlayIdleAnimation(): void {
    this.showShadow(true);
    this.resetMaterialPos();
    this.playAnimation(UnitAnimateName.Idle, true);
  }
  onPlayDieAnimation(): void {
    this.showShadow(false);
    // The last hit may land while the sprite still swings from the one before.
    this.resetMaterialPos();
    this.playAnimation(UnitAnimateName.Die);
  }
  private showShadow(on: boolean): void {
    const shadow = this.node.child('Shadow');
    if (shadow) shadow.active = on && !!this.getSubNodeConfig('Shadow');
  }

  override playHurtAnimation(): void {
    const sprite = this._spriteNode;
    // A swing lasts 0.08 + 6 * 0.04 = 0.32 seconds; hits during that time don't restart it.
    if (!sprite || this._hurtTween?.isRunning) return;
    this.tint._playMixColorAnimation(255, 255, 255, 0.016, 0.2);
    this.anchorAt(0);
    this._hurtTween = tween(sprite).delay(0.08);
    for (const angle of SWING_ANGLES) this._hurtTween.to(0.04, { angle });
    this._hurtTween.call(() => this.resetMaterialPos()).start();
  }
  /** Plays the animation of regrowing, unless it is already running. */
  onPlayRespawnAnimation(done: () => void): void {
    const sprite = this._spriteNode;
    if (!sprite || this.growthTween?.isRunning) return;
    // The tween sets absolute scales, so the mirroring must be part of each step: facing right,
    // the first one goes to -0.3 by 0.3.
    const facing = this.getToward() === UnitToward.Right ? -1 : 1;
    this.stopAnimation();
    this.setAnimationFrame(UnitAnimateName.Idle);
    this.anchorAt(0);
    sprite.setScale(0);
    this.growthTween = tween(sprite);
    for (const [x, y] of GROWTH_SCALES) this.growthTween.to(0.14, { scaleX: facing * x, scaleY: y });
    // Restores anchor, shadow and idle animation before the caller's callback changes the unit's
    // state.
    this.growthTween.call(() => this.onPlayIdleAnimation());
    this.growthTween.call(done).start();
  }
  resetMaterialPos(): void {
    this._hurtTween?.stop();
    this.anchorAt(0.5);
    if (this._spriteNode) this._spriteNode.angle = 0;
  }
  /** Sets the sprite's vertical anchor without moving its picture. Swinging and growing need the anchor at the lower edge. */
  private anchorAt(anchorY: number): void {
    const box = this._spriteConfig;
    this._spriteNode?.setAnchor(0.5, anchorY);
    // With y = 40 and h = 80, anchor 0 gives 40 - 40 = 0, and anchor 0.5 gives 40 again.
    if (box) this._spriteNode?.setPosition(box.x, box.y + (anchorY - 0.5) * box.h);
  }
}
