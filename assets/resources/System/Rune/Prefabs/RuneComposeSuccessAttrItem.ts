/*
 * Builds one attribute row of the rune success screen, name at the left and value at the right,
 * over a faint highlight pinned to the edges so that it takes no space.
 */
import { RuneComposeSuccessAttrItem } from '#equipment/runes/rows';
import { attach, edges, node, row, space } from '#kit/node';
import { label } from '#kit/show';

export default () => {
  const highLightBg = node({ bg: 'plain', opacity: 24, pin: edges });
  const attrNameText = label('', { colour: 'sky' });
  const attrValueText = label('', { look: 'rim', colour: 'lime' });
  const root = row({ h: 42, pad: [0, 40] }, [highLightBg, attrNameText, space(), attrValueText]);
  return attach(root, RuneComposeSuccessAttrItem, { highLightBg, attrNameText, attrValueText });
};
