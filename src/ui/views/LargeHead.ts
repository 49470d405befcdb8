import { fixSize } from '#engine/layout/flex';
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { FitsScreen } from './FitsScreen';
import { DoublePage } from './PageWidth';

/** On a page with room for two. */
const larger = 1.4;

/** The banner above a list: where the list has more cells in a row and needs less height, the banner is larger. */
export class LargeHead extends FitsScreen {
  head!: Part<Node>;
  private height = 0;

  override onLoad(): void {
    this.height = this.head.height;
    this.node.on(NodeEvent.SizeChanged, this.fit, this);
  }
  protected fit(): void {
    const scale = DoublePage.isOpen ? larger : 1;
    this.head.scale = scale;
    fixSize(this.node, undefined, scale * this.height);
    fixSize(this.head, this.node.width / scale, this.height);
  }
}
