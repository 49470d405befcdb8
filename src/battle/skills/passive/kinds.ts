import { mapLoopCall, stopMapTimer } from '#map/MapGameTime';
import type { pb } from '#protocol/pb';
import { LastStand } from '../buffs/states/LastStand';
import type { BattleResult } from '../settlement/BattleResult';
import { BattleSettlement } from '../settlement/BattleSettlement';
import { PassiveSkill } from './PassiveSkill';

/** Applies buffs that last as long as the owner has the skill. */
export class InitBuffPassiveSkill extends PassiveSkill {
  private buffIndexes: number[] = [];

  protected override onAdded(): void {
    if (!this.Unit.isRelease) this.buffIndexes = BattleSettlement.Instance.settleOwnBuffs(this.Unit, this.row.BuffIDs);
  }
  protected override onRemoved(): void {
    if (this.Unit.isRelease) return;
    for (const index of this.buffIndexes.splice(0)) this.Unit.removeBuff(index);
  }
}

/** Applies buffs when the owner starts an attack. */
export class AutoBuffPassiveSkill extends PassiveSkill {
  override onUnitStartAttack(): void {
    if (this.isCanUse()) this.execute();
  }
}

/** Seconds between two checks of the owner's buffs. */
const CONTROL_CHECK = 1;

/** Applies buffs when the owner has been under control effects for too long. */
export class CtrlChainLimitPassiveSkill extends PassiveSkill {
  private timer: number | null = null;

  protected override onAdded(): void {
    this.timer = mapLoopCall(() => {
      if (this.isCanUse() && this.isHeldTooLong()) this.execute();
    }, CONTROL_CHECK);
  }
  protected override onRemoved(): void {
    this.timer = stopMapTimer(this.timer);
  }

  private isHeldTooLong(): boolean {
    const { BuffSubTypes, Duration } = this.row;
    return this.Unit.getBuffAry().some(
      buff => BuffSubTypes.includes(buff.getBuffSubType()) && buff.getBuffTakeEffectDuration() >= Duration,
    );
  }
}

/** Applies an undying buff when damage would take the owner below the buff's floor. */
export class UndyingPassiveSkill extends PassiveSkill {
  private lastStand!: LastStand;

  override initWithConfig(row: pb.UnitPassiveSkillListRow): void {
    super.initWithConfig(row);
    this.lastStand = new LastStand(row.BuffIDs);
  }
  override beforeDealWithDamage(result: BattleResult): void {
    if (!this.isCanUse() || !this.lastStand.isCalledFor(result)) return;
    this.onExecutePassiveSkill();
    this.lastStand.take(result.TargetUnit);
  }
}
