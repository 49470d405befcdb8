/*
 * Builds the popup that shows one cell per entry of `qualities`, with a closing hint below them.
 */
import { qualities } from '#activities/lotteries/magic/capsuleWidgets';
import { ActivityMagicLotterySelfPreview } from '#activities/lotteries/magic/previews';
import { languages } from '#framework/text/languages';
import { popup } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { view } from '#resources/Common/view';
import { qualityCell } from './qualityCell';

export default () => {
  // The cells keep the order of `qualities`: `qualityNodes[i]` belongs to `qualities[i]`.
  // `qualityCell` ignores the arguments map passes.
  const qualityNodes = qualities.map(qualityCell);
  const frame = popup(languages.magic_lottery_bonus_preview_title, { theme: 'magicLottery', motto: '就在其中' }, [
    ...qualityNodes,
    closeHint(),
  ]);
  return view(frame, ActivityMagicLotterySelfPreview, { qualityNodes });
};
