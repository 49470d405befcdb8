import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import type { BaseUnit } from './BaseUnit';

/** Decides what a unit does. It has no frame of its own: it answers events. */
export class UnitAI {
  protected readonly _unit: BaseUnit;

  constructor(unit: BaseUnit) {
    this._unit = unit;
  }

  /** Called when the unit has all its companions. */
  onInit(): void {}
  onCompleteMoveToUnit(_target: BaseUnit): void {}
  getCurSkill(): CommonAtkSkill | null {
    return null;
  }
  getStartCombatTime(): number {
    return 0;
  }
  onRelease(): void {}
  onScreenChange(_inScreen: boolean): void {}
}
