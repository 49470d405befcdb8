/*
 * Extends a beam to 400 pixels within 0.1 seconds and then ends the bullet. Each step widens the
 * sprite, moves the tip and hits the enemies in the rectangle covered so far. The rectangles
 * overlap, and `tryHit` keeps a unit from being hit twice.
 */
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { tween } from '#engine/animation/tween';
import type { Point } from '#engine/node';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { angleOf, cosOf, sinOf } from '../angles';
import { BulletController } from './BulletController';
import { BulletUnit } from './BulletUnit';

const REACH = 400;
const EXTENSION_SECONDS = 0.1;

export class LaserBulletUnit extends BulletUnit {}

/** A beam that extends towards the target and hits all enemies on its line. */
export class LaserBulletController extends BulletController {
  startMovingAction(target: BattleUnit): void {
    const { node, _unit: bullet, _spriteNode: beam, CollisionNode: tip } = this;
    const aim = this.shoulderOf(target);
    // Points from the target to the bullet, because the sprite is anchored at its right edge and
    // grows to the left. `ahead` is the opposite: (1, 0) for a target straight to the right.
    const backwards = angleOf(node.x - aim.x, node.y - aim.y);
    const ahead = { x: -cosOf(backwards), y: -sinOf(backwards) };
    const start = { x: tip?.x ?? 0, y: tip?.y ?? 0 };
    const startWidth = beam?.width ?? 0;
    beam?.setAnchor(1, 0.5);
    if (beam) beam.angle = backwards;
    const onStep = (progress: number): void => {
      // With a start width of 40, half the progress gives 40 + 360 * 0.5 = 220.
      if (beam) beam.width = startWidth + (REACH - startWidth) * progress;
      tip?.setPosition(start.x + ahead.x * REACH * progress, start.y + ahead.y * REACH * progress);
      this.moved();
      this.hitAlong(ahead, REACH * progress);
    };
    this.fly(
      tween(node)
        .to(EXTENSION_SECONDS, {}, { onStep })
        .call(() => bullet.onDestroyBullet()),
    );
    bullet.startAtk();
  }

  /** Hits all enemies along the beam. The tip moves too far in one frame for the collision system to find them. */
  private hitAlong(ahead: Point, length: number): void {
    const bullet = this._unit;
    if (GameMapManager.Instance.isMapPaused()) return;
    const enemies = bullet.isHeroBullet() ? pb.UNIT_CATEGORY.UNIT_CATEGORY_MONSTER : pb.UNIT_CATEGORY.UNIT_CATEGORY_HERO;
    const { x, y } = this.node.worldPosition;
    const found = bullet.getSkillRangeUnitListByRect(x, y, ahead.x, ahead.y, length, this.CollisionNode?.height ?? 0, enemies);
    // Loops over a copy, so that changes to the list during a hit don't disturb it.
    for (const unit of [...(found ?? [])]) bullet.tryHit(unit);
  }

  override onDestroyBullet(): void {
    // Stops the flight first, so that no further step changes the sprite.
    super.onDestroyBullet();
    if (!this._spriteNode) return;
    this._spriteNode.angle = 0;
    this._spriteNode.setAnchor(0.5, 0.5);
  }
}
