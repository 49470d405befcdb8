/*
 * Builds the popup that offers a gift for following the official account. `FollowAwemeView`
 * receives the reward strip and two buttons, one to go there and one to claim.
 */
import { theme } from '#art/scenes/themes';
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { stack } from '#kit/node';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { FollowAwemeView } from '#social/follow/FollowAwemeView';
import { paragraph } from '../pieces';

export default () => {
  const rewardContainer = rewardStrip({ size: 100, gap: 16, room: 564 });
  // The two buttons share one stack and cover each other, so the view has to show the one that
  // fits the state.
  const goToBtn = button('main', '去关注');
  const claimBtn = button('take', languages.common_btn_reward);
  const frame = popup('关注有礼', { theme: theme('festival', '#e8485c', 'priest', 'gifts'), motto: '别走散了' }, [
    sheet({ pad: 24, gap: gap.l, align: 'center' }, [paragraph('关注官方账号，回来就能领取这份礼物。'), rewardContainer]),
    stack({}, [goToBtn, claimBtn]),
  ]);
  return view(frame, FollowAwemeView, { rewardContainer, goToBtn, claimBtn });
};
