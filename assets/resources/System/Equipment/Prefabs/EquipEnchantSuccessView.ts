/*
 * Builds the window that celebrates a finished enchantment, with the icon in a glow, a ribbon, a
 * card of affixes and a foot. The rows come from three factories, for titles, ordinary affixes and
 * a taller new one. The foot holds both the choice between keeping and replacing and the closing
 * line.
 */
import { EquipEnchantSuccessView } from '#equipment/enchant/EquipEnchantSuccessView';
import {
  ENCHANT_ROW,
  EnchantEquipSuccessAttrItem,
  EnchantEquipSuccessAttrTitle,
  NEW_ENCHANT_HEIGHT,
  type SlotEntry,
} from '#equipment/enchant/rows';
import { languages } from '#framework/text/languages';
import { button, clickable } from '#kit/buttons';
import { heading, headingText } from '#kit/frames';
import { type AffixLook, affixParts } from '#kit/gear';
import { itemView } from '#kit/items';
import { mixedList } from '#kit/lists';
import { attach, column, edges, node, row, stack } from '#kit/node';
import { label } from '#kit/show';
import { closeLine, darkBackdrop, prizeGlow } from '#kit/triumphs';
import { appearClip } from '#resources/Common/shows/entrance';
import { largeWindow, view } from '#resources/Common/view';
import { halo } from '#resources/System/Team/pieces';

const { h, gap } = ENCHANT_ROW;

function title(): EnchantEquipSuccessAttrTitle {
  const titleLabel = headingText('', 'gold');
  return attach(heading(titleLabel, { h }), EnchantEquipSuccessAttrTitle, { titleLabel });
}
function slot(look: AffixLook = { h }): EnchantEquipSuccessAttrItem {
  const [root, parts] = affixParts({ ...look, empty: languages.equip_enchant_success_view_attr_empty });
  // The tag is added to both kinds of affix row, so the view has to hide it where the affix isn't
  // new.
  const newTagNode = root.add(stack({ bg: 'tagRed', pad: [1, 12], pin: { right: 150 } }, [label('新', { look: 'rim', size: 20 })]));
  return attach(root, EnchantEquipSuccessAttrItem, { ...parts, newTagNode });
}

export default () => {
  const icon = itemView({ size: 200 });
  const ribbon = stack({ w: 460, h: 84, bg: 'ribbonRed', pad: [0, 0, 12, 0] }, [
    label(languages.equip_enchant_success_view_title, { look: 'title', size: 44 }),
  ]);
  // The list gets bare functions, so a kind of row can be told only by its position here: 0 a
  // title, 1 an affix, 2 the tall new affix. The arrows keep the list's own arguments out of
  // slot's look.
  const attrListView = mixedList<string | SlotEntry>([title, () => slot(), () => slot({ h: NEW_ENCHANT_HEIGHT, size: 30 })], {
    h: 200,
    gap,
    draggable: false,
  });
  const card = column({ w: 620, bg: 'popup', pad: [16, 28, 26, 28], align: 'stretch' }, [attrListView]);
  const stayBtn = button('other', '保留');
  const replaceBtn = button('main', '替换');
  const buttonGroupNode = row({ gap: 60 }, [stayBtn, replaceBtn]);
  const closeTipNode = closeLine();
  // The buttons and the closing line share this spot, and neither is hidden here, so the view must
  // show one at a time.
  const foot = stack({ h: 70 }, [buttonGroupNode, closeTipNode]);
  const body = column({ gap: 18 }, [stack({}, [prizeGlow(), halo(620, 'rose'), icon]), ribbon, card, foot]);
  // Lies above the backdrop but below the window, so it catches taps beside the card.
  const emptyRaycastBtn = clickable(node({ pin: edges }), 1);
  return view({ root: stack({ pin: edges }, [darkBackdrop(), emptyRaycastBtn, largeWindow(body)]) }, EquipEnchantSuccessView, {
    icon,
    attrListView,
    buttonGroupNode,
    stayBtn,
    replaceBtn,
    closeTipNode,
    emptyRaycastBtn,
    viewAnimation: appearClip(body, 'EquipEnchantSuccessView_appear', [icon, ribbon, card, foot]),
  });
};
