import { table } from '#content/table';
import { story } from '../story';

export default table(
  'MainTask',
  story.map(({ row }, i) => ({ ...row, NextTaskID: story[i + 1]?.id })),
  { unique: 'TaskID', refs: { TaskID: 'tasks', MapID: 'maps', 'Loot.PropID': 'PropList.PropID' }, texts: { TaskID: 'task_desc_' } },
);
