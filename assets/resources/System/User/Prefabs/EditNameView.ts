/*
 * Builds the popup for changing a name: an input, a line that shows the rename card with an
 * amount, and two buttons. The layout settles only how things look; the four parts that the logic
 * works with go to the EditNameView component by name in the last step.
 */
import { goods } from '#content/items/items';
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { input } from '#kit/controls';
import { popup, sheet } from '#kit/frames';
import { row } from '#kit/node';
import { goodsFrame, label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { EditNameView } from '#social/profile/EditNameView';

export default () => {
  const nameEditBox = input(languages.setting_panel_name_empty, { w: 440, h: 60, align: 'center' });
  // Empty at first, so the amount beside the card's picture has to come from the component.
  const countTxt = label('', { look: 'bold' });
  const cancelBtn = button('other', languages.common_cancel);
  const okBtn = button('main', languages.common_confirm);
  const frame = popup(languages.setting_panel_change_name_title, { w: 580, gap: gap.l }, [
    sheet({ pad: [30, 20, 20, 20], gap: gap.l, align: 'center' }, [
      nameEditBox,
      row({ gap: gap.s }, [label('消耗改名卡', { colour: 'soft' }), sprite(goodsFrame(goods.renameCard.id), 52), countTxt]),
    ]),
    row({ justify: 'center', gap: 40 }, [cancelBtn, okBtn]),
  ]);
  return view(frame, EditNameView, { nameEditBox, countTxt, okBtn, cancelBtn });
};
