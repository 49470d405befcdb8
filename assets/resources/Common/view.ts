import type { ComponentType } from '../../../src/engine/component';
import { flexOf } from '../../../src/engine/layout/flex';
import type { Node } from '../../../src/engine/node';
import type { Props } from '../../../src/engine/parts';
import type { Button } from '../../../src/engine/widgets/button';
import type { BaseUIComponent } from '../../../src/ui/views/BaseUIComponent';
import { CloseView } from '../../../src/ui/views/CloseView';
import { attach } from '../kit/node';
import { fadeIn, fadeOut, popIn, popOut } from './clips';

interface Frame {
  readonly root: Node;
  readonly closeBtn?: Button;
}

/** Makes a frame of the kit a view: it swells in and shrinks away, or fades when it covers the screen, and its cross closes it. */
export function view<V extends BaseUIComponent>(frame: Frame, type: ComponentType<V>, parts: Props<V>): V {
  const { root, closeBtn } = frame;
  const covers = flexOf(root).pin !== null;
  const [openAnimation, closeAnimation] = covers ? [fadeIn, fadeOut] : [popIn, popOut];
  const made = attach(root, type, { openAnimation, closeAnimation, ...parts });
  if (closeBtn) attach(closeBtn, CloseView, { viewNode: made });
  return made;
}
