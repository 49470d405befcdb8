import { Pin, pin } from '#engine/layout/pin';
import { designSize, screen } from '#engine/screen';
import { topBarHeight } from '../topBar/topBarHeight';
import { enlarge } from './enlarge';
import { FitsScreen } from './FitsScreen';

/** The gap between the edge of the screen and the content of a page. */
export const pageEdge = 14;
/** The width that cards and grids are laid out for: the room that a phone's page has for them. */
export const pageRoom = designSize.width - 2 * pageEdge;

/** How many times as large as on a phone a page is at most. A desktop is seen from farther away, and no thumbs hide what it shows. */
const largest = 1.3;
/** The gap above a title that stands between the ends of the top bar. */
const overTitle = 14;

/**
 * Keeps a page that covers the screen as wide as its rows can fill: what is left over stays free on both sides. Where there is room for two
 * such pages it begins between the two ends of the top bar, not below it, and is larger by the height that it gains.
 */
export class PageWidth extends FitsScreen {
  /** True for a page that leaves room for the top bar, which keeps its size. */
  isBelowBar = false;
  /** What this component has added to the edges. They also keep clear of the device's notch. */
  private readonly added = { top: 0, bottom: 0 };

  protected fit(): void {
    const gained = DoublePage.isOpen && this.isBelowBar ? topBarHeight - overTitle : 0;
    const scale = screen.height / (screen.height - gained);
    this.place(designSize.width, scale, gained * scale);
  }
  /** Lays the page out on the screen. A part of it that is `above` high lies beyond the upper edge. */
  protected place(width: number, scale: number, above: number): void {
    const { node, added } = this;
    enlarge(node, scale);
    const side = Math.max(0, (screen.width - width) / 2);
    const spare = ((screen.height + above) * (1 - 1 / scale)) / 2;
    const { top = 0, bottom = 0 } = node.getComponent(Pin)!.edges;
    pin(node, { left: side, right: side, top: top - added.top + spare - above, bottom: bottom - added.bottom + spare });
    added.top = spare - above;
    added.bottom = spare;
  }
}

/** A page of cards is as wide as on a phone or, where there is room, as two of them beside each other, and larger. */
export class DoublePage extends PageWidth {
  /** True for a page whose title stands between the two ends of the top bar, where there is room, and not below it. */
  isTitled = false;

  static get isOpen(): boolean {
    return screen.width >= 2 * designSize.width;
  }
  static get scale(): number {
    return DoublePage.isOpen ? Math.min(largest, screen.width / (2 * designSize.width)) : 1;
  }

  protected override fit(): void {
    const { isOpen, scale } = DoublePage;
    const above = isOpen && this.isBelowBar ? topBarHeight * (this.isTitled ? scale : scale - 1) : 0;
    this.place(isOpen ? 2 * designSize.width : designSize.width, scale, above);
  }
}

/** Covers the screen, and shows its content as large as cards and grids are, so that a bubble is no smaller than what it explains. */
export class PageCover extends PageWidth {
  protected override fit(): void {
    const { scale } = DoublePage;
    this.place(screen.width / scale, scale, 0);
  }
}
