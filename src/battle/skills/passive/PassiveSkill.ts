/*
 * Base for skills that react to events of their owner. Subclasses in kinds.ts override the hooks,
 * ask isCanUse, and then call execute, or onExecutePassiveSkill when they apply the buffs in their
 * own way. initWithConfig must run before anything reads the row.
 */
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { MapRunningTime } from '#map/MapGameTime';
import type { pb } from '#protocol/pb';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import { isCoolingDown, preCoolDownLeft } from '../data/coolDown';
import type { BattleResult } from '../settlement/BattleResult';
import { BattleSettlement } from '../settlement/BattleSettlement';
import { battleObserver } from '../settlement/observer';

/** A skill that applies buffs to its owner without being cast. Silence doesn't affect it. */
export class PassiveSkill {
  readonly Unit: BattleUnit;
  protected readonly attribute: BattleUnitAttribute;
  protected row!: pb.UnitPassiveSkillListRow;
  /**
   * Map time of the last use, 0 before the first. Removing the skill keeps it, so adding it again
   * doesn't skip the cool-down.
   */
  private lastExecution = 0;
  private added = false;

  constructor(attribute: BattleUnitAttribute) {
    this.attribute = attribute;
    this.Unit = attribute.getUnit();
  }

  initWithConfig(row: pb.UnitPassiveSkillListRow): void {
    this.row = row;
  }
  get ID(): number {
    return this.row.ID;
  }

  addToUnit(): void {
    // Makes repeated calls harmless: onAdded and onRemoved strictly alternate.
    if (this.added) return;
    this.added = true;
    this.onAdded?.();
  }
  removeFromUnit(): void {
    if (!this.added) return;
    this.added = false;
    this.onRemoved?.();
  }
  protected onAdded?(): void;
  protected onRemoved?(): void;

  onUnitStartAttack?(skill: CommonAtkSkill): void;
  /** Called before the unit takes damage. */
  beforeDealWithDamage?(result: BattleResult): void;

  isCanUse(): boolean {
    return preCoolDownLeft(this.attribute, this.row.PreCD) === 0 && !isCoolingDown(this.lastExecution, this.row.CD);
  }
  onExecutePassiveSkill(): void {
    battleObserver()?.onExecutePassiveSkill(this);
    this.lastExecution = MapRunningTime;
  }

  protected execute(): void {
    // Starts the cool-down before settling, so a positive CD already blocks this skill if settling
    // the buffs triggers it again.
    this.onExecutePassiveSkill();
    BattleSettlement.Instance.settleOwnBuffs(this.Unit, this.row.BuffIDs);
  }
}
