/*
 * Wraps one task from the server and derives its state, priority and kind from the message on each
 * call, storing nothing else.
 */
import { pb } from '#protocol/pb';
import type { TaskState } from '../community/CommunityTaskRow';

const T = pb.WX_GAME_CLUB_TASK_TYPE;
/**
 * These names become part of a text's key in GameClubTaskItemView: 'post' gives
 * game_club_post_task_desc.
 */
const kinds = new Map<pb.WX_GAME_CLUB_TASK_TYPE, 'post' | 'join' | 'like' | 'comment'>([
  [T.WX_GAME_CLUB_TASK_TYPE_POST, 'post'],
  [T.WX_GAME_CLUB_TASK_TYPE_JOIN, 'join'],
  [T.WX_GAME_CLUB_TASK_TYPE_LIKE, 'like'],
  [T.WX_GAME_CLUB_TASK_TYPE_COMMENT, 'comment'],
]);
const priorities = { unreceived: 1, unfinished: 2, received: 3 };

export class GameClubTaskData {
  readonly info: Readonly<pb.WXGameClubTaskInfo>;

  constructor(info: pb.WXGameClubTaskInfo) {
    this.info = info;
  }

  get state(): TaskState {
    if (this.info.IsRewarded) return 'received';
    // With a goal of 3, a progress of 3 gives 'unreceived' and 2 gives 'unfinished'.
    return this.info.TaskProgress === this.info.TaskGoal ? 'unreceived' : 'unfinished';
  }
  /** The task's place in the list: lower numbers come first. */
  getPriority(): number {
    return priorities[this.state];
  }
  getType() {
    return kinds.get(this.info.TaskType) ?? 'invalid';
  }
}
