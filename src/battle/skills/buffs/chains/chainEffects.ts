/*
 * Maps battle events to chain skills: each class picks the events that count and the caster and
 * target to use, then hands over to triggerChainSkill for cool-down, probability and delay. Casts,
 * bullet hits and applied buffs arrive through hooks of their own. Everything else arrives through
 * afterDealWithBattleResult, which is called for results the holder causes as well as those it
 * suffers, so these classes compare the holder with the source or target first.
 */
import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import type { BulletUnit } from '#battle/skills/bullets/BulletUnit';
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { UnitBuffData } from '../UnitBuffData';
import { BaseChainSkillBuffEffectData } from './BaseChainSkillBuffEffectData';

// --- triggered by the holder's casts, bullets and buffs

export class ChainSkillBuffEffectData extends BaseChainSkillBuffEffectData {
  override onUnitExecuteSkill(skill: CommonAtkSkill): void {
    if (this.isSkillSpotMatched(skill)) this.triggerChainSkill(this.holder, this.currentTarget, this.row.SecondResIDs);
  }
}

export class BulletChainSkillBuffEffectData extends BaseChainSkillBuffEffectData {
  override onBulletHitting(bullet: BulletUnit, hitUnit: BattleUnit, hittingIndex: number): void {
    // Only the hit with index 0 counts, so a bullet that pierces several units triggers once at
    // most. The bullet itself is the caster, so a delayed cast is dropped if the bullet has been
    // released by then.
    if (hittingIndex === 0 && this.isSkillSpotMatched(bullet.Attribute.getAtkSkill())) this.triggerChainSkill(bullet, hitUnit);
  }
}

export class BuffChainSkillBuffEffectData extends BaseChainSkillBuffEffectData {
  override onUnitSettleBuff(result: BattleResult, buff: UnitBuffData): void {
    // The caster is the result's source, which isn't compared with the holder here.
    if (this.isElementalTypeMatched(buff)) this.triggerChainSkill(result.SourceUnit, result.TargetUnit);
  }
}

// --- triggered by results that the holder causes; the skill is aimed at their target

abstract class SourceChain extends BaseChainSkillBuffEffectData {
  protected abstract firesOn(result: BattleResult): boolean;

  override afterDealWithBattleResult(result: BattleResult): void {
    // Without the source check, results that the holder suffers would trigger the skill too.
    if (result.SourceUnit === this.holder && this.firesOn(result)) this.triggerChainSkill(this.holder, result.TargetUnit);
  }
}

export class CritChainSkillBuffEffectData extends SourceChain {
  protected firesOn({ IsCrit, InitialDamage, Skill }: BattleResult): boolean {
    // Shields lower Damage but not InitialDamage, so a critical hit that is fully absorbed still
    // counts.
    return IsCrit && InitialDamage > 0 && this.isSkillSpotMatched(Skill);
  }
}

export class HealingChainSkillBuffEffectData extends SourceChain {
  protected firesOn({ Healing, Skill }: BattleResult): boolean {
    return Healing > 0 && this.isSkillSpotMatched(Skill);
  }
}

export class BeheadChainSkillBuffEffectData extends SourceChain {
  protected firesOn({ IsBehead }: BattleResult): boolean {
    return IsBehead;
  }
}

export class StruckDownChainSkillBuffEffectData extends SourceChain {
  protected firesOn({ IsStruckDown }: BattleResult): boolean {
    return IsStruckDown;
  }
}

export class DotChainSkillBuffEffectData extends SourceChain {
  protected firesOn({ DotBuff }: BattleResult): boolean {
    // The null check must come first, since DotBuff is null for results that no damage-over-time
    // effect caused.
    return DotBuff !== null && this.isElementalTypeMatched(DotBuff.getBuffData());
  }
}

// --- triggered by results that the holder suffers; the skill is aimed at their source

export class BeHitChainSkillBuffEffectData extends BaseChainSkillBuffEffectData {
  override afterDealWithBattleResult({ SourceUnit, TargetUnit, InitialDamage, Skill }: BattleResult): void {
    // A holder killed by the hit doesn't strike back.
    if (TargetUnit !== this.holder || TargetUnit.isDeathState()) return;
    if (InitialDamage > 0 && this.isSkillSpotMatched(Skill)) this.triggerChainSkill(TargetUnit, SourceUnit);
  }
}

export class EvaChainSkillBuffEffectData extends BaseChainSkillBuffEffectData {
  override afterDealWithBattleResult({ SourceUnit, TargetUnit, IsEva, Skill }: BattleResult): void {
    if (TargetUnit === this.holder && IsEva && this.isSkillSpotMatched(Skill)) this.triggerChainSkill(TargetUnit, SourceUnit);
  }
}

/** Casts a skill when its holder dies. Works only in a permanent buff, since all other buffs are removed before. */
export class DeathChainSkillBuffEffectData extends BaseChainSkillBuffEffectData {
  override afterDealWithBattleResult({ SourceUnit, TargetUnit, IsStruckDown }: BattleResult): void {
    // Prefers the unit the holder was fighting and falls back to the source of the fatal result.
    if (TargetUnit === this.holder && IsStruckDown) this.triggerChainSkill(TargetUnit, this.currentTarget ?? SourceUnit);
  }
}
