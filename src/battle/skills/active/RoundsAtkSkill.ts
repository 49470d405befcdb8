import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import type { pb } from '#protocol/pb';
import type { SkillCreatureData } from '../data/SkillCreatureData';
import { BattleResult } from '../settlement/BattleResult';
import { CommonAtkSkill } from './CommonAtkSkill';

/** Creates a round of bullets or summons at each trigger of its first effect. */
export abstract class RoundsAtkSkill extends CommonAtkSkill {
  protected abstract readonly creatureType: pb.CREATURE_UNIT_TYPE;
  /** The record of the running cast; null if none is running. */
  protected result: BattleResult | null = null;

  override initSkillData(attribute: BattleUnitAttribute, row: pb.UnitSkillListRow, skillIndex: number): void {
    super.initSkillData(attribute, row, skillIndex);
    this.setResetOnRemove(false);
  }

  /** Starts the rounds. Returns false if they are already running, or if there is no target or nothing to create. */
  protected startRounds(owner: BattleUnit, target: BattleUnit | null, onComplete: () => void): boolean {
    const effect = this.firstEffect;
    const creature = effect?.getCreatureUnitAry().find(({ CreatureType }) => CreatureType === this.creatureType);
    if (this.result || !target || !effect || !creature) return false;
    const result = (this.result = new BattleResult(owner, target, this, effect));
    let round = 0;
    effect.onIntervalSkillEffect(() => {
      if (this.isOrphaned()) this.resetData();
      else this.playRound(result, creature, round++);
    }, onComplete);
    return true;
  }

  protected abstract playRound(result: BattleResult, creature: SkillCreatureData, round: number): void;

  protected isOrphaned(): boolean {
    return !this.result || this.result.Unit.isRelease || this.result.TargetUnit.isRelease;
  }

  override resetData(): void {
    super.resetData();
    this.result = null;
  }
}
