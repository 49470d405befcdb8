/*
 * Measures the memory that one kill allocates when a task centre passes it on to a module full of
 * unfinished tasks. The module fills itself when constructed, so only the report itself is
 * repeated and counted.
 */
import { pb } from '#protocol/pb';
import { BaseTaskData, type DefeatedUnit } from '#tasks/core/BaseTaskData';
import { MultipleTaskModule } from '#tasks/core/MultipleTaskModule';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { bytesOf, type Measure } from './measure';

export const taskMeasures: Measure[] = [
  { name: 'bytes allocated by a kill that is reported to 300 tasks', goal: 0.1, better: 'lower', run: bytesOfKill },
];

/** Tasks of all types. None of them can be finished, since a finished task would cost less. */
class ManyTasks extends MultipleTaskModule<ManyTasks>() {
  constructor() {
    super();
    const types = Object.values(pb.TASK_TYPE);
    for (let TaskID = 1; TaskID <= 300; TaskID++) {
      const record = new BaseTaskData();
      // Deals out the types in turn and alternates the parameter between 1 and 0. The 100,000
      // measured kills stay far below the target of a billion.
      record.loadTaskConfig({ TaskID, TaskType: types[TaskID % types.length], TaskParams: [TaskID % 2], TargetValue: 1e9 });
      record.CurProgress.addListener(() => {});
      this._taskDataMap.set(TaskID, record);
    }
  }
}

function bytesOfKill(): number {
  const centre = new TaskCenterModule();
  centre.TaskMouleAry.push(new ManyTasks());
  const UnitType = pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_NORMAL;
  // Made once, outside the measured function, so that its own bytes aren't counted.
  const unit: DefeatedUnit = { UnitID: 1, UnitType, isMonster: () => true, isSummonMonster: () => false };
  return bytesOf(() => centre.updateKillUnitTask(unit), 100_000);
}
