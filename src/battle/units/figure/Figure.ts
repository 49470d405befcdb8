import type { AnimationEx } from '#battle/animation/AnimationEx';
import type { FrameAnimationConfig } from '#battle/animation/animationTables';
import type { UnitFrameAnimation } from '#battle/animation/UnitFrameAnimation';
import { UnitAnimationType } from '#battle/animation/vocabulary';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Sprite } from '#engine/widgets/sprite';
import type { UnitToward } from '../core/UnitConst';

/** What was played: the entry of a flip-book, true for clips and skeletons, or nothing. */
export type Played = true | FrameAnimationConfig | undefined;

/** What a unit is seen as: it plays animations by their names, and faces a side. This one has no picture, as damage areas have none. */
export class Figure {
  readonly type: UnitAnimationType = UnitAnimationType.None;
  // One of these three plays the figure, until the unit is released.
  clips: AnimationEx | null = null;
  frames: UnitFrameAnimation | null = null;
  spine: SkeletonPlayer | null = null;
  /** The picture that tints apply to. */
  readonly sprite: Sprite | null = null;
  /** Where its bullets start. */
  readonly bulletNode: Node | undefined;

  /** Loads the pictures. True when the figure can be shown. */
  async load(): Promise<boolean> {
    return true;
  }
  release(): void {}

  /** Plays an animation. A held section repeats for `loopDuration` seconds; that of a flip-book at most `loopTimes`. */
  play(_name: string, _loop: boolean, _index: number, _loopDuration: number, _loopTimes: number, _speedRate?: number): Played {
    return undefined;
  }
  stop(): void {}
  /** Sets the speed of what is playing. Flip-books keep theirs. */
  setSpeed(_rate: number): void {}

  get toward(): UnitToward | undefined {
    return undefined;
  }
  turn(_toward: UnitToward, _force: boolean): void {}
}

/** The figure of units that have no picture, or haven't loaded. */
export const noFigure = new Figure();
