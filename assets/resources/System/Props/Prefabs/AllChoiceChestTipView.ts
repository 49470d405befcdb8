/*
 * Builds the tip for chests that give all their choices, using the shared counted layout with
 * PropAllChoiceChestTipView.
 */
import { PropAllChoiceChestTipView } from '#items/chests/chestTips';
import { countedChestTip } from '../chestTip';

export default () => countedChestTip(PropAllChoiceChestTipView);
