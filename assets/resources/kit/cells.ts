import { type Node, NodeEvent } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import type { BaseButton } from '#ui/views/BaseButton';
import { RankLine } from '#ui/widgets/ranks/RankLine';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { clickable, redDot } from './buttons';
import { attach, type Box, type Child, column, frameOf, type Picture, row, signOf, space, stack } from './node';
import { headIcon } from './portraits';
import { label, sprite } from './show';
import { gap, type Quality } from './theme';

export interface ItemCell {
  readonly root: Node;
  readonly frame: Sprite;
  readonly icon: Sprite;
  readonly count: Label;
  readonly dot: RedDotItemView;
  readonly ticked: Sprite;
  readonly chosen: Sprite;
}
/** A cell for an item, a piece of equipment or a reward. `ticked` marks what the player has received. */
export function itemCell(options: Box & { icon?: Picture; quality?: Quality; count?: string } = {}): ItemCell {
  const { icon: picture = null, quality = 1, count: amount = '', ...box } = options;
  const size = box.w ?? 88;
  const frame = sprite(`quality${quality}`, size);
  const icon = sprite(picture, Math.round(size * 0.7));
  const count = label(amount, { look: 'count', size: Math.round(size * 0.24), pin: { right: 8, bottom: 4 } });
  const ticked = sprite('check', Math.round(size * 0.5), undefined, { pin: {}, hidden: true });
  const chosen = sprite('chosen', size, size, { pin: {}, hidden: true });
  const dot = redDot();
  return { root: stack({ w: size, h: size, ...box }, [frame, icon, count, ticked, chosen, dot]), frame, icon, count, dot, ticked, chosen };
}

export interface HeadCell {
  readonly root: Node;
  readonly frame: Sprite;
  readonly head: Sprite;
  readonly level: Label;
  readonly title: Sprite;
}
/** A player's or hero's face. */
export function headCell(options: Box & { head?: Picture; quality?: Quality; level?: string } = {}): HeadCell {
  const { head: picture = null, quality = 1, level: text = '', ...box } = options;
  const size = box.w ?? 84;
  const frame = sprite(`quality${quality}`, size);
  const head = sprite(picture, Math.round(size * 0.86));
  const level = label(text, { look: 'rim', size: Math.round(size * 0.23), pin: { bottom: -4 } });
  const title = sprite(null, Math.round(size * 0.42), undefined, { pin: { left: -10, top: -10 } });
  return { root: stack({ w: size, h: size, ...box }, [frame, head, title, level]), frame, head, level, title };
}

export interface AttributeRow {
  readonly root: Node;
  readonly icon: Sprite;
  readonly name: Label;
  readonly value: Label;
  /** The next value, or the difference to it. */
  readonly gain: Label;
}
export function attributeRow(icon: Picture | null, name: string, value: string, options: Box & { gain?: string } = {}): AttributeRow {
  const { gain: more = '', ...box } = options;
  const parts = {
    icon: sprite(icon, 30),
    name: label(name, { colour: 'soft', size: 22 }),
    value: label(value, { look: 'bold', size: 22 }),
    gain: label(more, { look: 'bold', colour: 'good', size: 22 }),
  };
  return {
    root: row({ h: 40, gap: gap.s, pad: [0, 12], bg: 'card', ...box }, [parts.icon, parts.name, space(), parts.value, parts.gain]),
    ...parts,
  };
}

/** The rank in a `RankLine`: a medal, a number or "not listed". Returns the parts and the node that holds them. */
export function rankMark() {
  const parts = {
    medals: ([1, 2, 3] as const).map(rank => frameOf(`medal${rank}`)),
    medal: sprite(null, 52, 60),
    place: label('', { look: 'place', size: 32 }),
    notListed: label('', { colour: 'soft', size: 'small' }),
  };
  return { root: stack({ w: 64, h: 60 }, [parts.medal, parts.place, parts.notListed]), parts };
}

/** A line of a rank board. `more` is placed after its value. */
export function rankRow(box: Box = {}, more: readonly Child[] = []): RankLine {
  const mark = rankMark();
  const head = headIcon({ w: 80 });
  const nameLabel = label('', { look: 'bold', size: 26, align: 'left' });
  const detailLabel = label('', { colour: 'soft', size: 'small' });
  const valueLabel = label('', { look: 'bold', colour: 'power', size: 26 });
  const root = row({ h: 108, bg: 'card', pad: [0, 22, 0, 14], gap: 16, ...box }, [
    mark,
    head,
    column({ gap: gap.xs, align: 'start' }, [nameLabel, detailLabel]),
    space(),
    valueLabel,
    ...more,
  ]);
  return attach(root, RankLine, { ...mark.parts, head, nameLabel, detailLabel, valueLabel });
}

export interface MenuIcon {
  readonly root: Node;
  readonly button: BaseButton;
  readonly icon: Sprite;
  readonly caption: Label;
  readonly dot: RedDotItemView;
}
/** The button of a feature on the map's screen. */
export function menuIcon(icon: Picture | null, text: string, box: Box = {}): MenuIcon {
  const w = box.w ?? 76;
  const picture = sprite(icon && signOf(icon), Math.round(w * 0.64));
  const caption = label(text, { look: 'rim', size: 'small', pin: { bottom: -14 } });
  const dot = redDot({ right: 0, top: 0 });
  // The caption juts out below the disc. Only nodes with listeners can be touched, so it gets one. The touch then goes on to the button.
  caption.node.on(NodeEvent.TouchStart, () => {});
  const root = stack({ w, h: w, bg: 'disc', ...box }, [picture, caption, dot]);
  return { root, button: clickable(root), icon: picture, caption, dot };
}
