import type { ComponentType } from '#engine/component';
import { flexOf } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Props } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import { Sprite } from '#engine/widgets/sprite';
import { attach, free } from '#kit/node';
import type { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { CloseView } from '#ui/views/CloseView';
import { WindowSize } from '#ui/views/WindowSize';
import { fadeIn, fadeOut, popIn, popOut } from './clips';

interface Frame {
  readonly root: Node;
  readonly closeBtn?: Button;
}

/** Enlarges a window on wide screens. `view` already does so for frames with a background. */
export const largeWindow = (window: Node): Node => attach(free({}, [window]), WindowSize, { window }).node;

/** Makes a kit frame a view. Windows pop in and out, full-screen frames fade, and the frame's close button closes the view. */
export function view<V extends BaseUIComponent>(frame: Frame, type: ComponentType<V>, parts: Props<V>): V {
  const { closeBtn } = frame;
  const covers = flexOf(frame.root).pin !== null;
  // Frames without a background, such as celebrations, set their own size.
  const root = covers || !frame.root.getComponent(Sprite) ? frame.root : largeWindow(frame.root);
  const [openAnimation, closeAnimation] = covers ? [fadeIn, fadeOut] : [popIn, popOut];
  const made = attach(root, type, { openAnimation, closeAnimation, ...parts });
  if (closeBtn) attach(closeBtn, CloseView, { viewNode: made });
  return made;
}
