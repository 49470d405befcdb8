import { addedTasks, fallenHeroes, heroes, maps, taskIDs, tasks } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { isOverseas } from '#settings/runtime';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { Team } from '../rules/Team';
import { rows } from '../tables';
import { Explored, unitTypeByTask } from '../world/Explored';

const { FEATURE_UNLOCK_TYPE: F, TASK_TYPE, ERR_CODE } = pb;

const overseasFeatures: readonly pb.FEATURE_UNLOCK_TYPE[] = [
  F.FEATURE_UNLOCK_TYPE_NATIVE_SITE_URL,
  F.FEATURE_UNLOCK_TYPE_NATIVE_VIP,
  F.FEATURE_UNLOCK_TYPE_NATIVE_COMMUNITY,
  F.FEATURE_UNLOCK_TYPE_FEED_BACK,
];
const domesticFeatures = Object.values(F).filter(feature => feature && !overseasFeatures.includes(feature));
/** Features that are only announced. */
const announcedFeatures: readonly pb.FEATURE_UNLOCK_TYPE[] = [F.FEATURE_UNLOCK_TYPE_MAP, F.FEATURE_UNLOCK_TYPE_CAMPING];

/** The features that a player has unlocked. */
export class Features {
  readonly open: Set<pb.FEATURE_UNLOCK_TYPE>;

  constructor(player: Player) {
    const closed = player.isSettled ? [] : [...announcedFeatures, ...rows('FeatureUnlock').map(row => row.FeatureType)];
    this.open = new Set(domesticFeatures.filter(feature => !closed.includes(feature)));
  }
}

/** Returns the unlocked features. Clients don't report unlocks, so the server checks the conditions itself. */
export function openFeatures(player: Player): ReadonlySet<pb.FEATURE_UNLOCK_TYPE> {
  const { open } = player.part(Features);
  if (!player.isSettled)
    for (const row of rows('FeatureUnlock'))
      if (!open.has(row.FeatureType) && player.progress(row) >= row.TargetValue) open.add(row.FeatureType);
  // Not added to the saved set, since a domestic build may open the same save. Earlier in the story, their window would cover the tutorial.
  return isOverseas() && open.has(F.FEATURE_UNLOCK_TYPE_WELFARE_CENTER) ? new Set([...open, ...overseasFeatures]) : open;
}
export function ensureFeature(player: Player, feature: pb.FEATURE_UNLOCK_TYPE): void {
  ensure(openFeatures(player).has(feature), ERR_CODE.ERR_CODE_FEATURE_LOCKED);
}

/** A player's place in the main tasks. */
export class Story {
  /** Id of the current task; 0 after the last one. */
  taskID: number;
  /** Progress of the task's type when the task began. */
  since = 0;

  constructor(player: Player) {
    this.taskID = (player.isSettled ? tasks.beatWolfLord : tasks.openPub).id;
  }
  /** True if the task's reward was claimed, or if `taskID` is 0, which stands for no condition. */
  hasClaimed(taskID: number): boolean {
    return !this.taskID || taskIDs.indexOf(taskID) < taskIDs.indexOf(this.taskID);
  }
  get claimedCount(): number {
    return taskIDs.filter(id => this.hasClaimed(id)).length;
  }
}

const currentTask = (player: Player) => rows('MainTask').find(row => row.TaskID === player.part(Story).taskID);

function infoOf(player: Player): Plain<pb.MainTaskInfo> {
  const task = currentTask(player);
  return task ? { CurTaskID: task.TaskID, CurProgress: Math.min(task.TargetValue, player.progress(task, player.part(Story).since)) } : {};
}
const isFinished = (player: Player): boolean => infoOf(player).CurProgress === currentTask(player)?.TargetValue;

/**
 * Task types that include progress from before the task began, so that players needn't repeat it: beating a monster that returns slowly,
 * mining ore, and raising heroes.
 */
const countedFromStart: readonly pb.TASK_TYPE[] = [
  TASK_TYPE.TASK_TYPE_KILL_APPOINTED_MONSTER,
  TASK_TYPE.TASK_TYPE_GATHER_MINE_MATERIAL,
  TASK_TYPE.TASK_TYPE_UPGRADE_HERO_TIMES,
];

function beginTask(player: Player, taskID: number): void {
  const story = player.part(Story);
  story.taskID = taskID;
  const task = currentTask(player);
  story.since = !task || countedFromStart.includes(task.TaskType) ? 0 : player.progress(task);
}

/** Puts a new player at a story task, with everything that earlier tasks unlocked and gave. For tests and pictures. */
export function skipTo(player: Player, { id }: { id: number }): void {
  const explored = player.part(Explored);
  const team = player.part(Team);
  const done = taskIDs.slice(0, taskIDs.indexOf(id));
  for (const { TaskType, TaskParams, Loot } of rows('MainTask').slice(0, done.length)) {
    player.give(Loot);
    const kind = unitTypeByTask.get(TaskType);
    if (kind) explored.add(maps.homeland.id, kind, TaskParams[0]);
    const fallen = TaskType === TASK_TYPE.TASK_TYPE_HELP_HERO && Object.values(fallenHeroes).find(one => one.id === TaskParams[0]);
    if (fallen) team.enlist(fallen.hero.id);
  }
  if (done.includes(tasks.openPub.id)) team.enlist(heroes.mage.id);
  if (done.includes(tasks.recruit.id)) team.enlist(heroes.priest.id);
  team.lineUp = [...team.heroes.keys()].slice(0, team.places);
  beginTask(player, id);
}

export default (handlers: Handlers): void => {
  // The value is the id of the last task whose target was reached, claimed or not. Added tasks are ignored, since their ids are higher than
  // the story's.
  handlers.measure(TASK_TYPE.TASK_TYPE_FINISH_MAINTASK, player => {
    const story = player.part(Story);
    const isReached = (id: number) => story.hasClaimed(id) || (id === story.taskID && isFinished(player));
    return taskIDs.findLast(id => id < addedTasks && isReached(id)) ?? 0;
  });
  handlers.onLogin((info, player) => {
    info.MainTask = infoOf(player);
    info.FeatureUnlockInfo = { UnlockFeatures: [...openFeatures(player)] };
  });
  handlers.on(pb.GetMainTaskInfoReq, (_, { player }) => ({ MainTaskInfo: infoOf(player) }));

  handlers.on(pb.CompleteMainTaskReq, ({ TaskID }, { player }) => {
    const task = currentTask(player);
    ensure(task?.TaskID === TaskID, ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
    ensure(isFinished(player), ERR_CODE.ERR_NOT_CONDITION);
    // Begin the next task first, since the reward may count for it.
    beginTask(player, task.NextTaskID);
    // Completing a task proves that the player has left the island. The client reports that only if the story has a task for it.
    if (!player.activities.hasLeftIsland) player.activities.startForNewcomers();
    return { Rewards: [player.give(task.Loot)] };
  });

  // Leaving the island is the only progress that the client must report itself.
  handlers.on(pb.ReportTaskProgressReq, ({ TaskType }, { player }) => {
    ensure(TaskType === TASK_TYPE.TASK_TYPE_LEAVE_NEWBIE_MAP, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    player.activities.startForNewcomers();
    return {};
  });
};
