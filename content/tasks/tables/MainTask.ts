/*
 * Turns the story into table rows, each naming its successor; the last task's `NextTaskID` is
 * undefined.
 */
import { itemsIn, table } from '#content/table';
import { story } from '../story';

export default table(
  'MainTask',
  story.map(({ row }, i) => ({ ...row, NextTaskID: story[i + 1]?.id })),
  { unique: 'TaskID', refs: { TaskID: 'tasks', MapID: 'maps', ...itemsIn('Loot') }, texts: { TaskID: 'task_desc_' } },
);
