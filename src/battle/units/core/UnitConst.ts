type ValueOf<T> = T[keyof T];

/** What a unit is about. Its AI changes it. */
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
export type UnitState = ValueOf<typeof UnitState>;

/** What a unit's animation shows. */
export const UnitAction = { INIT: 0, IDLE: 1, STROLL: 2, MOVING: 3, ATTACK: 4, GATHER: 5, STOP: 6, DIE: 7 } as const;
export type UnitAction = ValueOf<typeof UnitAction>;

export const UnitActionStatus = { INIT: 0, IDLE: 1, MOVING: 2, BATTLE: 3, GATHER: 4, DEATH: 5 } as const;

/** Figures are drawn facing left. */
export const UnitToward = { None: 0, Left: 1, Right: 2, Up: 3, Down: 4 } as const;
export type UnitToward = ValueOf<typeof UnitToward>;

/** Objects of a map are named by one of these and a number. */
export const UnitObjectPointPrefix = {
  Monster: 'monster',
  Material: 'material',
  Static: 'static',
  Function: 'function',
  Chest: 'chest',
  Server: 'server',
  DungeonPoint: 'DungeonPoint',
  TeleportationCircle: 'TeleportationCircle',
  GuildHero: 'GuildHero',
} as const;

export const UnitNodeNamePrefix = {
  Hero: 'HeroUnit',
  Monster: 'MonsterUnit',
  Boss: 'BossUnit',
  Material: 'MaterialUnit',
  Static: 'StaticUnit',
  Function: 'FunctionUnit',
  EnemyHero: 'EnemyHeroUnit',
  GuildHero: 'GuildHeroUnit',
  SummonMonster: 'SummonMonsterUnit',
  EnemyHeroPhantasm: 'EnemyHeroPhantasmUnit',
  InformationDisplay: 'InformationDisplayUnit',
} as const;

/** Emitted on the team leader's node, with the new tile, third of a tile, or area. */
export const UnitNodeEvent = {
  TilePosChanged: 'UnitNode_TilePosChanged',
  TilePos3Changed: 'UnitNode_TilePos3Changed',
  AreaIDChanged: 'UnitNode_AreaIDChanged',
} as const;

/** Objects of a map where the team starts, or that the tutorial points at. */
export const UnitStartPoint = {
  StartPoint: 'StartPoint',
  NovicePoint: 'NovicePoint',
  VillageEntry: 'VillageEntry',
  VillageCenter: 'VillageCenter',
  Area1_1: 'Area1_1',
  Area1_2: 'Area1_2',
  Area1_3: 'Area1_3',
  Area1_4: 'Area1_4',
  Area1_5: 'Area1_5',
  Area1_6: 'Area1_6',
  Area3_1: 'Area3_1',
  Area3_2: 'Area3_2',
} as const;

/** Pixels a second. */
export const UNIT_MOVE_NORMAL_SPEED = 290;
/** Seconds that the units of an area stay after the team has left it. */
export const UNIT_AREA_RELEASE_DELAY = 10;
/** The chest that a monster may leave behind. */
export const MONSTER_CHEST_UINT_ID = 8000;

/** Bounds of the record by which the server checks a battle. */
export const BATTLE_CHECK_BATCH_LOG_MAX_COUNT = 20;
export const BATTLE_CHECK_START_END_LOG_MIN_COUNT = 40;
export const BATTLE_CHECK_FULL_REPORT_MAX_LOG_COUNT = 100;
export const BATTLE_CHECK_TAKE_SAMPLE_FORMULA_BASE = 2;
export const BATTLE_CHECK_TAKE_SAMPLE_FORMULA_EXPONENT = 3;
