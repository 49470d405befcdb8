import type { pb } from '#protocol/pb';
import type { BattleResult } from '../settlement/BattleResult';
import { BattleSettlement } from '../settlement/BattleSettlement';
import { type EffectRow, UnitBuffEffect } from './UnitBuffEffect';

/**
 * Damage or healing over time. The amount is computed once, at the start. Later changes of the creator's attributes don't affect the ticks.
 */
abstract class OverTimeEffect<Row extends EffectRow> extends UnitBuffEffect<Row> {
  private result: BattleResult | null = null;

  protected abstract preSettle(): BattleResult;
  protected abstract settleTick(result: BattleResult): void;

  protected override beforeStart(): void {
    this.result = this.preSettle();
  }
  protected override onTriggerBuffEffectInterval(): void {
    if (!this.result) return;
    this.result.captureTargetHp();
    this.settleTick(this.result);
  }
  override getBattleResult(): BattleResult | null {
    return this.result;
  }
}

export class DotBuffEffectData extends OverTimeEffect<pb.UnitBuffDotRow> {
  readonly overTime = 'damage';
  private coefDamage?: number;

  /** Damage per tick, in ten thousandths of the attack. */
  getCoefDamage(): number {
    return this.coefDamage ?? this.row.CoefDamage;
  }
  setCoefDamage(coef: number): void {
    this.coefDamage = coef;
  }
  getFixedDamage(): number {
    return this.row.FixedDamage;
  }

  protected preSettle(): BattleResult {
    return BattleSettlement.Instance.preSettleUnitDotBuff(this.buff, this);
  }
  protected settleTick(result: BattleResult): void {
    BattleSettlement.Instance.onSettleUnitDotBuff(result);
  }
}

export class HotBuffEffectData extends OverTimeEffect<pb.UnitBuffHotRow> {
  readonly overTime = 'healing';
  private coefHealth?: number;

  /** Healing per tick, in ten thousandths of the attack. */
  getCoefHealth(): number {
    return this.coefHealth ?? this.row.CoefHealth;
  }
  setCoefHealth(coef: number): void {
    this.coefHealth = coef;
  }
  getFixedHealth(): number {
    return this.row.FixedHealth;
  }

  protected preSettle(): BattleResult {
    return BattleSettlement.Instance.preSettleUnitHotBuff(this.buff, this);
  }
  protected settleTick(result: BattleResult): void {
    BattleSettlement.Instance.onSettleUnitHotBuff(result);
  }
}
