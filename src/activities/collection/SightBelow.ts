import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';

const gap = 24;
/** The least height for the picture. With less, only a sliver of it would show. */
const leastRoom = 240;

/** A picture at the foot of a list, as large as the room that a few cards leave. */
export class SightBelow extends BaseComponent {
  list!: Part<Node>;
  /** Pinned to the lower edge. */
  picture!: Part<Node>;

  override onLoad(): void {
    for (const node of [this.list, this.node]) node.on(NodeEvent.SizeChanged, this.fit, this);
    this.fit();
  }
  private fit(): void {
    const { list, node, picture } = this;
    const room = node.height - list.height - gap;
    picture.active = room > leastRoom;
    picture.scale = Math.min(room / picture.height, node.width / picture.width);
  }
}
