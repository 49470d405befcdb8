import { pin } from '#engine/layout/pin';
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

/** A page of cards is as wide as on a phone or, where there is room, as two of them beside each other. */
export class DoublePage extends PageWidth {
  static get isOpen(): boolean {
    return screen.width >= 2 * designSize.width;
  }
  protected override fit(): void {
    this.most = DoublePage.isOpen ? 2 * designSize.width : designSize.width;
    super.fit();
  }
}
