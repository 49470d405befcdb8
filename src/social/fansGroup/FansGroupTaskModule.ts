/*
 * Holds the fans group's tasks, fetches them, claims their rewards and starts their actions on the
 * platform. A fetch rebuilds the list from the server's reply and then sets the red dots. A
 * performed task takes another path: the platform calls back, the completion is stored, the
 * existing tasks recompute their status, and an event tells the views. A claim marks the tasks
 * locally before its event is sent.
 */
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { markToday } from '#platform/today';
import { pb } from '#protocol/pb';
import { tellRefusal } from '#ui/helpers/tellRefusal';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { FansGroupTaskData, isDone, noteDone } from './FansGroupTaskData';

const { AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;
const T = pb.TT_FANS_GROUP_TASK_TYPE;

/** Starts a task on the platform. `onDone` may never be called, so callers must not wait for it. */
const hostActions = new Map<pb.TT_FANS_GROUP_TASK_TYPE, (onDone: () => void) => void>([
  [T.TT_FANS_GROUP_TASK_TYPE_JOIN, onDone => PlatformUtility.joinFansGroup(isJoined => isJoined && onDone())],
  [T.TT_FANS_GROUP_TASK_TYPE_SUBSCRIBE, onDone => PlatformUtility.openAwemeUserProfile(onDone)],
  [T.TT_FANS_GROUP_TASK_TYPE_LIKE, onDone => GameTime.delayCall(onDone, 3)],
]);

/** The tasks of the fans group: joining it, following the official account, and liking that account. */
export class FansGroupTaskModule extends BaseModule<FansGroupTaskModule>() {
  /**
   * Replaced as a whole by each successful fetch, so code that keeps a reference to the array or a
   * task can hold outdated data.
   */
  fansGroupDataList: FansGroupTaskData[] = [];

  onLoginSuccess(): void {
    for (const dot of [Dot.RED_DOT_TYPE_FANS_GROUP_DAILY, Dot.RED_DOT_TYPE_FANS_GROUP_REWARD])
      RedDotModule.Instance.registerWithChild(Dot.RED_DOT_TYPE_FANS_GROUP, dot);
  }

  /**
   * Reads the locally stored completion, not the task list, so it works before any tasks have been
   * fetched.
   */
  get isJoinFansGroup(): boolean {
    return isDone(T.TT_FANS_GROUP_TASK_TYPE_JOIN);
  }
  get claimable(): FansGroupTaskData[] {
    return this.fansGroupDataList.filter(task => task.Status === AVAILABLE_TYPE_ABLE);
  }
  hasReward(): boolean {
    return this.claimable.length > 0;
  }
  /** Whether all rewards have been claimed. */
  getAllReward(): boolean {
    // Also true for an empty list, and therefore before the first successful fetch.
    return this.fansGroupDataList.every(task => task.Status === AVAILABLE_TYPE_COMPLETE);
  }

  override readAnew(): Promise<void> {
    return this.getFansGroupTaskInfo();
  }
  async getFansGroupTaskInfo(): Promise<void> {
    const reply = await this.sendReq(new pb.GetTTFansGroupTaskInfoReq());
    // After a refusal the previous list and its red dots stay as they are.
    if (!this.isValidRsp(reply)) return tellRefusal(reply);
    this.fansGroupDataList = reply.Tasks.map(info => new FansGroupTaskData(info));
    this.reddotCheck();
  }
  async getFansGroupTaskReward(TaskIDList: number[]): Promise<void> {
    const reply = await this.sendReq(new pb.TTFansGroupTaskRewardReq({ TaskIDList }));
    if (!this.isValidRsp(reply)) return tellRefusal(reply);
    // The statuses are changed before the event goes out, so that its listeners find these tasks
    // claimed and `claimable` no longer offers them. Nothing is marked if the server refuses.
    for (const task of this.fansGroupDataList) if (TaskIDList.includes(task.TaskID)) task.Status = AVAILABLE_TYPE_COMPLETE;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    EventManager.Instance.emit(EventEnum.FANS_GROUP_GET_REWARD);
  }
  /**
   * Types without a host action are ignored. Joining finishes only if the platform reports
   * success, while liking finishes after a delay of 3 seconds without an answer from the platform.
   */
  perform(type: pb.TT_FANS_GROUP_TASK_TYPE): void {
    hostActions.get(type)?.(() => this.finish(type));
  }
  private finish(type: pb.TT_FANS_GROUP_TASK_TYPE): void {
    // Has to come first, because updateStatus reads this stored mark through isDone. In the
    // opposite order the tasks would keep their old status until the next update.
    noteDone(type);
    for (const task of this.fansGroupDataList) task.updateStatus();
    EventManager.Instance.emit(EventEnum.FANS_GROUP_TASK_UPDATE);
  }
  reddotCheck(): void {
    // The daily dot gets a count of 1 when markToday returns false, and 0 otherwise.
    RedDotModule.Instance.setRedDotCount(Dot.RED_DOT_TYPE_FANS_GROUP_DAILY, Number(!markToday(StorageKey.FANS_GROUP_TIMESTAMP)));
    RedDotModule.Instance.setRedDotCount(Dot.RED_DOT_TYPE_FANS_GROUP_REWARD, Number(this.hasReward()));
  }
}
