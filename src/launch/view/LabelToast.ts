import { tween } from '#engine/animation/tween';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';

/** A toast for the launch screen, where the game's own toasts aren't loaded yet. */
export class LabelToast extends BaseComponent {
  label!: Part<Label>;
  private isPlaying = false;

  /** Shows a line. If one is still on screen, only its text changes. */
  show(text: string): void {
    this.label.string = text;
    if (this.isPlaying) return;
    this.isPlaying = true;
    const { node } = this;
    node.active = true;
    node.scale = 0.5;
    node.opacity = 0;
    const swell = tween(node)
      .to(0.12, { scaleX: 1.07, scaleY: 1.07 }, 'sineOut')
      .to(0.12, { scaleX: 1, scaleY: 1 })
      .delay(1)
      .to(0.12, { scaleX: 0.9, scaleY: 0.9 });
    const fade = tween(node).to(0.12, { opacity: 255 }, 'sineOut').delay(1.12).to(0.12, { opacity: 0 });
    tween(node)
      .parallel(swell, fade)
      .call(() => {
        node.active = false;
        this.isPlaying = false;
      })
      .start();
  }
}
