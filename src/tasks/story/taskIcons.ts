/*
 * Picks the picture path for a story task: goalIcon serves a task that is still open, rewardIcon
 * one that can be claimed. The goal depends on the task type, which is looked up in two lists
 * first and then in a switch. The reward depends on the kind of item. Both return null where there
 * is nothing to show.
 */
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { PropPathManager } from '#items/props/PropPathManager';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import type { MainTaskData } from './MainTaskData';

const T = pb.TASK_TYPE;
const { BUILDING_ICON_TEXTURE_PATH, MONSTER_ICON_TEXTURE_PATH, HERO_ATTR_ICON_TEXTURE_PATH } = ResourceConst;
const MIST_ICON = 4000011;

/**
 * Types whose ResourceID is appended to the building texture path. A type listed here never
 * reaches the switch in goalIcon.
 */
const buildingTaskTypes: readonly pb.TASK_TYPE[] = [
  T.TASK_TYPE_TEAM_LEVEL,
  T.TASK_TYPE_ARENA_JOIN_TIMES,
  T.TASK_TYPE_LEAVE_NEWBIE_MAP,
  T.TASK_TYPE_CHALLENGE_DUNGEON,
  T.TASK_TYPE_GODDESS_UPGRADE_TIMES,
  T.TASK_TYPE_DAEMON_DRAW_TIMES,
  T.TASK_TYPE_UNLOCK_TELEPORTATION_CIRCLE,
  T.TASK_TYPE_EQUIP_DAEMON_COUNT,
  T.TASK_TYPE_EQUIP_RUNE_COUNT,
  T.TASK_TYPE_GODDESS_BLESSING_SUMMON,
  T.TASK_TYPE_CHALLENGE_TRIAL_TOWER,
  T.TASK_TYPE_EQUIP_REFINE_TIMES,
  T.TASK_TYPE_UNLOCK_BUILDING,
  T.TASK_TYPE_UPGRADE_BUILDING,
  T.TASK_TYPE_UPGRADE_TEAM_TRAINING,
  T.TASK_TYPE_UPGRADE_TRAINING_NORMAL,
  T.TASK_TYPE_UPGRADE_TRAINING_ADVANCED,
  T.TASK_TYPE_BUILD_TELEPORTATION,
  T.TASK_TYPE_PUB_RECRUIT_HERO,
];
const gatheringTaskTypes: readonly pb.TASK_TYPE[] = [
  T.TASK_TYPE_GATHER_WOOD_MATERIAL,
  T.TASK_TYPE_GATHER_MINE_MATERIAL,
  T.TASK_TYPE_GATHER_MATERIAL,
  T.TASK_TYPE_OWN_PROP_COUNT,
];

/** Path of the icon that illustrates the task. */
export function goalIcon({ TaskType, TaskResID, ResourceID }: MainTaskData): string | null {
  if (buildingTaskTypes.includes(TaskType)) return BUILDING_ICON_TEXTURE_PATH + ResourceID;
  if (gatheringTaskTypes.includes(TaskType)) return PropPathManager.Instance.getPropPathById(ResourceID);
  switch (TaskType) {
    case T.TASK_TYPE_KILL_APPOINTED_MONSTER:
      // An empty or zero TaskResID is returned as it is, so no path without a valid id is built.
      return TaskResID && MONSTER_ICON_TEXTURE_PATH + TaskResID;
    case T.TASK_TYPE_CLEAN_MISTY:
      return BUILDING_ICON_TEXTURE_PATH + MIST_ICON;
    case T.TASK_TYPE_HELP_HERO: {
      // Without a world map, the hero is looked up for map 0. If no entry is found, the task has
      // no icon.
      const fallen = UnitConfigManager.Instance.getFunctionDeathHeroConfig(ResourceID, GameMapManager.Instance.WorldMapManager?.MapID ?? 0);
      return fallen ? MONSTER_ICON_TEXTURE_PATH + fallen.HeroUnitID : null;
    }
    default:
      return `${HERO_ATTR_ICON_TEXTURE_PATH}1`;
  }
}

export function rewardIcon({ PropData: reward }: MainTaskData): string | null {
  if (!reward) return null;
  // Runes have to be tested first, since their pictures lie in the building folder.
  if (reward.isRune()) return BUILDING_ICON_TEXTURE_PATH + reward.getPropID();
  // Random equipment has no row in the item tables.
  return PropPathManager.Instance.getPropPathById(reward.getPropID()) ?? reward.getTexturePath();
}
