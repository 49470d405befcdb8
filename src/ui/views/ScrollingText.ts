import { Component } from '#engine/component';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';

/** Scrolls a text to the left in an endless loop. Both nodes need their anchor at the left. */
export class ScrollingText extends Component {
  textLabel!: Part<Label>;
  /** Pixels per second. */
  scrollSpeed = 100;

  override update(dt: number): void {
    const text = this.textLabel.node;
    text.x -= this.scrollSpeed * dt;
    if (text.x < -text.width) text.x = this.node.width;
  }
}
