import type { pb } from '#protocol/pb';

export class SkillHealingData {
  private coefHealth: number;
  private readonly fixedHealth: number;

  constructor(config: pb.SkillHealingConfig) {
    this.coefHealth = config.CoefHealth;
    this.fixedHealth = config.FixedHealth;
  }

  /** Healing, in ten thousandths of the attack. */
  getCoefHealth(): number {
    return this.coefHealth;
  }
  setCoefHealth(coef: number): void {
    this.coefHealth = coef;
  }
  /** Healing that doesn't depend on the attack. */
  getFixedHealth(): number {
    return this.fixedHealth;
  }
}
