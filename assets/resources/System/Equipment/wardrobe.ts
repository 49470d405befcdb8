/*
 * Builds the wardrobe screen: equipment slots around the wearer, and a panel of owned pieces below
 * with tabs by position. The slots are made once in the order of the positions and then dealt out
 * to two columns by number. Builders return their controls next to the root, so the calling screen
 * can attach its own view class. The refine frame, position tabs, round button and effect place
 * are exported for use elsewhere.
 */
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import type { EquipPropData } from '#equipment/gear/EquipPropData';
import { POSITIONS } from '#equipment/gear/positions';
import { EquipItemView } from '#equipment/wardrobe/EquipItemView';
import { EquipPickView } from '#equipment/wardrobe/EquipPickView';
import { languages } from '#framework/text/languages';
import { button, clickable, redDot } from '#kit/buttons';
import { halves, sheet } from '#kit/frames';
import { powerBand } from '#kit/heroes';
import { itemView } from '#kit/items';
import { grid, withSlots } from '#kit/lists';
import { attach, type Box, type Child, column, edges, free, node, type Picture, row, shield, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { choice, type Tabs, tabs } from '#kit/tabs';
import { gap } from '#kit/theme';

const SLOT_SIZE = 92;
const CELL_SIZE = 98;

/**
 * The name is looked up by a built key: position 3 reads refine_equipment_pos_3.
 */
const positionName = (position: number): string => languages[`refine_equipment_pos_${position}`];
/**
 * Tabs follow the order of the positions, so a tab's index is an index into that list, not a
 * position number.
 */
export const positionTabs = (): Tabs =>
  tabs(POSITIONS.map(positionName), { make: (text, box) => choice(text, { ...box, w: 60, h: 48 }), gap: 3 });

/** Where the flash plays when something is put into a slot. */
export const effectPlace = (): Node => free({ w: 1, h: 1, scale: 1.3 });

/** The frame of a refine grid, with its level at the upper right. */
export function refineMarks(size: number) {
  // Text sizes follow the frame: a slot of 92 gives 20 for the level and 17 for the plus.
  const levelTxt = label('', { look: 'count', size: Math.round(size / 4.6), colour: 'gold' });
  const plus = label('+', { look: 'count', size: Math.round(size / 5.4), colour: 'gold' });
  const badge = row({ bg: 'tag', pad: [0, 7], pin: { right: -8, top: -8 } }, [plus, levelTxt]);
  // The frame is 4 larger than its slot, so that it reaches past the edge, and starts hidden.
  const qualitySprite = sprite(null, size + 4, size + 4, { hidden: true });
  // As a child of the frame, the level badge is hidden and shown along with it.
  qualitySprite.node.add(badge);
  return { qualitySprite, levelTxt };
}

function slot(position: number): EquipPickView {
  // The picture number is derived from the position: position 3 shows 1300, dimmed, as a hint of
  // what belongs here.
  const shadow = () => sprite(pictureAt(`System/EquipmentIcon/${1000 + 100 * position}`), 54, 54, { tint: 'dim', opacity: 90 });
  const parts = {
    aura: sprite(null, SLOT_SIZE, SLOT_SIZE, { hidden: true }),
    icon: itemView({ hidden: true }),
    pickUp: stack({ w: SLOT_SIZE, h: SLOT_SIZE, hidden: true }, () => [
      shadow(),
      label(positionName(position), { colour: 'sky', size: 20, pin: { bottom: 5 } }),
    ]),
    lock: sprite('lock', 40, 40, { hidden: true }).node,
    effectParent: effectPlace(),
    redPointView: redDot(),
    ...refineMarks(SLOT_SIZE),
  };
  const { aura, icon, pickUp, lock, qualitySprite, effectParent, redPointView } = parts;
  // Order matters: later children lie over earlier ones, so the frame covers the icon, and the
  // effect and red dot stay on top. The level text is absent here because it already hangs in the
  // frame.
  const root = stack({ name: `slot${position}`, w: SLOT_SIZE, h: SLOT_SIZE, bg: 'slotNight' }, [
    aura,
    pickUp,
    lock,
    node({ w: 1, h: 1, scale: 0.85 }, [icon]),
    qualitySprite,
    effectParent,
    redPointView,
  ]);
  return attach(root, EquipPickView, { ...parts, clickBtn: clickable(root, 0.95) });
}

/**
 * The same background serves empty places and filled cells, which keeps the grid even.
 */
const emptyCell = (): Node => node({ w: CELL_SIZE, h: CELL_SIZE, bg: 'slot' });
function cell(): EquipItemView {
  const bg = emptyCell();
  const icon = itemView({ size: CELL_SIZE });
  return attach(node({ w: CELL_SIZE, h: CELL_SIZE }, [bg, icon]), EquipItemView, { bg, icon });
}

/** A round button with a word on its lower edge. */
export function roundButton(icon: Picture, text: string, box: Box = {}) {
  const dot = redDot({ right: 0, top: 0 });
  // The caller's box comes last and can replace the size or the disc.
  const root = stack({ w: 76, h: 76, bg: 'discGold', ...box }, [
    sprite(icon, 46),
    label(text, { look: 'rim', size: 20, pin: { bottom: -8 } }),
    dot,
  ]);
  return { root, dot, button: clickable(root) };
}

/** Slots to both sides of the wearer, who stands among `behind`, and the pieces in a panel of `height` below. */
export function wardrobe(height: number, behind: readonly Child[] = []) {
  const slots = POSITIONS.map(slot);
  const power = powerBand({ pin: { bottom: 2 } });
  const attr = roundButton('icon/scroll-unfurled/paper', '属性');
  const positionBar = positionTabs();
  // Positions count from 1 and the array from 0, so position 7 takes slots[6]. This relies on the
  // positions being listed in order from 1. The optional last child gets a box of slot size, so
  // four slots and a button stand as tall as five slots.
  const side = (positions: readonly number[], pin: Box['pin'], last?: Child) =>
    column({ gap: 9, pin }, [...positions.map(position => slots[position - 1]), last && stack({ w: SLOT_SIZE, h: SLOT_SIZE }, [last])]);
  // An empty point where the wearer's figure is put later.
  const equipSpineParent = free({ w: 1, h: 1, pin: {} });
  // The stage ends 4 above the panel: with a height of 500, its bottom edge is at 504.
  const stage = free({ pin: { ...edges, bottom: height + 4 } }, [
    ...behind,
    equipSpineParent,
    power,
    side([1, 2, 3, 7, 8], { left: 74, bottom: 4 }),
    side([4, 5, 6, 9], { right: 74, bottom: 4 }, attr),
  ]);

  // Places without a piece are filled with empty cells of the same size.
  const listView = withSlots(grid<EquipPropData | null>(cell, { grow: 1, gap: 6, cellGap: 6 }), CELL_SIZE, emptyCell);
  const resonceAttrText = label('', { colour: 'gold', size: 20, w: 420, align: 'left' });
  const resonce = row({ gap: gap.s }, [sprite('icon/sparkles/gold', 28), resonceAttrText]);
  const onekeyPickBtn = button('main', '一键佩戴', { w: 176, h: 60 });
  const panel = column({ h: height, bg: 'popup', pad: [18, 18, 16, 18], gap: 8, align: 'stretch', pin: { left: 0, right: 0, bottom: 0 } }, [
    positionBar,
    sheet({ pad: 8 }, [listView]),
    row({}, [resonce, space(), onekeyPickBtn]),
  ]);
  const parts = { slots, listView, resonce, resonceAttrText, onekeyPickBtn, equipSpineParent };
  // The tab dots are returned apart from the parts, as they are not fields for the view to receive
  // by name.
  return {
    root: free({ pin: edges }, halves(stage, shield(panel), { isTall: true })),
    tabDots: positionBar.tabs.map(({ dot }) => dot),
    parts: { ...parts, attrTabGroup: positionBar.group, power: power.value, attrBtn: attr.button },
  };
}
