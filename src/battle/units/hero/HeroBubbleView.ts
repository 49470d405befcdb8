import { stopTweens, tween } from '#engine/animation/tween';
import { Component } from '#engine/component';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';

/** Swells over a hero's head, stays, and is gone. Its node is active while it speaks. */
export class HeroBubbleView extends Component {
  label!: Part<Label>;

  /** Milliseconds. */
  showBubble(text: string, duration: number, delay: number): void {
    const { node } = this;
    this.reset();
    this.label.string = text;
    node.active = true;
    tween(node)
      .delay(delay / 1000)
      .to(0.3, { opacity: 255, scale: 1 })
      .delay(duration / 1000)
      .call(() => {
        node.active = false;
      })
      .start();
  }
  reset(): void {
    stopTweens(this.node);
    this.node.opacity = 0;
    this.node.setScale(0.2);
  }
}
