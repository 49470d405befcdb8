import type { BaseUnit } from './BaseUnit';
import { currentView } from './currentMap';

export const isFighting = (unit: BaseUnit): boolean => unit.isBattleUnit() && unit.isCombatState();
/** True while any hero or enemy is fighting. */
export const isFightOn = (): boolean => currentView().getUnitList().some(isFighting);
