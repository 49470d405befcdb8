/*
 * Holds the building blocks shared by the handbook's screens: the goal with its bar and chest, the
 * picture of an entry, the cell for grids, and the head and frame of its pop-ups. They build on
 * one another: a store frame contains a head, and a head contains the same picture as a cell. The
 * pop-up blocks return a root and the named parts, which callers spread into their view.
 */
import { theme } from '#art/scenes/themes';
import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import { pictureAt } from '#engine/assets/picture';
import { AffixRow } from '#equipment/gear/AffixLine';
import { IllustratedClipItem } from '#heroes/growth/handbook/views/IllustratedClipItem';
import { groupRow } from '#heroes/growth/handbook/views/IllustratedClipListItem';
import { RewardGoal } from '#heroes/growth/handbook/views/RewardGoal';
import { AFFIX_ROW, type StoredPiece } from '#heroes/growth/handbook/views/storeViews';
import { button, clickable } from '#kit/buttons';
import { attributeRow } from '#kit/cells';
import { bar } from '#kit/controls';
import { heading, sheet } from '#kit/frames';
import { affixParts } from '#kit/gear';
import { tipCard } from '#kit/itemTips';
import { list } from '#kit/lists';
import { type Area, attach, type Child, column, free, row, stack } from '#kit/node';
import { chest } from '#kit/rewards';
import { auxiliaryCell } from '#kit/runes';
import { scenePath } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { at } from '#resources/Common/shows/show';

const library = theme('hall', '#2c8c6c', null);
const card = { w: 148, h: 174 };

/**
 * `before` puts children in front of the bar. `area` is spread last, so a caller can override the
 * gap and the centring as well as set a size.
 */
export function rewardGoal(w: number, area: Area = {}, before: readonly Child[] = []): RewardGoal {
  const line = bar(w, { h: 28, colour: 'gold' });
  const box = chest({ name: 'goalChest', w: 68 });
  // The chest serves as a button here, so its number is switched off.
  box.numNode.active = false;
  const root = row({ gap: gap.m, justify: 'center', ...area }, [...before, line, box]);
  return attach(root, RewardGoal, { bar: line.bar, numTxt: line.label, rewardBtn: box.btn, chest: box });
}

/**
 * The names of the returned keys are those that `IllustratedClipItem` takes as parts, so both
 * callers can pass the result on as it is.
 */
function picture(w: number, h: number, top: number) {
  const qulityImg = sprite(null, w, h);
  const propIcon = sprite(null, 112);
  const upSprite = sprite(null, 56);
  const content = stack({ w, h }, [qulityImg, stack({ pin: { top } }, [propIcon, upSprite])]);
  return { content, qulityImg, propIcon, upSprite };
}

export function entryCell(): IllustratedClipItem {
  const parts = picture(card.w, card.h, 12);
  // Two equal labels, the name and its shadow, which need the same text. Their width is 148 - 18 =
  // 130, just inside the plate of 134.
  const [nameTxt, nameTxtShadow] = [0, 1].map(() => label('', { look: 'bold', size: 20, w: card.w - 18 }));
  const tipsTxt = label('', { look: 'bold', size: 20, colour: 'lime' });
  const tipsNode = stack({ bg: 'tag', pad: [1, 10], pin: { top: -2 } }, [tipsTxt]);
  const plate = free({ w: card.w - 14, h: 36, bg: 'card', pin: { bottom: 12 } }, [at(0, -1, nameTxtShadow), nameTxt]);
  // The cell is 8 wider than its card, 156 in all. The grid of a group counts on this width and on
  // `groupRow.line` for the height.
  const root = stack({ name: 'entry', w: card.w + 8, h: groupRow.line }, [parts.content, plate, tipsNode]);
  return attach(root, IllustratedClipItem, { ...parts, btn: clickable(root, 0.95), nameTxt, nameTxtShadow, tipsNode, tipsTxt });
}

/** The head of the pop-ups about one entry. */
export function entryHead(more: readonly Child[] = []) {
  const pictured = picture(136, 144, 14);
  // This item gets the picture parts alone, without button, name or tip. Code in
  // `IllustratedClipItem` that uses those must allow for their absence.
  const itemView = attach(stack({}, [pictured.content]), IllustratedClipItem, pictured);
  const nameTxt = label('', { look: 'graded', size: 32 });
  const statusTxt = label('', { look: 'rim', size: 22 });
  const numTxt = label('', { look: 'rim', size: 22, colour: 'gold' });
  const root = row({ bg: pictureAt(scenePath('banner', library)), tint: 0x707c98, pad: [18, 22], gap: gap.l }, [
    itemView,
    column({ grow: 1, gap: gap.s, align: 'start' }, [nameTxt, row({ gap: gap.m }, [statusTxt, numTxt]), ...more]),
  ]);
  const descTxt = label('', { size: 22, colour: 'sky', wrap: true, align: 'left' });
  // The description and the store button are returned without a parent, because each pop-up puts
  // them in a different place below its own content.
  return { root, parts: { itemView, nameTxt, statusTxt, numTxt, descTxt, storeBtn: button('main', '存入') } };
}

export function storeFrame(more: readonly Child[] = []) {
  const head = entryHead(more);
  const attack = attributeRow('icon/broadsword/steel', '攻击', '', { grow: 1 });
  const hp = attributeRow('icon/hearts/red', '生命', '', { grow: 1 });
  // The list calls this for its rows. The row and the list share `AFFIX_ROW.h`, so change the
  // height there and not in one of them.
  const affix = (): AffixRow => {
    const [root, parts] = affixParts({ h: AFFIX_ROW.h, explains: false });
    return attach(root, AffixRow, { ...parts });
  };
  const attrListView = list<AttributeItemData>(affix, { h: AFFIX_ROW.h, gap: AFFIX_ROW.gap });
  // The cells are 108 in a strip 112 high, which leaves 4 spare. A selected cell stands for the
  // piece to be stored.
  const listView = list<StoredPiece>(() => auxiliaryCell(108), { h: 112, horizontal: true, selectable: true, gap: gap.xs });
  const frame = tipCard({ w: 620 }, [
    head.root,
    sheet({ grow: 0 }, [row({ gap: gap.m }, [attack, hp]), attrListView, heading('选择要存入的一件'), listView]),
    head.parts.descTxt,
    row({ justify: 'center' }, [head.parts.storeBtn]),
  ]);
  // The numbers of the two attribute rows are passed on under the names the store views use, next
  // to all the parts of the head.
  return { frame, parts: { ...head.parts, atkNumTxt: attack.value, hpNumTxt: hp.value, attrListView, listView } };
}
