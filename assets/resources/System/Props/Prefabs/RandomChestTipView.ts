/*
 * Builds the counted chest tip around the random chest's view class.
 */
import { PropRandomChestTipView } from '#items/chests/chestTips';
import { countedChestTip } from '../chestTip';

export default () => countedChestTip(PropRandomChestTipView);
