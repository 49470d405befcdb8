import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { ItemEntry } from '../widget/itemEntry';
import type { RewardStrip } from '../widget/RewardStrip';
import type { Corner, PropBubbleViewAutoFit } from './PropBubbleViewAutoFit';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PropShowTipView: PropShowTipView;
  }
}

/** On which side of its target a tip opens. By default it chooses the side itself. */
export const TipPlace = { Below: 1, Above: 2 } as const;
export type TipPlace = (typeof TipPlace)[keyof typeof TipPlace];

/** The tip's corner that points to its target. `edge` is the screen's upper right corner, relative to its middle. */
export function listTipCorner({ x, y }: Point, edge: Point, count: number, place?: TipPlace): Corner {
  const isAbove = place ? place === TipPlace.Above : y < edge.y / 2;
  return `${x + 85 * count + 30 < edge.x / 2 ? 'left' : 'right'}${isAbove ? 'Down' : 'Top'}`;
}

/** A tip with the contents of a chest on a progress bar. */
export class PropShowTipView extends BaseUIComponent {
  bubble!: Part<PropBubbleViewAutoFit>;
  rewards!: Part<RewardStrip>;

  override onShow(entries?: readonly (ItemEntry | null | undefined)[] | null, sourceNode?: Node | null, place?: TipPlace): void {
    if (!entries?.length) return;
    const { bubble } = this;
    this.rewards.show(entries);
    bubble.bubbleNode.active = true;
    bubble.displayBy(sourceNode, (at, edge) => listTipCorner(at, edge, entries.length, place));
  }
}
