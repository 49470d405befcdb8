import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { pb } from '#protocol/pb';

const { ATTR_TYPE_MSPD_VALUE, ATTR_TYPE_ASPD_VALUE } = pb.ATTR_TYPE;

/**
 * One attribute of a fighter: a base value and the sum of all temporary bonuses. Speed limits apply only to the final value, so that
 * removing a bonus restores the previous one.
 */
export class BattleUnitAttributeItem {
  private readonly _attrType: pb.ATTR_TYPE;
  private _value = 0;
  private _dynamicValue = 0;
  private _finalValue = 0;

  constructor(type: pb.ATTR_TYPE) {
    this._attrType = type;
  }

  getAttrType(): pb.ATTR_TYPE {
    return this._attrType;
  }
  /** The base value. */
  getValue(): number {
    return this._value;
  }
  setValue(value: number): void {
    if (value === this._value) return;
    this._value = value;
    this.updateFinalValue();
  }
  /** Sum of the temporary bonuses. */
  getDynamicValue(): number {
    return this._dynamicValue;
  }
  setDynamicValue(value: number): void {
    if (value === this._dynamicValue) return;
    this._dynamicValue = value;
    this.updateFinalValue();
  }
  getFinalValue(): number {
    return this._finalValue;
  }
  updateFinalValue(): void {
    const sum = this._value + this._dynamicValue;
    if (this._attrType === ATTR_TYPE_MSPD_VALUE) this._finalValue = BattleSettlement.Instance.clampMspd(sum);
    else if (this._attrType === ATTR_TYPE_ASPD_VALUE) this._finalValue = BattleSettlement.Instance.clampAspd(sum);
    else this._finalValue = sum;
  }
  reset(): void {
    this._dynamicValue = 0;
    this._finalValue = this._value;
  }
}
