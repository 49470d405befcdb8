import { type ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { pb } from '#protocol/pb';
import { pause } from '#ui/helpers/animationWaits';
import { flash } from '../common/effects';
import { isRed } from './ActivityMagicLotteryModule';
import { type ActivityMagicLotteryBall, type ActivityMagicOpenBousePreview, qualities } from './capsuleWidgets';

type Capsules = readonly pb.MagicCapsuleInfo[];

/** The globe with the capsules, and around it a source for each quality. */
export class CapsuleMachine extends BaseComponent {
  /** Its children are the slots for capsules, which are filled from the first. */
  ballsParentNode!: Part<Node>;
  /** The balls by capsule number, which counts from 1: `balls[0]` is capsule 1. */
  balls!: Part<readonly ActivityMagicLotteryBall[]>;
  /** The sources of red, orange and blue capsules. */
  items!: Part<readonly ActivityMagicOpenBousePreview[]>;
  ballBgAnimation!: Part<ClipAnimation>;
  lotterySpAnimation!: Part<SkeletonPlayer>;
  /** The ball that comes out in a draw. */
  prizeBall!: Part<ActivityMagicLotteryBall>;

  override onLoad(): void {
    const { ballBgAnimation: globe, lotterySpAnimation: draw } = this;
    globe.on(ClipAnimationEvent.Finished, () => globe.play('idle'));
    globe.play('idle');
    draw.on('lotteryHide', () => (this.ballsParentNode.visible = false));
    draw.on('lotteryShow', () => (this.ballsParentNode.visible = true));
    for (const [i, item] of this.items.entries()) item.displayIdleColor(qualities[i]);
    this.layOut([]);
  }

  layOut(capsules: Capsules): void {
    for (const ball of this.balls) ball.node.active = false;
    for (const [slot, capsule] of capsules.entries()) this.place(capsule, slot);
  }
  hide(capsules: Capsules): void {
    for (const { Index } of capsules) if (this.balls[Index - 1]) this.balls[Index - 1].node.active = false;
  }

  /** Adds the capsules one after another, faster and faster. */
  async deal(capsules: Capsules): Promise<void> {
    this.layOut([]);
    for (const [slot, capsule] of capsules.entries()) {
      const { Quality } = capsule;
      this.items[Quality - 1]?.playRandom(Quality, () => this.place(capsule, slot)?.playAppear(Quality));
      await pause(this, Math.max(0, 0.2 - 0.02 * slot));
    }
    await pause(this, 0.25);
    this.ballBgAnimation.play('done');
    await pause(this, 0.3);
  }

  async playDraw(drawn: Capsules): Promise<void> {
    const [best] = drawn.toSorted((a, b) => a.Quality - b.Quality);
    if (best) this.prizeBall.display(best);
    this.hide(drawn);
    this.ballBgAnimation.play('shake');
    await new Promise<void>(done => flash(this.lotterySpAnimation, drawn.some(isRed) ? 'animation_red' : 'animation', done));
  }

  private place(capsule: pb.MagicCapsuleInfo, slot: number): ActivityMagicLotteryBall | undefined {
    const ball = this.balls.at(capsule.Index - 1);
    const home = this.ballsParentNode.children.at(slot);
    if (!ball || !home) return undefined;
    home.add(ball.node).setPosition(0, 0);
    ball.node.active = true;
    ball.display(capsule);
    return ball;
  }
}
