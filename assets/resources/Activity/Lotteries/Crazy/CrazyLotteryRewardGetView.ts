/*
 * Builds the popup in which the player picks a reward and then confirms or cancels. The reward
 * area starts empty: the view gets the choice builder as rewardTemplate and can make as many cells
 * as it has rewards.
 */
import { CrazyLotteryRewardGetPropItemView, CrazyLotteryRewardGetView } from '#activities/lotteries/crazy/CrazyLotteryRewardGetView';
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { button, clickable } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { itemView } from '#kit/items';
import { attach, column, edges, node, row, wrap } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

/**
 * The whole card is the click target, so clickBtn sits on the root that also carries the item,
 * name and marks.
 */
function choice(): Node {
  const propItemView = itemView({ size: 108 });
  const nameLabel = label('', { look: 'bold', size: 'small', w: 126 });
  // Pinned to the card's edges, so the chosen frame covers the full 140 by 172 card instead of
  // taking a place in the column.
  const lightNode = node({ bg: 'chosen', pin: edges });
  const ticked = sprite('check', 48, 48, { pin: { right: -2, top: -2 } }).node;
  const root = column({ w: 140, h: 172, bg: 'card', gap: gap.s, justify: 'center' }, [propItemView, nameLabel, lightNode, ticked]);
  const clickBtn = clickable(root, 0.96);
  return attach(root, CrazyLotteryRewardGetPropItemView, { clickBtn, propItemView, nameLabel, lightNode, ticked }).node;
}

export default () => {
  const contentLabel = label('', { look: 'bold' });
  const rewardLayout = wrap({ gap: 10 });
  const cancelBtn = button('other', languages.common_cancel).node;
  const sureBtn = button('main', languages.common_confirm).node;
  const frame = popup('选择奖励', { theme: 'crazyLottery', motto: '见好就收' }, [
    sheet({ pad: [20, 14], gap: gap.l }, [contentLabel, rewardLayout]),
    row({ gap: 40, justify: 'center' }, [cancelBtn, sureBtn]),
  ]);
  // choice is passed uncalled. A node built here once could stand in one place only, while a
  // builder gives a new cell per call.
  return view(frame, CrazyLotteryRewardGetView, { contentLabel, rewardLayout, rewardTemplate: choice, cancelBtn, sureBtn });
};
