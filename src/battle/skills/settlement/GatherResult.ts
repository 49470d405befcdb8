import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import type { MaterialUnit } from '#battle/units/material/MaterialUnit';

/** A hero's hit on a tree, an ore or another material. */
export class GatherResult {
  readonly Unit: HeroUnit;
  readonly TargetUnit: MaterialUnit;
  readonly Damage: number;
  /** True if the hit has used up the material. */
  IsStruckDown = false;

  constructor(hero: HeroUnit, material: MaterialUnit, damage: number) {
    this.Unit = hero;
    this.TargetUnit = material;
    this.Damage = damage;
  }
}
