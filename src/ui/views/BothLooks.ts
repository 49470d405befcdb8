import type { Part } from '#engine/parts';
import { FitsScreen } from './FitsScreen';
import { DoublePage } from './PageWidth';

/**
 * For what no piece of the kit fits to the screen: a prefab says all its looks in one place, and whoever turns his phone or resizes the
 * window sees the right one at once.
 */
export class BothLooks extends FitsScreen {
  /** Hears whether a page has room for two, on each new size of the screen. */
  arrange!: Part<(isWide: boolean) => void>;

  protected fit(): void {
    this.arrange(DoublePage.isOpen);
  }
}
