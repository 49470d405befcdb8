import type { ConfigRow } from '#framework/config/ConfigModule';
import { services } from '#framework/services';
import { Utility } from '#framework/util/Utility';
import { pb } from '#protocol/pb';

const C = pb.HERO_BUBBLE_CONDITION;

/** A remark for heroes, with the conditions for it. */
export class HeroBubbleItem {
  readonly ID: number;
  /** Up to two ids that must match those of the event; 0 matches any. */
  readonly SceneParams: readonly number[];
  /** Remarks with a lower number are preferred. */
  readonly Priority: number;
  /** The number of the speech bubble's look, from 1. */
  readonly SkinID: number;
  /** Milliseconds for which the bubble is visible. */
  readonly Duration: number;
  readonly TextIDs: readonly number[];
  /** The heroes who must make the remark, as of the last `checkCondition`. If empty, any hero may. */
  HeroUnitIDs: readonly number[] = [];
  private readonly maxSpeakers: number;
  private readonly conditions: readonly pb.HeroBubbleCondition[];

  constructor(row: ConfigRow<'HeroBubble'>) {
    this.ID = row.ID;
    this.SceneParams = row.SceneParams;
    this.Priority = row.Priority;
    this.SkinID = row.SkinID;
    this.Duration = row.Duration;
    this.TextIDs = row.TextIDs;
    this.maxSpeakers = Math.max(1, row.Count);
    this.conditions = row.Conditions;
  }

  /** The number of heroes who make the remark. */
  get Count(): number {
    return this.HeroUnitIDs.length || this.maxSpeakers;
  }
  getRandomTextID(): number {
    return this.TextIDs[Utility.rand(0, this.TextIDs.length - 1)];
  }
  /** Whether all conditions are met. Also updates `HeroUnitIDs`. */
  checkCondition(): boolean {
    this.HeroUnitIDs = [];
    return this.conditions.every(condition => this.holds(condition));
  }

  private holds({ Condition, Value1 }: pb.HeroBubbleCondition): boolean {
    const team = services.TeamModule.Data;
    const fielded = team.StartingHeroAry;
    switch (Condition) {
      case C.HERO_BUBBLE_CONDITION_DEPLOY:
        return fielded.length < team.StartingMax.Value;
      case C.HERO_BUBBLE_CONDITION_POWER_LESS:
        return team.StartingPowerVal.Value < Value1;
      case C.HERO_BUBBLE_CONDITION_START_HERO_LEVEL:
        this.HeroUnitIDs = fielded.flatMap(hero => (hero.checkUpgradeAble() ? hero.UnitID : [])).slice(0, this.maxSpeakers);
        return this.HeroUnitIDs.length > 0;
      case C.HERO_BUBBLE_CONDITION_ANY_HERO_LEVEL:
        return team.OwnHeroAry.some(hero => hero.checkUpgradeAble());
      case C.HERO_BUBBLE_CONDITION_HERO_POWER:
        return team.OwnHeroAry.some(hero => !hero.IsSelected && fielded.some(({ PowerVal }) => hero.PowerVal > PowerVal));
      case C.HERO_BUBBLE_CONDITION_MAIN_TASK:
        return services.MainTaskModule.isCompleteTaskId(Value1);
      default:
        return true;
    }
  }
}
