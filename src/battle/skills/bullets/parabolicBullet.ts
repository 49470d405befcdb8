import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { tween } from '#engine/animation/tween';
import type { Point } from '#engine/node';
import { Utility } from '#framework/util/Utility';
import { angleOf } from '../angles';
import { BulletController } from './BulletController';
import { BulletUnit } from './BulletUnit';

/** Distance in pixels from which the duration of the flight is computed. All flights take equally long. */
const NOMINAL_DISTANCE = 250;
/** The share of the flight after which the bullet can hit. Before that it passes over all units. */
const HITS_FROM = 0.95;
/** Seconds that the landed bullet can still hit, while it is invisible. */
const LINGER_SECONDS = 0.11;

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
      .delay(LINGER_SECONDS)
      .call(() => bullet.onDestroyBullet());
    this.fly(flight);
  }
}

/** Returns the control point of the flight's Bézier curve. Near targets get a high arc; for others the curve bends at its higher end. */
function controlPoint(start: Point, end: Point): Point {
  if (Math.abs(start.x - end.x) <= 200) return { x: (start.x + end.x) / 2, y: Math.max(start.y, end.y) + 200 };
  const onward = Math.sign(end.x - start.x);
  return start.y < end.y ? { x: end.x - 100 * onward, y: end.y + 100 } : { x: start.x + 150 * onward, y: start.y + 50 };
}
