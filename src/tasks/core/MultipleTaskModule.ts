import type { BaseTaskData } from './BaseTaskData';
import { BaseTaskModule } from './BaseTaskModule';

/** Tasks by id, with a cached list of them. Reports are frequent, and iterating over a map allocates. */
class TaskMap<Task> extends Map<number, Task> {
  private cachedList: readonly Task[] | undefined;

  get list(): readonly Task[] {
    return (this.cachedList ??= [...this.values()]);
  }
  override set(id: number, task: Task): this {
    this.cachedList = undefined;
    return super.set(id, task);
  }
  override delete(id: number): boolean {
    this.cachedList = undefined;
    return super.delete(id);
  }
  override clear(): void {
    this.cachedList = undefined;
    super.clear();
  }
}

/** Creates a base class for a module with several tasks. They are updated in the order in which they were added. `Data` isn't used. */
export function MultipleTaskModule<Self, Task extends BaseTaskData = BaseTaskData>() {
  abstract class MultipleTaskModule extends BaseTaskModule<Self>() {
    protected readonly _taskDataMap = new TaskMap<Task>();

    protected override get records(): readonly Task[] {
      return this._taskDataMap.list;
    }

    getTaskData(taskID: number): Task | undefined {
      return taskID ? this._taskDataMap.get(taskID) : undefined;
    }
    getTaskProgress(taskID: number): number | undefined {
      return this.getTaskData(taskID)?.CurProgress.Value;
    }
    isTaskFinish(taskID: number): boolean {
      return this.getTaskData(taskID)?.isFinish ?? false;
    }
    checkAllTaskStatus(): void {
      for (const record of this.records) record.checkTaskStatus();
    }
  }
  return MultipleTaskModule;
}
