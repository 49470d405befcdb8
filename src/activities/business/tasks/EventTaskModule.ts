import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { Members } from '#activities/core/Members';
import { EventManager } from '#framework/bus/EventManager';
import { RewardManager } from '#items/rewards/RewardManager';
import type { Request } from '#protocol/message';
import { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BusinessEvents } from '../businessEvents';
import { type EventTask, EventTaskData, type EventTaskRow, type TaskState } from './EventTaskData';

const { AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

interface TaskReply {
  readonly Head: pb.RspHead | null;
  readonly TaskItems: readonly TaskState[];
}

/** The differences between events with tasks. */
export interface TaskRules {
  /** The badge. The server lights it, and the client clears it after a claim. */
  readonly redDot: number;
  readonly newDay: BusinessEvents['newDay'];
  /** The path of the row's background. */
  readonly itemBgPath: string;
  /** The path of the background behind the row's title. */
  readonly tittleBgPath: string;
  /** The table's rows, which may include tasks of other activities. */
  rows(): readonly EventTaskRow[] | null | undefined;
  infoRequest(): Request<TaskReply>;
  claimRequest(): Request<TaskReply & { readonly Rewards: readonly pb.Reward[] }>;
}

/** Creates the base class for a module with an event's tasks. The tasks are fetched when their page opens. */
export function EventTaskModule<T>(rules: TaskRules) {
  abstract class EventTaskModule extends BaseActivityModule<T>() {
    readonly rules = rules;
    readonly data = new EventTaskData();

    override get Data(): EventTaskData {
      return this.data;
    }
    override get dots(): readonly number[] {
      return [rules.redDot];
    }
    override onCrossDay(): void {
      EventManager.Instance.emit(rules.newDay, this.data.activityType);
    }

    override readAnew(): unknown {
      return this.initTaskData();
    }
    async initTaskData(): Promise<boolean> {
      const reply = await this.ask(rules.infoRequest());
      if (!reply) return false;
      this.data.initData(reply.TaskItems, rules.rows() ?? []);
      if (!this.data.getTaskItemDatas().some(({ available }) => available === AVAILABLE_TYPE_ABLE))
        RedDotModule.Instance.cleanRedDot(rules.redDot);
      return true;
    }
    /** Claims all finished tasks. The reply's states are applied last, since the task may have started again. */
    async getTaskReward(task: EventTask): Promise<boolean> {
      const reply = await this.ask(rules.claimRequest());
      if (!reply) return false;
      RedDotModule.Instance.cleanRedDot(rules.redDot);
      task.available = AVAILABLE_TYPE_COMPLETE;
      this.data.updateItemDatas(reply.TaskItems);
      this.data.sortItemDatas();
      RewardManager.Instance.onProcessRewards(reply.Rewards);
      return true;
    }
  }
  return EventTaskModule;
}

export type EventTasks = InstanceType<ReturnType<typeof EventTaskModule<unknown>>>;
export const taskModules = new Members<EventTasks>();
