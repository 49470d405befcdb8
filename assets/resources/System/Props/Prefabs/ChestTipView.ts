/*
 * Builds the chest tip around a grid of contents, which is both placed in the shared card and
 * handed to PropChestTipView to fill.
 */
import { PropChestTipView } from '#items/chests/chestTips';
import { view } from '#resources/Common/view';
import { chestCard, contentsGrid, GRID_HEIGHT } from '../chestTip';

export default () => {
  const contents = contentsGrid();
  const { frame, parts } = chestCard(contents, GRID_HEIGHT);
  return view(frame, PropChestTipView, { ...parts, contents });
};
