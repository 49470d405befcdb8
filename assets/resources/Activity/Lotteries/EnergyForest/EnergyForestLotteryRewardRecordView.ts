/*
 * Builds the popup that lists past draws, or a scroll picture with a short note when there are
 * none. Rows are made by record from protocol reward data, and the view decides which of the two
 * to show.
 */
import {
  EnergyForestLotteryRewardRecordListViewItem,
  EnergyForestLotteryRewardRecordView,
} from '#activities/lotteries/energyForest/EnergyForestLotteryRewardRecordView';
import { popup, sheet } from '#kit/frames';
import { itemView } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, row, space } from '#kit/node';
import { prop } from '#kit/scenes';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import type { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';

/**
 * The parts object uses the view's own field names, so it serves both to lay out the row and to
 * attach the class.
 */
function record(): EnergyForestLotteryRewardRecordListViewItem {
  const parts = {
    playerNameLabel: label('', { look: 'bold', size: 22 }),
    tipsLabel: label('', { colour: 'soft', size: 22 }),
    itemNameLabel: label('', { look: 'bold', colour: 'good', size: 22 }),
    item: itemView({ size: 56 }),
  };
  // The three labels read as one sentence from the left. The space before the item takes up the
  // remaining width and pushes the icon to the right end.
  const root = row({ h: 72, bg: 'card', pad: [0, 12], gap: gap.s }, [
    parts.playerNameLabel,
    parts.tipsLabel,
    parts.itemNameLabel,
    space(),
    parts.item,
  ]);
  return attach(root, EnergyForestLotteryRewardRecordListViewItem, parts);
}

export default () => {
  const recordListView = list<pb.EnergyForestReward>(record, { h: 540, gap: gap.s });
  // Hidden at first, so the note does not flash up before the view knows whether there are
  // records.
  const emptyNode = column({ pin: {}, gap: gap.m, hidden: true }, [prop('scroll', 120), label('还没有抽过奖', { colour: 'soft' })]);
  const frame = popup('抽奖记录', { theme: 'energyForest', motto: '森林的馈赠' }, [sheet({}, [recordListView, emptyNode])]);
  return view(frame, EnergyForestLotteryRewardRecordView, { recordListView, emptyNode });
};
