/*
 * Builds the icons, cells and slots of daemons and hands the nodes to components that fill them
 * later through `setData`. The parts nest: the face sits in the cell, and the cell in the button's
 * slot. Inner sizes are mostly shares of the width `w`, so a part keeps its proportions at any
 * size.
 */
import { languages } from '#framework/text/languages';
import { DaemonButton } from '#heroes/growth/daemons/DaemonButton';
import { DaemonHeroItem, DaemonItem, DaemonNode } from '#heroes/growth/daemons/DaemonItem';
import { clickable } from './buttons';
import { heroFace } from './heroes';
import { attach, type Box, column, edges, frameOf, node, stack } from './node';
import { label, sprite } from './show';
import { stars } from './stars';

/** A daemon's icon in its frame: `setData(daemon)`. */
export function daemonFace(w: number, box: Box = {}): DaemonNode {
  const qualityImg = sprite(null, w);
  // The icon takes 84 percent of the frame's width, such as 84 of 100, which leaves the frame's
  // border uncovered.
  const icon = sprite(null, Math.round(w * 0.84));
  return attach(stack({ w, h: w, ...box }, [qualityImg, icon]), DaemonNode, { qualityImg, icon });
}

/** A daemon with its stars and its wearer. Only lists show how many of it there are. */
export function daemonCell(w: number, { isShowMask = false, isModifyCount = false } = {}): DaemonItem {
  const face = daemonFace(w);
  const starListView = stars(Math.round(w * 0.2), { pin: { bottom: 2 } });
  // Pinned to all edges, the mark takes the cell's size and needs none of its own.
  const selectedNode = node({ bg: 'chosen', pin: edges, hidden: true });
  // The veil is 8 pixels smaller than the cell in both directions, so the frame's rim shows around
  // it.
  const maskNode = stack({ w: w - 8, h: w - 8, bg: 'veil', opacity: 200, hidden: true }, [sprite('check', Math.round(w * 0.36))]);
  const countTxt = label('', { look: 'count', size: 24, pin: { right: 10, top: 4 } });
  const heroNode = heroFace(Math.round(w * 0.4), { pin: { left: -2, top: -2 }, hidden: true });
  // Later children lie above earlier ones. The veil therefore dims only the face, while the mark,
  // stars, count and wearer stay clear; moving `maskNode` further back would cover them.
  const root = stack({ name: 'DaemonItem', w, h: w }, [face, maskNode, selectedNode, starListView, countTxt, heroNode]);
  return attach(root, DaemonItem, { face, starListView, selectedNode, maskNode, countTxt, heroNode, isShowMask, isModifyCount });
}

/** The hero for whom a daemon or an assistant is chosen: `setData(hero)`. */
export function daemonHeroCell(w: number): DaemonHeroItem {
  const heroNode = heroFace(w);
  // Stars are pinned to the bottom and the status to the top, so neither shifts the face or the
  // other.
  const starListView = stars(Math.round(w * 0.2), { pin: { bottom: 2 } });
  const statusTxt = label('', { look: 'rim', colour: 'lime', size: 20, pin: { top: 4 } });
  return attach(stack({ w, h: w }, [heroNode, starListView, statusTxt]), DaemonHeroItem, { heroNode, starListView, statusTxt });
}

/** A hero's slot for a daemon, with its caption: `setData(hero)`. */
export function daemonButton(w: number): DaemonButton {
  const btnIcon = sprite(null, Math.round(w * 0.42));
  const daemonItem = daemonCell(w);
  // The cell fills the same slot as `btnIcon` and would lie over it, so it starts switched off.
  daemonItem.node.active = false;
  const slot = stack({ name: 'daemonSlot', w, h: w, bg: 'slotNight' }, [btnIcon, daemonItem]);
  const root = column({ gap: 4 }, [slot, label(languages.daemon_btn_name, { look: 'rim', size: 22 })]);
  // The whole column is the button, so a tap on the caption counts as well. The lock and plus
  // frames are passed in ready, since `btnIcon` starts without a picture.
  return attach(root, DaemonButton, {
    btn: clickable(root),
    btnIcon,
    daemonItem,
    lockSpriteFrame: frameOf('lock'),
    addSpriteFrame: frameOf('plus'),
  });
}
