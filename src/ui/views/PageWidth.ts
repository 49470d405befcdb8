import { Pin, pin } from '#engine/layout/pin';
import { designSize, screen } from '#engine/screen';
import { topBarHeight } from '../topBar/topBarHeight';
import { enlarge } from './enlarge';
import { FitsScreen } from './FitsScreen';

/** Distance between the screen's edge and a page's content, in pixels. */
export const pageEdge = 14;
/** Width available to a page's content on a phone, in pixels. */
export const pageContentWidth = designSize.width - 2 * pageEdge;

/** Maximum scale of a page on wide screens, which are viewed from farther away. */
const maxScale = 1.3;
/** Distance above a title that stands between the two ends of the top bar. */
const titleMargin = 14;

/**
 * Limits the width of a full-screen page and centres it. On wide screens the page begins between the two ends of the top bar instead of
 * below it, and is enlarged by the height gained.
 */
export class PageWidth extends FitsScreen {
  /** Whether the page leaves room for the top bar. */
  isBelowBar = false;
  /** Distances added to the pinned edges, which also contain the inset for the device's notch. */
  private readonly added = { top: 0, bottom: 0 };

  protected fit(): void {
    const gainedHeight = DoublePage.isOpen && this.isBelowBar ? topBarHeight - titleMargin : 0;
    const scale = screen.height / (screen.height - gainedHeight);
    this.place(designSize.width, scale, gainedHeight * scale);
  }
  /** Places the page on the screen. Its uppermost part, `above` pixels high, lies beyond the upper edge. */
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

/** A page for cards and grids. On wide screens it is enlarged, and twice as wide as on a phone. */
export class DoublePage extends PageWidth {
  /** Whether the title stands between the two ends of the top bar on wide screens, instead of below it. */
  isTitled = false;

  static get isOpen(): boolean {
    return screen.width >= 2 * designSize.width;
  }
  static get scale(): number {
    return DoublePage.isOpen ? Math.min(maxScale, screen.width / (2 * designSize.width)) : 1;
  }

  protected override fit(): void {
    const { isOpen, scale } = DoublePage;
    const above = isOpen && this.isBelowBar ? topBarHeight * (this.isTitled ? scale : scale - 1) : 0;
    this.place(isOpen ? 2 * designSize.width : designSize.width, scale, above);
  }
}

/** Covers the whole screen, with the same scale as `DoublePage`, so that tips are as large as what they explain. */
export class PageCover extends PageWidth {
  protected override fit(): void {
    const { scale } = DoublePage;
    this.place(screen.width / scale, scale, 0);
  }
}
