/*
 * Builds the tip card of a buff item: a head with icon, name and count, a sheet with duration and
 * description, and a use button. The texts start blank and are handed to PropBuffTipView.
 */
import { PropBuffTipView } from '#items/potions/PropBuffTipView';
import { button } from '#kit/buttons';
import { sheet } from '#kit/frames';
import { itemHead, itemNote, tipCard } from '#kit/itemTips';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

export default () => {
  const countText = itemNote();
  const head = itemHead([countText]);
  const durationText = label('', { look: 'bold', colour: 'good', wrap: true });
  const descText = label('', { size: 22, wrap: true, lineHeight: 32 });
  // Hidden from the start, so a tip that offers no use needs no extra step.
  const clickBtn = button('main', '使用', { self: 'center', hidden: true });
  // The sheet's fixed height keeps the card the same size for short and long descriptions.
  const frame = tipCard({ w: 540 }, [head, sheet({ h: 156, pad: [18, 22], gap: gap.s }, [durationText, descText]), clickBtn]);
  return view(frame, PropBuffTipView, { icon: head.icon, tittleText: head.nameLabel, countText, durationText, descText, clickBtn });
};
