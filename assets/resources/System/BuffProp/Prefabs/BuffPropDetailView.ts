/*
 * Builds the popup that lists the buffs now in effect, with their number below and a text for the
 * empty case. The list takes `buff` as its row factory, and `BuffPropDetailView` receives the
 * list, the number and the empty text.
 */
import { theme } from '#art/scenes/themes';
import { BuffPropDetailItem, BuffPropDetailView } from '#items/potions/BuffPropDetailView';
import type { BuffPropItemData } from '#items/potions/BuffPropItemData';
import { popup, sheet } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { list } from '#kit/lists';
import { attach, column, edges, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

/**
 * Rows are built blank, with no icon and empty texts, and `BuffPropDetailItem` gets the parts to
 * fill. The coloured card is a child pinned to the edges of the root, so the item can treat
 * `content` apart from the root that holds its place in the list.
 */
function buff(): BuffPropDetailItem {
  const icon = sprite(null, 62);
  const timer = countdown('', { bg: 'tag', pad: [4, 12] });
  const descText = label('', { look: 'bold', size: 26 });
  const rateText = label('', { look: 'bold', colour: 'good', size: 22 });
  const content = row({ pin: edges, bg: 'card', pad: [0, 18, 0, 12], gap: 16 }, [
    stack({ w: 80, h: 80, bg: 'slotNight' }, [icon]),
    column({ grow: 1, align: 'start' }, [descText, rateText]),
    timer,
  ]);
  return attach(stack({ h: 104 }, [content]), BuffPropDetailItem, { content, icon, descText, rateText, timer });
}

export default () => {
  // Two rows of 104 and the gap of 8 take 216 of the 224, so a third row already goes beyond the
  // visible height.
  const listView = list<BuffPropItemData>(buff, { h: 224, gap: 8 });
  const countText = label('', { look: 'rim' });
  const emptyTip = label('当前没有生效中的增益', { colour: 'soft', pin: {} }).node;
  const frame = popup('当前增益', { w: 620, theme: theme('forest', '#8c6cf0', 'mage', 'potion', 'book'), motto: '药力正浓' }, [
    sheet({ pad: 10 }, [listView, emptyTip]),
    row({ justify: 'center', gap: gap.s }, [label('生效中', { colour: 'sky', size: 22 }), countText]),
    closeHint(),
  ]);
  return view(frame, BuffPropDetailView, { listView, countText, emptyTip });
};
