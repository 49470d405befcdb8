import { services } from '#framework/services';
import type { pb } from '#protocol/pb';

/** A potion's effect, as the server describes it. */
export class BuffPropConfigData {
  private buffPropConfig: pb.BuffPropConfig | null = null;
  private buffLimitConfigs: readonly pb.BuffPropLimitConfig[] = [];

  init({ BuffPropConfig, BuffPropLimitConfigAry }: pb.GetBuffPropInfoRsp): void {
    this.buffPropConfig = BuffPropConfig;
    this.buffLimitConfigs = BuffPropLimitConfigAry;
  }
  getBuffPropConfig(): pb.BuffPropConfig | null {
    return this.buffPropConfig;
  }
  getBuffLimitConfigs(): readonly pb.BuffPropLimitConfig[] {
    return this.buffLimitConfigs;
  }
  /** How long the buff works, in seconds. */
  getDurationTime(): number {
    return this.buffPropConfig?.DurationTime ?? 0;
  }
  getBuffTypeID(): number {
    return this.buffPropConfig?.BuffTypeID ?? 0;
  }
  /** The most extra experience that the potion gives at the team's current level. */
  getBuffUpLimit(): number {
    const level = services.TeamModule.Data.TeamLevel.Value;
    return this.buffLimitConfigs.find(({ TeamLevelRange: range }) => range && range.Min <= level && level <= range.Max)?.UpLimit ?? 0;
  }
}
