/*
 * Builds the screen for putting on an exclusive piece, on the same panel as the level-up screen
 * but without a next-level mark.
 */
import { ExclusiveEquipmentLineUpMainView } from '#equipment/exclusive/ExclusiveEquipmentLineUpMainView';
import { languages } from '#framework/text/languages';
import { button, buttonParts } from '#kit/buttons';
import { label } from '#kit/show';
import { view } from '#resources/Common/view';
import { piecePanel } from '../panel';

export default () => {
  const levelUpBtn = button('other', '强化');
  // The caption is needed separately, so that the view can change the button's text.
  const lineUp = buttonParts('main', languages.user_title_puton);
  // Hidden at first; it tells why the piece cannot be put on.
  const tipNotConditionText = label('', { look: 'rim', colour: 'rose', size: 26, hidden: true });
  const { frame, parts } = piecePanel(languages.exclusive_equip_tittle, [levelUpBtn, lineUp, tipNotConditionText]);
  return view(frame, ExclusiveEquipmentLineUpMainView, {
    ...parts,
    levelUpBtn,
    lineUpBtn: lineUp.button,
    lineUpBtnText: lineUp.caption,
    tipNotConditionText,
  });
};
