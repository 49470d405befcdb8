import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import type { Part } from '../../engine/parts';

/** Shows one node after another, one each frame: painting all their letters at once would hold up the first picture. */
export class Reveal extends Component {
  nodes!: Part<readonly Node[]>;
  private shown = 0;

  override onLoad(): void {
    for (const node of this.nodes) node.visible = false;
  }
  override lateUpdate(): void {
    // The first frame is drawn without them.
    if (this.shown) this.nodes[this.shown - 1].visible = true;
    if (this.shown++ === this.nodes.length) this.destroy();
  }
}
