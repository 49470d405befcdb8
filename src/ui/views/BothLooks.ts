import type { Part } from '#engine/parts';
import { FitsScreen } from './FitsScreen';
import { DoublePage } from './PageWidth';

/** For what looks otherwise on a wide screen: a prefab says both looks in one place, and whoever turns his phone or resizes the window sees the right one at once. */
export class BothLooks extends FitsScreen {
  /** Hears whether a page has room for two. */
  arrange!: Part<(isWide: boolean) => void>;

  protected fit(): void {
    this.arrange(DoublePage.isOpen);
  }
}
