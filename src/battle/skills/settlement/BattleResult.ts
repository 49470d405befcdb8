import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import type { DotBuffEffectData, HotBuffEffectData } from '../buffs/overTimeEffects';
import type { SkillEffectData } from '../data/SkillEffectData';

/** One hit, heal or tick on one target. All ticks of an effect over time share one record. */
export class BattleResult {
  /** The acting unit: a fighter, or a fighter's bullet, damage area or trigger-skill unit. */
  readonly Unit: BattleUnit;
  /** The fighter that `Unit` belongs to. */
  readonly SourceUnit: BattleUnit;
  readonly TargetUnit: BattleUnit;
  readonly Skill: CommonAtkSkill | null = null;
  readonly SkillEffect: SkillEffectData | null = null;
  readonly DotBuff: DotBuffEffectData | null = null;
  readonly HotBuff: HotBuffEffectData | null = null;
  /** The target's HP before the result. */
  TargetStartHp: number | undefined = undefined;
  ElementalDamageMap: Map<pb.ELEMENTAL_TYPE, number> | null = null;
  IsInArena = false;
  IsInPeakArena = false;
  /** The damage before shields and undying effects reduce it. */
  InitialDamage = 0;
  /** The total damage, after `sumAllDamage`. */
  Damage = 0;
  /** Damage that is a share of a unit's HP. */
  HpProportionDamage = 0;
  /** Damage that neither attributes nor shields reduce. */
  RealDamage = 0;
  Healing = 0;
  BloodSteal = 0;
  IsCrit = false;
  /** True for a critical hit that a special attribute has strengthened. */
  IsHightCrit = false;
  IsBlock = false;
  /** True if the target has evaded the hit. */
  IsEva = false;
  IsBloodSteal = false;
  /** True if the hit killed at once, since the target had few HP left. */
  IsBehead = false;
  IsUndying = false;
  IsShield = false;
  /** True if the target has died. */
  IsStruckDown = false;
  private readonly capturedAtk: number | null = null;

  constructor(
    unit: BattleUnit,
    target: BattleUnit,
    cause: CommonAtkSkill | DotBuffEffectData | HotBuffEffectData,
    effect?: SkillEffectData,
  ) {
    this.Unit = unit;
    this.TargetUnit = target;
    this.SourceUnit = unit.getSourceUnit();
    this.initArenaStatus();
    this.captureTargetHp();
    if ('overTime' in cause) {
      if (cause.overTime === 'damage') this.DotBuff = cause;
      else this.HotBuff = cause;
      this.capturedAtk = this.AttackerAtk;
    } else {
      this.Skill = cause;
      this.SkillEffect = effect ?? null;
    }
  }

  /** The attacker's attack. Effects over time keep the value from their start. */
  get AttackerAtk(): number {
    return this.capturedAtk ?? this.Unit.Attribute?.getAtk() ?? 0;
  }

  initArenaStatus(): void {
    const map = GameMapManager.Instance.CurMapManager;
    const arena = map?.MapType === pb.MAP_TYPE.MAP_TYPE_ARENA && map.getArenaType?.();
    this.IsInArena = arena === pb.ARENA_TYPE.ARENA_TYPE_NORMAL;
    this.IsInPeakArena = arena === pb.ARENA_TYPE.ARENA_TYPE_PEAK;
  }

  captureTargetHp(): void {
    this.TargetStartHp = this.TargetUnit.Attribute?.getHp();
  }

  sumAllDamage(): void {
    this.Damage += this.HpProportionDamage + this.RealDamage;
    if (this.ElementalDamageMap) for (const part of this.ElementalDamageMap.values()) this.Damage += part;
  }
}
