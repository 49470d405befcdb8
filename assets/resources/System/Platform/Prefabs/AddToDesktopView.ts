/*
 * Builds the popup that asks the player to put the game on the phone's desktop and shows the
 * reward for it. The layout is fixed here; the reward strip and both buttons are handed to
 * AddToDesktopView, which works on them by name.
 */
import { theme } from '#art/scenes/themes';
import { button } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { row } from '#kit/node';
import { label } from '#kit/show';
import { AddToDesktopView } from '#platform/entries/AddToDesktopView';
import { view } from '#resources/Common/view';
import { rewardRow } from '../rewardItem';

export default () => {
  // Five cells fill the room exactly: 5 × 92 + 4 × 14 = 516.
  const rewardContainer = rewardStrip({ size: 92, gap: 14, room: 516 });
  const goToBtn = button('main', '添加到桌面');
  // Shares a row with the other button and starts hidden, so the view has to reveal it.
  const claimBtn = button('take', '领取奖励', { hidden: true });
  const hint = label('添加到手机桌面，从桌面进入就能领奖。', { wrap: true, align: 'center' });
  const page = sheet({ pad: [24, 20], gap: 18 }, [hint, rewardRow('添加奖励', rewardContainer)]);
  const frame = popup('添加到桌面', { w: 620, theme: theme('meadow', '#4c9ce8', 'knight', 'flag', 'gifts'), motto: '一点即达' }, [
    page,
    row({ justify: 'center' }, [goToBtn, claimBtn]),
  ]);
  return view(frame, AddToDesktopView, { goToBtn, claimBtn, rewardContainer });
};
