import type { NodeTouchEvent } from '#engine/input/touch';
import { NodeEvent } from '#engine/node';
import { Button } from '#engine/widgets/button';
import { isDoubleTap } from './BaseButton';

/**
 * Receives clicks beside a window. Ignores the second click of a double tap, which was meant for the button that opened the window and
 * would close it.
 */
export class Backdrop extends Button {
  override transition = 'none' as const;

  protected override onRelease(event: NodeTouchEvent): void {
    if (isDoubleTap(event.touch, Date.now())) this.pressed = false;
    super.onRelease(event);
  }
  /** Without a listener, a touch is no click: nothing follows from it. */
  override click(): void {
    if (this.node.hasListener(NodeEvent.Click)) super.click();
  }
}
