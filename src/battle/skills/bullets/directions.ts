import { Utility } from '#framework/util/Utility';
import { pb } from '#protocol/pb';
import type { CreatureInfo } from '../data/SkillPositionData';
import type { BulletAttribute } from './BulletAttribute';

const DIRECTION = pb.BULLET_DIRECTION_TYPE;
const SPREAD = pb.BULLET_EQUAL_DEGREE_TYPE;

/** Returns the angle of a bullet whose direction comes from the table. `toTarget` is the angle from the bullet to its target. */
export function getDegree(bullet: BulletAttribute, place: CreatureInfo, toTarget: number): number {
  const half = bullet.getDegree() / 2;
  switch (bullet.getDirectionType()) {
    case DIRECTION.BULLET_DIRECTION_TYPE_RANDOM:
      return Utility.rand(bullet.getStartDegree(), bullet.getEndDegree());
    case DIRECTION.BULLET_DIRECTION_TYPE_TARGET_RANDOM:
      return convertNegativeDegrees(Utility.rand(toTarget - half, toTarget + half));
    case DIRECTION.BULLET_DIRECTION_TYPE_EQUAL_DEGREE:
      return convertNegativeDegrees(getEqualDegreeBulletDegree(bullet, place, toTarget));
    default:
      return 0;
  }
}

/** Returns the angle of one of several bullets or rounds that are spread evenly. */
function getEqualDegreeBulletDegree(
  bullet: BulletAttribute,
  { Index, Count, RoundIndex, TotalRounds }: CreatureInfo,
  toTarget: number,
): number {
  const spread = bullet.getDegree();
  switch (bullet.getEqualDegreeType()) {
    case SPREAD.BULLET_EQUAL_DEGREE_TYPE_TARGET:
      return Count > 1 ? toTarget - (spread / (Count - 1)) * Index : toTarget;
    case SPREAD.BULLET_EQUAL_DEGREE_TYPE_TARGET_CENTER:
      return Count > 1 ? toTarget + spread / 2 - (spread / (Count - 1)) * Index : toTarget;
    default:
      return TotalRounds > 1 ? (spread / (TotalRounds - 1)) * RoundIndex : 0;
  }
}

const convertNegativeDegrees = (degrees: number): number => (degrees < 0 ? 360 + (degrees % 360) : degrees);
