import { fixSize } from '#engine/layout/flex';
import { loose, type PinEdges, pin } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { designSize, screen } from '#engine/screen';
import { topBarHeight } from '#ui/topBar/topBarHeight';
import { enlarge } from '#ui/views/enlarge';
import { FitsScreen } from '#ui/views/FitsScreen';
import { DoublePage, pageRoom } from '#ui/views/PageWidth';

const filling: PinEdges = { left: 0, right: 0, top: 0, bottom: 0 };

/** The scale and place of the cards on a wide screen, when they stay in the middle. */
const larger = { scale: 1.3, x: 0, y: 65 };
/** The places of cards and controls beside each other, for a screen of this width. On narrower ones everything shrinks, down to `least`. */
const beside = {
  width: (16 / 9) * designSize.height,
  least: 2000,
  cards: { scale: 1.75, x: 437, y: -40 },
  /** The cards in the middle while one is drawn. They are nearly as large as at the side, so that they glide back and don't leap. */
  drawn: { scale: 1.55, x: 0, y: -24 },
  controls: { scale: 1.2, x: -613, y: -8, height: 1010 },
};
/** The room for the foot in the controls, below their head. */
const footRoom = 312;
/** The part of the cards' way to the side on which the controls stay hidden, since the cards still lie there. */
const inTheWay = 0.85;

/**
 * Arranges a page of the hall. On wide screens the cards stand large at the right, the head and the controls at the left. While a card is
 * drawn, the controls are hidden and the cards come to the middle. On less wide screens the cards always stay in the middle, and the head
 * stands between the two ends of the top bar.
 */
export class WideHall extends FitsScreen {
  /** Holds the head and the foot. On a phone it fills the screen. */
  controls!: Part<Node>;
  head!: Part<Node>;
  foot!: Part<Node>;
  /** The nodes with the cards, and with what is shown above them. They move together. */
  tables!: Part<Node[]>;
  /** The title above the drawn card. It stands higher on wide screens, since that card is larger there. */
  title!: Part<Node>;
  private _aside = 1;

  /** 0 with the cards in the middle, 1 with the cards at the side and the controls visible. The page's clips animate it. */
  get aside(): number {
    return this._aside;
  }
  set aside(share: number) {
    this._aside = share;
    this.placeCards();
  }

  /** The scale of cards and controls beside each other; 0 if everything stands in one column. */
  private get size(): number {
    return screen.width < beside.least ? 0 : Math.min(1, screen.width / beside.width);
  }

  protected fit(): void {
    const { controls, head, foot, size } = this;
    const { isOpen } = DoublePage;
    if (size) {
      const { scale, x, y, height } = beside.controls;
      fixSize(controls, pageRoom, height / (size * scale));
      enlarge(controls, size * scale);
      pin(controls, { ...loose, x: size * x, y });
      pin(head, { top: 0, bottom: footRoom });
      pin(foot, { bottom: 0 });
    } else {
      enlarge(controls, 1);
      pin(controls, filling);
      pin(head, { top: isOpen ? 16 : topBarHeight + 8, bottom: undefined });
      pin(foot, { bottom: 104 });
    }
    for (const table of this.tables) enlarge(table, size ? size * beside.cards.scale : isOpen ? larger.scale : 1);
    pin(this.title, { y: isOpen ? 165 : 62 });
    this.placeCards();
  }
  private placeCards(): void {
    const { size, aside, tables, controls } = this;
    const inColumn = DoublePage.isOpen ? larger : { scale: 1, x: 0, y: 0 };
    const [middle, place] = size ? [beside.drawn, beside.cards] : [inColumn, inColumn];
    const between = (from: number, to: number): number => from + (to - from) * aside;
    for (const table of tables) {
      table.scale = between(middle.scale, place.scale) * (size || 1);
      pin(table, { x: between(0, size * place.x), y: between(middle.y, place.y) });
    }
    controls.opacity = size ? 255 * Math.max(0, (aside - inTheWay) / (1 - inTheWay)) : 255;
  }
}
