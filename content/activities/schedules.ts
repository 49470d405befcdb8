import type { pb } from '#protocol/pb';

/** The id of the schedule for an activity's first run, unless the activity's plan names another. */
export const scheduleOf = (type: pb.ACTIVITY_TYPE, activityID: number = type): number => type * 100 + (activityID % 100);
