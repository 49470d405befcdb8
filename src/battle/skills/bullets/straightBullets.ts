import { RollingBulletConfig } from '#battle/display/layoutTables';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { type Tween, tween } from '#engine/animation/tween';
import type { Node, Point } from '#engine/node';
import { angleOf, cosOf, sinOf } from '../angles';
import { bodyOf } from '../data/SkillPositionData';
import { BulletController } from './BulletController';
import { BulletUnit } from './BulletUnit';
import { getDegree } from './directions';

/** Flies in a straight line, and ends when the skill's first effect has reached its maximum number of targets. */
export class StraightLineBulletUnit extends BulletUnit {
  protected override onCompleteCollision(): void {
    if (this.Attribute.getAtkSkill()?.firstEffect?.getSkillTargetData().isOnMaxTarget()) this.onDestroyBullet();
  }
}

export class StraightLineBulletController extends BulletController {
  startMovingAction(target: BattleUnit): void {
    const bullet = this._unit;
    this.startLifeDurationChecker();
    this.fly(this.flightTo(this.aimAt(target)).call(() => bullet.onDestroyBullet()));
    bullet.startAtk();
  }

  protected flightTo({ x, y }: Point): Tween<Node> {
    return tween(this.node).to(this.secondsTo(x, y), { x, y }, { onStep: this.updateBulletAngle });
  }

  protected secondsTo(x: number, y: number): number {
    return Math.hypot(x - this.node.x, y - this.node.y) / this.speed;
  }

  /** Turns a rolling bullet by its fixed angle, in each frame. */
  protected readonly updateBulletAngle = (): void => {
    this.node.angle += RollingBulletConfig.get(this._unit.getResID()) ?? 0;
    this.moved();
  };

  private getTargetDegrees(target: BattleUnit): number {
    const { x, y } = bodyOf(target);
    return angleOf(x - this.node.x, y - this.node.y);
  }

  /** Turns the bullet and returns the end of its flight. A bullet aimed at its target flies on behind it. */
  private aimAt(target: BattleUnit): Point {
    const { node } = this;
    const { Attribute, CreatureInfo } = this._unit;
    const toTarget = this.getTargetDegrees(target);
    const degrees = Attribute.hasAssignDirection() ? getDegree(Attribute, CreatureInfo, toTarget) : toTarget;
    const origin = Attribute.hasAssignDirection() ? node : bodyOf(target);
    const distance = Attribute.getMaxMoveDistance();
    this.face(cosOf(degrees), sinOf(degrees));
    return { x: origin.x + cosOf(degrees) * distance, y: origin.y + sinOf(degrees) * distance };
  }
}

/** Flies in a straight line through all units that it hits. */
export class PiercingBulletUnit extends BulletUnit {}
export class PiercingBulletController extends StraightLineBulletController {}

/** Flies out and back to its start, like a boomerang. */
export class CycleBulletUnit extends BulletUnit {}
export class CycleBulletController extends StraightLineBulletController {
  protected override flightTo({ x, y }: Point): Tween<Node> {
    const { node, updateBulletAngle: onStep } = this;
    const seconds = this.secondsTo(x, y);
    return tween(node)
      .to(seconds, { x, y }, { easing: 'sineOut', onStep })
      .to(seconds, { x: node.x, y: node.y }, { easing: 'sineIn', onStep });
  }
}
