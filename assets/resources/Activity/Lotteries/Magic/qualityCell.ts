/*
 * Builds the cell that both capsule previews use. The component gets the picture, the title and
 * the reward strip to fill in later.
 */
import { ActivityMagicLotterySelfPreviewCell } from '#activities/lotteries/magic/previews';
import { rewardStrip } from '#kit/items';
import { attach, column, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';

/** A capsule, and beside it the rewards of its quality. */
export function qualityCell(): ActivityMagicLotterySelfPreviewCell {
  // Starts without a picture, just as the title below starts without text; the cell has no quality
  // of its own when built.
  const ballSp = sprite(null, 88);
  const titleLabel = label('', { look: 'bold', size: 22 });
  const bonuses = rewardStrip({ size: 96, gap: gap.m, columns: 4 });
  const root = row({ bg: 'card', pad: [16, 18], gap: gap.l }, [
    column({ w: 120, gap: gap.xs }, [ballSp, stack({ bg: 'tag', pad: [3, 12] }, [titleLabel])]),
    bonuses,
  ]);
  return attach(root, ActivityMagicLotterySelfPreviewCell, { ballSp, titleLabel, bonuses, useColor: true });
}
