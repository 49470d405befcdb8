/*
 * Creates summons round by round: the base class finds the creature of creatureType and counts the
 * rounds, and playRound settles one summon for each.
 */
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { pb } from '#protocol/pb';
import type { SkillCreatureData } from '../data/SkillCreatureData';
import type { BattleResult } from '../settlement/BattleResult';
import { BattleSettlement } from '../settlement/BattleSettlement';
import { RoundsAtkSkill } from './RoundsAtkSkill';

export class ContinuousSummonAtkSkill extends RoundsAtkSkill {
  protected readonly creatureType = pb.CREATURE_UNIT_TYPE.CREATURE_UNIT_TYPE_SUMMON;

  startContinuousSummon(owner: BattleUnit, target: BattleUnit | null): void {
    // Completion has to clear the base class's result, because startRounds refuses to start while
    // one is set.
    this.startRounds(owner, target, () => this.resetData());
  }

  protected playRound(result: BattleResult, creature: SkillCreatureData, round: number): void {
    BattleSettlement.Instance.settleSummon(result, creature, round);
  }
}
