/*
 * Turns a position configuration into map points for the units of a cast. A caller first fixes the
 * reference point with setStandardPos, then asks getUnitPos for each unit, which adds an offset
 * chosen by the position type. The reference point is kept between calls, while offsets are
 * computed anew each time. The helper bodyOf also serves other callers that need a unit's body
 * centre.
 */
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { Point } from '#engine/node';
import { Utility } from '#framework/util/Utility';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { cosOf, sinOf } from '../angles';

/** The position of a bullet, summon or warning in its cast. Both indices start at 0. */
export interface CreatureInfo {
  readonly Index: number;
  readonly Count: number;
  readonly RoundIndex: number;
  readonly TotalRounds: number;
}

/** Computes the positions of several units around a point. */
export class SkillPositionData {
  private readonly config: pb.SkillPositionConfig;
  /**
   * Stays at the origin until setStandardPos finds its unit.
   */
  private standard: Readonly<Point> = { x: 0, y: 0 };

  constructor(config: pb.SkillPositionConfig | null) {
    this.config = config ?? new pb.SkillPositionConfig();
  }

  get FixedPosList(): readonly pb.SkillPointConfig[] {
    return this.config.FixedPosList;
  }

  /** Sets the point to the position of the configured unit. Without that unit, the previous point stays. */
  setStandardPos(self: BattleUnit | null, current: BattleUnit | null): void {
    const STANDARD = pb.SKILL_POS_STANDARD;
    const { Standard } = this.config;
    if (Standard === STANDARD.SKILL_POS_STANDARD_TEAM) {
      const team = GameMapManager.Instance.getCurTeamUnit();
      // Copies the coordinates, so the point doesn't follow the team when it moves later. The team
      // counts from its node, the other units from their body centre.
      if (team) this.standard = { x: team.node.x, y: team.node.y };
    } else if (Standard === STANDARD.SKILL_POS_STANDARD_SELF && self) this.standard = bodyOf(self);
    else if (Standard === STANDARD.SKILL_POS_STANDARD_CURRENT && current) this.standard = bodyOf(current);
  }

  getUnitPos(info: CreatureInfo): Point {
    const { x, y } = this.offsetOf(info);
    return { x: this.standard.x + x, y: this.standard.y + y };
  }

  private offsetOf({ Index, Count, RoundIndex, TotalRounds }: CreatureInfo): Point {
    const { config } = this;
    switch (config.PosType) {
      case pb.SKILL_POS_TYPE.SKILL_POS_TYPE_RANDOM_IN_RANGE: {
        // Draws a new distance and angle on each call, so a caller that needs the same point twice
        // must keep the result.
        const distance = Utility.rand(config.RandomRangeMin, config.RandomRangeMax);
        return polar(Utility.rand(config.RandomStartDegree, config.RandomEndDegree), distance);
      }
      case pb.SKILL_POS_TYPE.SKILL_POS_TYPE_FIXED: {
        const point = config.FixedPosList[Index + RoundIndex * TotalRounds] ?? config.FixedPosList[0];
        // With an empty list the unit is placed on the reference point itself.
        return { x: point?.X ?? 0, y: point?.Y ?? 0 };
      }
      case pb.SKILL_POS_TYPE.SKILL_POS_TYPE_CIRCLE_LAYOUT:
        return onEllipse(config.CircleRadius, config.CircleRadius, Index, Count);
      case pb.SKILL_POS_TYPE.SKILL_POS_TYPE_ELLIPSE_LAYOUT:
        return onEllipse(config.EllipseRadiusX, config.EllipseRadiusY, Index, Count);
      default:
        return { x: 0, y: 0 };
    }
  }
}

const polar = (degrees: number, distance: number): Point => ({ x: cosOf(degrees) * distance, y: sinOf(degrees) * distance });

function onEllipse(radiusX: number, radiusY: number, index: number, count: number): Point {
  // Besides covering missing sizes, this keeps both divisions below from dividing by zero.
  if (count <= 0 || radiusX <= 0 || radiusY <= 0) return { x: 0, y: 0 };
  const degrees = (360 / count) * index;
  // Distance from the centre to the ellipse at this angle. With radii 200 and 100 and 4 units,
  // index 0 lies at 0 degrees and 20000 / 100 = 200 away, index 1 at 90 degrees and 20000 / 200 =
  // 100 away. Equal radii give a circle.
  return polar(degrees, (radiusX * radiusY) / Math.hypot(radiusX * sinOf(degrees), radiusY * cosOf(degrees)));
}

/** Returns the centre of a unit's body, from its layout, in the coordinates of the map layer. */
export function bodyOf(unit: BattleUnit): Point {
  const body = unit.getUnitController().getSubNodeConfig('CollisionNode');
  // A layout without this node is only logged, and the unit's own position serves as the centre.
  if (!body) console.error('CollisionNode not found. unitID:', unit.Category, unit.UnitID);
  return { x: unit.node.x + (body?.x ?? 0), y: unit.node.y + (body?.y ?? 0) };
}
