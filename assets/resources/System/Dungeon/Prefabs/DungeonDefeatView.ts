/*
 * Builds the screen after a lost run from the common result layout, and passes on the parts of
 * `waysToGrow` beside the return button.
 */
import { resultButton, runResult, waysToGrow } from '#kit/modes';
import { attach } from '#kit/node';
import { DungeonDefeatView } from '#modes/dungeons/run/DungeonDefeatView';

export default () => {
  const ways = waysToGrow();
  const returnBtn = resultButton('other', '返回');
  const result = runResult('DungeonDefeatView_appear', { lose: '挑战失败' }, [ways.root, returnBtn.node]);
  return attach(result, DungeonDefeatView, { result, returnBtn, ...ways.parts });
};
