import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { Point } from '#engine/node';
import { pb } from '#protocol/pb';
import { leftTurnedBy } from '../angles';

const RANGE = pb.SKILL_RANGE_TYPE;
const TARGET = pb.SKILL_TARGET_TYPE;

type Measure = 'range' | 'width' | 'height' | 'degree' | 'radiusX' | 'radiusY' | 'innerRate' | 'offsetX' | 'offsetY' | 'ahead' | 'rotation';

const circle: readonly Measure[] = ['range', 'offsetX', 'offsetY'];
const rectangle: readonly Measure[] = ['width', 'height', 'ahead', 'rotation'];
const sector: readonly Measure[] = ['range', 'degree', 'ahead', 'rotation'];

/** The meaning of each entry in `RangeParams`, by range type. */
const measuresOf: Partial<Record<pb.SKILL_RANGE_TYPE, readonly Measure[]>> = {
  [RANGE.SKILL_RANGE_TYPE_DISTANCE]: circle,
  [RANGE.SKILL_RANGE_TYPE_CIRCLE]: circle,
  [RANGE.SKILL_RANGE_TYPE_RECT]: rectangle,
  [RANGE.SKILL_RANGE_TYPE_RECT_H]: rectangle,
  [RANGE.SKILL_RANGE_TYPE_FANS]: sector,
  [RANGE.SKILL_RANGE_TYPE_FANS_H]: sector,
  [RANGE.SKILL_RANGE_TYPE_ELLIPSE]: ['radiusX', 'radiusY', 'offsetX', 'offsetY'],
  [RANGE.SKILL_RANGE_TYPE_ELLIPSE_RING]: ['radiusX', 'radiusY', 'innerRate', 'offsetX', 'offsetY'],
};

/** The targets of an effect: their side, the range's shape, and its position in the current cast. */
export class SkillTargetData {
  private readonly config: pb.SkillTargetConfig;
  private readonly measures: readonly Measure[];
  private targetCount = 0;
  private lockedTargets: BattleUnit[] | null = null;
  private direction: Point | null;
  private collisionPos: Point | null = null;
  private rangePos: Point | null = null;

  constructor(config: pb.SkillTargetConfig | null) {
    this.config = config ?? new pb.SkillTargetConfig();
    this.measures = measuresOf[this.config.RangeType] ?? [];
    const rotation = this.measure('rotation');
    this.direction = rotation ? leftTurnedBy(rotation) : null;
  }

  private measure(name: Measure): number {
    const place = this.measures.indexOf(name);
    return place < 0 ? 0 : (this.config.RangeParams[place] ?? 0);
  }

  getMaxCount(): number {
    return this.config.MaxCount;
  }
  addTargetCount(): void {
    this.targetCount++;
  }
  isOnMaxTarget(): boolean {
    return this.targetCount >= this.config.MaxCount;
  }
  getSkillTargetType(): pb.SKILL_TARGET_TYPE {
    return this.config.TargetType;
  }
  getTargetPriorityType(): pb.SKILL_TARGET_PRIORITY {
    return this.config.TargetPriority;
  }
  getTargetState(): readonly number[] {
    return this.config.TargetState;
  }
  isOwnSideTarget(): boolean {
    const type = this.config.TargetType;
    return type === TARGET.SKILL_TARGET_TYPE_OWNSIDE || type === TARGET.SKILL_TARGET_TYPE_OWNSIDE_NO_SELF;
  }
  isEnemyTarget(): boolean {
    return this.config.TargetType === TARGET.SKILL_TARGET_TYPE_ENEMY;
  }

  // --- the shape

  getSkillTargetRangeType(): pb.SKILL_RANGE_TYPE {
    return this.config.RangeType;
  }
  /** The unit from which the range is measured. */
  getSkillTargetRangeStandard(): pb.SKILL_RANGE_STANDARD {
    return this.config.RangeStandard;
  }
  getSkillTargetRangeParams(): readonly number[] {
    return this.config.RangeParams;
  }
  isRectangle(): boolean {
    return this.measures === rectangle;
  }
  isSector(): boolean {
    return this.measures === sector;
  }
  /** True for a range that points left or right, like its caster, instead of at the target. */
  isHorizontal(): boolean {
    return this.config.RangeType === RANGE.SKILL_RANGE_TYPE_RECT_H || this.config.RangeType === RANGE.SKILL_RANGE_TYPE_FANS_H;
  }
  isMeasuredFromCurrent(): boolean {
    const { SKILL_RANGE_STANDARD_CURRENT, SKILL_RANGE_STANDARD_CURRENT_NO_CUR } = pb.SKILL_RANGE_STANDARD;
    return this.config.RangeStandard === SKILL_RANGE_STANDARD_CURRENT || this.config.RangeStandard === SKILL_RANGE_STANDARD_CURRENT_NO_CUR;
  }
  getSkillRange(): number {
    return this.measure('range');
  }
  /** Length of a rectangle in its direction. */
  getSkillRangeWidth(): number {
    return this.measure('width');
  }
  /** Size of a rectangle across its direction. */
  getSkillRangeHeight(): number {
    return this.measure('height');
  }
  getSkillRangeDegree(): number {
    return Math.min(Math.max(this.measure('degree'), 0), 360);
  }
  getSkillRangeRadiusX(): number {
    return this.measure('radiusX');
  }
  getSkillRangeRadiusY(): number {
    return this.measure('radiusY');
  }
  /** Size of a ring's hole, as a share of the ring. */
  getSkillInnerRangeRate(): number {
    return this.measure('innerRate') / 10000;
  }
  getSkillRangeAbsoluteOffsetX(): number {
    return this.measure('offsetX');
  }
  getSkillRangeAbsoluteOffsetY(): number {
    return this.measure('offsetY');
  }
  hasSkillRangeAbsoluteOffset(): boolean {
    return this.measure('offsetX') !== 0 || this.measure('offsetY') !== 0;
  }
  /** Pixels by which the range lies ahead, in its direction. */
  getSkillRangeDirectionOffset(): number {
    return this.measure('ahead');
  }
  hasSkillRangeDirectionOffset(): boolean {
    return this.measure('ahead') !== 0;
  }
  /** True if the range must be aimed when the attack starts. */
  isNeedPreDealDirection(): boolean {
    return (this.isRectangle() || this.isSector()) && !this.measure('rotation');
  }
  isNeedDealRangePos(): boolean {
    return this.hasSkillRangeAbsoluteOffset() || this.hasSkillRangeDirectionOffset();
  }

  // --- this cast

  getSkillRangeDirection(): Readonly<Point> | null {
    return this.direction;
  }
  /** Sets the direction, unless the shape has a fixed rotation. */
  setSkillRangeDirection(x: number, y: number): void {
    if (this.measure('rotation')) return;
    const length = Math.hypot(x, y);
    this.direction = length === 0 ? put(this.direction, 1, 0) : put(this.direction, x / length, y / length);
  }
  /** Position of the range in world coordinates. */
  getSkillRangeCollisionPos(): Readonly<Point> | null {
    return this.collisionPos;
  }
  setSkillRangeCollisionPos(x: number, y: number): void {
    this.collisionPos = put(this.collisionPos, x, y);
  }
  /** Position of the range in the coordinates of the map layer, for warnings and effects. */
  getSkillRangePos(): Readonly<Point> | null {
    return this.rangePos;
  }
  setSkillRangePos(x: number, y: number): void {
    this.rangePos = put(this.rangePos, x, y);
  }

  /** True if all triggers of a cast hit the targets that the first one has found. */
  isLockTarget(): boolean {
    return this.config.IsLockTarget;
  }
  getCurTargetAry(): BattleUnit[] | null {
    return this.lockedTargets;
  }
  setCurTargetAry(targets: BattleUnit[] | null): void {
    this.lockedTargets = targets;
  }

  resetData(): void {
    this.targetCount = 0;
    this.lockedTargets = null;
  }
}

function put(point: Point | null, x: number, y: number): Point {
  if (!point) return { x, y };
  point.x = x;
  point.y = y;
  return point;
}
