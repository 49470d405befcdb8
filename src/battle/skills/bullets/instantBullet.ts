/*
 * Places the bullet at its target, hits once and ends it after 0.35 seconds. `startAtk` isn't
 * called, so contacts are ignored.
 */
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { tween } from '#engine/animation/tween';
import { GameMapManager } from '#map/GameMapManager';
import { placeOf } from '../active/ranges';
import { BulletController } from './BulletController';
import { BulletUnit } from './BulletUnit';

const VISIBLE_SECONDS = 0.35;

export class InstantBulletUnit extends BulletUnit {}

/** Appears on its target and hits it without a flight. Other units aren't hit. */
export class InstantBulletController extends BulletController {
  startMovingAction(target: BattleUnit): void {
    const bullet = this._unit;
    const { x, y } = placeOf(target);
    this.moveTo(x, y);
    this.startLifeDurationChecker();
    this.fly(
      tween(this.node)
        .delay(VISIBLE_SECONDS)
        .call(() => bullet.onDestroyBullet()),
    );
    // Comes after `fly`, so that the tween is already stored and can be stopped if the hit
    // releases the bullet.
    if (!GameMapManager.Instance.isMapPaused()) bullet.tryHit(target);
  }
}
