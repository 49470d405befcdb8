import { Component } from '#engine/component';
import { Pin } from '#engine/layout/pin';
import { screen } from '#engine/screen';
import { findService } from '#framework/services';

/** Subtracted from large insets. These include the host app's buttons, beside which there is room. */
export const roomBesideButtons = 18;

/** Height of the device's notch and status bar. */
const insetAbove = (): number => findService('PlatformUtility')?.getSafeAreaRect().y ?? screen.safeInsets.top;
const reduceInset = (inset: number): number => (inset > 80 ? inset - roomBesideButtons : inset);
/** Inset at the top that clears notch and status bar. */
export const topInset = (): number => reduceInset(insetAbove());
/** Inset at the top that also clears the host app's button, used by the displays of fights. */
export const insetBelowButton = (): number => reduceInset(Math.max(insetAbove(), screen.hostCorner.height));
/** Whether the host app's button is beside the top bar. */
export const isBesideHostButton = (): boolean => screen.hostCorner.height > insetAbove();

/** Moves a pinned node out of the device's notch and bars. */
export class SaveAreaComponent extends Component {
  /** Whether a node pinned to the lower edge moves up, by the height of the inset at the top. */
  isAdapterBottom = false;
  clearsHostButton = false;
  /** How far the node was moved. */
  private above = 0;
  private below = 0;

  override start(): void {
    this.adapt();
    // Some browsers know the insets only after loading.
    screen.on('resize', this.adapt, this);
  }
  override onDestroy(): void {
    screen.off('resize', this.adapt, this);
  }

  private adapt(): void {
    const pinned = this.node.getComponent(Pin);
    if (!pinned) return;
    const { top, bottom } = pinned.edges;
    const above = this.clearsHostButton ? insetBelowButton() : topInset();
    const below = this.isAdapterBottom ? insetAbove() : 0;
    if (top !== undefined && above !== this.above) pinned.set({ top: top + above - this.above });
    if (bottom !== undefined && below !== this.below) pinned.set({ bottom: bottom + below - this.below });
    this.above = above;
    this.below = below;
  }
}
