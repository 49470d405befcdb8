import type { ClipAnimation } from '#engine/animation/clipAnimation';
import { stopTweens, tween } from '#engine/animation/tween';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';

const PULSE_SECONDS = 0.2;

/** Shows a countdown to 0 before a round. It uses its own timer, not the run's clock. */
export class WaveCountdown extends BaseComponent {
  roundNum!: Part<Label>;
  /** A copy of the number that grows and fades out. */
  roundNumAni!: Part<Label>;
  bossHintAnimation!: Part<ClipAnimation>;
  private left = 0;

  /** Starts a countdown, and replaces a running one. */
  countFrom(seconds: number, isBoss: boolean): void {
    this.left = seconds;
    this.node.active = true;
    this.bossHintAnimation.node.active = isBoss;
    if (isBoss) this.bossHintAnimation.play();
    this.showNumber();
    this.unschedule(this.step);
    this.schedule(this.step, 1);
  }

  private readonly step = (): void => {
    if (--this.left >= 0) this.showNumber();
    else this.vanish();
  };

  private vanish(): void {
    this.unschedule(this.step);
    this.bossHintAnimation.stop();
    this.node.active = false;
  }

  private showNumber(): void {
    this.roundNum.string = this.roundNumAni.string = String(this.left);
    const copy = this.roundNumAni.node;
    stopTweens(copy);
    copy.scale = 1;
    copy.opacity = 255;
    tween(copy).to(PULSE_SECONDS, { scale: 3 }, 'cubicOut').start();
    tween(copy).to(PULSE_SECONDS, { opacity: 0 }, 'sineOut').start();
  }
}
