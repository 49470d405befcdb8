/** What a unit is doing. Its AI changes it. */
export const UnitState = {
  /** Made, but its node hasn't finished loading. */
  INIT: 0,
  IDLE: 1,
  COMBAT: 2,
  /** A hero that gathers. */
  WORKING: 3,
  DEATH: 4,
  /** On the way back, after it has left its range of activity. */
  RESET: 5,
  RELAX: 6,
  /** A hero that follows the stick. */
  CONTROLLED: 7,
  SYSTEM: 8,
} as const;
export type UnitState = (typeof UnitState)[keyof typeof UnitState];

/** Emitted on the team leader's node, with the new tile, third of a tile, or area. */
export const UnitNodeEvent = {
  TilePosChanged: 'UnitNode_TilePosChanged',
  TilePos3Changed: 'UnitNode_TilePos3Changed',
  AreaIDChanged: 'UnitNode_AreaIDChanged',
} as const;

/** Pixels a second. */
export const UNIT_MOVE_NORMAL_SPEED = 290;
/** Seconds that the units of an area stay after the team has left it. */
export const UNIT_AREA_RELEASE_DELAY = 10;
