/*
 * Builds the popup for enlarging the bag: a count with buttons to change it, the cost, and a
 * button to confirm. The costs are not laid out here; the view gets an empty row and a template to
 * fill it with.
 */
import { Prefab } from '#engine/assets/prefab';
import { BagUnlockCostItem, BagUnlockView } from '#items/bag/BagUnlockView';
import { button } from '#kit/buttons';
import { heading, popup, sheet } from '#kit/frames';
import { attach, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { endButton, numberField, stepButton } from '#resources/System/Props/steps';

/**
 * A prefab rather than a node, so that one copy can be made for each kind of cost.
 */
const costItemTemplete = new Prefab(() => {
  const costIcon = sprite(null, 72);
  const costLabel = label('', { look: 'rim', size: 'big' });
  // The box is smaller than the picture: an icon of 72 in 44 takes little room in the row and
  // sticks out 14 pixels on each side.
  return attach(row({ gap: gap.s }, [stack({ w: 44, h: 44 }, [costIcon]), costLabel]), BagUnlockCostItem, { costIcon, costLabel });
});

export default () => {
  const ownCountText = label('', { look: 'bold' });
  const decBtn = stepButton('minus');
  const count = numberField();
  const addBtn = stepButton('plus');
  const maxBtn = endButton('最大');
  const costParent = row({ h: 48, gap: gap.xl, justify: 'center' });
  const confirmBtn = button('main', '解锁', { self: 'center' });
  const page = sheet({ pad: [26, 20], gap: gap.l }, [
    ownCountText,
    row({ gap: gap.m, justify: 'center' }, [decBtn, count, addBtn, maxBtn]),
    heading('消耗'),
    costParent,
  ]);
  // `addBtnText` is the text of the number field, not a caption on `addBtn`.
  const parts = { ownCountText, decBtn, addBtn, maxBtn, addBtnText: count.text, costParent, costItemTemplete, confirmBtn };
  return view(popup('扩充背包', { w: 560, gap: gap.l }, [page, confirmBtn]), BagUnlockView, parts);
};
