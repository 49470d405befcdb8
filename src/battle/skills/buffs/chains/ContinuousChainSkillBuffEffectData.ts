import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { stopMapTimer } from '#map/MapGameTime';
import type { pb } from '#protocol/pb';
import { StateBuffEffectData } from '../states/StateBuffEffectData';

/** Casts a skill several times, at intervals, after the holder has cast one of its own. */
export class ContinuousChainSkillBuffEffectData extends StateBuffEffectData {
  private chainSkill: CommonAtkSkill | null = null;
  private ticks = 0;

  override onInitEffect(row: pb.UnitBuffStateRow): void {
    super.onInitEffect(row);
    this.chainSkill = this.getTriggerSkill(row.SkillIDList[0], row.ResIDs);
  }

  /** Does nothing: the ticks start only when the holder casts a skill. */
  protected override onStartIntervalTimer(): void {}

  override onUnitExecuteSkill(skill: CommonAtkSkill): void {
    const { chainSkill, row } = this;
    if (this.intervalTimer || !row.Interval || !row.Times || !chainSkill || chainSkill.getSkillEnableTime() > 0) return;
    if (!this.rollProbability() || !this.isSkillSpotMatched(skill)) return;
    this.ticks = 0;
    this.startTicking();
  }

  protected override onTriggerBuffEffectInterval(): void {
    if (++this.ticks >= this.row.Times) this.intervalTimer = stopMapTimer(this.intervalTimer);
    if (this.chainSkill) BattleSettlement.Instance.settleTriggerSkill(this.holder, this.currentTarget, this.chainSkill, this.resIDs);
  }
}
