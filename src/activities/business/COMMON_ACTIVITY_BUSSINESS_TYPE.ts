/** The pages of an event's window. */
export const COMMON_ACTIVITY_BUSSINESS_TYPE = {
  COMMON_ACTIVITY_BUSSINESS_TYPE_INIT: 0,
  COMMON_ACTIVITY_BUSSINESS_TYPE_FUND: 1,
  COMMON_ACTIVITY_BUSSINESS_TYPE_TASK: 2,
  COMMON_ACTIVITY_BUSSINESS_TYPE_PACK: 3,
} as const;
export type COMMON_ACTIVITY_BUSSINESS_TYPE = (typeof COMMON_ACTIVITY_BUSSINESS_TYPE)[keyof typeof COMMON_ACTIVITY_BUSSINESS_TYPE];

/** Their tabs stand in the order of their numbers. */
export const tabIndexOf = (page: COMMON_ACTIVITY_BUSSINESS_TYPE): number => page - 1;
