/** Seconds that a frame animation shows each frame, unless its entry says otherwise. */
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

/** How a hero stands where he is shown large, and how he celebrates. No fight needs them, so they aren't among his clips. */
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

/** The kinds of effects: an effect's id divided by 10000. */
export const UnitAdditionalEffectType = {
  CastEffect: 1,
  HittingEffect: 2,
  BuffEffect: 3,
  BottomEffect: 4,
  TopEffect: 5,
  MiddleEffect: 6,
} as const;
export type UnitAdditionalEffectType = (typeof UnitAdditionalEffectType)[keyof typeof UnitAdditionalEffectType];

/** Whose facing an effect follows. */
export const UnitFollowForwardType = { None: 0, Self: 1, Target: 2 } as const;
export type UnitFollowForwardType = (typeof UnitFollowForwardType)[keyof typeof UnitFollowForwardType];

export const UnitSkillAnimationLayer = { Low: 1, Unit: 2, High: 3 } as const;
export type UnitSkillAnimationLayer = (typeof UnitSkillAnimationLayer)[keyof typeof UnitSkillAnimationLayer];

/** What records, clips and skeletons tell their unit. */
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

/** Clips are numbered with two digits: "Attack_01". */
export const twoDigits = (index: number): string => (index < 10 ? `0${index}` : `${index}`);
