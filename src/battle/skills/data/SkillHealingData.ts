import type { pb } from '#protocol/pb';

export class SkillHealingData {
  private coefHealth: number;
  private readonly fixedHealth: number;

  constructor(config: pb.SkillHealingConfig) {
    this.coefHealth = config.CoefHealth;
    this.fixedHealth = config.FixedHealth;
  }

  getCoefHealth(): number {
    return this.coefHealth;
  }
  setCoefHealth(coef: number): void {
    this.coefHealth = coef;
  }
  getFixedHealth(): number {
    return this.fixedHealth;
  }
}
