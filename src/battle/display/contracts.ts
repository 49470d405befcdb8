import type { Node, Point } from '#engine/node';
import type { pb } from '#protocol/pb';
import type { UnitToward } from '../units/core/UnitConst';
import type { LayoutEntry } from './layoutTables';

/** The parts of units and skills that effects and numbers depend on. */

export interface AnchoredController {
  getSubNodeConfig(name: string): LayoutEntry | null | undefined;
}

/** The hero or monster that fired a bullet or created an area. Heroes and monsters are their own source. */
export interface SourceUnit {
  isBoss(): boolean;
  getResID(): number | null | undefined;
}

export interface EffectUnit {
  readonly node: Node | null;
  getUnitController(): AnchoredController | null | undefined;
  getToward(): UnitToward | null | undefined;
  getSourceUnit?(): SourceUnit | null | undefined;
}

export interface SkillRange {
  getSkillTargetRangeType(): pb.SKILL_RANGE_TYPE;
  getSkillRangePos(): Readonly<Point> | null | undefined;
  getSkillRangeDirection(): Readonly<Point> | null | undefined;
}
export interface EffectSkill {
  getSkillEffectAry(): readonly { getSkillTargetData(): SkillRange | null | undefined }[];
}

export interface LabelledUnit {
  readonly isRelease: boolean;
  readonly node: Node;
  isBoss?(): boolean;
  isChief?(): boolean;
  isFullHp?(): boolean;
  /** Position on the map, as [x, y]. */
  getLabelEffectPos(): readonly number[];
  getBlockCenter(): Readonly<Point>;
}
