/*
 * Builds the trial tower's page from towerPage, adding a reward button, a shop button and an empty
 * anchor in the middle.
 */
import { attach, free } from '#kit/node';
import { TrialTowerMainView } from '#modes/towers/hub/TrialTowerMainView';
import { pb } from '#protocol/pb';
import { storeButton } from '#resources/System/Shop/storeButton';
import { sideButton, towerPage } from '#resources/System/Tower/page';

export default () => {
  const rewardBtn = sideButton('icon/present/red', '每日奖励');
  // Passed as `over`, so what it holds covers the clouds but not the buttons.
  const fastSpineParent = free({ w: 1, h: 1, pin: {} });
  const { root, parts } = towerPage([rewardBtn, storeButton(pb.BLACK_MARKET_SECOND_TYPE.BLACK_MARKET_SECOND_TYPE_SYS_TOWER)], {
    over: fastSpineParent,
  });
  return attach(root, TrialTowerMainView, { ...parts, rewardBtn, fastSpineParent });
};
