/*
 * Builds the menu entry 任务, a paper scroll with its name below.
 */
import { TasksBoardMenuIconView } from '#tasks/board/TasksBoardMenuIconView';
import { entry } from '../entry';

export default () => entry(TasksBoardMenuIconView, ['icon/scroll-unfurled/paper', '任务'], {});
