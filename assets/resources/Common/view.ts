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

/** Makes a window larger on wide screens. `view` does so by itself for all that have a background. */
export const largeWindow = (window: Node): Node => attach(free({}, [window]), WindowSize, { window }).node;

/** Makes a frame of the kit a view: it swells in and shrinks away, or fades when it covers the screen, and its cross closes it. */
export function view<V extends BaseUIComponent>(frame: Frame, type: ComponentType<V>, parts: Props<V>): V {
  const { closeBtn } = frame;
  const covers = flexOf(frame.root).pin !== null;
  // A celebration has no background of its own. It uses the whole screen.
  const root = covers || !frame.root.getComponent(Sprite) ? frame.root : largeWindow(frame.root);
  const [openAnimation, closeAnimation] = covers ? [fadeIn, fadeOut] : [popIn, popOut];
  const made = attach(root, type, { openAnimation, closeAnimation, ...parts });
  if (closeBtn) attach(closeBtn, CloseView, { viewNode: made });
  return made;
}
