/*
 * Builds the orders for lists of pieces from small shared rules, with the worn rule in front.
 */
import { services } from '#framework/services';
import { type Rule, rankedBy } from '#framework/util/rankedBy';
import type { EquipPropData } from './EquipPropData';

export const teamLevel = (): number => services.TeamModule.Data.TeamLevel.Value;

const worn: Rule<EquipPropData> = piece => piece.getIsWear();
const byUsefulness: Rule<EquipPropData>[] = [
  piece => !piece.getIsIdentify(),
  piece => piece.getRequiredLevel() <= teamLevel(),
  piece => piece.getQuailty(),
];
export const shownOrder = rankedBy(worn, ...byUsefulness);
export const heldOrder = rankedBy(worn, piece => piece.getIsLevelUp(), ...byUsefulness);
/**
 * The sign turns the ranking around: powers of 50 and 80 are compared as -50 and -80.
 */
export const weakestFirst = rankedBy<EquipPropData>(piece => -piece.getPower());
