import { pin } from '#engine/layout/pin';
import { designSize, screen } from '#engine/screen';
import { FitsScreen } from './FitsScreen';

/** Keeps a page that covers the screen as wide as its cards and grids were laid out for: what is left over stays free on both sides. */
export class PageWidth extends FitsScreen {
  most: number = designSize.width;

  protected fit(): void {
    const side = Math.max(0, (screen.width - this.most) / 2);
    pin(this.node, { left: side, right: side });
  }
}
