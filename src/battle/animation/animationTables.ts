import { AudioNames } from '#framework/lists/AudioNames';
import type { LocationConst } from '#ui/lists/LocationConst';
import type { LayoutEntry } from '../display/layoutTables';
import { fillTables } from './fillTables';
import { UnitAnimateName, type UnitFollowForwardType, type UnitSkillAnimationLayer } from './vocabulary';

/** One flip-book of a unit. */
export interface FrameAnimationConfig {
  readonly animateName: string;
  readonly animateIndex: number;
  readonly maxFrameCount: number;
  /** Path of a sprite sheet below "Main/Unit/Textures/" that holds all frames. */
  readonly animatePath?: string;
  /** Seconds per frame. */
  readonly animateRate?: number;
  readonly keyFrameList?: readonly number[];
  readonly loopConfig?: { readonly startIndex: number; readonly endIndex: number; readonly times?: number };
  /** The sprite's box while this animation plays. */
  readonly nodeConfig?: LayoutEntry;
  readonly hittingEffectConfig?: { readonly resID?: number; readonly randomPos?: boolean };
  /** Sounds by frame; `resID` is a sound's path. */
  readonly audioConfig?: readonly { readonly frame: number; readonly resID: string }[];
}

export interface AdditionalEffectConfig {
  /** The number of sprites in the effect's pooled prefab. */
  spriteCount?: 1 | 4 | 40;
  /** A value of `UnitAdditionalEffectType`. Set when the effect is first used, together with the defaults of its type. */
  effectType?: number;
  delaySeconds?: number;
  /** Shortest random delay. The delay is random if `delaySeconds` is 0 and both bounds are given. */
  minDelaySeconds?: number;
  maxDelaySeconds?: number;
  /** Seconds by which the effect starts before the end of its delay. */
  advanceSeconds?: number;
  /** Number of these effects that may play at the same time. Without it, there is no limit. */
  maxPlayingCount?: number;
  location?: LocationConst;
  /** True if the effect moves with its unit instead of staying on the map. */
  isFollowUnit?: boolean;
  /** True if the effect belongs to the target instead of the caster. */
  isTargetEffect?: boolean;
  /** True if the effect stays at the team's leader, and so in the middle of the screen. */
  isScreenEffect?: boolean;
  /** True if units are drawn over the effect. */
  isLowerLayer?: boolean;
  /** Scatters hits over the target's body. */
  isRandomPos?: boolean;
  /** True if the range of the skill neither places nor turns the effect. */
  ignoreSkillEffect?: boolean;
  followForward?: UnitFollowForwardType;
  bossScale?: number;
  /** Width of the body, in pixels, on which the effect has scale 1. The effect scales with the body. */
  scaleWidth?: number;
  /** Height of the body, in pixels, on which the effect has scale 1. */
  scaleHeight?: number;
  minScale?: number;
  maxScale?: number;
}

export interface SkillAnimationConfig {
  layer?: UnitSkillAnimationLayer;
  spriteWidth?: number;
  spriteHeight?: number;
  offsetX?: number;
  offsetY?: number;
  followForward?: UnitFollowForwardType;
  /** Scales for individual units, as pairs of resource id and scale. */
  scalePairs?: readonly number[];
  bossScale?: number;
  hittingEffectResIDs?: number[];
}

/** A point that a dragon's breath hits, relative to the dragon. The direction is (−1, 0) turned by `rotation` degrees. */
export interface SpecialHittingPoint {
  readonly x: number;
  readonly y: number;
  readonly rotation: number;
}

export type FrameAnimationTable = Map<number, readonly FrameAnimationConfig[]>;
type ClipNameTable = Map<number, string[]>;

export const AdditionalEffectConfigMap = new Map<number, AdditionalEffectConfig>();
export const MaterialAnimationConfig: FrameAnimationTable = new Map();
export const StaticAnimationConfig: FrameAnimationTable = new Map();
export const FunctionAnimationConfig: FrameAnimationTable = new Map();
export const FunctionAnimatorConfig: ClipNameTable = new Map();
export const InfoDisplayFrameAnimationConfig: FrameAnimationTable = new Map();
export const InfoDisplayAnimatorConfig: ClipNameTable = new Map();
export const BulletAnimationConfig: FrameAnimationTable = new Map();
export const UnitSkillAnimationConfigMap = new Map<number, SkillAnimationConfig>();
/** Ids of the skill animations that are preloaded with a unit, by the unit's resource id. */
export const UnitSkillAnimationResConfig = new Map<number, readonly number[]>();

export const initUnitAnimationConst = (): Promise<void> =>
  fillTables('Const/UnitAnimationConst.text', [
    AdditionalEffectConfigMap,
    MaterialAnimationConfig,
    StaticAnimationConfig,
    FunctionAnimationConfig,
    FunctionAnimatorConfig,
    InfoDisplayFrameAnimationConfig,
    InfoDisplayAnimatorConfig,
    BulletAnimationConfig,
    UnitSkillAnimationConfigMap,
    UnitSkillAnimationResConfig,
  ]);

/** The names of the heroes' clips, by resource id. Filled from the record data. */
export const HeroAnimatorConfig: ClipNameTable = new Map();
/** The names of the monsters' clips, by resource id. Filled from the record data. */
export const MonsterAnimatorConfig: ClipNameTable = new Map();

// Fighters and buffs have no flip-books, since they play records. These tables stay empty.
export const HeroAnimationConfig: FrameAnimationTable = new Map();
export const MonsterAnimationConfig: FrameAnimationTable = new Map();
export const BuffEffectLocationConfig = new Map<number, LocationConst>();

export const LootAnimationConfig: FrameAnimationTable = new Map([
  [0, [{ animateName: UnitAnimateName.Idle, animateIndex: 1, maxFrameCount: 1 }]],
]);

/** Resource ids of monsters that keep moving while their node is hidden. */
export const ActiveOnLoadMonsterList: readonly number[] = [8000021];

/** Bullets that report each hit to the unit that fired them. */
export const BulletChainSkillConfig = new Map([[840072, true]]);
export const BulletAppearAudioConfig = new Map<number, string>([[100075, AudioNames.SKILL_SHOOT_01]]);
export const BulletAppearEffectConfig = new Map<number, readonly number[]>([[100062, [10097]]]);
export const BulletHittingCastEffectConfig = new Map<number, readonly number[]>([
  [850104, [10067]],
  [100061, [10067]],
  [100062, [20052]],
]);
export const BulletDestroyEffectConfig = new Map<number, readonly number[]>([
  [840082, [10121]],
  [8400821, [10120]],
  [8400822, [10118, 10122]],
  [8400823, [10119]],
]);

const bulletsBySound: readonly [sound: string, bullets: number[]][] = [
  [AudioNames.SKILL_BULLET_01, [810021, 830081, 840111, 830111, 830211, 840231, 850021]],
  [AudioNames.SKILL_BULLET_02, [820052]],
  [AudioNames.SKILL_BULLET_03, [830042, 830121, 830241]],
  [AudioNames.SKILL_BULLET_04, [830011, 830031, 830191, 840081, 840161]],
  [AudioNames.SKILL_BULLET_05, [840052, 840072, 8400721]],
  [AudioNames.SKILL_BULLET_06, [820071, 820072, 850011, 850151]],
  [AudioNames.SKILL_BULLET_07, [840141, 840201, 840241, 100076]],
  [AudioNames.SKILL_BULLET_08, [830131, 850103, 850104]],
  [AudioNames.SKILL_BULLET_09, [840082, 8400821, 8400822, 8400823, 840221, 100073]],
  [AudioNames.SKILL_BULLET_10, [100072, 100074, 100075]],
  [AudioNames.SKILL_BULLET_11, [850201]],
];
export const BulletHittingAudioConfig = new Map(bulletsBySound.flatMap(([sound, bullets]) => bullets.map(id => [id, sound] as const)));

const sweep = (x: number, y: number, ...rotations: number[]): SpecialHittingPoint[] => rotations.map(rotation => ({ x, y, rotation }));

/** Hit points of the dragons' breath, by the dragon's resource id and the skill's. */
export const SpecialSkillConfig = new Map<number, ReadonlyMap<number, readonly SpecialHittingPoint[]>>([
  [
    8403301,
    new Map([
      [21, [...sweep(-242, 260, 90, 84), ...sweep(-219, 254, 76, 65, 55, 45, 34, 23, 13, 2, -5)]],
      [22, sweep(-218, 380, 8, 17, 25, 33, 41, 48, 55, 64, 71, 78, 85)],
    ]),
  ],
  [
    8403302,
    new Map([
      [21, sweep(-242, 260, 48)],
      [22, sweep(-184, 336, 15)],
      [23, sweep(-500, 407, 98)],
    ]),
  ],
]);
