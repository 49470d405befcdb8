/*
 * Groups the config rows of multi-stage packs by `ActivityID` and formats remaining times. Both
 * maps are empty until `InitDic` has run, so it must come before any lookup.
 */
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';

export type StageRow = ConfigRow<'MultiStageGiftPack'>;

const DAY = 86_400;

/** The tables of packs with several stages. */
export const MultiPackageHelpTool = {
  /** Each pack's stages, by `ActivityID`. */
  configDic: new Map<number, StageRow[]>(),
  /** Each pack's pictures, by `ActivityID`. */
  ResDic: new Map<number, ConfigRow<'MultiStageGiftPackRes'>>(),

  InitDic(): void {
    // Starts with a new map, as a second call would otherwise append each stage again.
    this.configDic = new Map();
    for (const row of ConfigModule.getConfigAry('MultiStageGiftPack') ?? [])
      this.configDic.set(row.ActivityID, [...(this.configDic.get(row.ActivityID) ?? []), row]);
    this.ResDic = new Map(ConfigModule.getConfigAry('MultiStageGiftPackRes')?.map(row => [row.ActivityID, row]));
  },
  TimeDisplay(seconds: number): string {
    // Days are rounded up: 86,400 seconds give 1 day and 90,000 give 2. Shorter times are shown by
    // the clock format.
    return seconds >= DAY
      ? Formatter.formatText(languages.user_title_duration_day, Math.ceil(seconds / DAY))
      : Utility.formatTime_hour(seconds);
  },
};
