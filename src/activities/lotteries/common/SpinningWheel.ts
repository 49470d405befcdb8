import type { ClipAnimation } from '#engine/animation/clipAnimation';
import { tween } from '#engine/animation/tween';
import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { waitTweenComplete } from '#framework/util/waits';

/** A wheel that spins fast under a blur for 1.5 seconds, then slows down for 2 seconds. */
export class SpinningWheel extends Component {
  rotatePanelNode!: Part<Node>;
  /** The blur effect over the wheel. */
  moHuNode!: Part<Node>;
  /** The blurred disc, which turns with the wheel. */
  moHuBallNode!: Part<Node>;
  /** The white flash when the wheel starts. */
  baiGuangAnimation!: Part<ClipAnimation>;

  /** Spins the wheel, with a `direction` of 1 for counter-clockwise. Resolves when it has stopped at the angle `target`. */
  async spin(direction: 1 | -1, target: number, onTurn: (angle: number) => void): Promise<void> {
    const { rotatePanelNode: panel, moHuBallNode: blur } = this;
    const onStep = (): void => {
      blur.angle = panel.angle;
      onTurn(panel.angle);
    };
    const finishFastTurns = (): void => {
      panel.angle = 0;
      tween(blur).to(0.5, { opacity: 0 }).start();
    };
    this.moHuNode.active = true;
    blur.opacity = 255;
    this.baiGuangAnimation.play();
    await waitTweenComplete(
      tween(panel)
        .to(1.5, { angle: direction * 1800 }, { onStep })
        .call(finishFastTurns)
        .to(2, { angle: direction * 720 + target }, { easing: 'quartOut', onStep }),
    );
    panel.angle = target;
  }
}
