/*
 * Passes playback on to a `UnitFrameAnimation`, which the constructor ties to the sprite's node.
 * Key frames and finished animations go back to the controller, which also loads the frame set.
 * The player itself holds the current side, so this class keeps no copy that could differ from it.
 */
import { UnitFrameAnimation } from '#battle/animation/UnitFrameAnimation';
import { UnitAnimationType } from '#battle/animation/vocabulary';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import type { UnitToward } from '../core/UnitConst';
import type { UnitController } from '../view/UnitController';
import { Figure, type Played } from './Figure';

/** Animates a unit with flip-books on one sprite: materials, buildings and bullets. */
export class FrameFigure extends Figure {
  override readonly type = UnitAnimationType.FrameAnimation;
  override readonly sprite: Sprite | null;
  override readonly frames = new UnitFrameAnimation();
  private readonly controller: UnitController;

  constructor(controller: UnitController, node: Node) {
    super();
    this.controller = controller;
    this.sprite = node.getComponent(Sprite);
    this.frames.onInit(node);
    this.frames.setKeyFrameCallBack((name, index, frame, config) => controller._onAnimationKeyFrame(name, index, frame, config));
    this.frames.setFinishCallBack((name, index) => controller._onAnimationFinsh(name, index));
  }

  override async load(): Promise<boolean> {
    // The result is true whatever the controller's call resolves to. If that call rejects, the
    // rejection reaches the caller.
    await this.controller._loadAnimationFrameSet();
    return true;
  }
  override release(): void {
    // Unlike the players of the other figures, `frames` is readonly and stays set after the
    // release.
    this.frames.onRelease();
  }

  override play(name: string, loop: boolean, index: number, loopDuration: number, loopTimes: number, speedRate?: number): Played {
    // The rate has to come with each request, because this class doesn't override `setSpeed`. An
    // omitted rate is passed on as undefined, not as 1.
    return this.frames.playAnimation(name, loop, index, loopDuration, loopTimes, speedRate);
  }
  override stop(): void {
    this.frames.stopAnimation();
  }

  override get toward(): UnitToward {
    return this.frames.getToward();
  }
  override turn(toward: UnitToward, force: boolean): void {
    this.frames.towardChange(toward, force);
  }
}
