/*
 * Builds a bubble around a strip of small rewards, hidden at first, and hands both to the view
 * that fills them.
 */
import { PropShowTipView } from '#items/tips/PropShowTipView';
import { rewardStrip } from '#kit/items';
import { bubbleView, tipBubble } from '#kit/itemTips';
import { attach } from '#kit/node';

export default () => {
  const rewards = rewardStrip({ size: 77, gap: 8, scrollAbove: 7 });
  const bubble = tipBubble({ pad: [9, 11], hidden: true }, [rewards]);
  return attach(bubble, PropShowTipView, { ...bubbleView, bubble, rewards });
};
