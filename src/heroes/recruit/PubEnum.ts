/** The kinds of pools. `UP` is a rate-up pool, in which some heroes appear more often. */
export const EPubRecruitType = { UNKNOWN: 0, PERMANENT: 1, UP: 2 } as const;
export type EPubRecruitType = (typeof EPubRecruitType)[keyof typeof EPubRecruitType];

/** The schedule id of the permanent pool. A rate-up pool has its activity's schedule id. */
export const PUB_PERMANENT_SCHEDULE_ID = 0;

/** Reasons for which automatic recruiting stops. */
export const EStopReasonType = {
  /** Automatic recruiting continues. */
  NONE: -1,
  MANUAL: 0,
  NET: 1,
  /** A hero of the wanted quality is on the board. */
  REACH: 2,
  ASSET: 3,
  /** The run has reached its maximum number of items. */
  MAX: 4,
  REACH_TODAY_MAX: 5,
} as const;
export type EStopReasonType = (typeof EStopReasonType)[keyof typeof EStopReasonType];
