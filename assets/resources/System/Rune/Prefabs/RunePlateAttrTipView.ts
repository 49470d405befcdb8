/*
 * Builds a tip bubble with a gold name above a paper column of attribute lines, then attaches the
 * view that receives the bubble, the name and the lines as fields.
 */
import { RunePlateAttrTipView } from '#equipment/runes/RunePlateAttrTipView';
import { bubbleView, tipBubble } from '#kit/itemTips';
import { attach, column } from '#kit/node';
import { label } from '#kit/show';

export default () => {
  const runeName = label('', { look: 'rim', colour: 'gold' });
  // These start hidden, so a fresh tip shows no empty lines.
  const attrLabels = Array.from({ length: 4 }, () => label('', { look: 'graded', size: 22, hidden: true }));
  const tipItem = tipBubble({ w: 300 }, [runeName, column({ bg: 'paper', pad: 10, gap: 4 }, attrLabels)]);
  return attach(tipItem, RunePlateAttrTipView, { ...bubbleView, tipItem, runeName, attrLabels });
};
