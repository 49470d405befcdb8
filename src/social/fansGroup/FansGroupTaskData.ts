/*
 * Turns the server's record of a fans group task into the state shown to the player. Some tasks
 * are completed on the platform, so completion is kept in local storage for each role and combined
 * with the server's progress and claim flag. The status has to be recomputed after a completion
 * has been stored; the constructor does this once for a new object.
 */
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { pb } from '#protocol/pb';
import { BaseTaskData } from '#tasks/core/BaseTaskData';

const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;
const T = pb.TT_FANS_GROUP_TASK_TYPE;

/** Storage keys that mark a task as done on the platform. The server can't check these tasks. */
const doneKeys = new Map<pb.TT_FANS_GROUP_TASK_TYPE, StorageKey>([
  [T.TT_FANS_GROUP_TASK_TYPE_JOIN, StorageKey.FANS_GROUP_JOIN],
  [T.TT_FANS_GROUP_TASK_TYPE_SUBSCRIBE, StorageKey.FANS_GROUP_FOLLOW],
  [T.TT_FANS_GROUP_TASK_TYPE_LIKE, StorageKey.FANS_GROUP_LIKE],
]);

/**
 * Task types without a storage key are never done locally; their progress comes from the server
 * alone.
 */
export function isDone(type: pb.TT_FANS_GROUP_TASK_TYPE): boolean {
  const key = doneKeys.get(type);
  return !!key && StorageManager.Instance.getBooleanWithUID(key);
}
export function noteDone(type: pb.TT_FANS_GROUP_TASK_TYPE): void {
  const key = doneKeys.get(type);
  if (key) StorageManager.Instance.setBooleanWithUID(key, true);
}

export class FansGroupTaskData extends BaseTaskData {
  readonly FansGroupTaskType: pb.TT_FANS_GROUP_TASK_TYPE;
  /** The rewards, starting with the points for newcomers. */
  readonly Reward: readonly pb.Loot[];
  /**
   * COMPLETE means that the reward has been claimed, while ABLE means that it can be claimed.
   */
  Status: pb.AVAILABLE_TYPE;

  constructor({ TaskID, TaskType, TaskGoal, TaskProgress, IsRewarded, Rewards }: pb.TTFansGroupTaskInfo) {
    super();
    const priorityOf = ({ PropID }: pb.Loot): number => Number(PropID === pb.PROP_ID.PROP_ID_NEWSERVER_TASK_POINT);
    this.TaskID = TaskID;
    this.FansGroupTaskType = TaskType;
    this.TaskValue = this.TargetProgress = TaskGoal;
    this.CurProgress.Value = TaskProgress;
    // The priority is 1 for the points and 0 for the rest, so A, points, B becomes points, A, B:
    // the sort is stable. The copy leaves the message's own array in its order.
    this.Reward = [...Rewards].sort((a, b) => priorityOf(b) - priorityOf(a));
    this.Status = IsRewarded ? AVAILABLE_TYPE_COMPLETE : AVAILABLE_TYPE_UNABLE;
    this.updateStatus();
  }

  /**
   * A claimed status is final. Otherwise the status follows the progress, which a local completion
   * raises to the goal: with goal 1, server progress 0 and a stored completion, the progress
   * becomes 1 and the status ABLE.
   */
  updateStatus(): void {
    const isClaimed = this.Status === AVAILABLE_TYPE_COMPLETE;
    if (isClaimed || isDone(this.FansGroupTaskType)) this.CurProgress.Value = this.TaskValue;
    if (!isClaimed) this.Status = this.CurProgress.Value >= this.TargetProgress ? AVAILABLE_TYPE_ABLE : AVAILABLE_TYPE_UNABLE;
  }
}
