import type { AnimationEx } from '#battle/animation/AnimationEx';
import type { FrameAnimationConfig } from '#battle/animation/animationTables';
import type { UnitFrameAnimation } from '#battle/animation/UnitFrameAnimation';
import { UnitAnimationType } from '#battle/animation/vocabulary';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Sprite } from '#engine/widgets/sprite';
import type { UnitToward } from '../core/UnitConst';

/** Nothing when nothing was played; the entry of a flip-book. */
export type Played = true | FrameAnimationConfig | undefined;

/** What a unit is seen as: it plays animations by their names, and faces a side. This one has no picture, as damage areas have none. */
export class Figure {
  readonly type: UnitAnimationType = UnitAnimationType.None;
  /** One of these plays it, until the unit is released. */
  clips: AnimationEx | null = null;
  frames: UnitFrameAnimation | null = null;
  spine: SkeletonPlayer | null = null;
  /** What tints apply to. */
  readonly sprite: Sprite | null = null;
  /** Where its bullets start. */
  readonly bulletNode: Node | undefined;

  /** Answers whether it can be shown. */
  async load(): Promise<boolean> {
    return true;
  }
  release(): void {}

  /** A held section repeats for `loopDuration` seconds; that of a flip-book at most `loopTimes`. */
  play(_name: string, _loop: boolean, _index: number, _loopDuration: number, _loopTimes: number, _speedRate?: number): Played {
    return undefined;
  }
  stop(): void {}
  /** Of what is playing. Flip-books keep theirs. */
  setSpeed(_rate: number): void {}

  get toward(): UnitToward | undefined {
    return undefined;
  }
  turn(_toward: UnitToward, _force: boolean): void {}
}

/** Also of whoever hasn't loaded. */
export const noFigure = new Figure();
