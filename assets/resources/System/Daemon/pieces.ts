/*
 * Supplies the building blocks that the daemon windows share. `cardParts` makes the widgets of a
 * `DaemonCard`; `pairing` arranges them beside a hero for popups, while `showroom` spreads them
 * over a stage and a panel for whole screens. Both return the arranged nodes along with the parts
 * that a view class binds. Each call creates new nodes, so two windows never share one.
 */
import { DAEMON_BOX, daemonFigures } from '#art/figures/daemons';
import { animationOf } from '#art/figures/skeletonOf';
import { plainMotion } from '#art/figures/timing';
import { theme } from '#art/scenes/themes';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { DaemonCard } from '#heroes/growth/daemons/DaemonCard';
import type { DaemonData } from '#heroes/growth/daemons/DaemonData';
import { DaemonCultivateAttrItem } from '#heroes/growth/daemons/DaemonItem';
import { button, buttonParts } from '#kit/buttons';
import { daemonCell, daemonHeroCell } from '#kit/daemons';
import { rewardStrip } from '#kit/items';
import { grid, withSlots } from '#kit/lists';
import { attach, type Box, type Child, column, edges, free, node, row, space, stack } from '#kit/node';
import { scenePath } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { playerOn } from '#resources/Common/shows/show';
import { halo } from '#resources/System/Team/pieces';

/** Shared parts of the daemons' windows. */

export const daemonScenery = theme('forest', '#3cb4c8', null);

/**
 * Makes one line holding `abreast` attributes, each with a name, a value and an increase. The
 * component receives the labels as `cells`, in that same order.
 */
function attrRow(abreast: number): Node {
  const bg = node({ bg: 'plain', opacity: 16, pin: edges });
  const cells = Array.from(
    { length: abreast },
    () =>
      [
        label('', { colour: 'sky', size: 22 }),
        label('', { look: 'bold', colour: 'white', size: 22 }),
        label('', { look: 'bold', colour: 'lime', size: 20 }),
      ] as const,
  );
  // Equal base widths and equal growth keep the columns the same width whatever the texts contain.
  // The spacer keeps the name at the left and moves both numbers to the right.
  const columns = cells.map(([name, value, increase]) =>
    row({ grow: 1, w: 100, pad: [0, 14], gap: gap.s }, [name, space(), value, increase]),
  );
  return attach(row({ h: abreast === 1 ? 34 : 44 }, [bg, ...columns]), DaemonCultivateAttrItem, { bg, cells }).node;
}

/** The parts that every `DaemonCard` has. There is room for four attributes. */
function cardParts(cellSize: number, abreast = 2) {
  // Both heights fit four attributes inside the padding of 6 at top and bottom: 148 - 12 is 136,
  // or four rows of 34, and 100 - 12 is 88, or two rows of 44. A change to the row height in
  // `attrRow` needs a matching change here.
  return {
    daemonItem: daemonCell(cellSize),
    nameTxt: label('', { look: 'title', size: 34 }),
    attrContainer: column({ h: abreast === 1 ? 148 : 100, bg: 'well', pad: 6, align: 'stretch' }),
    // The row factory and `columns` must use the same number, since the card is told by `columns`
    // how many attributes one row takes.
    attrPrefab: () => attrRow(abreast),
    columns: abreast,
  };
}

/** All daemons, to choose from. */
export function daemonListPanel(box: Box, isModifyCount = false) {
  // The grid gets a function that makes a cell, so cells can be created as the data needs them.
  // `isModifyCount` passes through to each cell; `showroom` turns it on and `pairing`'s popup
  // leaves it off.
  const list = grid<DaemonData>(() => daemonCell(108, { isShowMask: true, isModifyCount }), {
    grow: 1,
    gap: 8,
    cellGap: 8,
    selectable: true,
  });
  // The caller's box is spread last, so it can override the padding or background. The list is
  // returned apart from the root because the view binds the list while the frame places the root.
  return {
    list,
    root: row({ bg: 'well', pad: 10, align: 'stretch', ...box }, [withSlots(list, 108, () => sprite('slotNight', 104).node)]),
  };
}

/** A daemon beside the hero who will wear it, with the daemon's attributes below. */
export function pairing() {
  const parts = cardParts(128);
  const heroItem = daemonHeroCell(128);
  // The words have a fixed height of 44 even when they are null, as for the hero, so both pictures
  // stay level.
  const side = (picture: Child, words: Child) => column({ w: 220, gap: gap.s }, [picture, stack({ h: 44 }, [words])]);
  // The bottom padding around the arrow raises it towards the middle of the pictures, which have
  // the word area below them.
  const scene = row({ h: 230, bg: pictureAt(scenePath('banner', daemonScenery)), justify: 'center', pad: [22, 0, 0, 0] }, [
    side(parts.daemonItem, parts.nameTxt),
    stack({ pad: [0, 0, 50, 0] }, [sprite('arrowRight', 48)]),
    side(heroItem, null),
  ]);
  const card = attach(column({ gap: gap.m, align: 'stretch' }, [scene, parts.attrContainer]), DaemonCard, parts);
  // The caption starts empty and is returned beside the button, so the view can set the text.
  const goButton = buttonParts('main', '', { w: 230, h: 74 });
  return { card, heroItem, goBattleBtn: goButton.button, goBattleTxt: goButton.caption };
}

/** The figure of a daemon. The animations are named by the numbers of the daemons' pictures. */
export function daemonFigure(size: number, box: Box): SkeletonPlayer {
  // The names count from 1, so the first figure answers to "1". They depend on the order of
  // `daemonFigures`: inserting an entry in the middle would shift the names after it.
  const animations = daemonFigures.map((member, i) => [i + 1, animationOf(member, plainMotion('Idle', member.clips.Idle))]);
  // The sprite keeps the size of the drawing box and is scaled to fit. A size of half `DAEMON_BOX`
  // gives a scale of 0.5, so the animations need no adjustment for size.
  const figure = sprite(null, DAEMON_BOX, DAEMON_BOX, { name: 'Figure', scale: size / DAEMON_BOX });
  return playerOn(free({ w: size, h: size, ...box }, [figure]), Object.fromEntries(animations));
}

/** A whole screen: the daemon on its stand, and below it attributes, all daemons and the `actions`. */
export function showroom(abreast: number, actions: readonly Child[], onStage: readonly Child[] = []) {
  // Stage and panel are returned as separate nodes, and the caller puts them into its frame. Extra
  // `onStage` children come last and therefore lie over the figure and the name.
  const parts = cardParts(104, abreast);
  const figure = daemonFigure(250, { pin: { bottom: 52 } });
  const descTxt = label('', { look: 'rim', colour: 'cream', size: 20 });
  const stage = stack({ name: 'stage', grow: 1 }, [
    halo(480, 'sky', { pin: { bottom: 170 }, opacity: 150 }),
    sprite(pictureAt('System/Pub/Textures/quality/3'), 330, 116, { pin: { bottom: 0 } }),
    figure,
    row({ pin: { left: 6, top: 0 }, gap: gap.m }, [parts.daemonItem, column({ align: 'start', gap: gap.xs }, [parts.nameTxt, descTxt])]),
    ...onStage,
  ]);
  const daemonList = daemonListPanel({ h: 256 }, true);
  const panel = column({ bg: 'popup', pad: [24, 22, 20, 22], gap: 10, align: 'stretch' }, [
    parts.attrContainer,
    daemonList.root,
    row({ h: 100, justify: 'center', gap: gap.l }, actions),
  ]);
  // The card is attached to the stage, yet its attribute container lies in the panel. Showing the
  // stage without the panel would leave the attributes out of sight.
  const card = attach(stage, DaemonCard, { ...parts, figure, descTxt });
  return { stage, panel, parts: { card, daemonListView: daemonList.list } };
}

/**
 * The keys are the field names under which both star views receive these parts by spreading.
 */
export function starUpParts() {
  return { costStrip: rewardStrip({ size: 88 }), upgradeBtn: button('main', languages.daemon_cultivate_upgrade_btn, { w: 210, h: 74 }) };
}
