import { getCircleRectDistance } from '#battle/units/collision/CollisionUtils';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { Point } from '#engine/node';
import { pb } from '#protocol/pb';
import type { SkillTargetData } from '../data/SkillTargetData';

const RANGE = pb.SKILL_RANGE_TYPE;
const PRIORITY = pb.SKILL_TARGET_PRIORITY;

/** Centre of a unit in world coordinates. Damage areas and trigger-skill units have no collision box, so their node's position is used. */
export const centreOf = (unit: BattleUnit): Readonly<Point> => unit.Collision ?? unit.node.worldPosition;

/** Centre of a unit's body in the coordinates of the map layer. */
export function placeOf(unit: BattleUnit): Point {
  const body = unit.getUnitCollisionNodePos();
  return { x: unit.node.x + (body?.x ?? 0), y: unit.node.y + (body?.y ?? 0) };
}

/** Returns the range's position if it has one, else that of the unit from which it is measured. */
const getSKillRangeCollisionPos = (standard: BattleUnit, range: SkillTargetData): Readonly<Point> =>
  range.getSkillRangeCollisionPos() ?? centreOf(standard);

/** Returns the living units of a category inside the range. The collision system reuses the list, so copy it before the next query. */
export function getSkillRangeUnitList(
  standard: BattleUnit,
  category: pb.UNIT_CATEGORY,
  range: SkillTargetData,
): readonly BattleUnit[] | null {
  const { x, y } = getSKillRangeCollisionPos(standard, range);
  if (range.isRectangle() || range.isSector()) {
    const ahead = range.getSkillRangeDirection();
    if (!ahead) {
      console.error('params error:', range.getSkillTargetRangeType(), range.getSkillTargetRangeParams());
      return null;
    }
    return range.isRectangle()
      ? standard.getSkillRangeUnitListByRect(x, y, ahead.x, ahead.y, range.getSkillRangeWidth(), range.getSkillRangeHeight(), category)
      : standard.getSkillRangeUnitListByFans(x, y, ahead.x, ahead.y, range.getSkillRangeDegree(), range.getSkillRange(), category);
  }
  const radiusX = range.getSkillRangeRadiusX();
  const radiusY = range.getSkillRangeRadiusY();
  switch (range.getSkillTargetRangeType()) {
    case RANGE.SKILL_RANGE_TYPE_DISTANCE:
    case RANGE.SKILL_RANGE_TYPE_CIRCLE:
      return !range.getSkillRangeCollisionPos() && standard.Collision
        ? standard.getSkillRangeUnitList(category, range.getSkillRange())
        : standard.getSkillRangeUnitListByPos(x, y, category, range.getSkillRange());
    case RANGE.SKILL_RANGE_TYPE_ELLIPSE:
      return standard.getSkillRangeUnitListByEllipse(x, y, radiusX, radiusY, category);
    case RANGE.SKILL_RANGE_TYPE_ELLIPSE_RING:
      return standard.getSkillRangeUnitListByEllipseRing(x, y, radiusX, radiusY, range.getSkillInnerRangeRate(), category);
    default:
      return null;
  }
}

type Key = (unit: BattleUnit, from: Readonly<Point>) => number;

const distance: Key = ({ Collision: box }, { x, y }) => (box ? getCircleRectDistance(x, y, box.xMin, box.yMin, box.xMax, box.yMax) : 0);
const hp: Key = unit => unit.Attribute.getHp();
const hpShare: Key = unit => unit.getHpPercent();

/** Sort key of each priority. A sign of −1 puts the largest value first. */
const orders: Partial<Record<pb.SKILL_TARGET_PRIORITY, readonly [key: Key, sign: number]>> = {
  [PRIORITY.SKILL_TARGET_PRIORITY_NEAREST]: [distance, 1],
  [PRIORITY.SKILL_TARGET_PRIORITY_FARTHEST]: [distance, -1],
  [PRIORITY.SKILL_TARGET_PRIORITY_LESS_HP]: [hp, 1],
  [PRIORITY.SKILL_TARGET_PRIORITY_MORE_HP]: [hp, -1],
  [PRIORITY.SKILL_TARGET_PRIORITY_LESS_HP_PER]: [hpShare, 1],
  [PRIORITY.SKILL_TARGET_PRIORITY_MORE_HP_PER]: [hpShare, -1],
};

const byKey = (a: BattleUnit, b: BattleUnit): number => a.tempDis - b.tempDis;

/** Sorts the units in place. Units with equal values keep their order. */
export function onSortUnitWithPriority(units: BattleUnit[], standard: BattleUnit, priority: pb.SKILL_TARGET_PRIORITY): void {
  const order = orders[priority];
  if (!order || units.length < 2) return;
  const [key, sign] = order;
  const from = centreOf(standard);
  for (const unit of units) unit.tempDis = sign * key(unit, from);
  units.sort(byKey);
}
