/*
 * Builds the victory screen from the shared `victory` parts and attaches this mode's view to the
 * result.
 */
import { attach } from '#kit/node';
import { victory } from '#kit/timedModes';
import { ThreeKingDomsBattleWinView } from '#modes/threeKingdoms/battle/resultViews';

export default () => {
  const parts = victory('大获全胜', 'battlefield');
  return attach(parts.result, ThreeKingDomsBattleWinView, parts);
};
