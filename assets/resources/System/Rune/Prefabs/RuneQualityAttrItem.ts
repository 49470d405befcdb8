/*
 * Builds one attribute row: the name stands at the left, the space between pushes the value to the
 * right, and both labels go to the row's component.
 */
import { RuneQualityAttrItem } from '#equipment/runes/rows';
import { attach, row, space } from '#kit/node';
import { label } from '#kit/show';

export default () => {
  const attrNameText = label('', { colour: 'sky', size: 22 });
  const attrValueText = label('', { look: 'rim', size: 22 });
  return attach(row({ h: 32 }, [attrNameText, space(), attrValueText]), RuneQualityAttrItem, { attrNameText, attrValueText });
};
