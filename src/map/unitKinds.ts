import type { FunctionBuildingUnit } from '#world/buildings/FunctionBuildingUnit';
import type { FunctionDeathHeroUnit } from '#world/finds/FunctionDeathHeroUnit';
import type { SpecialMaterialUnit } from '#world/finds/SpecialMaterialUnit';
import type { FunctionUnit as PlainFunctionUnit } from '#world/functions/FunctionUnit';
import type { BaseUnit, EnemyHeroUnit } from './contracts';

/** A function unit of any kind. Includes the members that only buildings or dead heroes have. */
export type FunctionUnit = PlainFunctionUnit &
  Partial<Pick<FunctionBuildingUnit, 'BuildType'> & Pick<FunctionDeathHeroUnit, 'unlockHeroInNovice'>>;

// Type guards for the units' own methods.
type Unit = BaseUnit | null | undefined;
export const isEnemyHero = (unit: Unit): unit is EnemyHeroUnit => !!unit?.isEnemyHero();
export const isSpecialMaterial = (unit: Unit): unit is SpecialMaterialUnit => !!unit?.isMaterial() && 'getKilledTime' in unit;
export const isFunctionUnit = (unit: Unit): unit is FunctionUnit => !!unit?.isFunction();
