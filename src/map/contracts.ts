/** The battle's types that maps use. The battle is built upon the maps, so they may import nothing else of it. */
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
