import { qualities } from '#activities/lotteries/magic/capsuleWidgets';
import { ActivityMagicLotterySelfPreview } from '#activities/lotteries/magic/previews';
import { languages } from '#framework/text/languages';
import { popup } from '#kit/frames';
import { label } from '#kit/show';
import { view } from '#resources/Common/view';
import { qualityCell } from './qualityCell';

export default () => {
  const qualityNodes = qualities.map(qualityCell);
  const hint = label(languages.common_click_empty_tips, { look: 'rim', size: 'small', colour: 'dim', pin: { bottom: -44 } });
  const frame = popup(languages.magic_lottery_bonus_preview_title, { theme: 'magicLottery', motto: '就在其中' }, [...qualityNodes, hint]);
  return view(frame, ActivityMagicLotterySelfPreview, { qualityNodes });
};
