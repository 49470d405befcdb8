import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import type { Part } from '../../engine/parts';

/**
 * Shows one node after another, one each frame: the letters of a whole screen take longer to paint than all of its pictures, and a tap
 * shall not wait for them.
 */
export class Reveal extends Component {
  nodes!: Part<readonly Node[]>;
  /** Pictures that go before. */
  private next = -2;

  override onLoad(): void {
    for (const node of this.nodes) node.visible = false;
  }
  override lateUpdate(): void {
    const node = this.nodes[this.next++];
    if (node) node.visible = true;
    else if (this.next > 0) this.destroy();
  }
}
