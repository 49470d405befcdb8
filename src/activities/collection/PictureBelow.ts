import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';

const gap = 24;
/** The minimum height of the free space, in pixels. With less, the picture is hidden, since only a narrow strip would fit. */
const MIN_HEIGHT = 240;

/** Fills the space below a short list with a picture. */
export class PictureBelow extends BaseComponent {
  list!: Part<Node>;
  /** Must be pinned to the lower edge. */
  picture!: Part<Node>;

  override onLoad(): void {
    for (const node of [this.list, this.node]) node.on(NodeEvent.SizeChanged, this.fit, this);
    this.fit();
  }
  private fit(): void {
    const { list, node, picture } = this;
    const room = node.height - list.height - gap;
    picture.active = room > MIN_HEIGHT;
    picture.scale = Math.min(room / picture.height, node.width / picture.width);
  }
}
