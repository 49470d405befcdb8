/*
 * Builds the victory screen from the shared layout and attaches the view to its result.
 */
import { attach } from '#kit/node';
import { victory } from '#kit/timedModes';
import { HavocTempleBattleWinView } from '#modes/havocTemple/battleViews';

export default () => {
  const parts = victory('神殿通关', 'temple');
  return attach(parts.result, HavocTempleBattleWinView, parts);
};
