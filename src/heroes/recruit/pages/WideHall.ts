import { pin } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { topBarHeight } from '#ui/topBar/topBarHeight';
import { enlarge } from '#ui/views/enlarge';
import { FitsScreen } from '#ui/views/FitsScreen';
import { DoublePage } from '#ui/views/PageWidth';

const larger = 1.3;

/** On wide screens the head of a page of the hall stands between the two ends of the top bar, and the cards are larger by the room below it. */
export class WideHall extends FitsScreen {
  head!: Part<Node>;
  /** In the middle of the screen: where the cards lie, and what is shown above them. */
  tables!: Part<Node[]>;
  /** Above the card of who was won, which is larger still. */
  title!: Part<Node>;

  protected fit(): void {
    const { isOpen } = DoublePage;
    pin(this.head, { top: isOpen ? 16 : topBarHeight + 8 });
    for (const table of this.tables) {
      enlarge(table, isOpen ? larger : 1);
      pin(table, { y: isOpen ? 65 : 0 });
    }
    pin(this.title, { y: isOpen ? 165 : 0 });
  }
}
