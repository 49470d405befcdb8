/*
 * Builds the two cells of a choice: the slot in a pack and the candidate offered for it. Both
 * attach the same `ChoiceCell`, with a name label for the candidate alone, and both return the
 * node, not the component, so they can serve as prefabs.
 */
import { ChoiceCell } from '#activities/packs/custom/ChoiceCell';
import type { Node } from '#engine/node';
import { clickable } from '#kit/buttons';
import { itemView } from '#kit/items';
import { attach, column, edges, node, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';

export function slotCell(size: number): Node {
  const item = itemView({ size });
  // The frame is 20 larger than the slot and centred, so it stands out by 10 on each side: 112
  // around a slot of 92.
  const selectNode = node({ w: size + 20, h: size + 20, bg: 'choiceOn', pin: {}, hidden: true });
  const empty = stack({ w: size, h: size, bg: 'well' }, [label('+', { look: 'gold', size: Math.round(size * 0.6) })]);
  // Order matters here: the frame lies at the back, then the empty well, then the item. The well
  // is not handed to `ChoiceCell`; it stays put, and a shown item covers its plus sign.
  const root = stack({ name: 'slot', w: size, h: size }, [selectNode, empty, item]);
  return attach(root, ChoiceCell, { clickBtn: clickable(root, 0.94), itemView: item, selectNode }).node;
}

export function candidateCell(): Node {
  const item = itemView({ size: 100 });
  const nameLabel = label('', { look: 'bold', size: 20, w: 124 });
  // Pinned to the edges and placed first, the marker acts as a golden background behind the item
  // and name and takes no room in the column.
  const selectNode = stack({ bg: 'cardGold', pin: edges, hidden: true }, [sprite('check', 34, 34, { pin: { bottom: 4 } })]);
  const root = column({ name: 'candidate', w: 140, h: 190, bg: 'card', pad: [16, 0], gap: gap.s }, [selectNode, item, nameLabel]);
  return attach(root, ChoiceCell, { clickBtn: clickable(root, 0.96), itemView: item, selectNode, nameLabel }).node;
}
