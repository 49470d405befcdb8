import { Component } from '../component';
import { clippingNodes } from '../input/hitTest';

/** Shows only what lies in the node's box; enabled and disabled at run time. */
export class Mask extends Component {
  override onEnable(): void {
    clippingNodes.add(this.node);
    this.onReshape();
  }
  override onDisable(): void {
    clippingNodes.delete(this.node);
    this.node.view.unclip();
  }
  override onReshape(): void {
    const { node } = this;
    if (this.isRunning) node.view.clip(node.left, node.bottom, node.width, node.height);
  }
}
