import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { TenThousand } from '#battle/units/attributes/AttributeData';
import { StateBuffEffectData } from './StateBuffEffectData';

/** Adds buffs for each step of HP that the holder has lost. Healing removes them again. */
export class LostHpBuffEffectData extends StateBuffEffectData {
  /** Indices of the added buffs, by step. */
  private readonly steps: number[][] = [];
  private isBalancing = false;
  private mustRepeat = false;

  override onHpChanged(): void {
    if (this.row.HpPercent > 0 && !this.holder.isDeathState()) BattleSettlement.Instance.appendSettleAction(() => this.rebalance());
  }

  /** Updates the buffs. Buffs that change the maximum HP call for another update, which runs once after the current one. */
  private rebalance(): void {
    if (this.isBalancing) {
      this.mustRepeat = true;
      return;
    }
    this.isBalancing = true;
    this.mustRepeat = false;
    try {
      this.balance();
      if (this.mustRepeat) this.balance();
    } finally {
      this.isBalancing = false;
    }
  }

  private balance(): void {
    const { holder, steps } = this;
    const maxHp = holder.Attribute.getMaxHp();
    // This may run later than it was requested, when the holder has died.
    if (holder.isDeathState() || this.isReleased() || maxHp <= 0) return;
    const lost = Math.max(maxHp - holder.Attribute.getHp(), 0);
    const reached = Math.floor((TenThousand * lost) / (maxHp * this.row.HpPercent));
    const held = steps.length;
    for (let step = reached - 1; step >= held; step--) steps[step] = BattleSettlement.Instance.settleOwnBuffs(holder, this.row.BuffIDList);
    while (steps.length > reached) for (const index of steps.pop() ?? []) holder.removeBuff(index);
  }
}
