import { RunePlateAttrTipView } from '#equipment/runes/RunePlateAttrTipView';
import { sheet } from '#kit/frames';
import { bubbleView, tipBubble } from '#kit/itemTips';
import { attach } from '#kit/node';
import { label } from '#kit/show';

export default () => {
  const runeName = label('', { look: 'rim', colour: 'gold' });
  const attrLabels = Array.from({ length: 4 }, () => label('', { look: 'graded', size: 22, hidden: true }));
  const tipItem = tipBubble({ w: 300 }, [runeName, sheet({ grow: 0, gap: 4 }, attrLabels)]);
  return attach(tipItem, RunePlateAttrTipView, { ...bubbleView, tipItem, runeName, attrLabels });
};
