/*
 * Answers two questions for an attack: may the skill be used, and whom does each effect hit. The
 * first is left to `SkillConditionData`, which also holds the cool-down. For the second,
 * `onPreDealCastSkill` stores directions in the effects' ranges when the attack starts, and
 * `getCastSkillTargetUnitAry` later picks the units, placing the range first unless that was
 * already done. The ranges therefore carry state from one step to the next, and `resetData` passes
 * the reset on to the effects at the end of a cast.
 */
import { BulletAnimationConfig } from '#battle/animation/animationTables';
import { UnitToward } from '#battle/units/core/UnitConst';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import type { Point } from '#engine/node';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { SkillConditionData } from '../data/SkillConditionData';
import { SkillEffectData } from '../data/SkillEffectData';
import { SkillSpData } from '../data/SkillSpData';
import type { SkillTargetData } from '../data/SkillTargetData';
import { BaseSkill } from './BaseSkill';
import { centreOf, getSkillRangeUnitList, onSortUnitWithPriority, placeOf } from './ranges';

const TARGET = pb.SKILL_TARGET_TYPE;
const STANDARD = pb.SKILL_RANGE_STANDARD;
const { UNIT_CATEGORY_INIT, UNIT_CATEGORY_HERO, UNIT_CATEGORY_MONSTER } = pb.UNIT_CATEGORY;

/** The ordinary attack skill and the base of all others. Decides when the skill can be used and which units its effects hit. */
export class CommonAtkSkill extends BaseSkill {
  /**
   * Rebuilt by `readRow`, like the condition and the effects.
   */
  increaseSp: readonly SkillSpData[] = [];
  extensionParams: readonly number[] = [];
  private castTimes = 0;
  /**
   * Unset until `readRow` has run, so asking for the range or the cool-down before `initSkillData`
   * throws.
   */
  private condition!: SkillConditionData;
  private effects: readonly SkillEffectData[] = [];
  /**
   * Null unless a bullet's animation config supplies an id or a caller sets the list.
   */
  private hittingEffectResIDs: readonly number[] | null = null;

  initSkillData(attribute: BattleUnitAttribute, row: pb.UnitSkillListRow, skillIndex: number): void {
    this.attribute = attribute;
    this.skillIndex = skillIndex;
    this.spotType = row.SkillSpotType;
    // At first setup an effect's index is simply its place in the row.
    this.readRow(row, index => index);
    if (!attribute.getUnit().isBullet()) return;
    const looks = BulletAnimationConfig.get(attribute.resID);
    // The id is taken only if the bullet has exactly one look. With two or more, the choice would
    // be ambiguous here, so the list stays as it is.
    const hittingResID = looks?.length === 1 && looks[0].hittingEffectConfig?.resID;
    if (hittingResID) this.hittingEffectResIDs = [hittingResID];
  }

  /**
   * Loads the table values without touching the attribute, the skill's index or its slot. It
   * replaces the condition and the effects with new objects, so a cool-down or aim held in the old
   * ones is lost. `effectIndexAt` maps a place in the row to the index that the effect gets.
   */
  protected readRow(row: pb.UnitSkillListRow, effectIndexAt: (place: number) => number): void {
    this.aiType = row.SkillAIType;
    this.skillID = row.SkillID;
    this.skillResID = row.SkillResID;
    // The table has milliseconds: 1500 becomes 1.5 seconds.
    this.castTimes = row.CastTimes / 1000;
    this.condition = new SkillConditionData(row.Condition);
    this.effects = row.Effect.map((effect, place) => new SkillEffectData(effect, effectIndexAt(place)));
    this.increaseSp = row.IncreaseSp.map(sp => new SkillSpData(sp));
    this.extensionParams = row.ExtensionParams;
  }

  override isCanUse(): boolean {
    return this.condition.isCanUse(this.attribute);
  }
  /** Milliseconds until the skill is ready. */
  getSkillEnableTime(): number {
    return this.condition.getSkillEnableTime(this.attribute);
  }
  getCastRange(): number {
    return this.condition.getCastRange();
  }
  /** Same as `getCastRange`. The size of an effect's area is in its `SkillTargetData`. */
  getSkillRange(): number {
    return this.condition.getCastRange();
  }
  inSkillRange(distance: number): boolean {
    return this.condition.inSkillRange(distance);
  }
  /** Starts the cool-down. */
  onExecuteSkillData(): void {
    this.condition.onExecuteSkillData();
  }
  /** Seconds that the held section of the attack animation repeats. */
  getCastTimes(): number {
    return this.castTimes;
  }
  getSkillEffectAry(): readonly SkillEffectData[] {
    return this.effects;
  }
  get firstEffect(): SkillEffectData | undefined {
    return this.effects[0];
  }
  /** Always 0, since the tables have no flip-book for casting. */
  getSkillCastEffectResID(): number {
    return 0;
  }
  /** Always 0, since the tables have no flip-book for the time before a hit. */
  getPreHittingEffectResID(): number {
    return 0;
  }
  getHittingEffectResIDs(): readonly number[] | null {
    return this.hittingEffectResIDs;
  }
  setHittingEffectResIDs(resIDs: readonly number[] | null | undefined): void {
    this.hittingEffectResIDs = resIDs ?? null;
  }

  /**
   * Leaves the condition alone, which is why the cool-down survives the end of a cast.
   */
  override resetData(): void {
    super.resetData();
    for (const effect of this.effects) effect.resetData();
  }

  // --- targets

  /** Aims the ranges of all effects at the start of an attack. All ranges that need a direction get the same one. */
  onPreDealCastSkill(caster: BattleUnit | null, target: BattleUnit | null): void {
    if (!caster || !target || target.isRelease) return;
    // Computed by the first range that needs a direction and then reused. If that range is
    // horizontal, the later ones become horizontal too.
    let aim: Point | undefined;
    for (const effect of this.effects) {
      const range = effect.getSkillTargetData();
      if (range.isNeedPreDealDirection()) {
        aim ??= aimOf(caster, target, range);
        range.setSkillRangeDirection(aim.x, aim.y);
      }
      // Must follow the direction step, since the position may be offset along that direction.
      if (this.isNeedPreDealRangePos()) this.setSkillEffectRangePos(caster, target, effect);
    }
  }
  /** True if the ranges are placed when the attack starts instead of when it hits. */
  isNeedPreDealRangePos(): boolean {
    return false;
  }
  /** True if the range isn't centred on the unit that it is measured from. */
  isNeedDealRangePos(range: SkillTargetData): boolean {
    return range.isNeedDealRangePos();
  }

  /**
   * Stores two positions with the same offset: the collision position starts from the unit's
   * centre, the other from its place. With direction (1, 0), offset 50, centre (100, 40) and place
   * (100, 0), they become (150, 40) and (150, 0).
   */
  setSkillEffectRangePos(caster: BattleUnit, target: BattleUnit | null, effect: SkillEffectData): void {
    const range = effect.getSkillTargetData();
    if (!this.isNeedDealRangePos(range)) return;
    const standard = this.getStandardUnit(caster, target, range);
    if (!standard || standard.isRelease) return;
    // Falls back to the absolute offsets if the range has no directional offset or no direction
    // has been stored.
    const direction = range.hasSkillRangeDirectionOffset() && range.getSkillRangeDirection();
    const dx = direction ? direction.x * range.getSkillRangeDirectionOffset() : range.getSkillRangeAbsoluteOffsetX();
    const dy = direction ? direction.y * range.getSkillRangeDirectionOffset() : range.getSkillRangeAbsoluteOffsetY();
    const centre = centreOf(standard);
    const place = placeOf(standard);
    range.setSkillRangeCollisionPos(centre.x + dx, centre.y + dy);
    range.setSkillRangePos(place.x + dx, place.y + dy);
  }

  /** Returns the unit from whose position the range is measured. */
  getStandardUnit(caster: BattleUnit, target: BattleUnit | null, range: SkillTargetData): BattleUnit | null {
    // Checked first, so it overrides the standard given by the table. A null result further down
    // means that the range has no origin and `collect` finds nobody.
    if (range.isMeasuredFromCurrent()) return target;
    const standard = range.getSkillTargetRangeStandard();
    if (standard === STANDARD.SKILL_RANGE_STANDARD_SELF) return caster;
    if (standard === STANDARD.SKILL_RANGE_STANDARD_TEAM) return GameMapManager.Instance.getCurTeamUnit();
    return range.getSkillTargetRangeType() === pb.SKILL_RANGE_TYPE.SKILL_RANGE_TYPE_ANIMATION ? target : null;
  }
  /**
   * Tells `collect` whether the unit at the origin may itself be hit. For other standards, such as
   * the team, it is filtered out.
   */
  isContainStandardUnit(range: SkillTargetData): boolean {
    const standard = range.getSkillTargetRangeStandard();
    return standard === STANDARD.SKILL_RANGE_STANDARD_CURRENT || standard === STANDARD.SKILL_RANGE_STANDARD_SELF;
  }
  getTargetCategory(caster: BattleUnit, range: SkillTargetData): pb.UNIT_CATEGORY {
    // Sides are judged by the source unit and not by the caster itself, which may be a bullet.
    const source = caster.getSourceUnit();
    if (range.isOwnSideTarget()) return source.Category;
    if (!range.isEnemyTarget()) return UNIT_CATEGORY_INIT;
    if (source.isHero()) return UNIT_CATEGORY_MONSTER;
    return source.isMonster() ? UNIT_CATEGORY_HERO : UNIT_CATEGORY_INIT;
  }

  /** Returns the units that the effect hits now, or null if there are none. The caller may keep the list. */
  getCastSkillTargetUnitAry(caster: BattleUnit | null, current: BattleUnit | null, effect: SkillEffectData): BattleUnit[] | null {
    if (!caster || caster.isRelease || this.effects.length === 0) {
      console.warn('onTryHittingUnit failed with invalid param');
      return null;
    }
    // A released target counts as no target, but the effect may still hit others through its
    // range.
    const target = current?.isRelease ? null : current;
    const range = effect.getSkillTargetData();
    // These three types name their unit directly, so range, priority and maximum count don't
    // apply. Other types go on to the range check below.
    switch (range.getSkillTargetType()) {
      case TARGET.SKILL_TARGET_TYPE_SELF:
        return [caster.getSourceUnit()];
      case TARGET.SKILL_TARGET_TYPE_CURRENT:
        return target && [target];
      case TARGET.SKILL_TARGET_TYPE_CREATOR: {
        const creator = caster.getCreatorUnit();
        return creator && [creator.getSourceUnit()];
      }
    }
    if (range.getSkillTargetRangeType() !== pb.SKILL_RANGE_TYPE.SKILL_RANGE_TYPE_ANIMATION) return this.collect(caster, target, effect);
    if (!target || range.isOnMaxTarget()) return null;
    // This changes the range: a call that returns the target uses up one hit of the maximum. Don't
    // call the method just to look ahead.
    range.addTargetCount();
    return [target];
  }

  /**
   * Filters, sorts and cuts the units in range. Returns null instead of an empty list.
   */
  private collect(caster: BattleUnit, target: BattleUnit | null, effect: SkillEffectData): BattleUnit[] | null {
    const range = effect.getSkillTargetData();
    // A maximum count of 0 makes this false, so such an effect hits nobody.
    const standard = range.getMaxCount() > 0 && this.getStandardUnit(caster, target, range);
    if (!standard) return null;
    // The range has to be in place before the search below. Skills that aim in advance skip this,
    // so they strike where the attack began even if the target has moved.
    if (!this.isNeedPreDealRangePos()) this.setSkillEffectRangePos(caster, target, effect);
    const excluded = this.isContainStandardUnit(range) ? null : standard;
    const self = range.getSkillTargetType() === TARGET.SKILL_TARGET_TYPE_OWNSIDE_NO_SELF ? caster : null;
    const inRange = getSkillRangeUnitList(standard, this.getTargetCategory(caster, range), range);
    // `filter` makes a new array, so the sorting and shortening below don't alter the list that
    // the range search returned.
    const found = inRange?.filter(unit => unit !== excluded && unit !== self);
    if (!found?.length) return null;
    // Sorting comes before the cut so that priority decides who remains: with 7 units found and a
    // maximum of 3, the first 3 in order are hit.
    onSortUnitWithPriority(found, standard, range.getTargetPriorityType());
    if (found.length > range.getMaxCount()) found.length = range.getMaxCount();
    return found;
  }
}

function aimOf(caster: BattleUnit, target: BattleUnit, range: SkillTargetData): Point {
  // A horizontal range follows the way the caster faces and ignores where the target stands.
  if (range.isHorizontal()) return { x: caster.getToward() === UnitToward.Left ? -1 : 1, y: 0 };
  const from = centreOf(caster);
  const to = centreOf(target);
  // The vector isn't scaled to length 1 here: from (10, 20) to (13, 24) it is (3, 4).
  return { x: to.x - from.x, y: to.y - from.y };
}
