/*
 * Holds the shared building blocks of the task board pages. taskRowParts builds a row without its
 * component, so each page can attach its own. pointsPage puts points and progress above a task
 * list, and chestRowPage extends it with a bar and a row of chests. The page functions likewise
 * return a root and parts, and the caller attaches the page's view.
 */
import { fixSize } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { buttonParts } from '#kit/buttons';
import { bar } from '#kit/controls';
import { rewardStrip } from '#kit/items';
import { list } from '#kit/lists';
import { attach, type Child, column, edges, free, node, row, stack } from '#kit/node';
import { chest } from '#kit/rewards';
import { goodsFrame, label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import type { BoardTaskData } from '#tasks/board/boardRecords';
import { ChestNode } from '#tasks/board/chestNodes';
import type { TasksListItemView } from '#tasks/board/TasksListItemView';
import { BothLooks } from '#ui/views/BothLooks';

/** A task's row and the parts of its `TaskRowView`. An achievement has a `title`, and no videos. `room` is the width for the rewards. */
export function taskRowParts(title?: Label, room = title ? 186 : 228) {
  // An achievement's title already carries the bold text, so its target line is smaller and
  // softer. It is also wider, 300 against 256, in exchange for the narrower reward room, 186
  // against 228.
  const targetTxt = label('', title ? { size: 21, colour: 'soft', w: 300, align: 'left' } : { look: 'bold', w: 256, align: 'left' });
  const progress = bar(250, { h: 24 });
  const rewardContainer = rewardStrip({ size: 72, room });
  // Shared by the three buttons, which lie on one spot. They start hidden, so the row shows none
  // until its view picks the one that fits the task's state.
  const size = { w: 136, h: 56, small: true, hidden: true };
  const goButton = buttonParts('rest', '', size);
  const yellow = buttonParts('main', '', size);
  const claim = buttonParts('take', '领取', size);
  const adTxt = label('', { look: 'button', size: 'small' });
  // Index 0 puts the video mark in front of the caption that the button already holds.
  const yellowAdNode = yellow.root.add(row({ gap: gap.xs, hidden: true }, [sprite('arrowRight', 24), adTxt]), 0);
  const statusTxt = label('', { look: 'bold', colour: 'good', size: 'small' });
  const completeNode = column({ hidden: true }, [sprite('check', 44), statusTxt]);
  const mask = node({ pin: edges, bg: 'cardGrey', opacity: 130, hidden: true });
  // The mask comes after the rewards and the text but before the button stack. It therefore greys
  // a finished task while the check mark and any button stay clear above it.
  const root = row({ h: title ? 124 : 108, bg: 'card', pad: [0, 14], gap: gap.m }, [
    rewardContainer,
    column({ grow: 1, gap: title ? gap.xs : gap.m, align: 'start' }, [title, targetTxt, progress]),
    mask,
    stack({ w: size.w }, [goButton, yellow, claim, completeNode]),
  ]);
  // The video mark is built in either case, but a row with a title doesn't hand it over. The view
  // of an achievement must not count on yellowAdNode or adTxt.
  const parts = {
    targetTxt,
    progress: progress.bar,
    progressTxt: progress.label,
    rewardContainer,
    completeNode,
    statusTxt,
    mask,
    goBtn: goButton.button,
    goBtnTxt: goButton.caption,
    yellowBtn: yellow.button,
    yellowBtnTxt: yellow.caption,
    rewardBtn: claim.button,
    ...(title ? {} : { yellowAdNode, adTxt }),
  };
  return { root, parts };
}

export const taskList = (makeRow: () => TasksListItemView) => list<BoardTaskData>(makeRow, { grow: 1, gap: 8 });

/**
 * The chest's node serves as both the component's host and its icon, so whatever is done to the
 * icon affects the whole chest.
 */
export function stageChest(w = 72): ChestNode {
  const icon = chest({ w });
  return attach(icon, ChestNode, { icon });
}

/** A page with the board's points and the way to its chests on a golden band, and the tasks below. */
export function pointsPage(point: number, count: Label | null, way: readonly Child[], makeRow: () => TasksListItemView) {
  const descTxt = label('', { size: 'small' });
  const listView = taskList(makeRow);
  // The count lies on the points' picture. It may be null when the page shows its progress
  // elsewhere, as the achievement page does.
  const points = stack({ w: 84, h: 84 }, [sprite(goodsFrame(point), 72), count]);
  const head = column({ bg: 'cardGold', pad: [12, 16, 22, 16], gap: gap.xs, align: 'stretch' }, [
    descTxt,
    row({ gap: gap.m, justify: 'center', pad: [0, 30, 0, 0] }, [points, ...way]),
  ]);
  const root: Node = column({ pin: edges, gap: gap.s, align: 'stretch' }, [head, listView]);
  return { root, parts: { descTxt, listView } };
}

/** A page of points with a row of chests along a bar. */
export function chestRowPage(point: number, makeRow: () => TasksListItemView) {
  // The basic width of the bar and of the chests' container; on wide screens it is doubled to 980.
  const w = 490;
  const curProgressTxt = label('', { look: 'count', size: 30, pin: { bottom: -12 } });
  const progress = bar(w, { h: 20, colour: 'gold' });
  // Stays empty here. The container is free, so each chest needs an explicit position, which
  // should follow the current width since that changes with the screen.
  const chestContainer = free({ w, h: 72 });
  // The light of a chest that can be opened would drown in the pale band.
  const plate = node({ bg: 'well', pin: { left: -12, right: -42, top: -8, bottom: -18 } });
  const way = stack({ w }, [plate, progress, chestContainer]);
  // The stack, the bar, its filling and the chests' container must change width together, or
  // chests and progress would no longer line up. The plate needs no entry because it is pinned to
  // the sides of the stack and follows it.
  attach(way, BothLooks, {
    arrange(isWide) {
      for (const part of [way, progress.root, progress.filling.node, chestContainer]) fixSize(part, isWide ? 2 * w : w);
    },
  });
  const { root, parts } = pointsPage(point, curProgressTxt, [way], makeRow);
  // chestPrefab returns the bare node of a new chest on each call, with its ChestNode component
  // already attached.
  return { root, parts: { ...parts, curProgressTxt, progress: progress.bar, chestContainer, chestPrefab: () => stageChest().node } };
}
