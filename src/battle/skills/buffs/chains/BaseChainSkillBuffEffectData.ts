/*
 * Gives subclasses one gate, triggerChainSkill, through which their event hooks cast the skill
 * prepared at init.
 */
import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { mapDelayCall } from '#map/MapGameTime';
import type { pb } from '#protocol/pb';
import { StateBuffEffectData } from '../states/StateBuffEffectData';

/**
 * Base of effects that cast a skill when something happens to their holder. The skill has a probability, a cool-down and an optional delay.
 */
export abstract class BaseChainSkillBuffEffectData extends StateBuffEffectData {
  private chainSkill: CommonAtkSkill | null = null;

  override onInitEffect(row: pb.UnitBuffStateRow): void {
    super.onInitEffect(row);
    this.chainSkill = this.getTriggerSkill(row.SkillIDList[0], row.ResIDs);
  }

  triggerChainSkill(caster: BattleUnit, target: BattleUnit | null, hittingResIDs?: readonly number[]): void {
    const skill = this.chainSkill;
    // The roll comes last, so a skill that is still cooling down uses none, and a failed roll
    // leaves the skill unexecuted.
    if (!skill || skill.getSkillEnableTime() > 0 || !this.rollProbability()) return;
    skill.onExecuteSkillData();
    const settlement = BattleSettlement.Instance;
    const cast = () => settlement.settleTriggerSkill(caster, target, skill, this.resIDs, hittingResIDs);
    if (this.row.Delay <= 0) {
      settlement.appendSettleAction(cast);
      return;
    }
    mapDelayCall(() => {
      // The holder's effect may have ended by now; that doesn't cancel the cast. A missing or
      // released target does, although the undelayed path passes a null target on.
      if (!caster.isRelease && target && !target.isRelease) cast();
    }, this.row.Delay / 1000);
  }
}
