/*
 * Counts an element's stacks on the target whenever a buff of that element is applied, and queues
 * the skill once the threshold is reached.
 */
import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import type { pb } from '#protocol/pb';
import type { UnitBuffData } from '../UnitBuffData';
import { StateBuffEffectData } from './StateBuffEffectData';

/** Casts a skill on a target that has enough stacks of an element, and clears the stacks. The buff is on the attacker. */
export class ElementalTriggerBuffEffectData extends StateBuffEffectData {
  private skill: CommonAtkSkill | null = null;

  get elementalType(): pb.ELEMENTAL_TYPE | undefined {
    return this.row.ElementalTypeList[0];
  }

  override onInitEffect(row: pb.UnitBuffStateRow): void {
    super.onInitEffect(row);
    this.skill = this.getTriggerSkill(row.SkillIDList[0], row.ResIDs);
  }

  override onUnitSettleBuff({ SourceUnit, TargetUnit }: BattleResult, added: UnitBuffData): void {
    const { skill } = this;
    const element = added.getElementalType();
    // A Count of 0 turns the trigger off. With an empty element list, elementalType is undefined
    // and matches no buff.
    if (!skill || !this.row.Count || element !== this.elementalType) return;
    let stacks = 0;
    // With a Count of 3, two buffs holding 1 and 2 stacks are enough.
    for (const buff of TargetUnit.getBuffAry()) if (buff.getElementalType() === element) stacks += buff.getElementalCount();
    if (stacks < this.row.Count) return;
    // Cleared before the cast is queued, so a buff applied in between can't trigger on the same
    // stacks again.
    TargetUnit.cleanBuffElementalCount(element);
    const settlement = BattleSettlement.Instance;
    settlement.appendSettleAction(() => settlement.settleTriggerSkill(SourceUnit, TargetUnit, skill, this.resIDs));
  }
}
