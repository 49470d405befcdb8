import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { pb } from '#protocol/pb';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import { SkillFactory } from '../SkillFactory';

const DEFAULT_DISTANCE = 800;
const DEFAULT_LIFE = 10_000;

/** Attributes of a bullet. The values are its creator's at the time of the hit. */
export class BulletAttribute extends BattleUnitAttribute {
  private row!: pb.BulletAttributeRow;
  private atkSkill: CommonAtkSkill | null = null;

  initBulletAttributeData(creator: BattleUnit, row: pb.BulletAttributeRow): void {
    this.row = row;
    this.AttrMap = creator.Attribute.AttrMap;
    this._resID = row.ResID;
    this._initialMspd = row.Mspd;
    this._initialAspd = this.getAspd();
    this.atkSkill = SkillFactory.Instance.createAtkSkill(this, row.SkillID, 1);
  }

  getAtkSkill(): CommonAtkSkill | null {
    return this.atkSkill;
  }
  haveSkill(): boolean {
    return this.atkSkill !== null;
  }
  override getMspd(): number {
    return this.row.Mspd;
  }
  /** Seconds between the bullet's appearance and its flight. */
  getMoveDelay(): number {
    return this.row.MoveDelay / 1000;
  }
  getMaxMoveDistance(): number {
    return this.row.MaxMoveDistance || DEFAULT_DISTANCE;
  }
  /** Life time in milliseconds. */
  getLifeDuration(): number {
    return this.row.LifeDuration || DEFAULT_LIFE;
  }

  getDirectionType(): pb.BULLET_DIRECTION_TYPE {
    return this.row.DirectionType;
  }
  getEqualDegreeType(): pb.BULLET_EQUAL_DEGREE_TYPE {
    return this.row.EqualDegreeType;
  }
  /** Angle in degrees over which several bullets, or random directions around the target, are spread. */
  getDegree(): number {
    return this.row.Degree;
  }
  getStartDegree(): number {
    return this.row.StartDegree;
  }
  getEndDegree(): number {
    return this.row.EndDegree;
  }
  /** True if the direction comes from the table. Otherwise the bullet flies towards its target. */
  hasAssignDirection(): boolean {
    return this.row.Degree !== 0;
  }
  isRandomDirection(): boolean {
    const { BULLET_DIRECTION_TYPE_RANDOM, BULLET_DIRECTION_TYPE_TARGET_RANDOM } = pb.BULLET_DIRECTION_TYPE;
    return this.row.DirectionType === BULLET_DIRECTION_TYPE_RANDOM || this.row.DirectionType === BULLET_DIRECTION_TYPE_TARGET_RANDOM;
  }
}
