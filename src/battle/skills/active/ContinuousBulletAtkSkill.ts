import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { mapLoopCall, stopMapTimer } from '#map/MapGameTime';
import { pb } from '#protocol/pb';
import type { BulletUnit } from '../bullets/BulletUnit';
import type { SkillCreatureData } from '../data/SkillCreatureData';
import type { BattleResult } from '../settlement/BattleResult';
import { BattleSettlement } from '../settlement/BattleSettlement';
import { RoundsAtkSkill } from './RoundsAtkSkill';

/** Seconds between two checks for remaining bullets. */
const BULLET_CHECK_INTERVAL = 1;

/** Fires rounds of bullets. Until the last bullet is gone, the target carries the first buff of the first effect. */
export class ContinuousBulletAtkSkill extends RoundsAtkSkill {
  protected readonly creatureType = pb.CREATURE_UNIT_TYPE.CREATURE_UNIT_TYPE_BULLET;
  private bullets: BulletUnit[] = [];
  private buffIndex = 0;
  private buffTimer: number | null = null;
  private hasFiredAll = false;

  startContinuousBullet(owner: BattleUnit, target: BattleUnit | null): void {
    // A single round may complete before `mark` has put the buff on the target. The cast must not be reset before that.
    let starting = true;
    const started = this.startRounds(owner, target, () => {
      this.hasFiredAll = true;
      if (!starting) this.resetUnlessMarked();
    });
    if (!started || !this.result) return;
    this.mark(this.result);
    starting = false;
    if (this.hasFiredAll) this.resetUnlessMarked();
  }

  protected playRound(result: BattleResult, creature: SkillCreatureData, round: number): void {
    const rounds = result.SkillEffect?.getSkillTriggerData().getMaxTriggerTimes();
    this.bullets.push(...(BattleSettlement.Instance.settleBullet(result, creature, round, rounds) ?? []));
  }

  private mark({ Unit, TargetUnit, SkillEffect }: BattleResult): void {
    const buffID = SkillEffect?.getBuffIDAry()[0];
    const buff = buffID && BattleSettlement.Instance.onSettleUnitBuff(Unit, TargetUnit, buffID);
    if (!buff) return;
    this.buffIndex = buff.getBuffIndex();
    this.buffTimer = mapLoopCall(() => {
      if (this.hasFiredAll && (this.isOrphaned() || this.bullets.every(bullet => bullet.isRelease))) this.resetData();
    }, BULLET_CHECK_INTERVAL);
  }

  private resetUnlessMarked(): void {
    if (!this.buffTimer) this.resetData();
  }

  override resetData(): void {
    const { result, buffIndex } = this;
    super.resetData();
    this.hasFiredAll = false;
    this.buffTimer = stopMapTimer(this.buffTimer);
    this.bullets = [];
    this.buffIndex = 0;
    result?.TargetUnit.removeBuff(buffIndex);
  }
}
