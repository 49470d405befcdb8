/*
 * Builds the weekly page of the task board in the same way as the daily one, with weekly points
 * and weekly rows.
 */
import { attach } from '#kit/node';
import { pb } from '#protocol/pb';
import { WeeklyTaskBoardView } from '#tasks/board/boardPages';
import { WeeklyTasksListItemView } from '#tasks/board/TasksListItemView';
import { chestRowPage, taskRowParts } from '../boardParts';

function taskRow(): WeeklyTasksListItemView {
  const { root, parts } = taskRowParts();
  return attach(root, WeeklyTasksListItemView, parts);
}

export default () => {
  const { root, parts } = chestRowPage(pb.PROP_ID.PROP_ID_WEEKLY_TASK_POINT, taskRow);
  return attach(root, WeeklyTaskBoardView, parts);
};
