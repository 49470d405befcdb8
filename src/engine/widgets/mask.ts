import { Component } from '../component';
import { clippingNodes } from '../input/hitTest';

/** Shows only what lies in the node's box. It can be enabled and disabled at run time. */
export class Mask extends Component {
  /** How far beyond the box things are still drawn, to each side. Touches end at the box. */
  marginX = 0;
  marginY = 0;

  override onEnable(): void {
    clippingNodes.add(this.node);
    this.onReshape();
  }
  override onDisable(): void {
    clippingNodes.delete(this.node);
    this.node.view.unclip();
  }
  override onReshape(): void {
    const { node, marginX, marginY } = this;
    if (this.isRunning) node.view.clip(node.left - marginX, node.bottom - marginY, node.width + 2 * marginX, node.height + 2 * marginY);
  }
}
