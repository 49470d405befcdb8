import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { ScrollView } from '#engine/widgets/scrollView';

/** Width of hidden content, in pixels, at which a shade is fully visible. */
const fullShadeWidth = 40;
const darkness = (hidden: number): number => 255 * Math.min(1, Math.max(0, hidden / fullShadeWidth));

/** Shades the ends of a horizontal list while there is more content beyond them. */
export class ScrollShades extends Component {
  view!: Part<ScrollView>;
  left!: Part<Node>;
  right!: Part<Node>;

  override lateUpdate(): void {
    const { content, window, offsetX } = this.view;
    this.left.opacity = darkness(offsetX);
    this.right.opacity = darkness(content.width - window.width - offsetX);
  }
}
