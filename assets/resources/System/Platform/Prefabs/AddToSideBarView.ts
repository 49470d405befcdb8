/*
 * Builds the sidebar popup with two reward strips, one for the first visit and one for each day.
 * AddToSideBarView receives the strips, the caption of the main button and both buttons, of which
 * the claim button starts hidden.
 */
import { button, buttonParts } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { row } from '#kit/node';
import { label } from '#kit/show';
import { AddToSideBarView } from '#platform/entries/AddToSideBarView';
import { view } from '#resources/Common/view';
import { rewardRow } from '../rewardItem';

export default () => {
  // Both strips are built alike, so a mix-up of the two in the view's parts would pass the type
  // check and show the rewards under the wrong titles.
  const once = rewardStrip({ size: 92, gap: 14, room: 516 });
  const daily = rewardStrip({ size: 92, gap: 14, room: 516 });
  // Built in parts because the view needs the caption as well as the button.
  const goButton = buttonParts('main', '前往侧边栏');
  const claimBtn = button('take', '领取奖励', { hidden: true });
  const hint = label('从首页侧边栏进入游戏，每天都有奖励。', { wrap: true, align: 'center' });
  const page = sheet({ pad: [24, 20], gap: 16 }, [hint, rewardRow('首次奖励', once), rewardRow('每日奖励', daily)]);
  const frame = popup('侧边栏奖励', { w: 620, theme: 'signIn', motto: '天天来领' }, [
    page,
    row({ justify: 'center' }, [goButton, claimBtn]),
  ]);
  return view(frame, AddToSideBarView, {
    goToBtn: goButton.button,
    goToBtnTxt: goButton.caption,
    claimBtn,
    rewardContainer: once,
    dailyRewardContainer: daily,
  });
};
