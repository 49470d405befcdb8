/*
 * Builds the element tower's page by handing its own pieces to towerPage: a side button, a status
 * countdown for the top and a band about the limited fight for above the bottom panel. Countdown
 * and band start hidden, and the view gets them together with the shared parts.
 */
import { iconButton } from '#kit/buttons';
import { attach, row } from '#kit/node';
import { label } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { ElementTowerMainView } from '#modes/towers/hub/ElementTowerMainView';
import { sideButton, towerPage } from '#resources/System/Tower/page';
import { topBarHeight } from '#ui/topBar/topBarHeight';

export default () => {
  const recommandBtn = sideButton('icon/muscle-up/red', '加成');
  // Sits 10 below the top bar at the left, clear of the side buttons at the right.
  const statusTimerView = countdown('', { bg: 'pill', h: 40, w: 230, pin: { left: 8, top: topBarHeight + 10 }, hidden: true });
  const limitFightDesc = label('', { look: 'rim', size: 22, colour: 'gold' });
  const limitFightTipBtn = iconButton('question', { w: 44, disc: 'blue' });
  const limitFightNode = row({ bg: 'band', h: 54, pad: [0, 70], gap: gap.m, hidden: true }, [limitFightDesc, limitFightTipBtn]);
  const { root, parts } = towerPage([recommandBtn], { atTop: statusTimerView, aboveBottomPanel: limitFightNode });
  return attach(root, ElementTowerMainView, { ...parts, recommandBtn, statusTimerView, limitFightDesc, limitFightTipBtn, limitFightNode });
};
