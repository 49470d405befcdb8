/*
 * Builds the screen for a lost battle, with the result above ways to grow stronger and a button to
 * return. The reward part and the line for no reward share one panel, and both are handed to the
 * view, which can show the one that fits.
 */
import { languages } from '#framework/text/languages';
import { resultButton, resultPanel, rewardGrid, runResult, waysToGrow } from '#kit/modes';
import { attach, column, row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { ThreeKingDomsBattleLoseView } from '#modes/threeKingdoms/battle/resultViews';

export default () => {
  const ways = waysToGrow();
  const returnBtn = resultButton('other', '返回');
  const loot = rewardGrid(1);
  const battleTimeText = label('', { look: 'count', size: 32, colour: 'gold' });
  const rewardNode = column({}, [
    row({ gap: gap.m }, [label(languages.three_kingdoms_battle_time, { look: 'rim', colour: 'sky' }), battleTimeText]),
    loot,
  ]);
  const noRewardNode = label('没能守住阵地，本次没有奖励', { look: 'rim', colour: 'sky' }).node;
  const panels = [resultPanel([rewardNode, noRewardNode]), ways.root, returnBtn.node];
  const result = runResult('ThreeKingDomsBattleLoseView_appear', { lose: '挑战失败' }, panels);
  // The result is both the node that carries the view and one of its parts, so the view can reach
  // it directly.
  return attach(result, ThreeKingDomsBattleLoseView, { result, returnBtn, loot, battleTimeText, rewardNode, noRewardNode, ...ways.parts });
};
