/*
 * Builds the screen for a lost run: the growth hints and the return button go into a shared result
 * layout, and the view component receives both as parts.
 */
import { resultButton, runResult, waysToGrow } from '#kit/modes';
import { attach } from '#kit/node';
import { HavocTempleBattleLoseView } from '#modes/havocTemple/battleViews';

export default () => {
  const ways = waysToGrow();
  const returnBtn = resultButton('other', '返回');
  const result = runResult('HavocTempleBattleLoseView_appear', { lose: '挑战失败' }, [ways.root, returnBtn.node]);
  return attach(result, HavocTempleBattleLoseView, { result, returnBtn, ...ways.parts });
};
