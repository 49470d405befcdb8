import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { tween } from '#engine/animation/tween';
import type { Point } from '#engine/node';
import { Utility } from '#framework/util/Utility';
import { angleOf } from '../angles';
import { BulletController } from './BulletController';
import { BulletUnit } from './BulletUnit';

/** The distance in pixels that sets how long the flight takes, however far the target is. */
const NOMINAL_DISTANCE = 250;
/** Share of the flight after which it hits: it passes over whoever stands between. */
const HITS_FROM = 0.95;
/** Seconds for which the bullet lies unseen where it fell, and still hits. */
const LINGER = 0.11;

export class ParabolicBulletUnit extends BulletUnit {}

export class ParabolicBulletController extends BulletController {
  startMovingAction(target: BattleUnit): void {
    const { node, _unit: bullet } = this;
    const start = { x: node.x, y: node.y };
    const end = this.shoulderOf(target);
    const control = controlPoint(start, end);
    const movesRight = end.x >= start.x;
    const point = { ...start };
    let isFirstStep = true;
    const onStep = (progress: number): void => {
      Utility.bezierCurve(progress, start, control, end, point);
      if (!isFirstStep) node.angle = angleOf(node.x - point.x, node.y - point.y) + (movesRight ? 180 : 0);
      isFirstStep = false;
      this.moveTo(point.x, point.y);
      if (progress > HITS_FROM) bullet.startAtk();
    };
    node.scaleX = movesRight ? -1 : 1;
    const flight = tween(node)
      .to(NOMINAL_DISTANCE / this.speed, {}, { onStep })
      .call(() => node.setScale(0))
      .delay(LINGER)
      .call(() => bullet.onDestroyBullet());
    this.fly(flight);
  }
}

/** The control point of the flight's arc. A near target is lobbed at; the arc to a far one bends at its higher end. */
function controlPoint(start: Point, end: Point): Point {
  if (Math.abs(start.x - end.x) <= 200) return { x: (start.x + end.x) / 2, y: Math.max(start.y, end.y) + 200 };
  const onward = Math.sign(end.x - start.x);
  return start.y < end.y ? { x: end.x - 100 * onward, y: end.y + 100 } : { x: start.x + 150 * onward, y: start.y + 50 };
}
