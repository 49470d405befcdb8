/*
 * Builds one affix row with explanations turned off and attaches its component.
 */
import { PropRuneTipAttrItem } from '#equipment/runes/rows';
import { affixParts } from '#kit/gear';
import { attach } from '#kit/node';

export default () => {
  const [root, parts] = affixParts({ explains: false });
  return attach(root, PropRuneTipAttrItem, parts);
};
