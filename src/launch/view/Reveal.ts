import { backend } from '#engine/backend';
import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';

/**
 * Shows one node after another. A phone takes longer to paint a whole screen than a tap may wait, so after each node it has about as long
 * for other things.
 */
export class Reveal extends Component {
  nodes!: Part<readonly Node[]>;
  /** The place of the next node. It begins below 0, since the first picture goes before. */
  private next = -1;
  private isPainting = false;
  /** Seconds until the next node. */
  private rest = 0;

  override onLoad(): void {
    for (const node of this.nodes) node.visible = false;
  }
  override update(dt: number): void {
    this.rest = this.isPainting ? dt * 0.9 : this.rest - dt;
    this.isPainting = false;
    if (this.rest <= 0) this.showNext();
  }
  /** Shows all nodes now, and whatever else the screen holds, in one picture. */
  finish(): void {
    backend.hurry();
    if (!this.isValid) return;
    for (const node of this.nodes) node.visible = true;
    this.destroy();
  }
  private showNext(): void {
    const { nodes } = this;
    // Nodes that this build leaves out take no time.
    while (nodes[this.next]?.activeInHierarchy === false) nodes[this.next++].visible = true;
    if (this.next >= nodes.length) {
      this.destroy();
      return;
    }
    const node = nodes[this.next++];
    if (node) node.visible = true;
    this.isPainting = true;
  }
}
