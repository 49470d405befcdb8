import { pin } from '#engine/layout/pin';
import { type Node, NodeEvent } from '#engine/node';
import { enlarge } from './enlarge';
import { FitsScreen } from './FitsScreen';
import { DoublePage } from './PageWidth';

/** Fills its parent, but isn't larger than on a phone where the page with room for two is: it needs that height, and nothing in it scrolls. */
export class PhoneSized extends FitsScreen {
  private room!: Node;

  override onEnable(): void {
    this.room = this.node.parent!;
    this.room.on(NodeEvent.SizeChanged, this.fit, this);
    super.onEnable();
  }
  override onDisable(): void {
    this.room.off(NodeEvent.SizeChanged, this.fit, this);
    super.onDisable();
  }
  protected fit(): void {
    const { node, room } = this;
    const more = (DoublePage.scale - 1) / 2;
    const [beside, above] = [-room.width * more, -room.height * more];
    enlarge(node, 1 / DoublePage.scale);
    pin(node, { left: beside, right: beside, top: above, bottom: above });
  }
}
