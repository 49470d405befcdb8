import type { FunctionBuildingUnit } from '#world/buildings/FunctionBuildingUnit';
import type { FunctionDeathHeroUnit } from '#world/finds/FunctionDeathHeroUnit';
import type { SpecialMaterialUnit } from '#world/finds/SpecialMaterialUnit';
import type { FunctionUnit as PlainFunctionUnit } from '#world/functions/FunctionUnit';
import type { BaseUnit, EnemyHeroUnit } from './contracts';

/** Of any kind, with what maps ask of buildings and of fallen heroes alone. */
export type FunctionUnit = PlainFunctionUnit &
  Partial<Pick<FunctionBuildingUnit, 'BuildType'> & Pick<FunctionDeathHeroUnit, 'unlockHeroInNovice'>>;

// Units say what they are; these tell the compiler, too.
type Unit = BaseUnit | null | undefined;
export const isEnemyHero = (unit: Unit): unit is EnemyHeroUnit => !!unit?.isEnemyHero();
export const isSpecialMaterial = (unit: Unit): unit is SpecialMaterialUnit => !!unit?.isMaterial() && 'getKilledTime' in unit;
export const isFunctionUnit = (unit: Unit): unit is FunctionUnit => !!unit?.isFunction();
