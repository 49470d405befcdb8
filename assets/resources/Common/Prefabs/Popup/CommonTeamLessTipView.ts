/*
 * Builds the question before a fight with a thin team: OK leads to changing the team, cancel to
 * fighting on.
 */
import { confirm } from '#kit/frames';
import { view } from '#resources/Common/view';
import { CommonTeamLessTipView } from '#ui/popups/CommonTeamLessTipView';

export default () => {
  const ask = confirm('提示', { ok: '调整阵容', cancel: '继续战斗' });
  return view(ask, CommonTeamLessTipView, {
    desc: ask.content,
    changeTeamText: ask.ok.caption,
    teamBtn: ask.ok.button,
    continueText: ask.cancel.caption,
    continueBtn: ask.cancel.button,
  });
};
