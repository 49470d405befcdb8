import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { ScrollView } from '#engine/widgets/scrollView';

/** Units of hidden content at which a shade is at its darkest. */
const deep = 40;
const darkness = (hidden: number): number => 255 * Math.min(1, Math.max(0, hidden / deep));

/** Darkens the ends of a sideways list where it cuts something off. */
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
