/*
 * Groups the layout, clip and flip-book tables by kind of unit, so that a lookup takes two steps:
 * first the kind, then the resource id. The entries refer to the imported tables themselves and
 * hold no copies.
 */
import {
  type FrameAnimationTable,
  FunctionAnimatorConfig,
  HeroAnimationConfig,
  HeroAnimatorConfig,
  InfoDisplayAnimatorConfig,
  MonsterAnimationConfig,
  MonsterAnimatorConfig,
} from '#battle/animation/animationTables';
import { UnitAnimationRecorderPath } from '#battle/animation/vocabulary';
import {
  FunctionUnitPrefabNodeConfig,
  HeroUnitPrefabNodeConfig,
  InfoDisplayUnitPrefabNodeConfig,
  type LayoutTable,
  MonsterUnitPrefabNodeConfig,
} from '#battle/display/layoutTables';

/** Prefix of the clips' names. */
export type FigureKind = 'Hero' | 'Monster' | 'Function' | 'InformationDisplayUnit';

/** Tables that describe the looks of one kind of unit, by resource id. */
export interface FigureTables {
  readonly layouts: LayoutTable;
  /**
   * An id without an entry yields undefined, so callers must handle units that have no clips.
   */
  readonly clips: ReadonlyMap<number, readonly string[]>;
  /** Folder of the clips' pictures. */
  readonly folder?: string;
  /**
   * Set for heroes and monsters only. Code that works with any kind must expect undefined.
   */
  readonly frames?: FrameAnimationTable;
}

/**
 * The `Record` type demands an entry for each `FigureKind`, so a new kind without tables doesn't
 * compile. The optional fields aren't checked in this way: `InformationDisplayUnit`, for example,
 * has neither a folder nor frames.
 */
export const figureTables: Readonly<Record<FigureKind, FigureTables>> = {
  Hero: {
    layouts: HeroUnitPrefabNodeConfig,
    clips: HeroAnimatorConfig,
    folder: UnitAnimationRecorderPath.Hero,
    frames: HeroAnimationConfig,
  },
  Monster: {
    layouts: MonsterUnitPrefabNodeConfig,
    clips: MonsterAnimatorConfig,
    folder: UnitAnimationRecorderPath.Monster,
    frames: MonsterAnimationConfig,
  },
  Function: { layouts: FunctionUnitPrefabNodeConfig, clips: FunctionAnimatorConfig, folder: UnitAnimationRecorderPath.Function },
  InformationDisplayUnit: { layouts: InfoDisplayUnitPrefabNodeConfig, clips: InfoDisplayAnimatorConfig },
};
