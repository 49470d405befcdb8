import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import type { pb } from '#protocol/pb';
import type { UnitBuffData } from '../buffs/UnitBuffData';

type AttrMap = BattleUnitAttribute['AttrMap'];

/** The value that stands for 100 % in slopes and HP proportions. */
export const HundredMillion = 100_000_000;

/** Computes factors from one side's strength in an element, minus the other side's resistance. */
export class UnitElementalConfig {
  readonly ElementalType: pb.ELEMENTAL_TYPE;
  readonly AttrType: pb.ATTR_TYPE;
  readonly AntiAttrType: pb.ATTR_TYPE;
  private readonly row: pb.UnitElementalRow;

  constructor(row: pb.UnitElementalRow) {
    this.row = row;
    this.ElementalType = row.ElementalType;
    this.AttrType = row.AttrType;
    this.AntiAttrType = row.AntiAttrType;
  }

  getFinalAttrValue(source: AttrMap, target: AttrMap): number {
    return valueIn(source, this.AttrType) - valueIn(target, this.AntiAttrType);
  }

  /**
   * Returns the factor for strength minus resistance. It rises between `riseFrom` and `riseTo`, falls between `fallFrom` and `fallTo`, and
   * is constant elsewhere.
   */
  getCoefValue(source: AttrMap, target: AttrMap, coefs: readonly number[]): number {
    const [riseFrom = 0, riseTo = 0, rise = 0, fallFrom = 0, fallTo = 0, fall = 0] = coefs;
    const difference = this.getFinalAttrValue(source, target);
    const above = Math.min(Math.max(difference - riseFrom, 0), riseTo - riseFrom);
    const below = Math.max(Math.min(difference - fallFrom, 0), fallTo - fallFrom);
    return 1 + (above * rise + below * fall) / HundredMillion;
  }
  getDamageCoef(source: AttrMap, target: AttrMap): number {
    return this.getCoefValue(source, target, this.row.DamageCoefs);
  }
  getDurationCoef(source: AttrMap, target: AttrMap): number {
    return this.getCoefValue(source, target, this.row.DurationCoefs);
  }
  getAttrCoef(source: AttrMap, target: AttrMap): number {
    return this.getCoefValue(source, target, this.row.AttrCoefs);
  }
  getProbabilityCoef(source: AttrMap, target: AttrMap): number {
    return this.getCoefValue(source, target, this.row.ProbabilityCoefs);
  }

  /** Scales a new buff by both sides' elemental attributes. Call it before the buff is added. */
  modifyBuff(buff: UnitBuffData, source: BattleUnit, target: BattleUnit): void {
    const from = source.Attribute.AttrMap;
    const to = target.Attribute.AttrMap;
    buff.scaleDurations(this.getDurationCoef(from, to));
    for (const effect of buff.getBuffEffectAry()) {
      effect.setElementalAttrValue(valueIn(from, this.AttrType));
      effect.setElementalAntiAttrValue(valueIn(to, this.AntiAttrType));
      if (effect.isDot()) effect.setCoefDamage(effect.getCoefDamage() * this.getDamageCoef(from, to));
      else if (effect.isAttr()) effect.AttrValue *= this.getAttrCoef(from, to);
    }
  }
}

const valueIn = (attributes: AttrMap, type: pb.ATTR_TYPE): number => attributes.get(type)?.getFinalValue() ?? 0;
