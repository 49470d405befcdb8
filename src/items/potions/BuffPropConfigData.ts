import { services } from '#framework/services';
import type { pb } from '#protocol/pb';

/** What a potion does, as the server tells. */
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
  /** Seconds. */
  getDurationTime(): number {
    return this.buffPropConfig?.DurationTime ?? 0;
  }
  getBuffTypeID(): number {
    return this.buffPropConfig?.BuffTypeID ?? 0;
  }
  /** The most that the potion gives a team of the present level. */
  getBuffUpLimit(): number {
    const level = services.TeamModule.Data.TeamLevel.Value;
    return this.buffLimitConfigs.find(({ TeamLevelRange: range }) => range && range.Min <= level && level <= range.Max)?.UpLimit ?? 0;
  }
}
