/*
 * Builds a row that shows an attribute's name, its value and, after an arrow, the gained value.
 * `attrStepParts` returns the node unattached, next to the parts an `AttrStepRow` asks for, so the
 * caller picks the component. `activeSuccRow` is such a caller and does the attaching. The labels
 * start empty.
 */
import type { Node } from '#engine/node';
import type { Props } from '#engine/parts';
import { ActiveSuccViewAttrItem, type AttrStepRow } from '#heroes/growth/collection/ActiveSuccViewAttrItem';
import { attach, edges, node, row, space } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

/** The node and the parts of an `AttrStepRow`, on dark ground or on paper. */
export function attrStepParts(ground: 'dark' | 'paper', size = 22): [Node, Props<AttrStepRow>] {
  const isDark = ground === 'dark';
  const highLightBg = node(isDark ? { bg: 'plain', opacity: 20, pin: edges } : { bg: 'card', pin: edges });
  const attrNameText = label('', { colour: isDark ? 'sky' : 'soft', size });
  const attrValueText = label('', { look: 'bold', colour: isDark ? 'white' : 'text', size });
  const additiveAttrValueText = label('', { look: 'bold', colour: isDark ? 'lime' : 'good', size });
  const additiveParent = row({ gap: gap.m }, [sprite('arrowRight', 22), additiveAttrValueText]);
  // The height follows the letters: size 22 gives 41.8, and the 28 used below gives 53.2.
  const root = row({ h: size * 1.9, pad: [0, 24], gap: gap.m }, [highLightBg, attrNameText, space(), attrValueText, additiveParent]);
  return [root, { highLightBg, attrNameText, attrValueText, additiveParent, additiveAttrValueText }];
}

/** A line of the handbook's celebrations. */
export function activeSuccRow(): ActiveSuccViewAttrItem {
  const [root, parts] = attrStepParts('dark', 28);
  return attach<ActiveSuccViewAttrItem>(root, ActiveSuccViewAttrItem, parts);
}
