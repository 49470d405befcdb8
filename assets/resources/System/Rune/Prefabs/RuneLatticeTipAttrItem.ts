/*
 * Builds one attribute row of the rune tip, a shared affix row with its explanations turned off.
 */
import { RuneLatticeTipAttrItem } from '#equipment/runes/rows';
import { affixParts } from '#kit/gear';
import { attach } from '#kit/node';

export default () => {
  const [root, parts] = affixParts({ h: 38, explains: false });
  return attach(root, RuneLatticeTipAttrItem, parts);
};
