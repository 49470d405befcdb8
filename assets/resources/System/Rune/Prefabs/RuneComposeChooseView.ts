/*
 * Builds the popup for choosing runes to combine: quality tabs, a grid of runes with tick boxes, a
 * count of the chosen ones and two buttons. The grid makes its cells with `cell`, and
 * RuneComposeChooseView gets the grid, the tab group and the texts to fill. A note for an empty
 * quality lies in the same tabbed area as the grid.
 */
import { RuneComposeChooseItem, RuneComposeChooseView } from '#equipment/runes/RuneComposeChooseView';
import { RUNE_QUALITIES } from '#equipment/runes/RuneConst';
import type { RunePropData } from '#equipment/runes/RunePropData';
import { languages } from '#framework/text/languages';
import { button, clickable } from '#kit/buttons';
import { popup, tabbed } from '#kit/frames';
import { emptyNote } from '#kit/gear';
import { itemView } from '#kit/items';
import { grid } from '#kit/lists';
import { attach, column, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { tab, tabs } from '#kit/tabs';
import { view } from '#resources/Common/view';

/**
 * Makes one cell of the grid. Its 186 of height hold 12 of padding, the item's 112 and the tick
 * box's 58, which leaves 4 to spare, so a larger item needs a taller cell.
 */
function cell(): RuneComposeChooseItem {
  const propItemView = itemView({ size: 112 });
  const selectNode = sprite('checkBoxOn', 40, 40, { hidden: true }).node;
  // The touch area is 136 by 58 although the box drawn is only 40, which makes it easier to hit.
  // The tick lies over the empty box, so only the tick has to be switched.
  const selectBtn = clickable(stack({ w: 136, h: 58 }, [sprite('checkBox', 40), selectNode]));
  return attach(column({ w: 140, h: 186, bg: 'card', pad: [12, 0, 0, 0] }, [propItemView, selectBtn]), RuneComposeChooseItem, {
    propItemView,
    selectBtn,
    selectNode,
  });
}

export default () => {
  // Tabs follow the order of RUNE_QUALITIES, and each quality needs a text under `hero_quality_`
  // and its number. The view gets the group without the qualities, so a tab's position is what
  // leads back to one.
  const qualities = tabs(
    RUNE_QUALITIES.map(quality => languages[`hero_quality_${quality}`]),
    { make: (text, box) => tab(text, { ...box, w: 100 }) },
  );
  const listView = grid<RunePropData>(cell, { grow: 1, gap: 8, cellGap: 8 });
  // The note is pinned, so it floats over the grid and takes no room from it. It starts hidden,
  // and the view shows it when there is nothing to list.
  const emptyNode = stack({ pin: {}, hidden: true }, [emptyNote('没有这个品质的闲置符文')]);
  const selectCountText = label('', { look: 'rim', colour: 'gold' });
  const cancelBtn = button('other', languages.common_cancel);
  const confirmBtn = button('main', languages.common_confirm);
  const frame = popup('选择符文', { h: 800 }, [
    tabbed(qualities, { pad: 8 }, [listView, emptyNode]),
    selectCountText,
    row({ gap: 40, justify: 'center' }, [cancelBtn, confirmBtn]),
  ]);
  return view(frame, RuneComposeChooseView, {
    listView,
    emptyNode,
    qualityTabGroup: qualities.group,
    selectCountText,
    confirmBtn,
    cancelBtn,
  });
};
