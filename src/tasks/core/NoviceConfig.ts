/** Ids that the tutorial goes by, and the units of the map that start its lessons. */

export const NOVICE_MAP_ID = 1;
export const NOVICE_MAP_PLACE_ID = 1;
/** The place on the island where the player lands, before the village. */
export const QUAY_PLACE_ID = 2;

/** The story task in which the first fallen hero is rescued. */
export const NOVICE_START_TASKID = 1001;
/** The story task about the slimes, whose meat pays for that rescue. */
export const NOVICE_SLIMES_TASKID = 1002;
export const NOVICE_SECOND_RESCUE_TASKID = 1004;
export const NOVICE_MIST_TASKID = 1005;
export const NOVICE_LEAVE_ISLAND_TASKID = 1006;
/** The story task that a newcomer starts with. Those before it tell of the island, and count as done. */
export const NOVICE_TASK_ID = 1008;
/** A story task during which analytics is told when a unit of the map shows its button. */
export const NOVICE_VAILLAGE_TASK_ID = 1007;
/** The other story task during which analytics is told that. */
export const NOVICE_ADVANCE_TRAINING_TASK_ID = 1011;

export const NOVICE_FIRST_HELP_HERO_UNITID = 81003;
export const NOVICE_SECOND_HELP_HERO_UNITID = 82002;
/** How much meat the first rescue costs. */
export const NOVICE_NEED_MEAT_COUNT = 3;

/** The first fallen hero, as a unit of the map. */
export const NOVICE_ATK_TIPS_FUNCTION_UNITID = 1;
export const NOVICE_SECOND_RESCUE_FUNCTION_UNITID = 2;
/** The mist that holds the chasing boss back. */
export const NOVICE_MISTY_UNITID_1 = 10;
/** The circle that leads off the island. */
export const NOVICE_TRANS_FUNCTION_UNITID = 1;
/** The mist over the village. */
export const NOVICE_NEW_MAP_FUNCTION_UNITID = 5;
/** Units whose button shows only when the team is nearer than usual. */
export const NoviceUnitIDs: readonly number[] = [1001, 5];
