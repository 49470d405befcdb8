import { pin } from '#engine/layout/pin';
import { designSize, screen } from '#engine/screen';
import { FitsScreen } from '#ui/views/FitsScreen';
import { DoublePage } from '#ui/views/PageWidth';

/** Beside the strip, on a phone. */
const edge = 8;

/** A hub's strip of buttons. Beside a page with room for two it goes on to the edge of the screen, before one of them is cut. */
export class HubStrip extends FitsScreen {
  protected fit(): void {
    const spare = DoublePage.isOpen ? screen.width / DoublePage.scale / 2 - designSize.width : 0;
    pin(this.node, { right: edge - spare });
  }
}
