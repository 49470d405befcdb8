/*
 * Keeps a pool of HP that beforeDealWithDamage drains before the holder is hurt, and tells the
 * holder about each change. The two skills exclude each other: breaking discards the completion
 * skill before the buff is removed.
 */
import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { TenThousand } from '#battle/units/attributes/AttributeData';
import type { pb } from '#protocol/pb';
import { StateBuffEffectData } from './StateBuffEffectData';

/** A shield that absorbs all damage except real damage. It can cast one skill when it breaks, and another when it ends unbroken. */
export class ShieldBuffEffectData extends StateBuffEffectData {
  private total = 0;
  private breakSkill: CommonAtkSkill | null = null;
  private completeSkill: CommonAtkSkill | null = null;

  override onInitEffect(row: pb.UnitBuffStateRow): void {
    super.onInitEffect(row);
    // Fixed at init, so later changes of maximum HP don't resize the shield. Hp 100 plus HpPercent
    // 2500 of 1000 maximum HP gives 350.
    this.total = Math.floor(row.Hp + (row.HpPercent * this.holder.Attribute.getMaxHp()) / TenThousand);
    this.breakSkill = this.createSkill(row.SkillIDList[0]);
    this.completeSkill = this.createSkill(row.SkillIDList[1]);
  }

  /** Damage that the shield can still absorb. */
  getTotalHp(): number {
    return this.total;
  }
  setTotalHp(total: number): void {
    this.total = total;
    this.holder.onShieldHpChanged();
  }

  protected override afterStart(): void {
    super.afterStart();
    this.holder.onShieldHpChanged();
  }

  override beforeDealWithDamage(result: BattleResult): void {
    // With Damage 500, RealDamage 100 and 300 left, 300 is absorbed, Damage drops to 200 and the
    // shield breaks.
    const absorbed = Math.min(result.Damage - result.RealDamage, this.total);
    if (absorbed <= 0) return;
    result.Damage -= absorbed;
    result.IsShield = true;
    this.setTotalHp(this.total - absorbed);
    if (this.total > 0) return;
    // Removing the buff runs onCleanBuffEffect, which would otherwise cast this skill as well.
    this.completeSkill = null;
    BattleSettlement.Instance.appendSettleAction(() => {
      this.holder.removeBuff(this.buff.getBuffIndex());
      this.use(this.breakSkill);
    });
  }

  protected override onCleanBuffEffect(): void {
    super.onCleanBuffEffect();
    // Reached with a skill left whether time ran out or the buff was removed early.
    if (this.completeSkill) BattleSettlement.Instance.appendSettleAction(() => this.use(this.completeSkill));
    this.holder.onShieldHpChanged();
  }

  private use(skill: CommonAtkSkill | null): void {
    if (!skill) return;
    if (skill.getSkillRawResID()) this.forceUseSkill(skill);
    else BattleSettlement.Instance.settleTriggerSkill(this.holder, this.currentTarget, skill);
  }
}
