/*
 * Builds the popup in which the player picks the hero to wish for. The container starts empty, and
 * the view gets the builder of a choice, which joins an item, a selection frame and a name into
 * one clickable column.
 */
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { PubUpHeroSelectItemView, PubUpHeroSelectView } from '#heroes/recruit/popups/PubUpHeroSelectView';
import { button, clickable } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { itemView } from '#kit/items';
import { attach, column, edges, node, stack, wrap } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

function itemPrefab(): Node {
  const propItemView = itemView({ size: 130 });
  // The frame fills the box of 140 around an item of 130, so 5 of it show on each side. Its green
  // disc sticks out 10 beyond the upper right corner.
  const selectFrame = node({ bg: 'chosen', pin: edges }, [
    stack({ w: 44, h: 44, bg: 'discGreen', pin: { right: -10, top: -10 } }, [sprite('check', 28)]),
  ]);
  const nameLabel = label('', { look: 'bold' });
  const root = column({ gap: gap.s }, [stack({ w: 140, h: 140 }, [propItemView, selectFrame]), nameLabel]);
  // The click area is the whole column, so a tap on the name counts as well as one on the picture.
  return attach(root, PubUpHeroSelectItemView, { clickBtn: clickable(root, 0.96), propItemView, selectFrame, nameLabel }).node;
}

export default () => {
  const itemContainer = wrap({ gap: gap.xl, lineGap: gap.m });
  const sureBtn = button('main', languages.common_confirm, { self: 'center', w: 240 });
  const frame = popup('心愿英雄', { theme: 'rateUp', motto: '许下心愿' }, [
    sheet({ pad: 22, gap: gap.l }, [label(languages.pub_up_recruit_lucky_tip, { self: 'center' }), itemContainer]),
    sureBtn,
  ]);
  return view(frame, PubUpHeroSelectView, { itemContainer, itemPrefab, sureBtn });
};
