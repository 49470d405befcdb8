/** Ids of places, tasks and map units used by the tutorial. */

export const NOVICE_MAP_ID = 1;
export const NOVICE_MAP_PLACE_ID = 1;
/** Landing place on the island, before the village. */
export const QUAY_PLACE_ID = 2;

/** Story task of rescuing the first fallen hero. */
export const NOVICE_START_TASKID = 1001;
/** Story task of killing slimes. Their meat pays for the first rescue. */
export const NOVICE_SLIMES_TASKID = 1002;
export const NOVICE_SECOND_RESCUE_TASKID = 1004;
export const NOVICE_MIST_TASKID = 1005;
export const NOVICE_LEAVE_ISLAND_TASKID = 1006;
/** Story task with which a new player starts. Earlier tasks count as completed. */
export const NOVICE_TASK_ID = 1008;
/** Story task during which `reportNovice` sends step 2003 to analytics. */
export const NOVICE_VAILLAGE_TASK_ID = 1007;
/** Story task during which `reportNovice` sends step 2014 to analytics. */
export const NOVICE_ADVANCE_TRAINING_TASK_ID = 1011;

export const NOVICE_FIRST_HELP_HERO_UNITID = 81003;
export const NOVICE_SECOND_HELP_HERO_UNITID = 82002;
/** Amount of meat that the first rescue costs. */
export const NOVICE_NEED_MEAT_COUNT = 3;

/** Map unit of the first fallen hero. */
export const NOVICE_ATK_TIPS_FUNCTION_UNITID = 1;
export const NOVICE_SECOND_RESCUE_FUNCTION_UNITID = 2;
/** Map unit of the mist that holds back the chasing boss. */
export const NOVICE_MISTY_UNITID_1 = 10;
/** Map unit of the teleport circle that leads off the island. */
export const NOVICE_TRANS_FUNCTION_UNITID = 1;
/** Map unit of the mist over the village. */
export const NOVICE_NEW_MAP_FUNCTION_UNITID = 5;
/** Map units whose button appears at a shorter distance than others'. */
export const NoviceUnitIDs: readonly number[] = [1001, 5];
