import { DayTasksPage, SevenDayItem } from '#activities/signin/tasks/DayTasksPage';
import type { SevenDayTaskListItemView } from '#activities/signin/tasks/dayTaskRows';
import type { SevenDayTaskActTaskItemData } from '#activities/signin/tasks/SevenDayTaskActivityData';
import type { ComponentType } from '#engine/component';
import { Layout } from '#engine/layout/layout';
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { Sprite } from '#engine/widgets/sprite';
import { clickable, redDot } from '#kit/buttons';
import { list } from '#kit/lists';
import { attach, column, edges, node, row, stack } from '#kit/node';
import { chestBar } from '#kit/rewards';
import { label, sprite } from '#kit/show';
import { tabStrip } from '#kit/tabs';
import { gap } from '#kit/theme';
import { taskRowParts } from '#resources/System/Task/boardParts';
import { BothLooks } from '#ui/views/BothLooks';

function dayTab(): SevenDayItem {
  const btnTxt = label('', { look: 'rim', colour: 'sky' });
  const selectedTxt = label('', { look: 'bold', size: 26 });
  const btnSelected = stack({ pin: edges, bg: 'cardGold', hidden: true }, [selectedTxt]);
  const disabledNode = node({ pin: edges, bg: 'veil', hidden: true });
  const lockIcon = sprite('lock', 30, 30, { pin: { left: 4, top: -2 }, hidden: true }).node;
  const dot = redDot({ right: 0, top: -2 });
  const root = stack({ w: 138, h: 56, bg: 'choiceOff' }, [btnTxt, btnSelected, disabledNode, lockIcon, dot]);
  return attach(root, SevenDayItem, { btn: clickable(root, 1), btnTxt, selectedTxt, btnSelected, disabledNode, lockIcon, redDot: dot });
}

/** The parts below the banner of a seven-day board: the points with their chests, and the page of tasks. `timeTxt` stands in the banner. */
export function dayBoard(Row: ComponentType<SevenDayTaskListItemView>, timeTxt: Label, fillsFromChest = false) {
  const taskRow = (): Node => {
    const { root, parts } = taskRowParts(undefined, 196);
    return attach(root, Row, parts).node;
  };
  const pointIcon = sprite(null, 68);
  const curProgressTxt = label('', { look: 'count', size: 28, pin: { bottom: -12 } });
  const chests = chestBar(450);
  // The padding at the top leaves room for the last chest's bubble, which would cover the banner's text.
  const points = row({ bg: 'night', pad: [70, 10, 14, 18], justify: 'center' }, [
    stack({ w: 76, h: 76 }, [pointIcon, curProgressTxt]),
    chests,
    label('完成每日目标，开启积分宝箱', { look: 'rim', colour: 'gold', pin: { left: 28, top: 22 } }),
  ]);
  // On a wide screen the chests move to the left, or the last chest's bubble would cover the tasks beside them.
  attach(points, BothLooks, {
    arrange: isWide => points.need(Layout).set({ justify: isWide ? 'start' : 'center' }),
  });
  const dayListView = tabStrip({ make: dayTab, align: 'center' });
  const listView = list<SevenDayTaskActTaskItemData>(taskRow, { grow: 1, gap: 8 });
  const days = column({ grow: 1, bg: 'night', pad: 10, gap: gap.s, align: 'stretch' }, [dayListView, listView]);
  const page = attach(days, DayTasksPage, { dayListView, chestBar: chests, listView, curProgressTxt, timeTxt, fillsFromChest });
  return { points, page, pointIcon, daysGround: days.need(Sprite) };
}

export const timeLeft = (): Label => label('', { look: 'rim', size: 22, colour: 'lime' });
