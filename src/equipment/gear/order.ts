import { services } from '#framework/services';
import type { EquipPropData } from './EquipPropData';

type Rule<T> = (thing: T) => boolean | number;

export const teamLevel = (): number => services.TeamModule.Data.TeamLevel.Value;

/** For a sort in which the first rule that tells two things apart decides: true and high come first. */
export const rankedBy =
  <T>(...rules: Rule<T>[]) =>
  (a: T, b: T): number => {
    for (const rule of rules) {
      const difference = Number(rule(b)) - Number(rule(a));
      if (difference) return difference;
    }
    return 0;
  };

const worn: Rule<EquipPropData> = piece => piece.getIsWear();
const promising: Rule<EquipPropData>[] = [
  piece => !piece.getIsIdentify(),
  piece => piece.getRequiredLevel() <= teamLevel(),
  piece => piece.getQuailty(),
];
export const shownOrder = rankedBy(worn, ...promising);
export const heldOrder = rankedBy(worn, piece => piece.getIsLevelUp(), ...promising);
export const weakestFirst = rankedBy<EquipPropData>(piece => -piece.getPower());
