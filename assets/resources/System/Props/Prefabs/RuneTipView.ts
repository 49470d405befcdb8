/*
 * Builds the tip card of a rune: a head, a sheet of affixes, a decompose button and a mark for a
 * rune that is being picked. The head comes finished from the kit, and its parts are passed on
 * under the field names that the view class uses.
 */
import { PropRuneTipView } from '#equipment/runes/PropRuneTipView';
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { heading, sheet } from '#kit/frames';
import { emptyNote } from '#kit/gear';
import { tipCard } from '#kit/itemTips';
import { column, row } from '#kit/node';
import { runeHead } from '#kit/runes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

export default () => {
  const head = runeHead();
  const attrParent = column({ gap: 5, align: 'stretch' });
  // The note shares the sheet with the column of affixes, and its bare node is passed on so that
  // the view can switch it as a whole.
  const attrEmptyParent = emptyNote(languages.equip_none_random_property).node;
  const decomposeBtn = button('lose', languages.common_disment_name, { self: 'center' });
  const pickedNode = row({ gap: gap.s, self: 'center' }, [
    sprite('check', 30),
    label(languages.common_picking_text, { look: 'rim', size: 'big', colour: 'lime' }),
  ]);
  const affixes = sheet({ grow: 0 }, [heading(languages.illustrated_random_attr_info), attrParent, attrEmptyParent]);
  return view(tipCard({}, [head, affixes, decomposeBtn, pickedNode]), PropRuneTipView, {
    propItemView: head.icon,
    nameText: head.name,
    mainAttrText: head.main,
    scoreText: head.score,
    scoreNode: head.scoreRow,
    lockBtn: head.lockBtn,
    lockNode: head.lock,
    unlockNode: head.unlock,
    attrParent,
    attrEmptyParent,
    decomposeBtn,
    pickedNode,
  });
};
