import type { Point } from '#engine/node';
import { PNComponent } from '#framework/base/PNComponent';

/** Offsets by unit id, for figures that would otherwise stand beside the middle of the card. */
const PubHeroUnitNodeConfig: ReadonlyMap<number, Readonly<Point>> = new Map([[84023, { x: -20, y: 0 }]]);

/** Holds a card's figure, in the middle of its parent. */
export class PubHeroNode extends PNComponent {
  placeFor(unitID: number): void {
    const { x = 0, y = 0 } = PubHeroUnitNodeConfig.get(unitID) ?? {};
    this.node.setPosition(x, y);
  }
}
