/*
 * Builds a currency counter: icon, number and a storage bar under the number. Both the whole
 * counter and the bar are buttons, and the bar also carries the component for its tip.
 */
import { clickable, overMap } from '#kit/buttons';
import { attach, column, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { BubbleOpenCloseNode } from '#tasks/core/BubbleOpenCloseNode';
import { TopViewCurrencyItem } from '#ui/topBar/TopViewCurrencyItem';

/** One of the three counters whose currency changes with the open page. */
export default () => {
  const icon = sprite(null, 34);
  const num = label('', { look: 'rim', size: 20, w: 72 });
  const progressBar = sprite('bar', 70, 8, { tint: 'gold' });
  progressBar.fill = 'horizontal';
  const storageBar = stack({ w: 70, h: 8, bg: 'barBack' }, [progressBar]);
  const addImg = sprite('plus', 20, 20, { pin: { right: -2, top: -2 }, hidden: true });
  // The box is 14 high around a bar of 8, which makes the thin bar easier to tap.
  const redPointNode = overMap(clickable(stack({ w: 76, h: 14 }, [storageBar]), 1));
  // Three counters take 3 * 114 = 342 of the 350 in the top bar's currency row.
  const root = row({ w: 114, h: 42, gap: 2, justify: 'center' }, [
    icon,
    column({ w: 74, h: 38, justify: 'center' }, [num, redPointNode]),
    addImg,
  ]);
  const bubbleOpenCloseNode = attach(storageBar, BubbleOpenCloseNode, { configKey: 'ShowFullStoreTip' });
  return attach(root, TopViewCurrencyItem, {
    clickBtn: overMap(clickable(root, 0.97)),
    bubbleOpenCloseNode,
    icon,
    addImg,
    num,
    progressBar,
    redPointNode,
  });
};
