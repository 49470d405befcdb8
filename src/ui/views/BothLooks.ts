import type { Part } from '#engine/parts';
import { FitsScreen } from './FitsScreen';
import { DoublePage } from './PageWidth';

/** Lets a prefab define different layouts for phones and wide screens. The layout is updated when the screen is rotated or resized. */
export class BothLooks extends FitsScreen {
  /** Called for each new size of the screen. `isWide` is true if two phone pages fit side by side. */
  arrange!: Part<(isWide: boolean) => void>;

  protected fit(): void {
    this.arrange(DoublePage.isOpen);
  }
}
