/*
 * Builds the parts that show rewards and costs: a chest that can move, a bar with chests along it,
 * an item with its needed count, and a large button with room for an item. Each function lays out
 * its sprites and labels and hands them to a view component, which sets pictures, numbers and
 * states later. The chest bar makes its chests with `chest()`, so both share one look and one
 * looping clip.
 */
import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import { BigButtonHasPropView } from '#ui/widgets/props/BigButtonHasPropView';
import { ChestBar } from '#ui/widgets/props/ChestBar';
import { CommonChestIcon } from '#ui/widgets/props/CommonChestIcon';
import { CostItem } from '#ui/widgets/props/CostItem';
import { clickable } from './buttons';
import { bar } from './controls';
import { attach, type Box, free, node, type Picture, row, stack } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

/** The movement of a chest that can be opened. */
const idle = new Clip({
  name: 'ChestNode_idle',
  wrapMode: WrapMode.Loop,
  tracks: [
    track('chest', 'angle', [0, 0], [0.08, -8], [0.16, 8], [0.24, -6], [0.32, 5], [0.4, 0], [1.4, 0]),
    track('chest', 'scale', [0, 1], [0.2, 1.1, 'sineOut'], [0.4, 1, 'sineIn'], [1.4, 1]),
    track('shine', 'angle', [0, 0], [1.4, 60]),
  ],
});

/** A reward along a progress bar. `updateItem(…)` says whether it can be taken. */
export function chest(box: Box & { picture?: Picture } = {}): CommonChestIcon {
  const { w = 72, picture = pictureAt('System/ChestIcon/3'), ...outer } = box;
  // The glow is larger than the chest so that it shows round it: 115 for a chest of 72.
  const size = Math.round(w * 1.6);
  // The names `shine` and `chest` are those the tracks of `idle` refer to. If one is renamed here,
  // its track has no node to move.
  const moving = stack({ w, h: w, hidden: true }, [
    sprite('glow', size, size, { name: 'shine', pin: {}, tint: 'gold' }),
    sprite(picture, w, w, { name: 'chest', pin: {} }),
  ]);
  const animation = attach(moving, ClipAnimation, {});
  // The clip is only added here, not played; the component that receives `animation` has it at
  // hand.
  animation.addClip(idle);
  // The same picture again as a still chest. The moving one starts hidden, so a new chest is at
  // rest.
  const boxNormal = sprite(picture, w).node;
  const tickIcon = sprite('check', Math.round(w * 0.6), undefined, { pin: {}, hidden: true }).node;
  const numTxt = label('', { look: 'rim', size: 'small' });
  const numNode = stack({ bg: 'tag', pad: [1, 10], pin: { bottom: -20 } }, [numTxt]);
  const root = stack({ w, h: w, ...outer }, [moving, boxNormal, tickIcon, numNode]);
  return attach(root, CommonChestIcon, { btn: clickable(root), numTxt, numNode, box: moving, animation, boxNormal, tickIcon });
}

/** Chests along a bar of points. The last one stands at the bar's right end. */
export function chestBar(w: number): ChestBar {
  const progress = bar(w, { h: 20, colour: 'gold' });
  const container = free({ w, h: 72 });
  // The root is 72 wider than the bar, which is a chest's default width. A chest centred on the
  // bar's right end reaches 36 past it and still fits.
  const root = stack({ w: w + 72, h: 112 }, [progress, container]);
  // The template is a function, so each call builds a new chest with its own nodes.
  return attach(root, ChestBar, { bar: progress.bar, container, template: () => chest().node });
}

/** An item that is needed. A tap on it opens its tip. */
export function neededItem(box: Box = {}): CostItem {
  // The picture is empty until the item is known. Only the icon is made clickable, not the count
  // beside it.
  const icon = sprite(null, 40);
  clickable(icon);
  const costCountLabel = label('', { look: 'rim', size: 22 });
  return attach(row({ gap: gap.xs, ...box }, [icon, costCountLabel]), CostItem, { costIconSp: icon, costCountLabel });
}

/** The large button of small pop-ups. */
export function bigButton(text = '', box: Box = {}): BigButtonHasPropView {
  const { w = 260, h = 84, ...outer } = box;
  const bg = sprite('buttonGold', w, h, { pin: {} });
  const btnTxt = label(text, { look: 'button', size: 26 });
  const icon = sprite(null, 34);
  const propNumTxt = label('', { look: 'rim', size: 22 });
  // Icon and number share a row of their own, which is passed on as `propNode`, so the view can
  // treat them as one and leave the text alone.
  const propNode = row({ gap: gap.xs }, [icon, propNumTxt]);
  const root = stack({ w, h, ...outer }, [bg, row({ gap: gap.m }, [propNode, btnTxt]), node({ h: 0 })]);
  clickable(root);
  return attach(root, BigButtonHasPropView, { bg, icon, propNumTxt, btnTxt, propNode });
}
