/*
 * Provides the titles, attribute rows, attribute sections and summon buttons that the blessing
 * windows have in common. attrSection builds an empty section and gives it blessRow as its row
 * factory, so a section's rows match its ground. summonPanel returns a new panel each time, so
 * windows don't share nodes.
 */
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { BlessAttrSection, BlessSummonPanel, GoddessBlessInfoAttrItem } from '#heroes/growth/goddess/blessWidgets';
import { costButton } from '#kit/buttons';
import { heading } from '#kit/frames';
import { attrStepParts } from '#kit/gains';
import { type Area, attach, column, row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';

/** Shared parts of the blessings' windows. */

export const WORN_TITLE = '佩戴属性';
export const COLLECTED_TITLE = '收藏属性';

/**
 * Returns the node and not the component, so the function can serve directly as a row prefab.
 */
export function blessRow(ground: 'dark' | 'paper', size?: number): Node {
  const [root, parts] = attrStepParts(ground, size);
  return attach<GoddessBlessInfoAttrItem>(root, GoddessBlessInfoAttrItem, parts).node;
}

export function attrSection(title: string, ground: 'dark' | 'paper', box: Area = {}): BlessAttrSection {
  const isDark = ground === 'dark';
  const attrParent = column({ align: 'stretch' });
  // Starts hidden, so a section without rows shows only its title until the view turns this note
  // on.
  const emptyNode = label(languages.common_tip_empty_add, { colour: isDark ? 'dim' : 'soft', size: 22, h: 42, hidden: true }).node;
  const head = isDark ? label(title, { look: 'bold', colour: 'gold', size: 22 }) : heading(title);
  // box is spread last, so a caller can override the gap and alignment as well as add a size: { h:
  // 142 } fixes the height and leaves the other two as they are.
  const root = column({ gap: gap.xs, align: 'stretch', ...box }, [head, attrParent, emptyNode]);
  // The factory remembers the ground chosen for the section but passes no size, so rows get the
  // default one.
  return attach(root, BlessAttrSection, { attrParent, emptyNode, rowPrefab: () => blessRow(ground) });
}

export function summonPanel(): BlessSummonPanel {
  const single = costButton('other', '', { w: 240 });
  const mult = costButton('main', '', { w: 240 });
  // Both buttons are split into button, cost and caption, so the view can set a price and wording
  // for each separately.
  return attach(row({ gap: gap.xl, justify: 'center' }, [single, mult]), BlessSummonPanel, {
    recruitSingleBtn: single.button,
    recruitSingleCostItem: single.cost,
    recruitMultBtn: mult.button,
    recruitMultCostItem: mult.cost,
    singleText: single.caption,
    multText: mult.caption,
  });
}
