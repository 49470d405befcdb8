/*
 * Picks a figure by fixed priority: skeleton, recorded clips, flip-book, then the shared empty
 * figure. The first match wins, so a node with both `Spine` and `Sprite` children gets a skeleton.
 */
import { AnimationEx } from '#battle/animation/AnimationEx';
import type { BaseUnit } from '../core/BaseUnit';
import type { UnitController } from '../view/UnitController';
import { ClipFigure } from './ClipFigure';
import { type Figure, noFigure } from './Figure';
import { FrameFigure } from './FrameFigure';
import { SpineFigure } from './SpineFigure';

/** Creates the figure that fits the children of the unit's node. */
export function figureOf(unit: BaseUnit, controller: UnitController): Figure {
  const { node } = unit;
  const skeleton = node.child('Spine');
  if (skeleton) return new SpineFigure(unit, controller, skeleton);
  // Clips need both a configuration and the component. If either is missing, the choice falls
  // through to the sprite.
  const clips = controller.getAnimatorConfig() && node.child('Animation')?.getComponent(AnimationEx);
  if (clips) return new ClipFigure(unit, controller, clips);
  const sprite = node.child('Sprite');
  // Damage areas and trigger skill units get the empty figure even if they have a sprite.
  return sprite && !unit.isDamageArea() && !unit.isTriggerSkillUnit() ? new FrameFigure(controller, sprite) : noFigure;
}
