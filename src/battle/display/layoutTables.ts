import { pb } from '#protocol/pb';
import { fillTables } from '../animation/fillTables';

/** Position and size of a child of a unit's node, or an anchor point without a node. */
export interface LayoutEntry {
  readonly name: string;
  readonly x: number;
  readonly y: number;
  readonly w: number;
  readonly h: number;
  /** True if the child is activated with the layout. */
  readonly active?: boolean;
  readonly scaleX?: number;
  readonly scaleY?: number;
  /** Colour of a bullet's "Tail", as "#rrggbb". */
  readonly color?: string;
}
/** Layout of a unit's children. Anchors that are derived from other entries are appended when first needed. */
export type LayoutList = LayoutEntry[];
/** Layouts by the unit's resource id. */
export type LayoutTable = Map<number, LayoutList>;

/** Position of a cast effect on a caster, by the side that the caster faces. */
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
/** Unused. It keeps the place of this table in the file. */
export const MonsterSubColorConfig = new Map<number, unknown>();
/** Resource ids of bosses that are animated by skeletons. */
export const SpineBossConfig = new Map<number, boolean>();
export const MaterialUnitPrefabNodeConfig: LayoutTable = new Map();
/** Layouts of static units by unit id, not by resource id. */
export const StaticUnitPrefabNodeConfig: LayoutTable = new Map();
export const FunctionUnitPrefabNodeConfig: LayoutTable = new Map();
/** Unused. It keeps the place of this table in the file. */
export const BulletShootingPosConfig = new Map<number, unknown>();
/** Bullets that are turned in the direction of their flight. */
export const RotationBulletConfig = new Map<number, boolean>();
/** Bullets that are mirrored to face left or right. */
export const TurnTowardBulletConfig = new Map<number, boolean>();
/** Degrees by which a bullet turns in each frame. */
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
/** Tables with the sprites' boxes of units that play flip-books, by category. */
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
