import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import type { pb } from '#protocol/pb';
import { breaksFloor, LastStand, roomAbove } from './LastStand';
import { StateBuffEffectData } from './StateBuffEffectData';

/** Limits damage so that the holder's HP doesn't fall below a floor. Its effect becomes visible when the floor is first reached. */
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

/** Applies an undying buff to its holder when damage would reach the buff's floor. Works once. */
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
