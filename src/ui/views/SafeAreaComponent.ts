import { Component } from '#engine/component';
import { Pin } from '#engine/layout/pin';
import { screen } from '#engine/screen';
import { findService } from '#framework/services';

/** High insets include the host's own buttons, beside which there is room. */
const roomBesideButtons = 18;

/** What the device's notch and bars take from the upper edge. */
const insetAbove = (): number => findService('PlatformUtility')?.getSafeAreaRect().y ?? screen.safeInsets.top;
/** How far the upper edge of what keeps clear of them moves down. */
export function topInset(): number {
  const inset = insetAbove();
  return inset > 80 ? inset - roomBesideButtons : inset;
}

/** Keeps a pinned node clear of the device's notch and bars. */
export class SaveAreaComponent extends Component {
  isAdapterBottom = false;

  override start(): void {
    const pinned = this.node.getComponent(Pin);
    if (!pinned) return;
    const { top, bottom } = pinned.edges;
    if (top !== undefined) pinned.set({ top: top + topInset() });
    if (bottom !== undefined && this.isAdapterBottom) pinned.set({ bottom: bottom + insetAbove() });
  }
}
