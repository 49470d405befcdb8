import type { AnimationEx } from '#battle/animation/AnimationEx';
import type { FrameAnimationConfig } from '#battle/animation/animationTables';
import type { UnitFrameAnimation } from '#battle/animation/UnitFrameAnimation';
import { UnitAnimationType } from '#battle/animation/vocabulary';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Sprite } from '#engine/widgets/sprite';
import type { UnitToward } from '../core/UnitConst';

/** Result of playing an animation: a flip-book's configuration, true for clips and skeletons, or undefined if nothing plays. */
export type Played = true | FrameAnimationConfig | undefined;

/** The visible part of a unit. It plays animations by name and turns left or right. This base class shows nothing. */
export class Figure {
  readonly type: UnitAnimationType = UnitAnimationType.None;
  // At most one of these players is set. It is kept until the unit is released.
  clips: AnimationEx | null = null;
  frames: UnitFrameAnimation | null = null;
  spine: SkeletonPlayer | null = null;
  /** The sprite that tints apply to. */
  readonly sprite: Sprite | null = null;
  /** The node at which bullets start. */
  readonly bulletNode: Node | undefined;

  /** Loads the pictures. Resolves to true if the figure can be shown. */
  async load(): Promise<boolean> {
    return true;
  }
  release(): void {}

  /** Plays an animation. Its repeating section lasts `loopDuration` seconds; in a flip-book, `loopTimes` limits the passes. */
  play(_name: string, _loop: boolean, _index: number, _loopDuration: number, _loopTimes: number, _speedRate?: number): Played {
    return undefined;
  }
  stop(): void {}
  /** Sets the speed of the current animation. Ignored by flip-books. */
  setSpeed(_rate: number): void {}

  get toward(): UnitToward | undefined {
    return undefined;
  }
  turn(_toward: UnitToward, _force: boolean): void {}
}

/** Shared by units that have no picture or haven't loaded yet. */
export const noFigure = new Figure();
