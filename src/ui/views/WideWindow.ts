import { fixSize } from '#engine/layout/flex';
import { screen } from '#engine/screen';
import { FitsScreen } from './FitsScreen';

/** Maximum width in pixels. Rows would fall apart if they were wider. */
const MAX_WIDTH = 1040;
const margin = 44;

/** A window with a list. It is wider on wide screens. */
export class WideWindow extends FitsScreen {
  private phoneWidth = 0;

  override onLoad(): void {
    this.phoneWidth = this.node.width;
  }
  protected fit(): void {
    fixSize(this.node, Math.max(this.phoneWidth, Math.min(MAX_WIDTH, screen.width - margin)));
  }
}
