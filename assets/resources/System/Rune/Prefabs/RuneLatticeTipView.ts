/*
 * Builds the tip card for one socket: the rune's head, its random attributes, a grid of runes to
 * choose from and a button to set or remove one. The head brings its own lock button and texts,
 * which are passed on to RuneLatticeTipView one by one. Attribute rows and grid cells are filled
 * in by the view.
 */
import { RuneLatticeTipItem, RuneLatticeTipView } from '#equipment/runes/RuneLatticeTipView';
import type { RunePropData } from '#equipment/runes/RunePropData';
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { heading, sheet } from '#kit/frames';
import { itemView } from '#kit/items';
import { tipCard } from '#kit/itemTips';
import { grid } from '#kit/lists';
import { attach, column, stack } from '#kit/node';
import { runeHead } from '#kit/runes';
import { view } from '#resources/Common/view';

/**
 * Makes one grid cell. The item keeps its default size, centred in a box of 90.
 */
function candidate(): RuneLatticeTipItem {
  const propItemView = itemView();
  return attach(stack({ w: 90, h: 90 }, [propItemView]), RuneLatticeTipItem, { propItemView });
}

export default () => {
  const head = runeHead();
  // The height is fixed, so the card keeps its size however many attributes a rune has. Rows of 38
  // with gaps of 4 need 5 × 38 + 4 × 4 = 206, which is exactly five.
  const attrParent = column({ h: 206, gap: 4, align: 'stretch' });
  // Cells of 90 with gaps of 2 repeat every 92, so 230 shows two rows and half of a third, a sign
  // that the list can be scrolled.
  const listView = grid<RunePropData>(candidate, { h: 230, gap: 2, cellGap: 2 });
  const pickUpBtn = button('main', '镶嵌');
  const pickDownBtn = button('other', '卸下', { hidden: true });
  // Both buttons share one box of 66, and setting is the one visible at first. The view must swap
  // them together, or they would overlap or leave the box empty.
  const card = tipCard({ w: 640, gap: 12 }, [
    head,
    sheet({ grow: 0, gap: 8 }, [heading(languages.illustrated_random_attr_info), attrParent]),
    column({ bg: 'well', pad: 10, align: 'stretch' }, [listView]),
    stack({ h: 66 }, [pickUpBtn, pickDownBtn]),
  ]);
  // The head calls its node `unlock`, while the view's field is `unLock`, so these two can't be
  // passed in short form.
  return view(card, RuneLatticeTipView, {
    propItemView: head.icon,
    runeName: head.name,
    runeMainAttrValue: head.main,
    runeScore: head.score,
    lockBtn: head.lockBtn,
    lock: head.lock,
    unLock: head.unlock,
    attrParent,
    listView,
    pickUpBtn,
    pickDownBtn,
  });
};
