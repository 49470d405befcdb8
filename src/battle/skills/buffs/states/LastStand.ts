import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { TenThousand } from '#battle/units/attributes/AttributeData';
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { pb } from '#protocol/pb';

type Floor = Pick<pb.UnitBuffStateRow, 'Hp' | 'HpPercent'>;

/** Returns how much HP the unit has above the floor; negative below it. */
export const roomAbove = ({ Hp, HpPercent }: Floor, { Attribute }: BattleUnit): number =>
  Attribute.getHp() - Math.max(Hp, Math.floor((HpPercent * Attribute.getMaxHp()) / TenThousand));

/** True if the result's damage would take its target below the floor. A beheading ignores the floor. */
export const breaksFloor = (floor: Floor, { IsBehead, Damage, TargetUnit }: BattleResult): boolean =>
  !IsBehead && Damage > 0 && Damage > roomAbove(floor, TargetUnit);

/** A group of buffs for a unit that is about to fall below a floor of HP. One of them is undying, and defines the floor. */
export class LastStand {
  private floor: Floor = { Hp: 0, HpPercent: 0 };
  private undyingID = 0;
  private otherIDs: readonly number[];

  constructor(buffIDs: readonly number[]) {
    this.otherIDs = buffIDs;
    for (const buffID of buffIDs) {
      const effects = UnitConfigManager.Instance.getBuffConfig(buffID)?.Effects ?? [];
      const floor = effects.map(stateOf).find(state => state?.BuffState === pb.UNIT_BUFF_STATE.UNIT_BUFF_STATE_UNDYING);
      if (!floor) continue;
      this.floor = floor;
      this.undyingID = buffID;
      if (effects.length === 1) continue;
      console.error('Undying state buff must be alone.');
      this.otherIDs = [];
    }
    this.otherIDs = this.otherIDs.filter(buffID => buffID !== this.undyingID);
  }

  isCalledFor(result: BattleResult): boolean {
    return breaksFloor(this.floor, result);
  }

  /**
   * Applies the buffs to the unit. The undying buff comes at once, so that it limits the current damage. The others follow after the
   * current record.
   */
  take(unit: BattleUnit): void {
    const settlement = BattleSettlement.Instance;
    settlement.onSettleUnitBuff(unit, unit, this.undyingID);
    settlement.appendSettleAction(() => settlement.settleOwnBuffs(unit, this.otherIDs));
  }
}

const stateOf = ({ BuffEffectType, BuffEffectID }: pb.BuffEffectConfig) =>
  BuffEffectType === pb.UNIT_BUFF_EFFECT.UNIT_BUFF_EFFECT_STATE ? UnitConfigManager.Instance.getBuffStateConfig(BuffEffectID) : undefined;
