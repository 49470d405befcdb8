/*
 * Turns a skill's range into two things: the look of the warning node and the area that is hit.
 * `shapeWarning` picks scale, size or angle by range type, leaving the parts of a fan to
 * `openFan`. `groundOf` returns a function that tests a box. Both read the same range, so a change
 * to one shape usually needs its counterpart.
 */
import type { SkillTargetData } from '#battle/skills/data/SkillTargetData';
import type { Node, Point } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { pb } from '#protocol/pb';
import { ellipseRing, rectangle, type Shape, sector } from '../collision/shapes';
import { UnitToward } from '../core/UnitConst';

const R = pb.SKILL_RANGE_TYPE;
/** Radius in pixels of the circles in the prefabs. */
const DRAWN_RADIUS = 50;

const degreesOf = (x: number, y: number): number => (Math.atan2(y, x) * 180) / Math.PI;

/** Gives a charge's warning the shape of the skill's range. The prefab's rectangle points left. */
export function shapeWarning(node: Node, range: SkillTargetData, toward: UnitToward | undefined): void {
  const { x, y } = range.getSkillRangeDirection() ?? { x: -1, y: 0 };
  // The rectangles below set no scale and the circles no angle, so values from an earlier call
  // would remain.
  node.setScale(1);
  node.angle = 0;
  switch (range.getSkillTargetRangeType()) {
    case R.SKILL_RANGE_TYPE_DISTANCE:
    case R.SKILL_RANGE_TYPE_CIRCLE:
      node.setScale(range.getSkillRange() / DRAWN_RADIUS);
      break;
    case R.SKILL_RANGE_TYPE_RECT:
      node.setSize(range.getSkillRangeWidth(), range.getSkillRangeHeight());
      // Negated because the drawing points left: a direction of (-1, 0) gives no turn, (1, 0) half
      // a turn.
      node.angle = degreesOf(-x, -y);
      break;
    case R.SKILL_RANGE_TYPE_RECT_H:
      node.setSize(range.getSkillRangeWidth(), range.getSkillRangeHeight());
      node.angle = toward === UnitToward.Left ? 0 : 180;
      break;
    case R.SKILL_RANGE_TYPE_FANS:
    case R.SKILL_RANGE_TYPE_FANS_H:
      node.setScale(range.getSkillRange() / DRAWN_RADIUS);
      // The fan opens evenly around the direction: facing right with 90 degrees, it runs from -45
      // to 45.
      openFan(node, (degreesOf(x, y) - range.getSkillRangeDegree() / 2) % 360, range.getSkillRangeDegree());
      break;
    case R.SKILL_RANGE_TYPE_ELLIPSE:
    case R.SKILL_RANGE_TYPE_ELLIPSE_RING:
      node.setScale(range.getSkillRangeRadiusX() / DRAWN_RADIUS, range.getSkillRangeRadiusY() / DRAWN_RADIUS);
  }
}

/** Returns the area that a charge will hit, in scene coordinates. */
export function groundOf(range: SkillTargetData, { x, y }: Readonly<Point>): Shape {
  const ahead = range.getSkillRangeDirection();
  if (ahead && range.isRectangle()) {
    const half = range.getSkillRangeWidth() / 2;
    // The width runs along the direction from the given point: from (0, 0) towards (1, 0), a width
    // of 200 puts the centre at (100, 0).
    return rectangle(x + half * ahead.x, y + half * ahead.y, ahead.x, ahead.y, half, range.getSkillRangeHeight() / 2);
  }
  const radiusX = range.getSkillRangeRadiusX();
  if (radiusX) return ellipseRing(x, y, radiusX, range.getSkillRangeRadiusY(), range.getSkillInnerRangeRate());
  const isAhead = ahead && range.isSector() ? sector(x, y, ahead.x, ahead.y, range.getSkillRangeDegree()) : null;
  // A box exactly at the range is outside. Without a direction, a sector counts as a full circle.
  return box => Math.hypot(box.x - x, box.y - y) < range.getSkillRange() && (isAhead?.(box) ?? true);
}

function openFan(node: Node, start: number, degrees: number): void {
  for (const child of node.children) {
    if (child.name === 'StartLine') child.angle = start;
    else if (child.name === 'EndLine') child.angle = start + degrees;
    const sprite = child.name === 'Frame' || child.name === 'Fill' ? child.getComponent(Sprite) : null;
    if (!sprite) continue;
    // The fill starts at a share of a turn that mustn't be negative: -45 becomes 315 / 360 =
    // 0.875.
    sprite.fillStart = (start < 0 ? start + 360 : start) / 360;
    sprite.fillRange = degrees / 360;
  }
}
