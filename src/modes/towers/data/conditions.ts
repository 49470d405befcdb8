/*
 * Judges a fight's conditions and turns them into result codes and display text. The same test
 * serves the live display and the final decision, so both agree as long as they pass the same
 * standing.
 */
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { percentOf } from '#framework/util/fraction';
import { pb } from '#protocol/pb';
import { TowerResult } from './TrialTowerConst';

const { BATTLE_CONDITION_TYPE_SURVIVE: SURVIVE, BATTLE_CONDITION_TYPE_SELF_TOTAL_HP: HEALTH } = pb.BATTLE_CONDITION_TYPE;

/** The state of the player's side, by which a fight's conditions are judged. */
export interface Standing {
  readonly hp: number;
  readonly maxHp: number;
  readonly fallen: number;
  readonly isWon: boolean;
}

/**
 * The survival limit is exclusive: with a ConditionValue of 3, two fallen heroes still pass and
 * the third fails. Health values are hundredths of a percent, so 5000 asks for 50 percent. Other
 * types need nothing but the victory.
 */
export function holds({ ConditionType, ConditionValue }: pb.BattleCondition, { hp, maxHp, fallen, isWon }: Standing): boolean {
  if (ConditionType === SURVIVE) return fallen < ConditionValue;
  return ConditionType === HEALTH ? percentOf(hp, maxHp, 0) >= ConditionValue / 100 : isWon;
}

export function resultOf({ ConditionType }: pb.BattleCondition, isMet: boolean): number {
  if (ConditionType === SURVIVE) return isMet ? TowerResult.Survived : TowerResult.TooManyFell;
  if (ConditionType === HEALTH) return isMet ? TowerResult.KeptHealth : TowerResult.LostHealth;
  return TowerResult.KilledAll;
}

export function conditionText({ ConditionType, ConditionValue }: pb.BattleCondition): string {
  // Scales health values as holds does, but rounds down for display: 5050 is shown as 50.
  const value = ConditionType === HEALTH ? Math.floor(ConditionValue / 100) : ConditionValue;
  return Formatter.formatText(languages[`trial_tower_battle_condition_${ConditionType}`], value);
}
