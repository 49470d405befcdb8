import { Component } from '#engine/component';
import { Pin } from '#engine/layout/pin';
import { screen } from '#engine/screen';
import { findService } from '#framework/services';

/** Taken off high insets. They include the host's own buttons, beside which there is room. */
export const roomBesideButtons = 18;

/** The height that the device's notch and bars take at the upper edge. */
const insetAbove = (): number => findService('PlatformUtility')?.getSafeAreaRect().y ?? screen.safeInsets.top;
const clearOf = (inset: number): number => (inset > 80 ? inset - roomBesideButtons : inset);
/** How far down a node moves to keep clear of notch and bars. */
export const topInset = (): number => clearOf(insetAbove());
/** How far down a node moves to keep clear of the host's own button, too, as the displays of fights do. */
export const insetBelowButton = (): number => clearOf(Math.max(insetAbove(), screen.hostCorner.height));
/** Whether the host's own button lies beside the top bar, which has no room below it. */
export const isBesideHostButton = (): boolean => screen.hostCorner.height > insetAbove();

/** Keeps a pinned node clear of the device's notch and bars. */
export class SaveAreaComponent extends Component {
  isAdapterBottom = false;
  clearsHostButton = false;

  override start(): void {
    const pinned = this.node.getComponent(Pin);
    if (!pinned) return;
    const { top, bottom } = pinned.edges;
    if (top !== undefined) pinned.set({ top: top + (this.clearsHostButton ? insetBelowButton() : topInset()) });
    if (bottom !== undefined && this.isAdapterBottom) pinned.set({ bottom: bottom + insetAbove() });
  }
}
