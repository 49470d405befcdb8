import type { Node } from '#engine/node';
import type { Props } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { AffixLine } from '#equipment/gear/AffixLine';
import type { BaseButton } from '#ui/views/BaseButton';
import { iconButton } from './buttons';
import { attach, type Box, edges, nodeOf, row, space, stack } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

/** A line on paper that says why a list is empty. */
export const emptyNote = (text: string): Label => label(text, { colour: 'soft', size: 22 });

export const explainButton = (size: number, box: Box = {}): BaseButton => iconButton('question', { w: size, disc: 'blue', ...box });

export interface AffixLook {
  h?: number;
  /** The size of the letters. */
  size?: number;
  /** The text if there is no affix. */
  empty?: string;
  /** Adds a button that explains a special attribute. */
  explains?: boolean;
}
/** The node and the parts of an `AffixLine`, for those that derive from it. */
export function affixParts(look: AffixLook = {}): [Node, Props<AffixLine>] {
  const { h = 41, size = Math.max(20, Math.min(22, h - 12)), empty = '? ? ?', explains = true } = look;
  const bgSprite = sprite(null, 0, 0, { pin: edges });
  const attrNameText = label('', { look: 'rim', size });
  const attrValueText = label('', { look: 'rim', size });
  const addAttrValueText = label('', { look: 'rim', size, colour: 'lime' });
  const detailBtn = explains ? explainButton(h - 5, { name: 'detailBtn', hidden: true }) : undefined;
  const value = row({}, [attrValueText, addAttrValueText]);
  const infoNode = row({ pin: edges, pad: [0, 14], gap: gap.s }, [attrNameText, detailBtn, space(), value]);
  const emptyNode = nodeOf(label(empty, { look: 'rim', size, colour: 'dim', hidden: true }));
  const parts = { bgSprite, infoNode, emptyNode, attrNameText, attrValueText, addAttrValueText, detailBtn };
  return [stack({ h }, [bgSprite, infoNode, emptyNode]), parts];
}
export function affixLine(look?: AffixLook): AffixLine {
  const [root, parts] = affixParts(look);
  return attach(root, AffixLine, parts);
}
