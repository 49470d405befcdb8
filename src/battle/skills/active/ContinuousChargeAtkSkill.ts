/*
 * Runs one cast from the interval triggers of the first effect. Each trigger passes through aim,
 * which shows a warning at a living hero's place or ends the cast. The triggers and the warnings
 * can finish in either order, so the callbacks of both lead to resetWhenDone, which acts once both
 * are done. The charging flag spans the whole cast and refuses a second start until resetData
 * clears it.
 */
import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { GameMapManager } from '#map/GameMapManager';
import type { pb } from '#protocol/pb';
import { ChargeAtkSkill } from './ChargeAtkSkill';
import { type Charge, ChargeWarnings } from './ChargeWarnings';
import { placeOf } from './ranges';

/** A series of charges, one at each trigger of the first effect. Each is aimed at the first living hero. */
export class ContinuousChargeAtkSkill extends ChargeAtkSkill {
  /**
   * Set in initSkillData, which therefore has to run before a cast or a reset.
   */
  private warnings!: ChargeWarnings;
  private charging = false;
  private hasTriggeredAll = false;

  override initSkillData(attribute: BattleUnitAttribute, row: pb.UnitSkillListRow, skillIndex: number): void {
    super.initSkillData(attribute, row, skillIndex);
    this.setResetOnRemove(false);
    this.warnings = new ChargeWarnings(this, attribute.getUnit(), () => this.resetWhenDone());
  }

  playContinuousCharge(effectResIDs: readonly number[]): void {
    const effect = this.firstEffect;
    if (this.charging || !effect || GameMapManager.Instance.getCurTeamUnit()?.isTeamDefeat()) return;
    this.charging = true;
    this.hasTriggeredAll = false;
    const charge: Charge = { skill: this, range: effect.getSkillTargetData(), effects: [effect], effectResIDs };
    effect.onIntervalSkillEffect(
      () => this.aim(charge),
      () => {
        this.hasTriggeredAll = true;
        this.resetWhenDone();
      },
    );
  }

  private aim(charge: Charge): void {
    const hero = GameMapManager.Instance.CurMapView?.getHeroUnitList().find(unit => !unit.isDeathState());
    if (!hero || this.attribute.getUnit().isDeathState()) this.resetData();
    else this.warnings.show(charge, placeOf(hero));
  }

  private resetWhenDone(): void {
    // After the last trigger its warning may still be showing, so the flag alone does not end the
    // cast. An empty list between two triggers does not end it either.
    if (this.hasTriggeredAll && this.warnings.isEmpty) this.resetData();
  }

  override resetData(): void {
    super.resetData();
    this.charging = false;
    this.warnings.stopAll();
  }
}
