/*
 * Builds the popup that previews rewards floor by floor: one floor set large in a gold card on
 * top, the others in a scrolling list below. The view fills both from FloorPreview data.
 */
import type { FloorPreview } from '#activities/lotteries/dragonBoat/DragonBoatFestivalHelpTool';
import {
  DragonBoatFloorRewardPreviewGridViewCell,
  DragonBoatFloorRewardPreviewView,
} from '#activities/lotteries/dragonBoat/DragonBoatFloorRewardPreviewView';
import { heading, headingText, popup, sheet } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

/**
 * A row carries the same two parts as the gold card, a floor label and a reward strip, with items
 * of 74 instead of 90. Both strips pass 6 as scrollAbove, so they start to scroll at the same
 * number of rewards.
 */
function floorRow(): DragonBoatFloorRewardPreviewGridViewCell {
  const floorIndexLabel = label('', { look: 'bold', w: 80 });
  const bonuses = rewardStrip({ size: 74, scrollAbove: 6 });
  const root = row({ h: 108, bg: 'card', pad: [0, 10], gap: gap.xs }, [floorIndexLabel, bonuses]);
  return attach(root, DragonBoatFloorRewardPreviewGridViewCell, { floorIndexLabel, bonuses });
}

export default () => {
  // The label is made apart from its heading because the view needs the label itself to write the
  // floor.
  const floorIndexLabel = headingText('');
  const bonuses = rewardStrip({ size: 90, scrollAbove: 6 });
  const bonusListView = list<FloorPreview>(floorRow, { h: 460, gap: gap.s });
  const frame = popup('奖励一览', { theme: 'dragonBoat', motto: '层层有宝' }, [
    column({ bg: 'cardGold', pad: 12, gap: gap.s }, [heading(floorIndexLabel), bonuses]),
    sheet({ pad: 8 }, [bonusListView]),
  ]);
  return view(frame, DragonBoatFloorRewardPreviewView, { bonusListView, floorIndexLabel, bonuses });
};
