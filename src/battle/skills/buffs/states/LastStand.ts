import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { TenThousand } from '#battle/units/attributes/AttributeData';
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { pb } from '#protocol/pb';

type Floor = Pick<pb.UnitBuffStateRow, 'Hp' | 'HpPercent'>;

/** How far the unit's HP is above the floor; negative below it. */
export const roomAbove = ({ Hp, HpPercent }: Floor, { Attribute }: BattleUnit): number =>
  Attribute.getHp() - Math.max(Hp, Math.floor((HpPercent * Attribute.getMaxHp()) / TenThousand));

/** True for a blow that the floor has to stop. It can't stop a beheading. */
export const breaksFloor = (floor: Floor, { IsBehead, Damage, TargetUnit }: BattleResult): boolean =>
  !IsBehead && Damage > 0 && Damage > roomAbove(floor, TargetUnit);

/** Buffs that come when a blow would take their holder below the floor of the undying buff among them. */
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

  /** Puts the buffs on the unit. The undying one comes at once, and so caps this very blow; the others follow it. */
  take(unit: BattleUnit): void {
    const settlement = BattleSettlement.Instance;
    settlement.onSettleUnitBuff(unit, unit, this.undyingID);
    settlement.appendSettleAction(() => settlement.settleOwnBuffs(unit, this.otherIDs));
  }
}

const stateOf = ({ BuffEffectType, BuffEffectID }: pb.BuffEffectConfig) =>
  BuffEffectType === pb.UNIT_BUFF_EFFECT.UNIT_BUFF_EFFECT_STATE ? UnitConfigManager.Instance.getBuffStateConfig(BuffEffectID) : undefined;
