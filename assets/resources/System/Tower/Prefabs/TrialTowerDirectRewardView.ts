/*
 * Builds the popup for a reward that is given directly: a banner, the rewards in a grid and a
 * button to confirm.
 */
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { popup } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { rewardGrid } from '#kit/modes';
import { stack } from '#kit/node';
import { banner } from '#kit/scenes';
import { TrialTowerDirectRewardView } from '#modes/towers/popups/TrialTowerDirectRewardView';
import { view } from '#resources/Common/view';

export default () => {
  // The subtitle starts as a blank; its label reaches the view as directTip, which can then write
  // the real line into the banner.
  const head = banner('tower', { h: 190, title: languages.trial_tower_direct_tittle, subtitle: ' ' });
  const rewards = rewardGrid(3);
  const confirmBtn = button('main', languages.common_confirm, { self: 'center' });
  const frame = popup(languages.trial_tower_pass_tittle, { w: 640 }, [head, stack({ bg: 'well' }, [rewards]), confirmBtn, closeHint()]);
  return view(frame, TrialTowerDirectRewardView, { directTip: head.subtitle, rewards, confirmBtn });
};
