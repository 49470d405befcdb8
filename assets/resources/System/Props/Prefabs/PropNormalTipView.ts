/*
 * Builds a text bubble with a name, a description and a source. Two components share it: one on
 * the inner bubble node holds the texts, the other on the whole bubble holds the first as its tip.
 */
import { NAME_TIP_WIDTH, PropNormalTipItem, PropNormalTipView } from '#items/tips/PropNormalTipView';
import { bubbleView, tipBubble } from '#kit/itemTips';
import { attach, column } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';

export default () => {
  const propNameText = label('', { look: 'bold', colour: 'gold', wrap: true });
  const propDescText = label('', { colour: 'cream', size: 'small', wrap: true, lineHeight: 28 });
  const propSourceText = label('', { colour: 'lime', size: 'small', wrap: true, lineHeight: 28 });
  // Caption and source text sit in one column, so showing or hiding this single node covers both.
  const sourceLine = column({ align: 'stretch', pad: [gap.xs, 0, 0, 0], hidden: true }, [
    label('获取途径', { colour: 'dim', size: 20, align: 'left' }),
    propSourceText,
  ]);
  const bubble = tipBubble({ w: NAME_TIP_WIDTH }, [propNameText, propDescText, sourceLine]);
  const tip = attach(bubble.bubbleNode, PropNormalTipItem, { propNameText, propDescText, propSourceText, sourceLine });
  return attach(bubble, PropNormalTipView, { ...bubbleView, bubble, tip });
};
