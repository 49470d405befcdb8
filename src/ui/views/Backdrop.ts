import type { NodeTouchEvent } from '#engine/input/touch';
import { Button } from '#engine/widgets/button';
import { isDoubleTap } from './BaseButton';

/** Hears taps beside a window. The second of a double tap is none: it still meant the button that opened the window, and would close it. */
export class Backdrop extends Button {
  override transition = 'none' as const;

  protected override onRelease(event: NodeTouchEvent): void {
    if (isDoubleTap(event.touch, Date.now())) this.pressed = false;
    super.onRelease(event);
  }
}
