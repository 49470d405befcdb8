import { Pin, pin } from '#engine/layout/pin';
import { designSize, screen } from '#engine/screen';
import { FitsScreen } from './FitsScreen';

/** Between the edge of the screen and what a page holds. */
export const pageEdge = 14;
/** What cards and grids are laid out for: the room that a phone's page has for them. */
export const pageRoom = designSize.width - 2 * pageEdge;

/** Keeps a page that covers the screen as wide as its rows can fill: what is left over stays free on both sides. */
export class PageWidth extends FitsScreen {
  most: number = designSize.width;

  protected fit(): void {
    const side = Math.max(0, (screen.width - this.most) / 2);
    pin(this.node, { left: side, right: side });
  }
}

/** As much larger than on a phone: a desktop is seen from farther away, and has no thumbs to hide what it shows. */
const largest = 1.3;

/** A page of cards is as wide as on a phone or, where there is room, as two of them beside each other, and larger. */
export class DoublePage extends PageWidth {
  /** Of the top bar, which keeps its size. */
  barHeight = 0;
  /** Its title stands between the two ends of the top bar, where there is room, and not below it. */
  isTitled = false;
  /** What the edges have got from here: they also keep clear of the device's notch. */
  private readonly added = { top: 0, bottom: 0 };

  static get isOpen(): boolean {
    return screen.width >= 2 * designSize.width;
  }
  static get scale(): number {
    return DoublePage.isOpen ? Math.min(largest, screen.width / (2 * designSize.width)) : 1;
  }

  protected override fit(): void {
    const { node, added, barHeight, isTitled } = this;
    const { isOpen, scale } = DoublePage;
    this.most = isOpen ? 2 * designSize.width : designSize.width;
    super.fit();
    node.scale = scale;
    node.view.sharpen(scale);
    const above = isOpen ? barHeight * (isTitled ? scale : scale - 1) : 0;
    const spare = ((screen.height + above) * (1 - 1 / scale)) / 2;
    const { top = 0, bottom = 0 } = node.getComponent(Pin)!.edges;
    pin(node, { top: top - added.top + spare - above, bottom: bottom - added.bottom + spare });
    added.top = spare - above;
    added.bottom = spare;
  }
}
