/*
 * Builds the full-screen bag: tabs on top, a scrolling grid of cells, and a bar with the item
 * count and two bulk buttons. The grid is a list of rows, and each row holds a fixed number of
 * cells. A cell contains all its possible faces at once, and `BagGridItemView` decides which of
 * them shows.
 */
import { theme } from '#art/scenes/themes';
import { BAG_COLUMNS } from '#items/bag/BagData';
import type { BagGridItemData } from '#items/bag/BagGridItemData';
import { BagGridItemView, BagGridView } from '#items/bag/BagGridView';
import { BagMainView } from '#items/bag/BagMainView';
import { button, clickable } from '#kit/buttons';
import { fullScreen, sheet } from '#kit/frames';
import { itemView } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { tab } from '#kit/tabs';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

const size = 116;
const between = 14;
const square = { w: size, h: size };

function cell(): BagGridItemView {
  const unlockLevelText = label('', { look: 'rim', size: 'small' });
  // The faces lie on top of each other over the bare slot and all start hidden. The keys double as
  // field names of the component.
  const faces = {
    unlockObj: column({ ...square, bg: 'slotNight', justify: 'center', hidden: true }, [sprite('lockGrey', 44), unlockLevelText]),
    canGetObj: stack({ ...square, bg: 'slotNight', hidden: true }, () => [sprite('lock', 44)]),
    tipCanGetObj: stack({ ...square, bg: 'slotAdd', hidden: true }, () => [
      label('解锁', { look: 'rim', size: 'small', pin: { bottom: 6 } }),
    ]),
    propItemView: itemView({ size, hidden: true }),
  };
  // `Object.values` keeps the order of the keys, so the item view is drawn last, above the other
  // faces.
  const root = stack({ ...square, bg: 'slot' }, Object.values(faces));
  // The root itself is the button, so a tap works on the whole cell whichever face is showing.
  return attach(root, BagGridItemView, { ...faces, unlockLevelText, clickBtn: clickable(root, 0.96) });
}

function gridRow(): BagGridView {
  const bagGridItemViews = Array.from({ length: BAG_COLUMNS }, cell);
  // Each cell brings one gap with it and the last gap is taken off again. With five columns, for
  // example, that is 5 × 130 - 14 = 636 pixels.
  const root = row({ w: BAG_COLUMNS * (size + between) - between, h: size, gap: between }, bagGridItemViews);
  return attach(root, BagGridView, { bagGridItemViews });
}

export default () => {
  // Longer names get a larger share of the width: two characters give a weight of 4, four
  // characters give 6.
  const named = (text: string) => tab(text, { grow: text.length + 2 }).tab;
  // The order of the keys is the order of the tabs from left to right, because the row below is
  // filled with `Object.values(tabs)`.
  const tabs = {
    propBtn: named('道具'),
    equipBtn: named('女神装备'),
    heroequipBtn: named('英雄装备'),
    runeBtn: named('符文'),
    avatorBtn: named('神器'),
  };
  // One entry of this list is an array with the data of a whole row, not of a single cell, so the
  // data has to be split into rows beforehand.
  const listView = list<readonly BagGridItemData[]>(gridRow, { grow: 1, gap: between, padStart: 8, padEnd: 8 });
  const totalNumText = label('', { look: 'rim' });
  const equipOneKeyIdentityBtn = button('other', '一键鉴定', { w: 170 });
  const oneKeyBtn = button('lose', '一键分解', { w: 170 });
  const frame = fullScreen('背包', { theme: theme('hall', '#8c6a3c', null), topBar: true, double: true, gap: 0 }, [
    row({ pad: [0, 8], gap: gap.xs }, Object.values(tabs)),
    sheet({ pad: [10, 8] }, [listView]),
    row({ h: 72, gap: gap.m, pin: { left: 106, right: 14, bottom: 14 } }, [
      row({ h: 48, bg: 'pill', pad: [0, 18, 0, 10], gap: gap.s }, [sprite('icon/backpack/bronze', 34), totalNumText]),
      space(),
      equipOneKeyIdentityBtn,
      oneKeyBtn,
    ]),
  ]);
  return view(frame, BagMainView, { ...tabs, listView, totalNumText, equipOneKeyIdentityBtn, oneKeyBtn });
};
