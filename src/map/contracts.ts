/** Types of the battle that maps depend on. Maps must not import anything else from it, since it depends on them. */
export type { UnitBuffEffect } from '#battle/skills/buffs/UnitBuffEffect';
export type { BattleResult } from '#battle/skills/settlement/BattleResult';
export type { GatherResult } from '#battle/skills/settlement/GatherResult';
export type { UnitCollisionManager } from '#battle/units/collision/UnitCollisionManager';
export type { BaseUnit } from '#battle/units/core/BaseUnit';
export type { BattleUnit } from '#battle/units/fighting/BattleUnit';
export type { HeroUnit } from '#battle/units/hero/HeroUnit';
export type { TeamUnit } from '#battle/units/hero/TeamUnit';
export type { MaterialUnit } from '#battle/units/material/MaterialUnit';
export type { EnemyHeroUnit } from '#battle/units/monster/enemyHeroes';
export type { MonsterUnit } from '#battle/units/monster/MonsterUnit';
export type { HeroData } from '#heroes/team/HeroData';
