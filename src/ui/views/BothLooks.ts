import type { Part } from '#engine/parts';
import { FitsScreen } from './FitsScreen';
import { DoublePage } from './PageWidth';

/**
 * Lets a prefab describe its looks on phones and on wide screens in one place, where no piece of the kit fits it to the screen. Whoever
 * turns his phone or resizes the window sees the right look at once.
 */
export class BothLooks extends FitsScreen {
  /** Called for each new size of the screen. `isWide` is true when a page has room for two. */
  arrange!: Part<(isWide: boolean) => void>;

  protected fit(): void {
    this.arrange(DoublePage.isOpen);
  }
}
