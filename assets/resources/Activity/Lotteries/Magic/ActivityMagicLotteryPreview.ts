/*
 * Builds the popup with a single quality cell, which the view also receives so that it can fill
 * it.
 */
import { ActivityMagicLotteryPreview } from '#activities/lotteries/magic/previews';
import { popup } from '#kit/frames';
import { view } from '#resources/Common/view';
import { qualityCell } from './qualityCell';

export default () => {
  const cell = qualityCell();
  return view(popup('扭蛋奖池', { theme: 'magicLottery', motto: '可能扭出' }, [cell]), ActivityMagicLotteryPreview, { cell });
};
