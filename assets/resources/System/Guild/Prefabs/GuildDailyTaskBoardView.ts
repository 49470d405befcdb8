/*
 * Builds the board of daily guild tasks: a banner, a list and a row for swapping tasks at a price.
 * It fills its parent and is no popup, so the script is attached straight to the root. The view
 * gets the list, the swap row and the notice for players without a guild as separate parts.
 */
import { buttonParts } from '#kit/buttons';
import { attach, column, edges, row, space } from '#kit/node';
import { banner } from '#kit/scenes';
import { label } from '#kit/show';
import { fact } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { taskList, taskRowParts } from '#resources/System/Task/boardParts';
import { GuildDailyTaskBoardView, GuildDailyTasksListItemView } from '#tasks/board/GuildDailyTaskBoardView';
import { SideBySide } from '#ui/views/SideBySide';
import { GEM, nothingHere } from '../pieces';

function taskRow(): GuildDailyTasksListItemView {
  const { root, parts } = taskRowParts();
  return attach(root, GuildDailyTasksListItemView, parts);
}

export default () => {
  // The subtitle is a blank whose label reaches the view as descTxt.
  const head = banner('guild', { h: 200, title: '公会任务', subtitle: ' ' });
  const listView = taskList(taskRow);
  const noGuildNode = nothingHere('加入公会后，每天都有公会任务可做');
  const flush = buttonParts('other', '更换任务', { w: 270 });
  // Icon and amount are both handed on, so the gem is just the starting currency.
  const price = fact(GEM, '', { dark: true });
  const countTxt = label('', { look: 'bold' });
  flush.root.add(price.root);
  const flushBox = row({ pad: [0, 12, 4, 12], gap: gap.s }, [label('今日可更换：', { colour: 'soft' }), countTxt, space(), flush]);
  // Gathers the list, the swap row and the notice in one column, which leaves the root with
  // exactly two children, banner and tasks, where SideBySide is attached.
  const tasks = column({ grow: 1, gap: gap.s, align: 'stretch' }, [listView, flushBox, noGuildNode]);
  const root = column({ pin: edges, gap: gap.s, align: 'stretch' }, [head, tasks]);
  attach(root, SideBySide, {});
  return attach(root, GuildDailyTaskBoardView, {
    descTxt: head.subtitle,
    listView,
    noGuildNode,
    flushBox,
    flushBtn: flush.button,
    consumeIcon: price.icon,
    consumeCountTxt: price.value,
    countTxt,
  });
};
