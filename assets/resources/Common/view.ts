import type { ComponentType } from '#engine/component';
import { flexOf } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Props } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import { attach, free } from '#kit/node';
import type { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { CloseView } from '#ui/views/CloseView';
import { WindowSize } from '#ui/views/WindowSize';
import { fadeIn, fadeOut, popIn, popOut } from './clips';

interface Frame {
  readonly root: Node;
  readonly closeBtn?: Button;
}

/** Makes a frame of the kit a view: it swells in and shrinks away, or fades when it covers the screen, and its cross closes it. */
export function view<V extends BaseUIComponent>(frame: Frame, type: ComponentType<V>, parts: Props<V>): V {
  const { closeBtn } = frame;
  const covers = flexOf(frame.root).pin !== null;
  const root = covers ? frame.root : attach(free({}, [frame.root]), WindowSize, { window: frame.root }).node;
  const [openAnimation, closeAnimation] = covers ? [fadeIn, fadeOut] : [popIn, popOut];
  const made = attach(root, type, { openAnimation, closeAnimation, ...parts });
  if (closeBtn) attach(closeBtn, CloseView, { viewNode: made });
  return made;
}
