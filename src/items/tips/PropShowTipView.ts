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

/** The side on which a tip opens. Without one, the tip goes where there is room. */
export const TipPlace = { Below: 1, Above: 2 } as const;
export type TipPlace = (typeof TipPlace)[keyof typeof TipPlace];

/** The corner of the tip that points at the node. `edge` is the screen's upper right corner, seen from its middle. */
export function listTipCorner({ x, y }: Point, edge: Point, count: number, place?: TipPlace): Corner {
  const isAbove = place ? place === TipPlace.Above : y < edge.y / 2;
  return `${x + 85 * count + 30 < edge.x / 2 ? 'left' : 'right'}${isAbove ? 'Down' : 'Top'}`;
}

/** What a chest on a bar of progress holds. */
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
