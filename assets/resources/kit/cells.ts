import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import type { BaseButton } from '#ui/views/BaseButton';
import type { StarListView } from '#ui/widgets/props/StarListView';
import { RankLine } from '#ui/widgets/ranks/RankLine';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { type ButtonParts, buttonParts, clickable, redDot } from './buttons';
import { type BarParts, bar } from './controls';
import { attach, type Box, type Child, column, frameOf, type Picture, row, space, stack } from './node';
import { headIcon } from './portraits';
import { label, sprite } from './show';
import { stars } from './stars';
import { gap, type Quality } from './theme';

/** The frame of a grade, for cells that are filled while the game runs. */
export const qualityFrame = (grade: Quality) => frameOf(`quality${grade}`);

export interface ItemCell {
  readonly root: Node;
  readonly frame: Sprite;
  readonly icon: Sprite;
  readonly count: Label;
  readonly dot: RedDotItemView;
  readonly ticked: Sprite;
  readonly chosen: Sprite;
}
/** A good, a piece of equipment, a reward. `ticked` marks what was received. */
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

export interface HeroCard {
  readonly root: Node;
  readonly button: BaseButton;
  readonly frame: Sprite;
  readonly head: Sprite;
  readonly kind: Sprite;
  readonly name: Label;
  readonly level: Label;
  readonly stars: StarListView;
  readonly dot: RedDotItemView;
  readonly chosen: Sprite;
}
export function heroCard(
  options: Box & { head?: Picture; kind?: Picture; quality?: Quality; name?: string; level?: string; stars?: number } = {},
): HeroCard {
  const { head: face = null, kind: sign = null, quality = 1, level: grade = '', stars: lit = 0, name: text = '', ...box } = options;
  const [frame, head] = [sprite(`quality${quality}`, 128), sprite(face, 112)];
  const kind = sprite(sign, 38, 38, { pin: { left: -8, top: -8 } });
  const level = label(grade, { look: 'rim', size: 'small' });
  const name = label(text, { look: 'bold', w: 136 });
  const starList = stars(28, { count: lit });
  const chosen = sprite('chosen', 156, 216, { pin: {}, hidden: true });
  const dot = redDot();
  const plate = stack({ bg: 'tag', pad: [2, 10], pin: { bottom: -8 } }, [level]);
  const root = column({ w: 156, h: 216, bg: 'card', pad: [14, 10, 8, 10], gap: gap.xs, ...box }, [
    stack({ w: 128, h: 128 }, [frame, head, kind, plate]),
    space(),
    name,
    starList,
    chosen,
    dot,
  ]);
  return { root, button: clickable(root), frame, head, kind, name, level, stars: starList, dot, chosen };
}

export interface AttributeRow {
  readonly root: Node;
  readonly icon: Sprite;
  readonly name: Label;
  readonly value: Label;
  /** What it will be, or by how much it grows. */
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

/** A medal, a number or "not listed": the parts of a `RankLine` that tell the rank, and the node that holds them. */
export function rankMark() {
  const parts = {
    medals: ([1, 2, 3] as const).map(rank => frameOf(`medal${rank}`)),
    medal: sprite(null, 52, 60),
    place: label('', { look: 'count', size: 32 }),
    notListed: label('', { colour: 'soft', size: 'small' }),
  };
  return { root: stack({ w: 64, h: 60 }, [parts.medal, parts.place, parts.notListed]), parts };
}

/** A line of a rank board; `more` stands behind its value. */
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

export interface TaskRow {
  readonly root: Node;
  readonly title: Label;
  readonly bar: BarParts;
  /** Takes the item cells. */
  readonly rewards: Node;
  readonly go: ButtonParts;
  readonly claim: ButtonParts;
  readonly done: Sprite;
}
export function taskRow(texts: { title?: string; go: string; claim: string }, box: Box = {}): TaskRow {
  const title = label(texts.title, { look: 'bold', size: 'text', w: 380, align: 'left' });
  const progress = bar(300, { h: 22 });
  const rewards = row({ gap: gap.s, h: 64 });
  const [go, claim] = [buttonParts('blue', texts.go, { small: true }), buttonParts('gold', texts.claim, { small: true, hidden: true })];
  const done = sprite('check', 52, 52, { hidden: true });
  const root = row({ h: 152, bg: 'card', pad: [10, 18], gap: gap.m, ...box }, [
    column({ grow: 1, gap: gap.s, align: 'start' }, [title, progress, rewards]),
    stack({ w: 120 }, [go, claim, done]),
  ]);
  return { root, title, bar: progress, rewards, go, claim, done };
}

export interface Currency {
  readonly root: Node;
  readonly button: BaseButton;
  readonly icon: Sprite;
  readonly count: Label;
  readonly plus: Sprite;
}
/** How much of something the player has; the plus gets more. */
export function currency(icon: Picture | null, options: Box & { count?: string } = {}): Currency {
  const { count: amount = '0', ...box } = options;
  const [picture, count, plus] = [sprite(icon, 38), label(amount, { look: 'rim', size: 22 }), sprite('plus', 26)];
  const root = row({ w: 168, h: 42, bg: 'pill', gap: gap.xs, pad: [0, 8, 0, 6], ...box }, [picture, stack({ grow: 1 }, [count]), plus]);
  return { root, button: clickable(root), icon: picture, count, plus };
}

export interface MenuIcon {
  readonly root: Node;
  readonly button: BaseButton;
  readonly icon: Sprite;
  readonly caption: Label;
  readonly dot: RedDotItemView;
}
/** A way into a feature, over the map. */
export function menuIcon(icon: Picture | null, text: string, box: Box = {}): MenuIcon {
  const w = box.w ?? 76;
  const [picture, caption] = [sprite(icon, Math.round(w * 0.6)), label(text, { look: 'rim', size: 'small', pin: { bottom: -14 } })];
  const dot = redDot({ right: 0, top: 0 });
  const root = stack({ w, h: w, bg: 'disc', ...box }, [picture, caption, dot]);
  return { root, button: clickable(root), icon: picture, caption, dot };
}
