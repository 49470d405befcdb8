import { director } from '#engine/director';
import type { Node } from '#engine/node';
import { Utils } from '#framework/util/Utils';

/** An unseen button of the host's own, over one of ours. The host counts from the upper left corner, a view from its middle upwards. */
export function hostButtonOver(button: Node, view: Node, { screenWidth = 0, screenHeight = 0 } = {}) {
  // The view may just have got its texts: its parts find their places first.
  director.settle();
  const viewport = Utils.getRealViewportSize();
  const [scaleX, scaleY] = [screenWidth / viewport.width, screenHeight / viewport.height];
  const { width, height, worldPosition } = button;
  const { x, y } = view.toLocal(worldPosition.x, worldPosition.y);
  const style = {
    left: screenWidth / 2 + (x - width / 2) * scaleX,
    top: screenHeight / 2 - (y + height / 2) * scaleY,
    width: width * scaleX,
    height: height * scaleY,
    backgroundColor: '#00000000',
  };
  return { type: 'text', text: '', style };
}
