/*
 * Builds the screen after a cleared dungeon: the common result layout with a panel for the rewards
 * and the time taken, and a return button. Grid and time start empty, and `DungeonPassView` gets
 * them to fill.
 */
import { heading } from '#kit/frames';
import { resultButton, resultPanel, rewardGrid, runResult } from '#kit/modes';
import { attach } from '#kit/node';
import { label } from '#kit/show';
import { DungeonPassView } from '#modes/dungeons/run/DungeonPassView';

export default () => {
  const loot = rewardGrid();
  const passTimeText = label('', { look: 'rim', colour: 'sky' });
  const returnBtn = resultButton('main', '返回');
  const result = runResult('DungeonPassView_appear', { win: '副本通关', crest: 'dungeon' }, [
    resultPanel([heading('获得奖励', { colour: 'gold' }), loot, passTimeText]),
    returnBtn.node,
  ]);
  return attach(result, DungeonPassView, { result, loot, passTimeText, returnBtn });
};
