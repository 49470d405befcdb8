/** Seconds per frame of a flip-book, unless its configuration has another value. */
export const DEFAULT_SPEED = 0.067;

export const UnitAnimateName = {
  Idle: 'Idle',
  Move: 'Move',
  Attack: 'Attack',
  Gather: 'Gather',
  Die: 'Die',
  Lock: 'Lock',
  Unlock: 'Unlock',
  Appear: 'Appear',
} as const;
export type UnitAnimateName = keyof typeof UnitAnimateName;

/** Poses for views that show a hero large: standing and cheering. They aren't loaded with a hero's combat clips. */
export type HeroPose = 'Stance' | 'Cheer';
export const poseOf = (heroID: number, pose: HeroPose): string => `Hero${heroID}_${pose}_01`;

export const UnitAnimationType = { None: 0, Animator: 1, FrameAnimation: 2, Spine: 3 } as const;
export type UnitAnimationType = (typeof UnitAnimationType)[keyof typeof UnitAnimationType];

export const recordFolder = 'Main/Unit/Animation/';
export const UnitAnimationRecorderPath = {
  Hero: `${recordFolder}Hero/`,
  Monster: `${recordFolder}Monster/`,
  Buff: `${recordFolder}Buff/`,
  Function: `${recordFolder}Function/`,
  HittingEffect: `${recordFolder}HittingEffect/`,
  PreHittingEffect: `${recordFolder}PreHittingEffect/`,
  SkillCastEffect: `${recordFolder}SkillCastEffect/`,
} as const;

/** Types of effects. An effect's type is its id divided by 10000, rounded down. */
export const UnitAdditionalEffectType = {
  CastEffect: 1,
  HittingEffect: 2,
  BuffEffect: 3,
  BottomEffect: 4,
  TopEffect: 5,
  MiddleEffect: 6,
} as const;
export type UnitAdditionalEffectType = (typeof UnitAdditionalEffectType)[keyof typeof UnitAdditionalEffectType];

/** The unit that an effect turns with. */
export const UnitFollowForwardType = { None: 0, Self: 1, Target: 2 } as const;
export type UnitFollowForwardType = (typeof UnitFollowForwardType)[keyof typeof UnitFollowForwardType];

export const UnitSkillAnimationLayer = { Low: 1, Unit: 2, High: 3 } as const;
export type UnitSkillAnimationLayer = (typeof UnitSkillAnimationLayer)[keyof typeof UnitSkillAnimationLayer];

/** Events that records, clips and skeletons emit to their unit. */
export const UnitAnimationEvent = {
  SetAttackHittingResIDs: 'SetAttackHittingResIDs',
  AttackHittingIndex: 'AttackHittingIndex',
  AttackHitting: 'AttackHitting',
  AttackHittingSP: 'AttackHittingSP',
  AttackCastEffect: 'AttackCastEffect',
  AttackTriggerSkill: 'AttackTriggerSkill',
  AttackContinuousTrigger: 'AttackContinuousTrigger',
  AttackStartCharge: 'AttackStartCharge',
  AttackChargeCastEffect: 'AttackChargeCastEffect',
  GatherHitting: 'GatherHitting',
  BulletAppear: 'BulletAppear',
  PlayAudio: 'PlayAudio',
  PlayEffect: 'PlayEffect',
  Loop: 'Loop',
  LoopEnd: 'LoopEnd',
} as const;
export type UnitAnimationEvent = keyof typeof UnitAnimationEvent;

/** Formats a clip's number with two digits, as in "Attack_01". */
export const twoDigits = (index: number): string => (index < 10 ? `0${index}` : `${index}`);
