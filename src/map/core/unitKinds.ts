import type { Point } from '#engine/node';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';
import type { MapButtonStyle } from '#ui/lists/MapButtonStyle';
import type { BaseUnit, EnemyHeroUnit, MaterialUnit } from './contracts';

/** A building, mist, teleport, chest or fallen hero, as maps and their buttons know it. */
export interface FunctionUnit extends BaseUnit {
  readonly Unlock: boolean;
  /** Buildings only. */
  readonly BuildType?: pb.FUNCTION_BUILDING_TYPE;
  /** Looks anew whether the team is near enough for its button. */
  triggerFunctionButton(): void;
  mapButtonStyle(): MapButtonStyle;
  getButtonWorldPos(): Readonly<Point>;
  getLockButtonWorldPos(): Readonly<Point>;
  getSpriteCenterWorldPos(): Readonly<Point>;
  getPropCostList(): readonly BasePropData[] | undefined;
  getLockDesc(tasksLeft?: number): string;
  getMainTaskID(): number;
  unitButtonOnClick(): unknown;
  /** Fallen heroes only. */
  unlockHeroInNovice?(): unknown;
}
/** A material that the server places. */
export interface SpecialMaterialUnit extends MaterialUnit {
  /** Game time of its latest death; 0 before. */
  getKilledTime(): number;
  getUnitAi(): ReturnType<MaterialUnit['getUnitAi']> & { tryStartRespawnTimer(reset: boolean): void };
}

// Units say what they are; these tell the compiler, too.
type Unit = BaseUnit | null | undefined;
export const isEnemyHero = (unit: Unit): unit is EnemyHeroUnit => !!unit?.isEnemyHero();
export const isSpecialMaterial = (unit: Unit): unit is SpecialMaterialUnit => !!unit?.isMaterial() && 'getKilledTime' in unit;
export const isFunctionUnit = (unit: Unit): unit is FunctionUnit => !!unit?.isFunction();
