import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import type { BaseUnit } from './BaseUnit';

/** Base of all units' AI. It isn't updated each frame, but reacts to events. */
export class UnitAI {
  protected readonly _unit: BaseUnit;

  constructor(unit: BaseUnit) {
    this._unit = unit;
  }

  /** Called when the unit has its attributes and its controller. */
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
