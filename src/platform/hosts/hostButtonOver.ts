import { director } from '#engine/director';
import type { Node } from '#engine/node';
import { Utils } from '#framework/util/Utils';

/**
 * Returns the options for an invisible host button that covers one of the game's buttons. Hosts measure from the upper left corner, views
 * from their centre upwards.
 */
export function hostButtonOver(button: Node, view: Node, { screenWidth = 0, screenHeight = 0 } = {}) {
  // Update the layout first, since the view's texts may have just changed.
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
