import type { pb } from '#protocol/pb';

/** The id of the schedule of an activity's first run, unless its plan names another. */
export const scheduleOf = (type: pb.ACTIVITY_TYPE, activityID: number = type): number => type * 100 + (activityID % 100);
