import { Component } from '#engine/component';
import { dispatchTouch, NodeTouchEvent } from '#engine/input/touch';
import { NodeEvent } from '#engine/node';

const touchTypes = [NodeEvent.TouchStart, NodeEvent.TouchMove, NodeEvent.TouchEnd, NodeEvent.TouchCancel];

/** Lets an outer scroll view scroll together with one inside it: the inner one's touches are dispatched to it as well, a frame later. */
export class ViewGroupNesting extends Component {
  private readonly copies: NodeTouchEvent[] = [];

  override onLoad(): void {
    for (const type of touchTypes) this.node.on(type, this.copy, this, true);
  }
  override onDestroy(): void {
    for (const type of touchTypes) this.node.off(type, this.copy, this, true);
  }
  private copy(event: NodeTouchEvent): void {
    if (event.simulated || event.target === this.node) return;
    const copy = new NodeTouchEvent(event.type, event.touch, event.touches, event.bubbles);
    copy.simulated = true;
    this.copies.push(copy);
  }
  override update(): void {
    if (!this.copies.length) return;
    for (const copy of this.copies.splice(0)) dispatchTouch(this.node, copy);
  }
}
