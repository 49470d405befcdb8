import { pb } from '#protocol/pb';
import { fillTables } from '../animation/fillTables';

/** Where a child of a unit's node sits and how large it is; or an anchor, which has no node. */
export interface LayoutEntry {
  readonly name: string;
  readonly x: number;
  readonly y: number;
  readonly w: number;
  readonly h: number;
  /** Switched on while the layout is applied. */
  readonly active?: boolean;
  readonly scaleX?: number;
  readonly scaleY?: number;
  /** The colour of a bullet's "Tail", like "#rrggbb". */
  readonly color?: string;
}
/** The layout of a unit's children. Controllers append the anchors that they derive. */
export type LayoutList = LayoutEntry[];
/** Layouts by resource id. */
export type LayoutTable = Map<number, LayoutList>;

/** Where a cast effect stands on the caster with this resource id. */
export interface CastEffectPlace {
  readonly resID: number;
  readonly leftX: number;
  readonly leftY: number;
  readonly leftScaleX?: number;
  readonly rightX: number;
  readonly rightY: number;
  readonly rightScaleX?: number;
}

export const HeroUnitPrefabNodeConfig: LayoutTable = new Map();
export const MonsterUnitPrefabNodeConfig: LayoutTable = new Map();
export const MonsterSubColorConfig = new Map<number, unknown>();
/** Bosses that are skeletons. */
export const SpineBossConfig = new Map<number, boolean>();
export const MaterialUnitPrefabNodeConfig: LayoutTable = new Map();
/** Keyed by unit id, not by resource id. */
export const StaticUnitPrefabNodeConfig: LayoutTable = new Map();
export const FunctionUnitPrefabNodeConfig: LayoutTable = new Map();
export const BulletShootingPosConfig = new Map<number, unknown>();
/** Bullets that point where they fly. */
export const RotationBulletConfig = new Map<number, boolean>();
/** Bullets that face left or right. */
export const TurnTowardBulletConfig = new Map<number, boolean>();
/** Degrees that a bullet turns at each step. */
export const RollingBulletConfig = new Map<number, number>();
export const BulletUnitPrefabNodeConfig: LayoutTable = new Map();
export const HittingEffectPrefabNodeConfig: LayoutTable = new Map();
export const PreHittingEffectPrefabNodeConfig: LayoutTable = new Map();
export const SkillCastEffectPrefabNodeConfig: LayoutTable = new Map();
export const InfoDisplayUnitPrefabNodeConfig: LayoutTable = new Map();
export const SkillCastEffectPosConfig = new Map<number, readonly CastEffectPlace[]>();
export const BuffEffectPrefabNodeConfig: LayoutTable = new Map();
export const LootUnitPrefabNodeConfig: LayoutTable = new Map();

export const initUnitPrefabConst = (): Promise<void> =>
  fillTables('Const/UnitPrefabConst.text', [
    HeroUnitPrefabNodeConfig,
    MonsterUnitPrefabNodeConfig,
    MonsterSubColorConfig,
    SpineBossConfig,
    MaterialUnitPrefabNodeConfig,
    StaticUnitPrefabNodeConfig,
    FunctionUnitPrefabNodeConfig,
    BulletShootingPosConfig,
    RotationBulletConfig,
    TurnTowardBulletConfig,
    RollingBulletConfig,
    BulletUnitPrefabNodeConfig,
    HittingEffectPrefabNodeConfig,
    PreHittingEffectPrefabNodeConfig,
    SkillCastEffectPrefabNodeConfig,
    InfoDisplayUnitPrefabNodeConfig,
    SkillCastEffectPosConfig,
    BuffEffectPrefabNodeConfig,
    LootUnitPrefabNodeConfig,
  ]);

const C = pb.UNIT_CATEGORY;
/** Where a flip-book finds its sprite's box. */
export const frameLayoutTables: ReadonlyMap<pb.UNIT_CATEGORY, LayoutTable> = new Map([
  [C.UNIT_CATEGORY_HERO, HeroUnitPrefabNodeConfig],
  [C.UNIT_CATEGORY_MONSTER, MonsterUnitPrefabNodeConfig],
  [C.UNIT_CATEGORY_MATERIAL, MaterialUnitPrefabNodeConfig],
  [C.UNIT_CATEGORY_STATIC, StaticUnitPrefabNodeConfig],
  [C.UNIT_CATEGORY_BULLET, BulletUnitPrefabNodeConfig],
  [C.UNIT_CATEGORY_HITTING_EFFECT, HittingEffectPrefabNodeConfig],
  [C.UNIT_CATEGORY_SKILL_CAST_EFFECT, SkillCastEffectPrefabNodeConfig],
  [C.UNIT_CATEGORY_BUFF_EFFECT, BuffEffectPrefabNodeConfig],
  [C.UNIT_CATEGORY_PREHITTING_EFFECT, PreHittingEffectPrefabNodeConfig],
  [C.UNIT_CATEGORY_INFORMATION_DISPLAY, InfoDisplayUnitPrefabNodeConfig],
]);
