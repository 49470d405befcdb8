/*
 * Builds the rows that show attributes: a pair, a single one with a remark, and one that was
 * raised. Each builder creates blank labels, lays them out and attaches a component that receives
 * them by name, so the texts are filled in later. The caller's box is spread last and can override
 * the height, padding or gap.
 */
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { CommonAttrItem } from '#ui/widgets/attributes/CommonAttrItem';
import { CommonSingleAttrItem } from '#ui/widgets/attributes/CommonSingleAttrItem';
import { UpgradeAttrItem } from '#ui/widgets/attributes/UpgradeAttrItem';
import { attach, type Box, edges, node, row, space, stack } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

/**
 * A function rather than a shared node, since each row needs a stripe of its own. It is pinned to
 * the edges and comes first among the children, so it lies behind the texts, and it starts hidden.
 */
const stripe = (): Node => node({ bg: 'card', opacity: 190, pin: edges, hidden: true });
const attributeName = (): Label => label('', { colour: 'soft', size: 'small', align: 'left' });
const attributeValue = (): Label => label('', { look: 'bold', size: 'small', align: 'right' });

/** Two attributes beside each other. */
export function attributePair(box: Box = {}): CommonAttrItem {
  const highLightBg = stripe();
  const leftAttrName = attributeName();
  const leftAttrValue = attributeValue();
  const rightAttrName = attributeName();
  const rightAttrValue = attributeValue();
  // The space between name and value takes up the spare width and pushes the value to the right
  // end. Both halves grow by 1 and so share the row.
  const half = (name: Label, value: Label): Node => row({ grow: 1, pad: [0, 10] }, [name, space(), value]);
  const rightParent = half(rightAttrName, rightAttrValue);
  // The right half keeps its width when it is empty.
  const right = stack({ grow: 1, align: 'stretch' }, [rightParent]);
  const root = row({ h: 38, gap: gap.l, ...box }, [highLightBg, half(leftAttrName, leftAttrValue), right]);
  return attach(root, CommonAttrItem, { highLightBg, rightParent, leftAttrName, leftAttrValue, rightAttrName, rightAttrValue });
}

/** One attribute with a remark. While the attribute doesn't count, a cover says why. */
export function attributeLine(box: Box = {}): CommonSingleAttrItem {
  const highLightBg = stripe();
  const attrNameText = attributeName();
  const attrValueText = attributeValue();
  const additionValueText = label('', { colour: 'good', size: 'small', hidden: true });
  const maskTipText = label('', { look: 'rim', size: 'small' });
  // Must stay the last child of the row, so that it lies over the name and values. The lock and
  // the reason are inside it and appear or vanish with it as one.
  const cover = row({ bg: 'veil', pin: edges, justify: 'end', pad: [0, 12], gap: gap.s, hidden: true }, [sprite('lock', 24), maskTipText]);
  const root = row({ h: 38, pad: [0, 10], gap: gap.m, ...box }, [
    highLightBg,
    attrNameText,
    space(),
    attrValueText,
    additionValueText,
    cover,
  ]);
  return attach(root, CommonSingleAttrItem, { highLightBg, attrNameText, attrValueText, additionValueText, maskNode: cover, maskTipText });
}

/** A raised attribute, with its old and new value. */
export function attributeGain(box: Box = {}): UpgradeAttrItem {
  const bg = stripe();
  const nameTxt = label('', { colour: 'sky', size: 26, align: 'left' });
  // Both values have the same fixed width, so the arrows of rows below each other line up however
  // many digits the numbers have.
  const value = (): Label => label('', { look: 'rim', size: 28, w: 140 });
  const oldValTxt = value();
  const newValTxt = value();
  const root = row({ h: 54, pad: [0, 16], gap: gap.m, ...box }, [bg, nameTxt, space(), oldValTxt, sprite('arrowRight', 26), newValTxt]);
  return attach(root, UpgradeAttrItem, { nameTxt, oldValTxt, newValTxt, bg });
}
