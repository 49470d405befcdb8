/*
 * Builds the quick purchase popup: the item's head, a sheet with the limit and the amount
 * controls, and a buy button that shows its cost. It holds no amount or price itself;
 * PackQuickView receives the controls and labels and has to keep them in step.
 */
import { PackQuickView } from '#items/quickPack/PackQuickView';
import { costButton } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { itemHead, itemNote } from '#kit/itemTips';
import { row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { endButton, numberField, stepButton } from '#resources/System/Props/steps';

export default () => {
  // The note goes into the item's head, yet the view also gets it directly in order to change its
  // text.
  const ownLabel = itemNote();
  const { root: head, icon, nameLabel } = itemHead([ownLabel]);
  const limitLabel = label('', { look: 'bold' });
  const minusBtn = stepButton('minus');
  const count = numberField();
  const plusBtn = stepButton('plus');
  const maxBtn = endButton('最大');
  const buy = costButton('main', '购买', { self: 'center' });
  const page = sheet({ pad: [24, 20], gap: gap.l }, [
    limitLabel,
    row({ gap: gap.m, justify: 'center' }, [minusBtn, count, plusBtn, maxBtn]),
  ]);
  const frame = popup('快捷购买', { w: 560, gap: gap.l, pad: [70, 28, 28, 28] }, [head, page, buy]);
  const parts = { icon, nameLabel, ownLabel, limitLabel, minusBtn, plusBtn, maxBtn };
  // The number field and the cost button are composites, so the view gets their inner pieces: the
  // field's text, and the cost and the button separately.
  return view(frame, PackQuickView, { ...parts, numLabel: count.text, price: buy.cost, buyBtn: buy.button });
};
