import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { BattleTestConst } from '#framework/lists/MainConst';
import { MapRunningTime } from '#map/MapGameTime';
import { pb } from '#protocol/pb';
import { isCoolingDown, preCoolDownLeft } from './coolDown';
import { SkillSpData } from './SkillSpData';

/** Milliseconds of the longest cool-down, while a developer limits them. */
const LIMITED_CD = 1000;

/** When a skill may be used, and from how far. */
export class SkillConditionData {
  readonly CastRange: number;
  readonly consumeSp: readonly SkillSpData[];
  private readonly cd: number;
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
  /** Milliseconds to wait. It can be 0 while the skill is still unusable: silenced, or in the last millisecond. */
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
