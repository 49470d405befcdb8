/*
 * Builds the bubble that explains an equipment suit: a title above a column of tiers. The column
 * starts empty, and PropEquipSuitDetailView receives the tier factory to add as many rows as a
 * suit has.
 */
import type { Node } from '#engine/node';
import { PropEquipSuitDetailView, PropEquipSuitSingleGridViewCell } from '#equipment/tip/PropEquipSuitDetailView';
import { sheet } from '#kit/frames';
import { bubbleView, tipBubble } from '#kit/itemTips';
import { attach, column, row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';

function tier(): Node {
  const title = label('', { look: 'bold', size: 22, w: 80 });
  // The bonuses wrap at 250, so a tier with a long text grows in height while the titles stay
  // aligned.
  const bonuses = label('', { size: 22, w: 250, wrap: true });
  const root = row({ bg: 'card', pad: [8, 10], gap: gap.m }, [title, bonuses]);
  return attach(root, PropEquipSuitSingleGridViewCell, { title, bonuses }).node;
}

export default () => {
  const titleLabel = label('', { look: 'bold', size: 26 });
  const parentNode = column({ gap: gap.s, align: 'stretch' });
  const autoFit = tipBubble({ w: 420, pad: 10 }, [sheet({ grow: 0 }, [titleLabel, parentNode])]);
  // The bubble is both the node that carries the component and its autoFit part.
  return attach(autoFit, PropEquipSuitDetailView, { ...bubbleView, autoFit, titleLabel, parentNode, suitSinglePb: tier });
};
