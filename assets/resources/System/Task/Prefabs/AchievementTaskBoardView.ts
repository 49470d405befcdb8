/*
 * Builds the achievement page of the task board: the points, a progress bar and a single chest on
 * the head band, with the list of achievements below. Page and rows come from the shared board
 * parts; only the bar, the chest and the row's title are added here.
 */
import { bar } from '#kit/controls';
import { attach } from '#kit/node';
import { label } from '#kit/show';
import { pb } from '#protocol/pb';
import { AchievementTaskBoardView } from '#tasks/board/boardPages';
import { AchievementTasksListItemView } from '#tasks/board/TasksListItemView';
import { pointsPage, stageChest, taskRowParts } from '../boardParts';

function taskRow(): AchievementTasksListItemView {
  const achievementTxt = label('', { look: 'bold', size: 26 });
  // Passing the title selects the taller achievement layout, without the video parts.
  const { root, parts } = taskRowParts(achievementTxt);
  return attach(root, AchievementTasksListItemView, { ...parts, achievementTxt });
}

export default () => {
  const progress = bar(430, { h: 30, colour: 'gold' });
  const chestNode = stageChest(84);
  // The count beside the points is null because the bar's own label shows the progress here.
  const { root, parts } = pointsPage(pb.PROP_ID.PROP_ID_ACHIEVEMENT_TASK_POINT, null, [progress, chestNode], taskRow);
  return attach(root, AchievementTaskBoardView, { ...parts, chestNode, progress: progress.bar, curProgressTxt: progress.label });
};
