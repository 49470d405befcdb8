import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import type { Part } from '../../engine/parts';

/**
 * Shows one node after another, and between them frames with nothing new to paint: landscape and letters of a whole screen take a phone
 * longer than a tap may wait.
 */
export class Reveal extends Component {
  nodes!: Part<readonly Node[]>;
  private next = 0;
  /** Frames until then. The first picture takes two. */
  private pause = 2;

  override onLoad(): void {
    for (const node of this.nodes) node.visible = false;
  }
  override lateUpdate(): void {
    if (this.pause--) return;
    this.pause = 1;
    const node = this.nodes[this.next++];
    if (node) node.visible = true;
    else this.destroy();
  }
}
