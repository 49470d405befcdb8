import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import { enlarge } from './enlarge';
import { FitsScreen } from './FitsScreen';
import { DoublePage } from './PageWidth';

/**
 * How many times as large as on a phone a window is on a wide screen. Pages are larger there, too, and a window shouldn't show a thing
 * smaller than the page that it explains.
 */
const larger = 1.35;
/** The room above and below a window, for the ribbon and the cross that stand out. */
const margin = 36;
/** How far the cross stands out above a window. */
const crossRise = 12;

/** How many times as large as on a phone a window is that has height to spare. */
export const largestWindow = (): number => (DoublePage.isOpen ? larger : 1);
/** How many times as large as on a phone a window of that height is. */
export const windowScale = (height: number): number => Math.max(1, Math.min(largestWindow(), (screen.height - 2 * margin) / height));

/** Holds a window, and shows it larger on wide screens, as far as their height lets it. The holder's own scale is free for the clips of views. */
export class WindowSize extends FitsScreen {
  window!: Part<Node>;

  override onLoad(): void {
    this.window.on(NodeEvent.SizeChanged, this.fit, this);
  }
  /** True for a window with a cross. Triumphs have none, and need the height. */
  get isPopup(): boolean {
    return this.window.name === 'popup';
  }
  protected fit(): void {
    const { window, isPopup } = this;
    const scale = windowScale(window.height);
    enlarge(window, scale);
    const { height } = screen.hostCorner;
    // Otherwise the host's own button would lie on the cross of a high window.
    if (height && isPopup) window.y = Math.min(0, (screen.height - scale * window.height) / 2 - crossRise - height);
  }
}
