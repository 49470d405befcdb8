import { Component } from '#engine/component';
import { Pin } from '#engine/layout/pin';
import { screen } from '#engine/screen';
import { findService } from '#framework/services';

/** High insets include the host's own buttons, beside which there is room. */
const roomBesideButtons = 18;

/** Keeps a pinned node clear of the device's notch and bars. */
export class SaveAreaComponent extends Component {
  isAdapterBottom = false;

  override start(): void {
    const pinned = this.node.getComponent(Pin);
    if (!pinned) return;
    const { top, bottom } = pinned.edges;
    const inset = findService('PlatformUtility')?.getSafeAreaRect().y ?? screen.safeInsets.top;
    if (top !== undefined) pinned.set({ top: top + (inset > 80 ? inset - roomBesideButtons : inset) });
    if (bottom !== undefined && this.isAdapterBottom) pinned.set({ bottom: bottom + inset });
  }
}
