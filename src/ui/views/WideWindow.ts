import { fixSize } from '#engine/layout/flex';
import { screen } from '#engine/screen';
import { FitsScreen } from './FitsScreen';

/** The width that a list's rows can fill without tearing apart what belongs together. */
const WIDEST = 1040;
const margin = 44;

/** A window that is mostly a list: on a wide screen it is wider than on a phone. */
export class WideWindow extends FitsScreen {
  private least = 0;

  override onLoad(): void {
    this.least = this.node.width;
  }
  protected fit(): void {
    fixSize(this.node, Math.max(this.least, Math.min(WIDEST, screen.width - margin)));
  }
}
