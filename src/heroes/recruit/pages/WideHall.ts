import { fixSize } from '#engine/layout/flex';
import { noEdges, type PinEdges, pin } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { designSize, screen } from '#engine/screen';
import { topBarHeight } from '#ui/topBar/topBarHeight';
import { enlarge } from '#ui/views/enlarge';
import { FitsScreen } from '#ui/views/FitsScreen';
import { DoublePage, pageContentWidth } from '#ui/views/PageWidth';

const filling: PinEdges = { left: 0, right: 0, top: 0, bottom: 0 };

/** The scale and position of the cards on a wide screen that has no room for the controls beside them. */
const larger = { scale: 1.3, x: 0, y: 65 };
/**
 * The layout with the controls beside the cards, for a screen `width` pixels wide. It shrinks on narrower screens, and isn't used below
 * `least` pixels.
 */
const beside = {
  width: (16 / 9) * designSize.height,
  least: 2000,
  cards: { scale: 1.75, x: 437, y: -40 },
  /** The drawn card's place in the middle. Nearly as large as at the side, so that the cards don't jump in size. */
  drawn: { scale: 1.55, x: 0, y: -24 },
  controls: { scale: 1.2, x: -613, y: -8, height: 1010 },
};
/** The height of the foot in the controls, in pixels. The head is above it. */
const footRoom = 312;
/** The controls are hidden while `aside` is below this value, since the cards still cover them. */
const controlsFadeFrom = 0.85;

/**
 * Arranges a page of the hall. On the widest screens the cards are on the right, and the controls with their head on the left. While a card
 * is drawn, the controls are hidden and the cards move to the middle. On less wide screens the cards always stay in the middle, and the
 * head is between the two ends of the top bar.
 */
export class WideHall extends FitsScreen {
  /** Holds the head and the foot. On a phone it fills the screen. */
  controls!: Part<Node>;
  head!: Part<Node>;
  foot!: Part<Node>;
  /** The nodes with the cards, and with everything above the cards. They move together. */
  tables!: Part<Node[]>;
  /** The title above the drawn card. It is higher on wide screens, where the card is larger. */
  title!: Part<Node>;
  private _aside = 1;

  /** From 0 (cards in the middle) to 1 (cards at the side, controls visible). The page's clips animate it. */
  get aside(): number {
    return this._aside;
  }
  set aside(share: number) {
    this._aside = share;
    this.placeCards();
  }

  /** The scale of the layout with the controls beside the cards; 0 if the screen is too narrow for it. */
  private get besideScale(): number {
    return screen.width < beside.least ? 0 : Math.min(1, screen.width / beside.width);
  }

  protected fit(): void {
    const { controls, head, foot, besideScale } = this;
    const { isOpen } = DoublePage;
    if (besideScale) {
      const { scale, x, y, height } = beside.controls;
      fixSize(controls, pageContentWidth, height / (besideScale * scale));
      enlarge(controls, besideScale * scale);
      pin(controls, { ...noEdges, x: besideScale * x, y });
      pin(head, { top: 0, bottom: footRoom });
      pin(foot, { bottom: 0 });
    } else {
      enlarge(controls, 1);
      pin(controls, filling);
      pin(head, { top: isOpen ? 16 : topBarHeight + 8, bottom: undefined });
      pin(foot, { bottom: 104 });
    }
    for (const table of this.tables) enlarge(table, besideScale ? besideScale * beside.cards.scale : isOpen ? larger.scale : 1);
    pin(this.title, { y: isOpen ? 165 : 62 });
    this.placeCards();
  }
  private placeCards(): void {
    const { besideScale, aside, tables, controls } = this;
    const inColumn = DoublePage.isOpen ? larger : { scale: 1, x: 0, y: 0 };
    const [middle, place] = besideScale ? [beside.drawn, beside.cards] : [inColumn, inColumn];
    const between = (from: number, to: number): number => from + (to - from) * aside;
    for (const table of tables) {
      table.scale = between(middle.scale, place.scale) * (besideScale || 1);
      pin(table, { x: between(0, besideScale * place.x), y: between(middle.y, place.y) });
    }
    controls.opacity = besideScale ? 255 * Math.max(0, (aside - controlsFadeFrom) / (1 - controlsFadeFrom)) : 255;
  }
}
