import { pb } from '#protocol/pb';

/** Defines when an effect triggers: with the animation's hit event, or several times at equal intervals. */
export class SkillTriggerData {
  private readonly config: pb.SkillTriggerConfig;
  private count = 0;

  constructor(config: pb.SkillTriggerConfig | null) {
    this.config = config ?? new pb.SkillTriggerConfig();
  }

  isAnimationTrigger(): boolean {
    return this.config.IsAnimationTrigger;
  }
  /** True if the first trigger comes at once instead of after an interval. */
  isResultPriority(): boolean {
    return this.config.IsResultPriority;
  }
  getMaxTriggerTimes(): number {
    return this.config.TriggerTimes;
  }
  /** Milliseconds over which the triggers are spread. */
  getChanneledTimes(): number {
    return this.config.ChanneledTimes;
  }
  /** Milliseconds between two triggers. */
  getTriggerInterval(): number {
    const { ChanneledTimes, TriggerTimes } = this.config;
    return TriggerTimes > 0 ? ChanneledTimes / TriggerTimes : 0;
  }

  /** Number of triggers so far in this cast. */
  getTriggerTimes(): number {
    return this.count;
  }
  addTriggerTimes(): void {
    this.count++;
  }
  isMaxTriggerTimes(): boolean {
    return this.count >= this.config.TriggerTimes;
  }
  resetData(): void {
    this.count = 0;
  }
}
