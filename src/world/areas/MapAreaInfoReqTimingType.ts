/** The reasons for a request about the areas around the team. */
export const MapAreaInfoReqTimingType = {
  NONE: 0,
  LOAD_NEW_MAP: 1,
  LOAD_NEW_AREA: 2,
  REGULAR_CHECK: 3,
  /** The last loot that the server had sent for a unit id has been used. */
  KILL_LIMIT: 4,
  KILL_RANDOM_BOSS: 5,
  /** A revive timer has run out. */
  BOSS_REFRESH: 6,
} as const;
export type MapAreaInfoReqTimingType = (typeof MapAreaInfoReqTimingType)[keyof typeof MapAreaInfoReqTimingType];
