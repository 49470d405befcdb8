/** Why the server is asked about the areas around the team. */
export const MapAreaInfoReqTimingType = {
  NONE: 0,
  LOAD_NEW_MAP: 1,
  LOAD_NEW_AREA: 2,
  REGULAR_CHECK: 3,
  /** A kill has used the last loot that the server gave for its unit id. */
  KILL_LIMIT: 4,
  KILL_RANDOM_BOSS: 5,
  /** A revive timer has run out. */
  BOSS_REFRESH: 6,
} as const;
export type MapAreaInfoReqTimingType = (typeof MapAreaInfoReqTimingType)[keyof typeof MapAreaInfoReqTimingType];
