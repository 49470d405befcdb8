import { UnitAnimationEvent as E } from '#battle/animation/vocabulary';
import type { SkeletonEvent } from '#engine/animation/skeleton';
import type { BattleUnit } from './BattleUnit';

/** Methods of `BattleUnit` that handle the events of attack animations. Their parameters are numbers, mostly effect ids. */
export const attackEventHandlers = {
  [E.PlayEffect]: 'onPlayEffectAnimationEvent',
  [E.SetAttackHittingResIDs]: 'onSetHittingEffectResIDsAnimationEvent',
  [E.AttackHittingIndex]: 'onAttackHittingIndexAnimationEvent',
  [E.AttackHitting]: 'onAttackHittingAnimationEvent',
  [E.AttackCastEffect]: 'onAttackCastEffectAnimationEvent',
  [E.AttackTriggerSkill]: 'onAttackTriggerSkillAnimationEvent',
  [E.AttackContinuousTrigger]: 'onAttackContinuousTriggerAnimationEvent',
  [E.AttackStartCharge]: 'onAttackStartChargeAnimationEvent',
  [E.AttackChargeCastEffect]: 'onAttackChargeCastEffectAnimationEvent',
} as const satisfies Record<string, keyof BattleUnit>;

/** Forwards an event of a skeleton to its unit. The event has its ids in one integer, or in a text separated by semicolons. */
export function handleSpineEvent(unit: BattleUnit, { name, int = 0, float = 0, string = '' }: SkeletonEvent): void {
  const hasInt = name === E.AttackTriggerSkill ? int > 0 : int !== 0;
  const ids = hasInt ? [int] : string ? string.split(';').map(piece => Number.parseInt(piece, 10) || 0) : [];
  switch (name) {
    case E.AttackHittingSP:
      unit.getUnitAi().onAttackHittingSP(int);
      break;
    case E.AttackHitting:
      unit.onAttackHittingAnimationEvent(...ids);
      break;
    case E.AttackStartCharge:
      unit.onAttackStartChargeAnimationEvent(float, ...ids);
      break;
    case E.PlayEffect:
    case E.AttackCastEffect:
    case E.AttackTriggerSkill:
    case E.AttackChargeCastEffect:
      if (ids.length) unit[attackEventHandlers[name]](...ids);
  }
}
