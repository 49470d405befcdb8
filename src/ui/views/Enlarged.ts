import { fixSize } from '#engine/layout/flex';
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { enlarge } from './enlarge';
import { FitsScreen } from './FitsScreen';
import { DoublePage } from './PageWidth';

/** Enlarges its content on wide screens, where lists need less height. */
export class Enlarged extends FitsScreen {
  content!: Part<Node>;
  times = 1;
  /** Returns the content's height on a phone. If omitted, the content fills the node. */
  height: (() => number) | undefined;

  override onLoad(): void {
    this.node.on(NodeEvent.SizeChanged, this.fit, this);
  }
  protected fit(): void {
    const { node, content, height } = this;
    const scale = DoublePage.isOpen ? this.times / DoublePage.scale : 1;
    if (height) fixSize(node, undefined, scale * height());
    enlarge(content, scale);
    fixSize(content, node.width / scale, node.height / scale);
  }
}
