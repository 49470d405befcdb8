/*
 * Plays groups of charge warnings within one cast. Starting a cast fixes the layout origin of the
 * groups, then plays each at once or after its delay; a played group shows its warnings and may
 * create a damage area at each point. The cast ends when no group is waiting and no warning is
 * left, which is checked after each group and whenever the warnings report back.
 * initMultipleChargeData has to run first, as it fills the groups and creates the warnings.
 */
import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { services } from '#framework/services';
import { mapDelayCall } from '#map/MapGameTime';
import type { pb } from '#protocol/pb';
import { isDamageArea } from '../data/SkillCreatureData';
import { SkillPositionData } from '../data/SkillPositionData';
import { BattleResult } from '../settlement/BattleResult';
import { BattleSettlement } from '../settlement/BattleSettlement';
import type { ChargeAtkSkill } from './ChargeAtkSkill';
import { ChargeWarnings } from './ChargeWarnings';
import { CommonAtkSkill } from './CommonAtkSkill';

interface Group {
  readonly row: pb.UnitSkillMultipleChargeRow;
  readonly skill: ChargeAtkSkill;
  readonly position: SkillPositionData;
}

/** Several groups of charges. Each group has its own charge skill, delay, count and layout. */
export class MultipleChargeAtkSkill extends CommonAtkSkill {
  /** Groups sorted by delay. */
  private readonly groups: Group[] = [];
  private warnings!: ChargeWarnings;
  private playing = false;
  /**
   * Groups that were started but have not yet reached playGroup. resetData leaves it alone,
   * because delayed groups still count themselves down after a reset.
   */
  private waitingGroups = 0;

  initMultipleChargeData(
    attribute: BattleUnitAttribute,
    row: pb.UnitSkillListRow,
    skillIndex: number,
    groupRows: readonly pb.UnitSkillMultipleChargeRow[],
  ): void {
    this.initSkillData(attribute, row, skillIndex);
    this.setResetOnRemove(false);
    this.warnings = new ChargeWarnings(this, attribute.getUnit(), () => this.resetWhenDone());
    for (const groupRow of groupRows) {
      const skill = services.SkillFactory.createAtkSkill(attribute, groupRow.ChargeSkillID, skillIndex);
      if (skill?.IsChargeSkill()) this.groups.push({ row: groupRow, skill, position: new SkillPositionData(groupRow.Position) });
      else console.error('Skill is not charge skill or skill not exist:', groupRow.ChargeSkillID);
    }
    // The index after sorting becomes the round number, so rounds follow the delays and not the
    // order of the rows.
    this.groups.sort((a, b) => a.row.Delay - b.row.Delay);
  }

  playMultipleCharge(): void {
    if (this.playing) return;
    this.playing = true;
    const owner = this.attribute.getUnit();
    const target = owner.getUnitAi().getCurTargetUnit();
    // Without a target the owner stands in for it in the result, while the layout below still
    // receives the null.
    const result = new BattleResult(owner, target ?? owner, this);
    // The full number is added before the loop. With three groups without delay, the first one
    // lowers it to 2, so its own check cannot end the cast before the others have played. Adding
    // instead of assigning keeps the groups of an earlier, already ended cast in the count.
    this.waitingGroups += this.groups.length;
    for (const [round, group] of this.groups.entries()) {
      // Done at the start of the cast, also for delayed groups, so their origin is not set again
      // when the delay is over.
      group.position.setStandardPos(owner, target);
      // Delay is in milliseconds and the timer takes seconds: 1500 becomes 1.5.
      if (group.row.Delay > 0) mapDelayCall(() => this.playGroup(group, round, result), group.row.Delay / 1000);
      else this.playGroup(group, round, result);
    }
    // Needed when there are no groups at all, since playGroup then never runs and playing would
    // stay true.
    this.resetWhenDone();
  }

  private playGroup(group: Group, round: number, result: BattleResult): void {
    // Counted down before the owner is checked, so that a group dropped for a dead or released
    // owner does not keep the count above 0.
    this.waitingGroups--;
    if (result.Unit.isRelease || result.Unit.isDeathState()) {
      this.resetData();
      return;
    }
    this.showWarnings(group, round, result);
    this.resetWhenDone();
  }

  private showWarnings({ row, skill, position }: Group, round: number, result: BattleResult): void {
    const range = skill.firstEffect?.getSkillTargetData();
    if (!range) {
      console.error('SkillTarget not found. SkillID:', skill.getSkillID());
      return;
    }
    const { Count, StartCreature, EffectResIDs } = row;
    for (let Index = 0; Index < Count; Index++) {
      // Index runs from 0 to Count − 1 within the group. The second of two groups passes
      // RoundIndex 1 and TotalRounds 2.
      const point = position.getUnitPos({ Index, Count, RoundIndex: round, TotalRounds: this.groups.length });
      if (StartCreature && isDamageArea(StartCreature)) {
        const area = BattleSettlement.Instance.settleDamageArea(result, StartCreature.CreatureUnitID);
        area?.getUnitController().setDamageAreaPosition(point.x, point.y);
      }
      this.warnings.show({ skill, range, effects: skill.getSkillEffectAry(), effectResIDs: EffectResIDs }, point);
    }
  }

  private resetWhenDone(): void {
    if (this.waitingGroups === 0 && this.warnings.isEmpty) this.resetData();
  }

  /** Ends the cast and its visible warnings. Groups that are still delayed appear nevertheless, unless their owner has died. */
  override resetData(): void {
    super.resetData();
    this.playing = false;
    this.warnings.stopAll();
  }
}
