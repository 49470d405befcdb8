/*
 * Builds the pop-up about one entry: its head, a section for the attributes of activation, a
 * section for those of storing, the description and the buttons. Both sections come from one
 * function and differ only in their title. The view receives them as components with a row factory
 * of their own.
 */
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { IllustratedClipAttrView, IllustratedItemAttrItemView } from '#heroes/growth/handbook/views/IllustratedClipAttrView';
import { attributePair } from '#kit/attributes';
import { button } from '#kit/buttons';
import { heading } from '#kit/frames';
import { tipCard } from '#kit/itemTips';
import { attach, column, row } from '#kit/node';
import { label } from '#kit/show';
import { colour, gap, letters } from '#kit/theme';
import { view } from '#resources/Common/view';
import { entryHead } from '../pieces';

/**
 * Takes the kit's pair of attributes and restyles it for the dark panel: a faint highlight, and
 * the same look for the left and the right half.
 */
function attributeRow(): Node {
  const pair = attributePair();
  pair.highLightBg.opacity = 20;
  pair.leftAttrValue.look = pair.rightAttrValue.look = letters.rim;
  pair.leftAttrName.colour = pair.rightAttrName.colour = colour.sky;
  return pair.node;
}

/**
 * The container stays empty here; `attrItemPrefab` makes the rows that belong in it.
 */
function attributeSection(title: string): IllustratedItemAttrItemView {
  const container = column({ align: 'stretch' });
  const root = column({ bg: 'night', pad: 14, gap: gap.s, align: 'stretch' }, [heading(title, { colour: 'gold' }), container]);
  return attach(root, IllustratedItemAttrItemView, { container, attrItemPrefab: attributeRow });
}

export default () => {
  const { root: head, parts } = entryHead();
  const attrItemView = attributeSection(languages.illustrated_active_attr_info);
  const storeAttrItemView = attributeSection(languages.illustrated_store_attr_info);
  const takeOutBtn = button('other', '取出');
  const tipsTxt = label('', { look: 'rim', colour: 'gold' });
  // `entryHead` returns the description and the store button without placing them, so this layout
  // has to include both.
  const frame = tipCard({ w: 600 }, [
    head,
    attrItemView,
    storeAttrItemView,
    parts.descTxt,
    row({ justify: 'center' }, [parts.storeBtn, takeOutBtn, tipsTxt]),
  ]);
  return view(frame, IllustratedClipAttrView, { ...parts, attrItemView, storeAttrItemView, takeOutBtn, tipsTxt });
};
