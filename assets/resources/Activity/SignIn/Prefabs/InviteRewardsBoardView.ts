/*
 * Builds the screen for inviting friends: a banner with the time left, a tip and a list of
 * invitation tasks. Rows reuse the layout of the ordinary task board, with its yellow button
 * serving as the share button. The visible time and the timer that ends the activity are separate
 * parts, and InviteRewardsBoardView gets both.
 */
import { InviteRewardListItemView, InviteRewardsBoardView } from '#activities/signin/invite/InviteRewardsBoardView';
import type { InviteActTaskData } from '#activities/signin/invite/InviteRewardsModule';
import { languages } from '#framework/text/languages';
import { helpButton } from '#kit/buttons';
import { fullScreen, sheet } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, node } from '#kit/node';
import { banner } from '#kit/scenes';
import { label } from '#kit/show';
import { view } from '#resources/Common/view';
import { taskRowParts } from '#resources/System/Task/boardParts';
import { HelpID } from '#ui/lists/HelpID';
import { CDTimerView } from '#ui/widgets/CDTimerView';
import { timeLeft } from '../dayBoard';

function taskRow(): InviteRewardListItemView {
  const { root, parts } = taskRowParts();
  const { targetTxt, progress, progressTxt, rewardContainer, rewardBtn, completeNode, mask, yellowBtn, yellowBtnTxt, statusTxt } = parts;
  // The status text is fixed here because it is not among the parts handed to the row's view.
  statusTxt.string = languages.common_btn_cliamed;
  // These parts have the same names in the task board and in the row's view, so only the button
  // needs renaming.
  const shared = { targetTxt, progress, progressTxt, rewardContainer, rewardBtn, completeNode, mask };
  return attach(root, InviteRewardListItemView, { ...shared, shareBtn: yellowBtn, shareBtnTxt: yellowBtnTxt });
}

export default () => {
  const descLabel = timeLeft();
  // A placeholder in the final format, shown until the view writes the real time.
  descLabel.string = '剩余时间：00天00时00分';
  const head = banner(
    'community',
    { title: '呼朋唤友', subtitle: '与好友一同冒险，领取丰厚奖励', beside: helpButton(HelpID.INVITE_REWARD, { w: 44 }) },
    [descLabel],
  );
  // An invisible timer that only signals the end. The banner shows the time left.
  const cdTimerView = attach(node({ pin: {} }), CDTimerView, {});
  const achievementTaskListView = list<InviteActTaskData>(taskRow, { grow: 1, gap: 8 });
  const tip = label(languages.invite_friend_middle_tip, { size: 'small', colour: 'soft' });
  const frame = fullScreen('邀请好友', { theme: 'community', topBar: true, double: 'long' }, [
    head,
    sheet({ pad: 10 }, [tip, achievementTaskListView]),
    cdTimerView,
  ]);
  return view(frame, InviteRewardsBoardView, { achievementTaskListView, descLabel, cdTimerView });
};
