/*
 * Builds the tip card of a daemon, with a main attribute in the head and a scrolling list of
 * attributes below. The list makes its rows from daemonAttributeRow, and PropDaemonTipView gets
 * the list and the note for an empty one.
 */
import { type DaemonAttrLine, PropDaemonTipAttrItem, PropDaemonTipView } from '#items/tips/PropDaemonTipView';
import { attributeRow } from '#kit/cells';
import { heading, sheet } from '#kit/frames';
import { itemHead, itemNote, tipCard } from '#kit/itemTips';
import { list } from '#kit/lists';
import { attach } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

function daemonAttributeRow(): PropDaemonTipAttrItem {
  // Name and value start blank; the attached row component holds the labels to be filled.
  const { root, name, value, gain } = attributeRow('star', '', '');
  return attach(root, PropDaemonTipAttrItem, { nameText: name, valueText: value, gainText: gain });
}

export default () => {
  const mainAttrText = itemNote();
  const head = itemHead([mainAttrText]);
  const attrListView = list<DaemonAttrLine>(daemonAttributeRow, { h: 190, gap: gap.s });
  // The note and the list both sit in the sheet and neither is hidden here, so the view has to
  // show the one that applies.
  const attrEmptyParent = label('暂无属性', { colour: 'soft', h: 80 }).node;
  const frame = tipCard({ w: 540 }, [head, sheet({ gap: gap.s }, [heading('属性'), attrListView, attrEmptyParent])]);
  // The list's node is passed besides the list itself: one to show or hide, the other to supply
  // with data.
  const parts = { icon: head.icon, nameText: head.nameLabel, attrParent: attrListView.node };
  return view(frame, PropDaemonTipView, { ...parts, mainAttrText, attrListView, attrEmptyParent });
};
