import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { BattleTestConst } from '#framework/lists/MainConst';
import { MapRunningTime } from '#map/MapGameTime';
import { pb } from '#protocol/pb';
import { isCoolingDown, preCoolDownLeft } from './coolDown';
import { SkillSpData } from './SkillSpData';

/** Longest cool-down in milliseconds while the developers' limit is on. */
const LIMITED_CD = 1000;

/** Conditions for using a skill: cool-downs and range. */
export class SkillConditionData {
  readonly CastRange: number;
  readonly consumeSp: readonly SkillSpData[];
  /** Cool-down in milliseconds. */
  private readonly cd: number;
  /** Milliseconds from the start of each fight until the skill can be used. */
  private readonly preCD: number;
  private lastExecution = 0;

  constructor(config: pb.SkillConditionConfig | null) {
    const { CD, PreCD, Distance, ConsumeSp } = config ?? new pb.SkillConditionConfig();
    this.cd = CD;
    this.preCD = PreCD;
    this.CastRange = Distance;
    this.consumeSp = ConsumeSp.map(sp => new SkillSpData(sp));
  }

  isCanUse(attribute: BattleUnitAttribute): boolean {
    if (preCoolDownLeft(attribute, this.preCD) > 0) return false;
    if (this.cd > 0 && attribute.SilenceCount > 0) return false;
    return !this.isInCD();
  }
  isInCD(): boolean {
    return isCoolingDown(this.lastExecution, BattleTestConst.SkillLimitCD ? Math.min(this.cd, LIMITED_CD) : this.cd);
  }
  /**
   * Milliseconds until the cool-downs end. A skill may still be unusable at 0: while its owner is silenced, and in the last millisecond.
   */
  getSkillEnableTime(attribute: BattleUnitAttribute): number {
    const left = this.lastExecution === 0 ? 0 : this.cd - (MapRunningTime - this.lastExecution);
    return Math.max(left, preCoolDownLeft(attribute, this.preCD));
  }
  onExecuteSkillData(): void {
    this.lastExecution = MapRunningTime;
  }

  getCastRange(): number {
    return this.CastRange;
  }
  inSkillRange(distance: number): boolean {
    return this.CastRange >= distance;
  }
}
