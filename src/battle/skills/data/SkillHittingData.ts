import type { pb } from '#protocol/pb';

/** The damage of a hit. Special skills get their coefficients from the settlement, before each cast. */
export class SkillHittingData {
  private readonly config: pb.SkillHittingConfig;
  private coefDamage: number;
  private realDamageCoef: number;
  private hpProportion: number;

  constructor(config: pb.SkillHittingConfig) {
    this.config = config;
    this.coefDamage = config.CoefDamage;
    this.realDamageCoef = config.RealDamageCoef;
    this.hpProportion = config.HpProportion;
  }

  /** Damage, in ten thousandths of the attack. */
  getCoefDamage(): number {
    return this.coefDamage;
  }
  setCoefDamage(coef: number): void {
    this.coefDamage = coef;
  }
  getFixedDamage(): number {
    return this.config.FixedDamage;
  }
  /** Damage that neither attributes nor shields reduce, in ten thousandths of the attack. */
  getRealDamageCoef(): number {
    return this.realDamageCoef;
  }
  setRealDamageCoef(coef: number): void {
    this.realDamageCoef = coef;
  }
  /** The share of HP that the hit takes, in units of 1/100,000,000. */
  getHpProportion(): number {
    return this.hpProportion;
  }
  setHpProportion(proportion: number): void {
    this.hpProportion = proportion;
  }
  getHpProportionType(): pb.HP_PROPORTION_TYPE {
    return this.config.HpProportionType;
  }
  /** Limit of the damage from HP, in ten thousandths of the attack; 0 for none. */
  getHpProportionAtkLimit(): number {
    return this.config.HpProportionAtkLimit;
  }
  getBeheadConfigID(): number {
    return this.config.BeheadConfigID;
  }
}
