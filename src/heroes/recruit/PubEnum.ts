export const EPubRecruitType = { UNKNOWN: 0, PERMANENT: 1, UP: 2 } as const;
export type EPubRecruitType = (typeof EPubRecruitType)[keyof typeof EPubRecruitType];

/** Stands for the permanent pool. A rate-up pool has the schedule id of its activity. */
export const PUB_PERMANENT_SCHEDULE_ID = 0;

/** Why automatic recruiting has stopped. */
export const EStopReasonType = {
  /** Automatic recruiting goes on. */
  NONE: -1,
  MANUAL: 0,
  NET: 1,
  /** A hero of the wanted quality is on the board. */
  REACH: 2,
  ASSET: 3,
  /** The run has collected as many items as it may. */
  MAX: 4,
  REACH_TODAY_MAX: 5,
} as const;
export type EStopReasonType = (typeof EStopReasonType)[keyof typeof EStopReasonType];
