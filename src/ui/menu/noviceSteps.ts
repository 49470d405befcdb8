/*
 * Finds the menu entry that a tutorial step points at, and how a tap on it is handled, in a table
 * built once on load.
 */
import { MenuIDEnum } from '../lists/MenuIDEnum';
import { NoviceStartPoint } from './NoviceStartPoint';

/** A tutorial step that points at a menu entry. */
interface NoviceStep {
  readonly menuID: MenuIDEnum;
  /** What a tap does: nothing, start the entry's action, or wait until that has finished. */
  readonly click: 'none' | 'start' | 'finish';
}

/**
 * Joined into a string because a Map compares object keys by identity. The slash keeps pairs
 * apart: 1 and 12 give "1/12", 11 and 2 give "11/2".
 */
const key = (start: NoviceStartPoint, step: number): string => `${start}/${step}`;
const steps: ReadonlyMap<string, NoviceStep> = new Map([
  [key(NoviceStartPoint.NovicePub, 8), { menuID: MenuIDEnum.CONST_SELECT_HERO, click: 'start' }],
  [key(NoviceStartPoint.NoviceSelectHero, 1), { menuID: MenuIDEnum.CONST_SELECT_HERO, click: 'finish' }],
  [key(NoviceStartPoint.NoviceHelpLastHero, 5), { menuID: MenuIDEnum.CONST_BACK_HOME, click: 'none' }],
  [key(NoviceStartPoint.NoviceHeroEquipment, 3), { menuID: MenuIDEnum.CONST_SELECT_HERO, click: 'finish' }],
  [key(NoviceStartPoint.NoviceUpgradeHero, 3), { menuID: MenuIDEnum.CONST_SELECT_HERO, click: 'finish' }],
  [key(NoviceStartPoint.NoviceUpgradeHero, 10), { menuID: MenuIDEnum.CONST_BACK_HOME, click: 'finish' }],
  [key(NoviceStartPoint.NoviceGoToTrialTower, 1), { menuID: MenuIDEnum.CONST_CHALLENGE, click: 'finish' }],
]);

/**
 * Returns undefined for a step that isn't in the table, so callers must handle that case.
 */
export const noviceStep = (start: NoviceStartPoint, step: number): NoviceStep | undefined => steps.get(key(start, step));
