/*
 * Provides the parts of the capsule machine: the numbered balls, the trails of light, and the
 * sources that send the trails out. When a capsule is dealt, `playRandom` creates a trail, the
 * trail's clip triggers a handle, and the machine's callback then puts the ball in its slot and
 * lets it appear. Pictures, colours and angles all follow from the quality.
 */
import { type ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { Handle } from '#framework/async/Handle';
import { BaseComponent } from '#framework/base/BaseComponent';
import { showPicture } from '#items/widget/showPicture';
import { pb } from '#protocol/pb';
import { untilEvent } from '#ui/helpers/animationWaits';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { sound } from '../common/effects';
import { ActivityMagicLotteryHelpTool } from './ActivityMagicLotteryHelpTool';
import { ActivityMagicLotteryModule } from './ActivityMagicLotteryModule';

const { MAGIC_EGG_RED, MAGIC_EGG_ORANGE, MAGIC_EGG_BLUE } = pb.MAGIC_EGG_QUALITY;

/**
 * The order matters: the machine's sources and the cells of the preview are matched with this list
 * by position.
 */
export const qualities = [MAGIC_EGG_RED, MAGIC_EGG_ORANGE, MAGIC_EGG_BLUE] as const;
/**
 * Quality 2, for example, gives a path that ends in `magic_ball_quality_2`. A further quality
 * would need a picture with such a name.
 */
export const ballPath = (quality: pb.MAGIC_EGG_QUALITY): string => `Activity/ActivityMagicLottery/Textures/magic_ball_quality_${quality}`;

/** The angle of a quality's source on the ring, in degrees from the top. Its capsules' trails have the same angle. */
export const angleOf = (quality: pb.MAGIC_EGG_QUALITY): number => [0, -120, 120][quality - 1];

function tint(images: readonly Sprite[], quality: pb.MAGIC_EGG_QUALITY): void {
  for (const image of images) image.colour = ActivityMagicLotteryHelpTool.colourOf(quality);
}

export class ActivityMagicLotteryBall extends BaseComponent {
  ballSp!: Part<Sprite>;
  effectSp!: Part<Sprite>;
  indexLabel!: Part<Label>;
  appearAnimation!: Part<ClipAnimation>;

  display({ Index, Quality }: pb.MagicCapsuleInfo): void {
    void showPicture(this, this.ballSp, ballPath(Quality));
    this.indexLabel.string = String(Index);
  }
  playAppear(quality: pb.MAGIC_EGG_QUALITY): void {
    tint([this.effectSp], quality);
    this.appearAnimation.play();
  }
}

/** The light that carries a capsule from its source into the globe. */
export class MagicRandomEffect extends BaseComponent {
  animation!: Part<ClipAnimation>;
  images!: Part<readonly Sprite[]>;
  readonly finishHandle = new Handle();
  /**
   * Passes the clip's `appearBall` event on to the callback that `playRandom` has set on the
   * handle.
   */
  readonly clipEvents = { appearBall: () => void this.finishHandle.excute() };
}

/** The source of capsules of one quality. A tap shows all their possible rewards. */
export class ActivityMagicOpenBousePreview extends BaseComponent {
  previewNode!: Part<Node>;
  animation!: Part<ClipAnimation>;
  images!: Part<readonly Sprite[]>;
  trailPb!: Part<RowTemplate>;
  trailParent!: Part<Node>;
  private quality: pb.MAGIC_EGG_QUALITY = MAGIC_EGG_RED;

  override onLoad(): void {
    this.addButtonEvent(this.previewNode, this.showPool);
    // Starts the animation again after each clip, so the source doesn't stand still once the
    // effect of `playRandom` is over.
    this.animation.on(ClipAnimationEvent.Finished, () => this.animation.play());
  }
  displayIdleColor(quality: pb.MAGIC_EGG_QUALITY): void {
    // Remembered for `showPool`, which has to know the quality when the player taps.
    this.quality = quality;
    tint(this.images, quality);
  }
  /**
   * Returns without waiting for the trail. The machine sends capsules at shrinking intervals, so
   * several trails can be in flight, and each has a handle of its own for its own ball.
   */
  playRandom(quality: pb.MAGIC_EGG_QUALITY, arrive: () => void): void {
    this.animation.play(quality === MAGIC_EGG_RED ? 'MagicBall_top_specialpow_eff' : 'MagicBall_top_pow_eff');
    const trail = this.trailParent.add(makeRow(this.trailPb)).need(MagicRandomEffect);
    trail.node.setScale(1, 0.5);
    trail.node.angle = angleOf(quality);
    // Set before the clip starts, so that its event finds the callback in place.
    trail.finishHandle.setCallBack(this, arrive);
    tint(trail.images, quality);
    sound('LOTTERY_EGG_FLY_IN');
    trail.animation.play('line');
    // Without this, every capsule dealt would leave a finished trail under `trailParent`.
    void untilEvent(trail.animation).then(() => trail.node.destroy());
  }

  private showPool(): void {
    const { quality } = this;
    // Taken from the config and not from the current set, so the list doesn't shrink as capsules
    // are drawn. A quality without entries gives an empty list.
    const bonusList = ActivityMagicLotteryHelpTool.poolsOf(ActivityMagicLotteryModule.Instance.Data.activityID).get(quality) ?? [];
    void GameUIManager.Instance.showView(ViewForms.ActivityMagicLotteryPreview, { quality, bonusList });
  }
}
