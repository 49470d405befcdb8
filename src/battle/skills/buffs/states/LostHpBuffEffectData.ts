import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { TenThousand } from '#battle/units/attributes/AttributeData';
import { StateBuffEffectData } from './StateBuffEffectData';

/** The holder gains buffs for every step of HP that it has lost, and gives them back when healed. */
export class LostHpBuffEffectData extends StateBuffEffectData {
  /** The buff indices of each step. */
  private readonly steps: number[][] = [];
  private balancing = false;
  private askedAgain = false;

  override onHpChanged(): void {
    if (this.row.HpPercent > 0 && !this.holder.isDeathState()) BattleSettlement.Instance.appendSettleAction(() => this.rebalance());
  }

  /** Balances, and does so again if asked meanwhile: a step that changes the maximum HP changes the HP, and so asks for another balance. */
  private rebalance(): void {
    if (this.balancing) {
      this.askedAgain = true;
      return;
    }
    this.balancing = true;
    this.askedAgain = false;
    try {
      this.balance();
      if (this.askedAgain) this.balance();
    } finally {
      this.balancing = false;
    }
  }

  private balance(): void {
    const { holder, steps } = this;
    const maxHp = holder.Attribute.getMaxHp();
    // The holder may have fallen since the balance was asked for.
    if (holder.isDeathState() || this.isReleased() || maxHp <= 0) return;
    const lost = Math.max(maxHp - holder.Attribute.getHp(), 0);
    const reached = Math.floor((TenThousand * lost) / (maxHp * this.row.HpPercent));
    const held = steps.length;
    for (let step = reached - 1; step >= held; step--) steps[step] = BattleSettlement.Instance.settleOwnBuffs(holder, this.row.BuffIDList);
    while (steps.length > reached) for (const index of steps.pop() ?? []) holder.removeBuff(index);
  }
}
