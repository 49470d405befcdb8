// Defined in the map's folder, since maps need them and must not depend on units.
export { UNIT_MOVE_NORMAL_SPEED, UnitNodeEvent, UnitState } from '#map/unitWords';

type ValueOf<T> = T[keyof T];

/** The action that a unit's animation shows. */
export const UnitAction = { INIT: 0, IDLE: 1, STROLL: 2, MOVING: 3, ATTACK: 4, GATHER: 5, STOP: 6, DIE: 7 } as const;
export type UnitAction = ValueOf<typeof UnitAction>;

export const UnitActionStatus = { INIT: 0, IDLE: 1, MOVING: 2, BATTLE: 3, GATHER: 4, DEATH: 5 } as const;

/** The side that a unit faces. Pictures are drawn facing left. */
export const UnitToward = { None: 0, Left: 1, Right: 2, Up: 3, Down: 4 } as const;
export type UnitToward = ValueOf<typeof UnitToward>;

/** Prefixes of the names of map objects. A number follows. */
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

/** Names of the map objects that mark the team's start or a target of the tutorial. */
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

/** Unit id of the chest that a monster may leave behind. */
export const MONSTER_CHEST_UINT_ID = 8000;
