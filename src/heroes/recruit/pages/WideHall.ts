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

/** Of the cards in the middle of a wide screen. */
const larger = { scale: 1.3, x: 0, y: 65 };
/** With controls and cards beside each other, on a screen of this width; on a narrower one all of it is smaller. */
const beside = {
  width: (16 / 9) * designSize.height,
  least: 2000,
  cards: { scale: 1.75, x: 437, y: -40 },
  /** In the middle, below the title: nearly as large, so that they glide back to their place rather than leap. */
  drawn: { scale: 1.55, x: 0, y: -24 },
  controls: { scale: 1.2, x: -613, y: -8, height: 1010 },
};
/** In the controls, below their head. */
const footRoom = 312;
/** The share of their way on which the cards still lie where the controls stand. */
const inTheWay = 0.85;

/**
 * A page of the hall on wide screens: the cards stand large at the right, the head and the controls at the left. While one is drawn, these
 * are away and the cards come to the middle. Where the width isn't enough for that, the head stands between the two ends of the top bar,
 * and the cards are larger by the room below it.
 */
export class WideHall extends FitsScreen {
  /** Holds the head and the foot, and all of the screen on a phone. */
  controls!: Part<Node>;
  head!: Part<Node>;
  foot!: Part<Node>;
  /** In the middle of the screen: where the cards lie, and what is shown above them. */
  tables!: Part<Node[]>;
  /** Above the card of who was won, which is larger still. */
  title!: Part<Node>;
  private _aside = 1;

  /** From 0, with the cards in the middle, to 1, where they have made room for the controls. The page's clips drive it. */
  get aside(): number {
    return this._aside;
  }
  set aside(share: number) {
    this._aside = share;
    this.placeCards();
  }

  /** 0 where all stands in one column. */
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
