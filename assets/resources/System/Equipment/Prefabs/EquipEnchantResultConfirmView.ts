/*
 * Builds the confirmation window that compares an affix before and after enchanting, one above the
 * other with an arrow between. It starts from the standard confirm frame, puts the two sides in as
 * children, and hands the frame's own title and buttons to the view.
 */
import { EquipEnchantResultConfirmView } from '#equipment/enchant/EquipEnchantResultConfirmView';
import { languages } from '#framework/text/languages';
import { confirm } from '#kit/frames';
import { column, node } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

/**
 * The result has a root, so it can go straight into a column as a child, while its labels stay at
 * hand for the view.
 */
function side(text: string) {
  const title = label(text, { look: 'rim', size: 22 });
  const affix = label('', { look: 'graded', size: 'big', w: 420 });
  return { root: column({ bg: 'night', pad: [12, 10], gap: gap.xs }, [title, affix]), title, affix };
}

export default () => {
  const before = side(languages.equip_enchant_success_view_attr_before);
  const after = side(languages.equip_enchant_success_view_attr_after);
  const arrowSprite = sprite('arrowDown', 40, 40, { self: 'center' });
  const sides = column({ gap: gap.s, align: 'stretch' }, [before, arrowSprite, after]);
  const frame = confirm('', { ok: languages.common_confirm, cancel: languages.common_cancel }, { children: [sides] });
  frame.content.node.active = false;
  // The empty node lowers the window, so that it covers the buttons of the window below.
  const root = column({}, [node({ h: 240 }), frame.root]);
  // The new root comes after the spread, so that it replaces the frame's own and the spacer
  // becomes part of the view.
  return view({ ...frame, root }, EquipEnchantResultConfirmView, {
    titleLabel: frame.title,
    arrowSprite,
    cancelBtn: frame.cancel.button,
    confirmBtn: frame.ok.button,
    enchantBeforeTitle: before.title,
    enchantBeforeAttrLabel: before.affix,
    enchantAfterTitle: after.title,
    enchantAfterAttrLabel: after.affix,
  });
};
