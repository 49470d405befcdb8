/*
 * Builds the result screen of an arena battle as a single panel that holds the lines for both the
 * normal and the peak arena. The component gets each line as a separate part, along with the inner
 * labels that are wrapped in headings or signs, so that it can reach both the text and the node
 * around it.
 */
import { heading, headingText } from '#kit/frames';
import { resultPanel, rewardGrid, runResult } from '#kit/modes';
import { attach, row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { closeLine } from '#kit/triumphs';
import { ArenaBattleResultView } from '#modes/arena/fight/ArenaBattleResultView';
import { rankChange, SCORE_SIGN, signed } from '../pieces';

export default () => {
  const scoreTitle = headingText('', 'gold');
  const ranks = rankChange(56);
  const currentScoreNum = label('', { look: 'count', size: 56 });
  const currentDetlaScoreNum = label('', { look: 'count', size: 40 });
  // The order of these keys is the order of the lines on screen, because the panel is filled from
  // Object.values. A key added here also becomes a visible line.
  const panel = {
    tittle1Node: heading(scoreTitle),
    normalNode: row({ gap: gap.l }, [signed(SCORE_SIGN, currentScoreNum, 56), currentDetlaScoreNum]),
    peakNode: ranks.root,
    battleErrorTip: label('本场战斗无效，不计入排名', { look: 'rim', size: 'big', colour: 'rose' }),
    tittle2Node: heading('获得奖励', { colour: 'gold' }),
    rewards: rewardGrid(),
    battleTime: label('', { look: 'rim', colour: 'sky' }),
  };
  const result = runResult('ArenaBattleResultView_appear', { crest: 'arena' }, [resultPanel(Object.values(panel)), closeLine()]);
  return attach(result, ArenaBattleResultView, {
    ...panel,
    result,
    scoreTitle,
    currentScoreNum,
    currentDetlaScoreNum,
    rankChange: ranks.parts,
  });
};
