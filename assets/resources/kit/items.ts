import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { Layout } from '#engine/layout/layout';
import { RewardPreviewItem, RewardPreviewTipsView } from '#items/rewards/previews';
import { PropItemListItem } from '#items/widget/PropItemListItem';
import { ITEM_SIZE, PropItemView } from '#items/widget/PropItemView';
import { RewardStrip } from '#items/widget/RewardStrip';
import { clickable } from './buttons';
import { scroll } from './lists';
import { type Area, attach, type Box, edges, node, row, stack, wrap } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

const full = { w: ITEM_SIZE, h: ITEM_SIZE };

const appear = new Clip({
  name: 'PropItemView_appear',
  tracks: [track('', 'scale', [0, 0.3], [0.25, 1, 'backOut']), track('', 'opacity', [0, 0], [0.1, 255])],
});

const luckyTag = () => stack({ bg: 'tagGold', pad: [1, 8], pin: { left: -4, top: -6 } }, [label('幸运', { look: 'rim', size: 20 })]);

const clipMark = () => sprite('icon/jigsaw-piece/paper', 32).node;

/** One item with its tip, `size` wide and high: `view.show(loot)` fills it. */
export function itemView({ size = ITEM_SIZE, ...box }: Omit<Box, 'w' | 'h' | 'scale'> & { size?: number } = {}): PropItemView {
  const bgSprite = sprite(null, ITEM_SIZE);
  const propIconSprite = sprite(null, 74);
  const propCountLabel = label('', { look: 'count', size: 24, w: 84, align: 'right' });
  propCountLabel.node.setPosition(-2, (propCountLabel.node.height - ITEM_SIZE) / 2 + 3);
  // Bare nodes with fixed positions. A page shows dozens of items, and layouts would be slow.
  const content = node(full, [bgSprite, propIconSprite, propCountLabel]);
  const topParent = node(full);
  const face = node(full, [content, topParent]);
  const body = node({ ...full, scale: size / ITEM_SIZE }, [face]);
  return attach(stack({ name: 'PropItemView', w: size, h: size, ...box }, [body]), PropItemView, {
    clickBtn: clickable(face, 0.94),
    appearClip: appear,
    luckyTag,
    clipMark,
    body,
    content,
    bgSprite,
    propIconSprite,
    propCountLabel,
    topParent,
  });
}

export interface StripLook extends Area {
  /** The width and height of one item. */
  size?: number;
  /** The number of items above which the row scrolls sideways. By default all stand in one row, unless `columns` is given. */
  scrollAbove?: number;
  /** The width beyond which the row scrolls. Use it where something stands beside the items. */
  room?: number;
}
/** Items in a row, or with `columns` in a grid: `strip.show(loots)` fills it. */
export function rewardStrip({ size = 80, gap: between = gap.s, columns, scrollAbove, room, ...area }: StripLook = {}): RewardStrip {
  const settings = { size, gap: between };
  if (scrollAbove || room) {
    const edge = room ? 0 : between / 2;
    const scrollView = scroll({ horizontal: true, w: 0, h: size + 2 * gap.s, gap: between, pad: [0, edge] }, []);
    return attach(row(room ? { h: size, ...area } : area, [scrollView]), RewardStrip, {
      ...settings,
      container: scrollView.content,
      scrollView,
      edge,
      // Shows a part of the next item as a sign that the strip scrolls.
      room: room ?? ((scrollAbove ?? 0) + RewardStrip.peek) * (size + between),
    });
  }
  const container = columns
    ? wrap({ gap: between, columns, self: 'center', justify: 'start', ...area })
    : row({ h: area.pad ? undefined : size, gap: between, ...area });
  return attach(container, RewardStrip, { ...settings, container });
}

const smallPopup = new Clip({ name: 'SmallPopup', tracks: [track('', 'scale', [0, 0.5], [0.18, 1, 'backOut'])] });

/** A bubble to put over a chest; hidden at first. */
export function rewardBubble(box: Box = {}): RewardPreviewTipsView {
  const container = rewardStrip({ size: ITEM_SIZE * 0.7, gap: 10 });
  const maskBtn = clickable(node({ pin: edges }), 1);
  const arrow = sprite('tipArrow', 28, 16, { pin: { bottom: -13 }, scale: -1 });
  const root = row({ bg: 'tipCard', pad: [12, 14], hidden: true, ...box }, [container, arrow, maskBtn]);
  const nodeAnimation = attach(root, ClipAnimation, { clips: [smallPopup] });
  return attach(root, RewardPreviewTipsView, { container, maskBtn, nodeAnimation, layout: root.need(Layout) });
}

/** An item's bare icon with its count beside it. */
export function rewardAmount({ size = 36, formatStr = '', ...box }: Box & { size?: number; formatStr?: string } = {}): RewardPreviewItem {
  const icon = sprite(null, size);
  const numTxt = label('', { look: 'rim', size: Math.round(size * 0.6) });
  return attach(row({ gap: gap.xs, ...box }, [icon, numTxt]), RewardPreviewItem, { icon, numTxt, formatStr });
}

/** A row of rewards for a list: `createReward(records)` fills it. */
export function rewardRow(look: StripLook = {}): PropItemListItem {
  const rewardContainer = rewardStrip(look);
  return attach(row({ justify: 'center' }, [rewardContainer]), PropItemListItem, { rewardContainer });
}
