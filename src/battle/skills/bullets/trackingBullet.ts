/*
 * Steers the bullet towards its target anew in each update, without a tween, so that it follows a
 * moving unit. `startMovingAction` turns the updates on and `stopMovingAction` turns them off.
 */
import { RotationBulletConfig } from '#battle/display/layoutTables';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { BulletController } from './BulletController';
import { BulletUnit } from './BulletUnit';

/** Follows its target, and ends with its first hit. */
export class TrackingBulletUnit extends BulletUnit {
  /** Keeps the bullet moving while its node is hidden. */
  override setActive(active: boolean): void {
    super.setActive(active);
    this._controller.needUpdate = true;
  }
  protected override onCompleteCollision(): void {
    this.onDestroyBullet();
  }
}

export class TrackingBulletController extends BulletController {
  private hasFaced = false;

  startMovingAction(): void {
    this.needUpdate = this.needMove = true;
    this._unit.startAtk();
    this.startLifeDurationChecker();
  }
  override stopMovingAction(): void {
    this.needUpdate = this.needMove = false;
  }

  override update(dt: number): void {
    const bullet = this._unit;
    const target: BattleUnit = bullet.getTargetUnit();
    if (target.isRelease) {
      bullet.onDestroyBullet();
      return;
    }
    const { node } = this;
    const own = this.getUnitCollisionNodePos();
    const body = target.getUnitCollisionNodePos();
    // Measured between the collision nodes rather than the unit nodes, so the bullet heads for the
    // target's body.
    const dx = target.node.x + (body?.x ?? 0) - node.x - (own?.x ?? 0);
    const dy = target.node.y + (body?.y ?? 0) - node.y - (own?.y ?? 0);
    const distance = Math.hypot(dx, dy);
    const step = dt * bullet.getMovingSpeed();
    if (!this.hasFaced || RotationBulletConfig.has(bullet.getResID())) this.face(dx, dy);
    this.hasFaced = true;
    // Arrival at a dead target ends the bullet without a hit. With a step of 10 this happens at a
    // distance below about 8.7.
    if (target.isDeathState() && distance ** 2 < 0.75 * step ** 2) bullet.onDestroyBullet();
    else if (distance > 0) this.moveTo(node.x + (dx / distance) * step, node.y + (dy / distance) * step);
  }
}
