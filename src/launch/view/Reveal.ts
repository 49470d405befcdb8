import { backend } from '#engine/backend';
import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';

/**
 * Shows its nodes one after another, since a phone would take too long to paint the whole screen in one frame. Between two nodes it leaves
 * about as much time for other work as the last one took.
 */
export class Reveal extends Component {
  nodes!: Part<readonly Node[]>;
  /** The index of the next node. At -1, the first frame passes without one. */
  private next = -1;
  private isPainting = false;
  /** Seconds until the next node is shown. */
  private pauseLeft = 0;

  override onLoad(): void {
    for (const node of this.nodes) node.visible = false;
  }
  override update(dt: number): void {
    this.pauseLeft = this.isPainting ? dt * 0.9 : this.pauseLeft - dt;
    this.isPainting = false;
    if (this.pauseLeft <= 0) this.showNext();
  }
  /** Shows all nodes at once, and paints the whole screen in the next frame. */
  finish(): void {
    backend.hurry();
    if (!this.isValid) return;
    for (const node of this.nodes) node.visible = true;
    this.destroy();
  }
  private showNext(): void {
    const { nodes } = this;
    // Skips inactive nodes, which this build doesn't show.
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
