/*
 * Tells which map button the player has to tap at a given step of a tutorial part. A target picks
 * its unit either by `unitID` or by building type, and `tap` names the method that the tap calls.
 * `noviceTarget` reads the table, whose entries are put together from the small constants and the
 * helper above it.
 */
import { pb } from '#protocol/pb';
import { NOVICE_ATK_TIPS_FUNCTION_UNITID, NOVICE_NEW_MAP_FUNCTION_UNITID, NOVICE_TRANS_FUNCTION_UNITID } from '#tasks/core/NoviceConfig';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';

/** A map button that the tutorial points at. `tap` is the unit's method to call when the player taps it. */
export type ButtonTarget = { readonly type: pb.FUNCTION_UNIT_TYPE; readonly tap?: 'unitButtonOnClick' | 'unlockHeroInNovice' } & (
  | { readonly unitID: number }
  | { readonly building: pb.FUNCTION_BUILDING_TYPE }
);

const Type = pb.FUNCTION_UNIT_TYPE;
const Building = pb.FUNCTION_BUILDING_TYPE;
const tap = 'unitButtonOnClick';
const buildingTarget = (building: pb.FUNCTION_BUILDING_TYPE): ButtonTarget => ({ type: Type.FUNCTION_UNIT_TYPE_BUILDING, building, tap });
/**
 * Has no `tap`, so the entry for `NoviceAttackTips` names no method to call. `NoviceHelpHero`
 * spreads the same unit and adds its own.
 */
const fallenHero = { type: Type.FUNCTION_UNIT_TYPE_DEATH_HERO, unitID: NOVICE_ATK_TIPS_FUNCTION_UNITID };
export const leavingCircle: ButtonTarget = {
  type: Type.FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE,
  unitID: NOVICE_TRANS_FUNCTION_UNITID,
  tap,
};

/** The only step of each tutorial part that points at a map button, and that button. */
const buttonTargets: Readonly<Partial<Record<NoviceStartPoint, readonly [step: number, ButtonTarget]>>> = {
  [NoviceStartPoint.NovicePub]: [1, buildingTarget(Building.FUNCTION_BUILDING_TYPE_PUB)],
  [NoviceStartPoint.NoviceNewStart]: [3, buildingTarget(Building.FUNCTION_BUILDING_TYPE_PUB)],
  [NoviceStartPoint.NoviceTraining]: [1, buildingTarget(Building.FUNCTION_BUILDING_TYPE_TRAINING)],
  [NoviceStartPoint.NoviceShouhuling]: [1, buildingTarget(Building.FUNCTION_BUILDING_TYPE_GUARDIAN)],
  [NoviceStartPoint.NoviceAttackTips]: [1, fallenHero],
  [NoviceStartPoint.NoviceHelpHero]: [2, { ...fallenHero, tap: 'unlockHeroInNovice' }],
  [NoviceStartPoint.NoviceGoNextMap]: [2, leavingCircle],
  [NoviceStartPoint.NoviceNewMap]: [1, { type: Type.FUNCTION_UNIT_TYPE_MISTY, unitID: NOVICE_NEW_MAP_FUNCTION_UNITID, tap }],
};

export function noviceTarget(start: NoviceStartPoint, step: number): ButtonTarget | undefined {
  const entry = buttonTargets[start];
  // A part without an entry gives undefined, as does any other step of a listed part:
  // `NoviceNewStart` yields the pub for step 3 but nothing for step 2.
  return entry?.[0] === step ? entry[1] : undefined;
}
