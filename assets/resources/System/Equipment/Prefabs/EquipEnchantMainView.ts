/*
 * Builds the full-screen enchanting page: the chosen piece in the middle of a magic circle, five
 * materials around it, and a panel with the affixes, the cost and the button. One table of places
 * positions both the material slots and the wisps of light that fly from them to the middle. The
 * nodes are built once, and arrange then moves and resizes them to suit a wide screen or a phone.
 * EquipEnchantMainView receives the parts and drives them.
 */
import { track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import { Layout } from '#engine/layout/layout';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { EnchantEquipCostItem, EnchantEquipItem } from '#equipment/enchant/EnchantEquipItem';
import { EquipEnchantMainView } from '#equipment/enchant/EquipEnchantMainView';
import { ENCHANT_ROW, EnchantEquipEnchantAffixAttrItem, type SlotEntry } from '#equipment/enchant/rows';
import { languages } from '#framework/text/languages';
import { button, clickable, iconButton } from '#kit/buttons';
import { fullScreen, halves } from '#kit/frames';
import { affixParts, explainButton } from '#kit/gear';
import { itemView } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, edges, frameOf, free, node, row, shield, stack } from '#kit/node';
import { prop } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { footBar } from '#kit/tabs';
import { gap } from '#kit/theme';
import { at, blast, blastTracks, cued, playerOn } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';
import { halo } from '#resources/System/Team/pieces';
import { BothLooks } from '#ui/views/BothLooks';
import { enlarge } from '#ui/views/enlarge';
import { extraHeight } from '#ui/views/extraHeight';
import { effectPlace, roundButton } from '../wardrobe';

/**
 * With this radius the first place is (0, 200), straight up, and the next ones go round in steps
 * of 72 degrees: about (190, 62), then (118, -162).
 */
const RADIUS = 200;
const LIGHT_COLOUR = 0xd9a0ff;
/** Positions of the materials, at the tips of a five-pointed star. */
const places = [0, 1, 2, 3, 4].map(i => [Math.sin(i * 0.4 * Math.PI) * RADIUS, Math.cos(i * 0.4 * Math.PI) * RADIUS] as const);

/**
 * Makes both the large slot for the piece and the smaller ones for materials. The delete button
 * reaches 14 beyond the top right corner, and the effect's place comes last, so that effects show
 * over the icon.
 */
function slot(size: number, name: string): EnchantEquipItem {
  const addEquipBtn = clickable(node({ w: size, h: size, bg: 'slotAdd' }));
  const icon = itemView({ size });
  const effectParent = effectPlace();
  const deleteBtn = iconButton('minus', { w: 40, disc: 'red', pin: { right: -14, top: -14 } });
  const root = stack({ name, w: size, h: size }, [addEquipBtn, icon, deleteBtn, effectParent]);
  return attach(root, EnchantEquipItem, { addEquipBtn, icon, deleteBtn, effectParent });
}

/** The materials' light gathers in the middle, and bursts. */
function altar() {
  const circle = sprite(pictureAt('System/Equipment/Textures/magicCircle/img'), 470, 470, { name: 'circle' });
  // The wisps start transparent, so the idle clip, which changes nothing but the circle's opacity,
  // leaves them unseen. Their names have to match the tracks below.
  const wisps = places.map(([x, y], i) => at(x, y, sprite('glow', 150, 150, { name: `wisp${i}`, tint: LIGHT_COLOUR, opacity: 0 })));
  // A wisp lights up at its material by 0.15, reaches the middle at 0.7 and is gone by 0.8.
  const gathering = places.flatMap(([x, y], i) => [
    track(`wisp${i}`, 'x', [0.15, x], [0.7, 0, 'cubicIn']),
    track(`wisp${i}`, 'y', [0.15, y], [0.7, 0, 'cubicIn']),
    track(`wisp${i}`, 'opacity', [0, 0], [0.15, 255], [0.7, 255], [0.8, 0]),
  ]);
  const turn = track('circle', 'angle', [0, 0], [1.2, -360, 'sineInOut']);
  // The blast starts at 0.7, just as the wisps meet, and the cue at 1 falls after they have faded
  // but before the circle ends its turn at 1.2. The idle clip ends at the opacity it began with,
  // so it can repeat without a jump.
  return playerOn(free({}, [circle, ...wisps, ...blast(640, LIGHT_COLOUR)]), {
    idle: { tracks: [track('circle', 'opacity', [0, 255], [1.5, 190, 'sineInOut'], [3, 255, 'sineInOut'])] },
    appear: cued({ cues: [1], tracks: [turn, ...gathering, ...blastTracks(0.7, 640)] }, 'appear'),
  });
}

function enchantRow(): EnchantEquipEnchantAffixAttrItem {
  const [root, parts] = affixParts({ h: ENCHANT_ROW.h, empty: languages.equip_enchant_view_no_enchant_attr });
  return attach(root, EnchantEquipEnchantAffixAttrItem, { ...parts, effectParent: root.add(free({ w: 1, h: 1 })) });
}
function costItem(): Node {
  const costIcon = sprite(null, 66);
  const costLabel = label('', { look: 'rim', size: 22 });
  const iconBtn = clickable(stack({ w: 42, h: 42 }, [costIcon]));
  return attach(row({ bg: 'pill', pad: [0, 16, 0, 6], gap: gap.xs }, [iconBtn, costLabel]), EnchantEquipCostItem, {
    costIcon,
    costLabel,
    iconBtn,
  }).node;
}

export default () => {
  const spine = altar();
  const enchantEquipItem = slot(144, 'piece');
  const outLightEffect = halo(300, 'gold').node;
  // The order follows places, so material1 lies where wisp0 starts, and so on up to material5 and
  // wisp4.
  const enchantEquipMaterialItems = places.map((_, i) => slot(100, `material${i + 1}`));
  const around = places.map(([x, y], i) => at(x, y, enchantEquipMaterialItems[i]));
  // Sits between the two lowest materials, whose centres are at about -162 and whose inner edges
  // leave 135 free.
  const caption = at(0, -163, label(languages.equip_enchant_view_enchant_materials, { look: 'rim', size: 'small', colour: 'sky' }));
  const summary = roundButton('icon/scroll-unfurled/paper', '属性一览');
  const helpBtn = explainButton(60, { name: 'helpBtn' });
  const circle = free({}, [spine, outLightEffect, enchantEquipItem, caption, ...around]);

  const quickUnEquipBtn = button('other', languages.equip_enchant_view_quick_un_equip_btn, { h: 58 });
  const quickAddBtn = button('other', languages.equip_enchant_view_quick_add_btn, { h: 58 });
  // This node and enchantEquipInfoNode both grow to fill the same panel and neither is hidden
  // here, so the view has to show the one that fits.
  const tipsNode = column({ grow: 1, justify: 'center', gap: gap.l }, [
    prop('book', 130),
    label(languages.equip_enchant_view_tips_desc, { colour: 'cream' }),
  ]);
  const equipNameLabel = label('', { look: 'rim', size: 30 });
  const attrListView = list<SlotEntry>(enchantRow, { h: 0, gap: ENCHANT_ROW.gap, draggable: false });
  const enchantAttrFullTipsNode = label(languages.equip_enchant_view_enchant_attr_is_full, { colour: 'gold', size: 'small' }).node;
  const enchantEquipInfoNode = column({ grow: 1, gap: gap.xs, align: 'stretch', justify: 'center' }, [
    equipNameLabel,
    attrListView,
    enchantAttrFullTipsNode,
  ]);
  const costItemLayoutNode = row({ h: 42, gap: gap.l, justify: 'center' });
  const enchantBtn = button('main', languages.equip_enchant_view_enchant_btn, { w: 280, h: 72, self: 'center' });
  const tools = row({ h: 84, pad: [0, 8], gap: gap.l, justify: 'between' }, [summary, quickUnEquipBtn, quickAddBtn, helpBtn]);
  const above = column({ grow: 1, align: 'stretch', gap: 8 }, [tools, free({ grow: 1 }, [circle])]);
  const facts = column({ h: 304, bg: 'popup', pad: [14, 30], gap: gap.s, align: 'stretch' }, [
    tipsNode,
    enchantEquipInfoNode,
    costItemLayoutNode,
  ]);
  const below = column({ align: 'stretch' }, [facts, enchantBtn]);
  // The facts panel already has a Sprite from its bg, but this column has none, and arrange needs
  // one to give it a frame on a wide screen.
  const ground = below.addComponent(Sprite);
  const look = { theme: 'enchanting', topBar: true, double: true, pad: [94, 14, 14, 14], gap: 8 } as const;
  const foot = row({ h: 72, justify: 'end', pin: footBar });
  // `below` lowers the panel on a wide screen, which leaves room for the change of power above it.
  const frame = fullScreen('附魔坊', look, [...halves(above, below, { below: 60 }), foot]);
  // Both branches set the same properties, so the page can switch back and forth between the
  // layouts. On a phone with 180 of extra height the circle is enlarged by 1.2, and from 270 on it
  // stays at 1.3.
  attach(frame.root, BothLooks, {
    arrange(isWide) {
      circle.y = isWide ? 0 : -20;
      // On a long phone the circle may reach the page's edges.
      enlarge(circle, isWide ? 1.12 : Math.min(1.3, 1 + extraHeight() / 900));
      // On a wide screen the tools stand at the foot, and leave the whole height to the circle.
      (isWide ? foot : above).add(tools, 0);
      // On a phone a change of power shows between the title and the buttons.
      above.need(Layout).set({ padTop: isWide ? 0 : 56 });
      // On a wide screen one frame holds both the facts and the button, since the back button isn't beside them.
      const edge = isWide ? 20 : 0;
      below.need(Layout).set({ gap: isWide ? gap.l : 8, padTop: edge, padRight: edge, padBottom: edge, padLeft: edge });
      ground.frame = isWide ? frameOf('popup') : null;
      facts.need(Sprite).frame = frameOf(isWide ? 'well' : 'popup');
    },
  });
  // Added last, so that when the view shows it, it lies over the whole page and keeps touches from
  // the controls.
  const raycastNode = frame.root.add(shield(node({ pin: edges, hidden: true })));
  // The view handles the close button itself, since it must stay open while a request is pending.
  return view({ root: frame.root }, EquipEnchantMainView, {
    spine,
    helpBtn,
    closeBtn: frame.closeBtn,
    enchantBtn,
    quickAddBtn,
    quickUnEquipBtn,
    attrSummaryBtn: summary.button,
    enchantEquipItem,
    enchantEquipMaterialItems,
    outLightEffect,
    tipsNode,
    enchantEquipInfoNode,
    equipNameLabel,
    attrListView,
    enchantAttrFullTipsNode,
    costItemLayoutNode,
    costItemPrefab: costItem,
    raycastNode,
  });
};
