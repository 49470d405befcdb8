import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import type { pb } from '#protocol/pb';
import { breaksFloor, LastStand, roomAbove } from './LastStand';
import { StateBuffEffectData } from './StateBuffEffectData';

/** Keeps blows from taking its holder below a floor of HP. It is seen only once it matters. */
export class UndyingBuffEffectData extends StateBuffEffectData {
  protected override afterStart(): void {
    super.afterStart();
    if (roomAbove(this.row, this.holder) < 0) this.playBuffEffectAnimator();
  }
  override beforeDealWithDamage(result: BattleResult): void {
    if (!breaksFloor(this.row, result)) return;
    result.Damage = Math.max(roomAbove(this.row, this.holder), 0);
    result.IsUndying = true;
    this.playBuffEffectAnimator();
  }
}

/** Puts an undying buff on its holder when one is needed, once. */
export class PassiveUndyingBuffEffectData extends StateBuffEffectData {
  private lastStand: LastStand | null = null;

  override onInitEffect(row: pb.UnitBuffStateRow): void {
    super.onInitEffect(row);
    this.lastStand = new LastStand(row.BuffIDList);
  }
  override beforeDealWithDamage(result: BattleResult): void {
    const { lastStand } = this;
    if (!lastStand?.isCalledFor(result)) return;
    this.lastStand = null;
    lastStand.take(result.TargetUnit);
  }
}
