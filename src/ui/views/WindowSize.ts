import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import { enlarge } from './enlarge';
import { FitsScreen } from './FitsScreen';
import { DoublePage } from './PageWidth';

/** Scale of windows on wide screens. Pages are enlarged too, and a window shouldn't show things smaller than the page below. */
const wideScale = 1.35;
/** Space above and below a window for its ribbon and close button, in pixels. */
const margin = 36;
/** Height by which the close button overlaps the window's upper edge, in pixels. */
const closeButtonOverlap = 12;

/** Maximum scale of a window on the current screen. */
export const maxWindowScale = (): number => (DoublePage.isOpen ? wideScale : 1);
/** Scale of a window with this height, so that it fits the screen. */
export const windowScale = (height: number): number => Math.max(1, Math.min(maxWindowScale(), (screen.height - 2 * margin) / height));

/**
 * Enlarges a window on wide screens as far as the height allows. The window is a child node, so that views can animate the parent's own
 * scale.
 */
export class WindowSize extends FitsScreen {
  window!: Part<Node>;

  override onLoad(): void {
    this.window.on(NodeEvent.SizeChanged, this.fit, this);
  }
  /** Whether the window has a close button. Victory windows have none. */
  get isPopup(): boolean {
    return this.window.name === 'popup';
  }
  protected fit(): void {
    const { window, isPopup } = this;
    const scale = windowScale(window.height);
    enlarge(window, scale);
    const { height } = screen.hostCorner;
    // Moves a high window down, so that the host app's button doesn't cover the close button.
    if (height && isPopup) window.y = Math.min(0, (screen.height - scale * window.height) / 2 - closeButtonOverlap - height);
  }
}
