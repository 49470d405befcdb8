import { DailySignItemView } from '#activities/signin/daily/DailySignMainView';
import { fixSize } from '#engine/layout/flex';
import { attach, stack } from '#kit/node';
import { label } from '#kit/show';
import { dayCard } from '#resources/Activity/SignIn/dayCards';
import { BothLooks } from '#ui/views/BothLooks';

export default () => {
  const oneMoreObj = stack({ bg: 'tagRed', pad: [3, 12], pin: {}, hidden: true }, () => [
    label('再领一次', { look: 'rim', size: 'small' }),
  ]);
  const { root, title, item, shade, tick, rim, button } = dayCard(122, 136, { size: 84, over: [oneMoreObj] });
  // On wide screens the days are narrower, so that the whole month fits beside the banner, a week to a line.
  attach(root, BothLooks, {
    arrange: isWide => {
      fixSize(root, isWide ? 90 : 122, isWide ? 146 : 136);
      oneMoreObj.scale = isWide ? 0.85 : 1;
    },
  });
  const marks = { blackMaskObj: shade, greenLightObj: tick, canClaimObj: rim, oneMoreObj };
  return attach(root, DailySignItemView, { dayText: title, propItemView: item, clickBtn: button, ...marks });
};
