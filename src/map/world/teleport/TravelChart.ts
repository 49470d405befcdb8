import { fixSize } from '#engine/layout/flex';
import { pin } from '#engine/layout/pin';
import { designSize } from '#engine/screen';
import { FitsScreen } from '#ui/views/FitsScreen';
import { DoublePage } from '#ui/views/PageWidth';

/** Its land begins well below its own upper edge, and ends above the lower one: between the tabs and the screen's end it fills the page. */
const onWidePage = { left: 0, right: 0, top: 90, bottom: -60 };

/** The chart of the places to travel to: as large as a phone, or as wide as a page with room for two. */
export class TravelChart extends FitsScreen {
  protected fit(): void {
    const { node } = this;
    if (DoublePage.isOpen) return void pin(node, onWidePage);
    fixSize(node, designSize.width, designSize.height);
    pin(node, { left: undefined, right: undefined, top: undefined, bottom: undefined });
  }
}
