/*
 * Builds the popup where the player chooses the grand prize from a grid of candidates and confirms
 * the choice. The grid makes its cells with candidate and feeds them protocol data, while the
 * button goes to the view as a plain node.
 */
import {
  EnergyForestCustomRewardSelectGridViewCell,
  EnergyForestCustomRewardSelectView,
} from '#activities/lotteries/energyForest/EnergyForestCustomRewardSelectView';
import { languages } from '#framework/text/languages';
import { button, clickable } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { itemView } from '#kit/items';
import { grid } from '#kit/lists';
import { attach, column, edges, node } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import type { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';

/**
 * One column holds the item and two text lines, one for a limit and one for a round lock. Both
 * labels start empty and differ in colour, so they can be told apart when filled.
 */
function candidate(): EnergyForestCustomRewardSelectGridViewCell {
  const bonusPropItemView = itemView({ size: 116 });
  const limitLabel = label('', { look: 'bold', colour: 'good', size: 22 });
  const roundLockLabel = label('', { look: 'bold', colour: 'power', size: 22 });
  // Starts hidden, so a new cell looks unchosen. The frame is pinned to the card's edges and
  // carries its check mark along, which lets one switch show or hide both.
  const selectNode = node({ bg: 'chosen', pin: edges, hidden: true }, [sprite('check', 48, 48, { pin: { right: 4, top: 4 } })]);
  const root = column({ w: 186, h: 186, bg: 'card', gap: gap.s, justify: 'center' }, [
    bonusPropItemView,
    limitLabel,
    roundLockLabel,
    selectNode,
  ]);
  const clickBtn = clickable(root, 0.96);
  return attach(root, EnergyForestCustomRewardSelectGridViewCell, { clickBtn, bonusPropItemView, limitLabel, roundLockLabel, selectNode });
}

export default () => {
  // Three cells of 186 take 558 of the width before gaps. Two rows take 372 of the 396 height, and
  // further candidates are reached by scrolling.
  const rewardList = grid<pb.EnergyForestCandidate>(candidate, { h: 396, columns: 3, gap: gap.m });
  const confirmNode = button('main', languages.common_confirm, { w: 240, self: 'center' }).node;
  const frame = popup('选择大奖', { theme: 'energyForest', motto: '登顶必得' }, [sheet({}, [rewardList]), confirmNode]);
  return view(frame, EnergyForestCustomRewardSelectView, { rewardList, confirmNode });
};
