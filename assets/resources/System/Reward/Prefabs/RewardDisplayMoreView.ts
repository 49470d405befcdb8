/*
 * Builds the reward display with a second section for bonus rewards, placed under its own heading
 * below the main one.
 */
import { RewardDisplayMoreView } from '#items/rewards/RewardDisplayMoreView';
import { heading } from '#kit/frames';
import { attach } from '#kit/node';
import { display, section } from '../display';

export default () => {
  const bonus = section();
  const { root, parts } = display([heading('额外奖励', { colour: 'gold' }), bonus.view]);
  return attach(root, RewardDisplayMoreView, {
    ...parts,
    multScrollView: bonus.view,
    multRewardParent: bonus.grid,
  });
};
