/*
 * Builds the defeat screen of the trial tower: ways to grow stronger, the floor reached, and
 * buttons to go back or fight again. The parts of the ways are spread into the view's own, so
 * their names must match its fields.
 */
import { resultButton, runResult, waysToGrow } from '#kit/modes';
import { attach, column, row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { TrialTowerBattleLoseView } from '#modes/towers/fight/TrialTowerBattleLoseView';

export default () => {
  const currentFloorNum = label('', { look: 'rim', size: 26 });
  const ways = waysToGrow();
  const returnBtn = resultButton('other', '返回');
  const againFightBtn = resultButton('main', '再次挑战');
  const result = runResult('TeamDefeatView1_appear', { lose: '挑战失败' }, [
    column({ gap: gap.m }, [ways, currentFloorNum]),
    row({ gap: 40 }, [returnBtn, againFightBtn]),
  ]);
  return attach(result, TrialTowerBattleLoseView, { result, currentFloorNum, returnBtn, againFightBtn, ...ways.parts });
};
