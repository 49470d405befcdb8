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
  /** In seconds. */
  getDurationTime(): number {
    return this.buffPropConfig?.DurationTime ?? 0;
  }
  getBuffTypeID(): number {
    return this.buffPropConfig?.BuffTypeID ?? 0;
  }
  /** The most that the potion can give to a team of the current level. */
  getBuffUpLimit(): number {
    const level = services.TeamModule.Data.TeamLevel.Value;
    return this.buffLimitConfigs.find(({ TeamLevelRange: range }) => range && range.Min <= level && level <= range.Max)?.UpLimit ?? 0;
  }
}
