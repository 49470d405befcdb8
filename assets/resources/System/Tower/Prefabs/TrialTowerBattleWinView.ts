/*
 * Builds the victory screen of the trial tower: floor, rewards and time in a panel, with three
 * buttons and a countdown line below. No button is hidden here, so the view has to choose which of
 * them suit the moment.
 */
import { languages } from '#framework/text/languages';
import { heading, headingText } from '#kit/frames';
import { onPill, resultButton, resultPanel, rewardGrid, runResult } from '#kit/modes';
import { attach, column, row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { TrialTowerBattleWinView } from '#modes/towers/fight/TrialTowerBattleWinView';

export default () => {
  const currentFloorNum = headingText('', 'gold');
  const rewards = rewardGrid();
  const battleTime = label('', { look: 'rim', colour: 'sky' });
  const confirmBtn = resultButton('other', languages.common_sure);
  const enterNextBtn = resultButton('main', '下一层');
  const openBoxBtn = resultButton('main', languages.trial_tower_open_box_name);
  const nextFloorTip = label('', { look: 'rim', size: 22, colour: 'cream' });
  // The view gets both the label and the pill around it, so it can change the text and still hide
  // the whole line, background included.
  const countdown = onPill(nextFloorTip);
  const result = runResult('TrialTowerBattleWinView_appear', { win: '挑战成功', crest: 'tower' }, [
    resultPanel([heading(currentFloorNum), rewards, battleTime]),
    column({ gap: gap.m }, [row({ gap: 40 }, [confirmBtn, enterNextBtn, openBoxBtn]), countdown]),
  ]);
  return attach(result, TrialTowerBattleWinView, {
    result,
    currentFloorNum,
    rewards,
    battleTime,
    confirmBtn,
    enterNextBtn,
    openBoxBtn,
    nextFloorTip,
    countdown,
  });
};
