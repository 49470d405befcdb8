/*
 * Rolls chance-based bonuses during a hit and turns a success into more damage, a shield or an
 * extra skill cast. Each settle method takes the hit's `BattleResult`, rolls through `fires` and
 * reads the size of the bonus through `strengthOf`. The stronger critical hit changes the open
 * record directly, while shields and casts go through `appendSettleAction` and run once that
 * record has closed. The times of the last triggers are kept on the units' attributes, and the
 * cool-down lengths in the info objects.
 */
import { TenThousand } from '#battle/units/attributes/AttributeData';
import {
  BlockAttackAttrInfo,
  EvaHealingAttrInfo,
  RealDmgAttrInfo,
  type SkillSpotAttrInfo,
  type SpecialAttrInfo,
} from '#battle/units/attributes/attrDescriptors';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { MapRunningTime } from '#map/MapGameTime';
import type { BaseSkill } from '../active/BaseSkill';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import { isCoolingDown } from '../data/coolDown';
import type { BattleResult } from './BattleResult';
import type { BattleSettlement } from './BattleSettlement';
import { getRandomResult, plus } from './chance';
import { battleObserver } from './observer';

/** The five attributes that trigger by chance during a hit. Each has its own cool-down on each unit. */
export class SpecialAttributes {
  /**
   * Constants are read through this reference at each use, since `initWithConfig` replaces the
   * whole object after this instance has been created.
   */
  private readonly settlement: BattleSettlement;

  constructor(settlement: BattleSettlement) {
    this.settlement = settlement;
  }

  /** True for skills that special attributes cast. Such skills don't trigger special attributes. */
  isSpecialAttrSkill(skill: BaseSkill): boolean {
    // The settle methods below don't check this themselves, so their caller has to. Otherwise a
    // cast could trigger further casts until the record limit stops the chain.
    return this.isEvaHealingAttrSkill(skill) || this.isBlockAttackAttrSkill(skill) || this.isRealDmgAttrSkill(skill);
  }
  isEvaHealingAttrSkill(skill: BaseSkill): boolean {
    return skill.getSkillID() === this.settlement.constants.EvaHealingSkillID;
  }
  isBlockAttackAttrSkill(skill: BaseSkill): boolean {
    return skill.getSkillID() === this.settlement.constants.BlockAttackSkillID;
  }
  isRealDmgAttrSkill(skill: BaseSkill): boolean {
    return skill.getSkillID() === this.settlement.constants.RealDmgSkillID;
  }

  isSpecialAttrInCD(attribute: BattleUnitAttribute, info: SpecialAttrInfo): boolean {
    // A negative `CD` means that it hasn't been read yet. The value is then kept in the info
    // object, so the constants must be loaded before the first check.
    if (info.CD < 0) info.CD = this.settlement.constants[info.CDKey];
    if (info.CD <= 0) return false;
    return isCoolingDown(attribute.getAttrLastTriggerTime(info.RateType), info.CD * plus(-attribute.getAttrItemFV(info.CDReduRateType)));
  }

  /** Settles the two special attributes that belong to a skill spot. */
  settleSpot(result: BattleResult, spot: SkillSpotAttrInfo): void {
    // This can't be deferred, because it changes the damage of the hit that is still being
    // settled.
    if (result.IsCrit) this.settleAttrHighCrit(result, spot.HighCritInfo);
    // Few units have the shield attribute. Blood steal is only known later in the hit, so the shield is deferred.
    if (result.SourceUnit.Attribute.getAttrItemFV(spot.BloodStealShieldInfo.RateType) <= 0) return;
    this.settlement.appendSettleAction(() => {
      if (result.IsBloodSteal) this.settleAttrBloodStealShield(result, spot.BloodStealShieldInfo);
    });
  }

  settleAttrHighCrit(result: BattleResult, info: SpecialAttrInfo): void {
    result.IsHightCrit = this.fires(result.SourceUnit, info);
    // Scales only what `Damage` holds at this moment, not parts that `sumAllDamage` adds
    // afterwards.
    if (result.IsHightCrit) result.Damage *= plus(this.strengthOf(result.SourceUnit, info));
  }

  settleAttrBloodStealShield(result: BattleResult, info: SpecialAttrInfo): void {
    const source = result.SourceUnit;
    // The amount is tested first, so a hit that stole nothing neither rolls nor starts the
    // cool-down.
    const value = result.BloodSteal > 0 && this.tryValue(source, info);
    if (!value) return;
    const { settlement } = this;
    // Runs at once when called from the action in `settleSpot`, as no record is open by then.
    settlement.appendSettleAction(() => {
      const { BloodStealShieldBuffID, BloodStealShieldMaxHpPercent } = settlement.constants;
      const shield = settlement.onSettleUnitBuff(source, source, BloodStealShieldBuffID)?.getBuffEffectAry()[0];
      if (!shield?.isState() || !shield.isShield()) return;
      // The smaller of two amounts counts: a share of the stolen HP or a share of the maximum HP.
      // If `TenThousand` is 10,000, a value of 5,000 with 301 HP stolen gives 150.5; a limit of
      // 1,000 with 2,000 maximum HP gives 200. The shield gets 150.
      const hp = Math.floor(Math.min(value * result.BloodSteal, source.Attribute.getMaxHp() * BloodStealShieldMaxHpPercent) / TenThousand);
      shield.setTotalHp(hp);
      battleObserver()?.onSettleAttrBloodStealShield(result, hp);
    });
  }

  settleAttrEvaHealing({ TargetUnit: evader }: BattleResult): void {
    const value = this.tryValue(evader, EvaHealingAttrInfo);
    const skill = value ? evader.Attribute.getSpecialSkill(this.settlement.constants.EvaHealingSkillID) : null;
    const healing = skill?.firstEffect?.getSkillHealingData();
    if (skill && healing) this.castLater(evader, evader, skill, () => healing.setCoefHealth(value));
  }

  /**
   * The target strikes back at `SourceUnit`, the fighter itself, even if a bullet or an area made
   * the hit.
   */
  settleAttrBlockAttack({ TargetUnit: blocker, SourceUnit }: BattleResult): void {
    const value = this.tryValue(blocker, BlockAttackAttrInfo);
    const skill = value ? blocker.Attribute.getSpecialSkill(this.settlement.constants.BlockAttackSkillID) : null;
    const hitting = skill?.firstEffect?.getHittingData();
    if (skill && hitting) this.castLater(blocker, SourceUnit, skill, () => hitting.setCoefDamage(value));
  }

  settleAttrRealDmg({ SourceUnit, TargetUnit }: BattleResult): void {
    const value = this.tryValue(SourceUnit, RealDmgAttrInfo);
    const skill = value ? SourceUnit.Attribute.getSpecialSkill(this.settlement.constants.RealDmgSkillID) : null;
    const hitting = skill?.firstEffect?.getHittingData();
    if (skill && hitting) this.castLater(SourceUnit, TargetUnit, skill, () => hitting.setRealDamageCoef(value));
  }

  /** Casts a skill after the open record. `prepare` runs right before the cast, since other casts may use the same skill instance. */
  private castLater(caster: BattleUnit, target: BattleUnit, skill: CommonAtkSkill, prepare: () => void): void {
    this.settlement.appendSettleAction(() => {
      prepare();
      // Without effect resources the skill hits within this call, so it still uses the value that
      // `prepare` has just set.
      this.settlement.settleTriggerSkill(caster, target, skill);
    });
  }

  /** Returns the attribute's value if it triggers, else 0. */
  private tryValue(owner: BattleUnit, info: SpecialAttrInfo): number {
    // A strength of 0 also counts as not triggered for the callers, although the cool-down has
    // started.
    return this.fires(owner, info) ? this.strengthOf(owner, info) : 0;
  }

  /** Returns true if the attribute triggers, and starts its cool-down. */
  private fires({ Attribute }: BattleUnit, info: SpecialAttrInfo): boolean {
    const rate = Attribute.getAttrItemFV(info.RateType);
    // The roll comes last, and a failed one leaves the cool-down untouched, so the next hit may
    // try again.
    if (rate <= 0 || this.isSpecialAttrInCD(Attribute, info) || !getRandomResult(rate)) return false;
    Attribute.setAttrLastTriggerTime(info.RateType, MapRunningTime);
    return true;
  }

  private strengthOf({ Attribute }: BattleUnit, info: SpecialAttrInfo): number {
    // The limit keeps a negative sum from turning the bonus into a penalty: 300 from the unit and
    // -500 from the constants give 0.
    return Math.max(Attribute.getAttrItemFV(info.ValueType) + this.settlement.constants[info.ExtraValueKey], 0);
  }
}
