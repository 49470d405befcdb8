import { Component } from '#engine/component';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';

/** Moves a text to the left without end. Both nodes have their anchor at the left. */
export class ScrollingText extends Component {
  textLabel!: Part<Label>;
  /** Units a second. */
  scrollSpeed = 100;

  override update(dt: number): void {
    const text = this.textLabel.node;
    text.x -= this.scrollSpeed * dt;
    if (text.x < -text.width) text.x = this.node.width;
  }
}
