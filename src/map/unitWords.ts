/** State of a unit. Set by its AI. */
export const UnitState = {
  /** Created, but not completely loaded. */
  INIT: 0,
  IDLE: 1,
  COMBAT: 2,
  /** A hero who is gathering. */
  WORKING: 3,
  DEATH: 4,
  /** Returning after leaving the range of activity. */
  RESET: 5,
  /** Unused. */
  RELAX: 6,
  /** A hero who follows the stick. */
  CONTROLLED: 7,
  /** Unused. */
  SYSTEM: 8,
} as const;
export type UnitState = (typeof UnitState)[keyof typeof UnitState];

/** Events of the team leader's node. The parameter is the new tile, third-cell or area. */
export const UnitNodeEvent = {
  TilePosChanged: 'UnitNode_TilePosChanged',
  TilePos3Changed: 'UnitNode_TilePos3Changed',
  AreaIDChanged: 'UnitNode_AreaIDChanged',
} as const;

/** Normal speed of units, in pixels per second. */
export const UNIT_MOVE_NORMAL_SPEED = 290;
/** Seconds for which an area stays loaded after the team has left it. */
export const UNIT_AREA_RELEASE_DELAY = 10;
