/*
 * Fills a bubble with a title and a text, either of which may be omitted.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';

/** A bubble with title and text. */
export class CommonTipItem extends BaseComponent {
  content!: Part<Node>;
  tittle!: Part<Label>;
  desc!: Part<RichText>;

  showItem(title = '', desc = ''): void {
    this.tittle.string = title;
    // An empty title deactivates its node, while the node of the text is left alone.
    this.tittle.node.active = !!title;
    this.desc.string = desc;
  }
}
