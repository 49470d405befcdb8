/*
 * Builds the daily page of the task board from the shared page with a row of chests. Only the kind
 * of points and the component of the rows are its own.
 */
import { attach } from '#kit/node';
import { pb } from '#protocol/pb';
import { DailyTaskBoardView } from '#tasks/board/boardPages';
import { DailyTasksListItemView } from '#tasks/board/TasksListItemView';
import { chestRowPage, taskRowParts } from '../boardParts';

function taskRow(): DailyTasksListItemView {
  const { root, parts } = taskRowParts();
  return attach(root, DailyTasksListItemView, parts);
}

export default () => {
  const { root, parts } = chestRowPage(pb.PROP_ID.PROP_ID_DAILY_TASK_POINT, taskRow);
  return attach(root, DailyTaskBoardView, parts);
};
