import { hearsTouches, isWithin } from '../input/hitTest';
import { nodeToScreen, touchInput } from '../input/touch';
import type { Node } from '../node';
import { Sprite } from './sprite';
import { TextWidget } from './textWidget';

/** Where a line of text is looked at, as shares of its width. */
const places = [0.1, 0.5, 0.9];

const isSolid = (node: Node): boolean =>
  hearsTouches(node) || node.components.some(c => (c instanceof Sprite && c.frame) || (c instanceof TextWidget && c.string));

/** Whether anything that can be seen or touched, or that `wants` accepts, lies over the node. */
export const isCovered = (node: Node, wants = isSolid): boolean =>
  places.some(share => {
    const { x, y } = nodeToScreen(node, node.left + node.width * share, node.bottom + node.height / 2);
    const top = touchInput.findTarget(x, y, wants);
    return !!top && !isWithin(top, node);
  });
